/*
 * Passes the request to record and asks the browser for nothing.
 */
import { record } from './probe';
import type * as phone from './review';

export const requestReview: typeof phone.requestReview = async () => record('requestReview');
