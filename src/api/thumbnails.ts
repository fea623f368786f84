import type { LandingPageDetails } from './models/LandingPage';
import type { WebFormDetails } from './models/WebForm';
import { path } from './RestClient';

type Size = 'small' | 'default';

// Paths of preview pictures, relative to the API's address. They are loaded with the sign-in headers.
export const newsletterThumb = (newsletterId: string, size: Size = 'small') => path`newsletters/${newsletterId}/thumbnail?size=${size}`;
export const autoresponderThumb = (autoresponderId: string, size: Size = 'small') =>
  path`autoresponders/${autoresponderId}/thumbnail?size=${size}`;
export const landingPageThumb = (landingPageId: string, size: Size = 'small') => path`landing-pages/${landingPageId}/thumbnail?size=${size}`;
export const formThumb = (formId: string, size: Size = 'small', variant = 0) =>
  path`forms/${formId}/variants/${String(variant)}/thumbnail?size=${size}`;

/** The smaller form of a picture that the service gives by its full address. */
export const smallThumbnail = (thumbnailUrl: string) => thumbnailUrl.replace(/width=\d+/g, 'width=256');

/** An A/B variant of a landing page or a form, with its preview. The first one has the number 0. */
export interface Variant {
  variant: number;
  winner: boolean;
  visits: number;
  contacts: number;
  thumb: string;
}

export const landingPageVariants = ({ landingPageId, variants }: LandingPageDetails): Variant[] =>
  variants.map(({ variant, winner, visitors, subscribed }) => ({
    variant, winner, visits: visitors, contacts: subscribed, thumb: path`landing-pages/${landingPageId}/thumbnail?query[v]=${String(variant)}`,
  }));

export const formVariants = ({ formId, variants }: WebFormDetails): Variant[] =>
  variants.map(({ variant, winner, statistics }) => ({
    variant, winner, visits: statistics.visitors, contacts: statistics.subscribed, thumb: formThumb(formId, 'small', variant),
  }));
