/*
 * Logs the event, then opens the creation of a newsletter with the segment as its argument,
 * without waiting for the navigation.
 */
import type { Segment } from '../../api/models/Segment';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';

export function sendMessageToSegment(segment: Segment) {
  find(AnalyticsController).logEvent('segment_send_message');
  void Navigation.createNewsletter.push({ segment });
}
