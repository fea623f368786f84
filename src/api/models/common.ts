import * as v from 'valibot';
import { text } from '../reading';

/** Whether something that can be switched on is on. */
export const Status = v.picklist(['enabled', 'disabled']);
export type Status = v.InferOutput<typeof Status>;

/** Whether a new contact confirms the subscription by e-mail (double) or not. */
export const OptIn = v.picklist(['single', 'double']);
export type OptIn = v.InferOutput<typeof OptIn>;

/** What a visitor sees after signing up; any other text means the service's own page. */
export const ThankYouPageType = v.pipe(text, v.transform((x) => (x === 'stay_on_page' || x === 'custom_url' ? x : 'defaultValue')));
export type ThankYouPageType = v.InferOutput<typeof ThankYouPageType>;
