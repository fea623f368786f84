/*
 * Loads the shops and, while the same page is still on top, shows one of three things: an error, a
 * notice that there are no stores, or the chooser. Every way but a made choice ends without
 * settings.
 */
import { ask, showErrorSnackBar } from '../../../global/overlays';
import { ErrorController } from '../../../global/reporting/ErrorController';
import { allShops } from '../../../global/statistics/EcommerceStatisticsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { routes } from '../../../navigation/stack';
import { chooseShops } from '../../../widgets/choice/filters';

/** Lets the user choose the stores of a new card, if there are any. */
export async function shopsSettings() {
  // Kept from before the wait, to compare with the top route after it.
  const page = routes().at(-1)?.key;
  const shops = await allShops().catch((error: unknown) => find(ErrorController).captureException(error));
  // The user may have left meanwhile.
  if (routes().at(-1)?.key !== page) return undefined;
  // A failed load was reported above and leaves no list, unlike an empty one.
  if (!shops) {
    showErrorSnackBar(strings.downloadStoresError);
    return undefined;
  }
  if (shops.length === 0) {
    await ask({ title: strings.noStores, message: strings.noStoresDescription, yes: strings.ok, no: false });
    return undefined;
  }
  const chosen = await chooseShops(shops, shops.map(({ shopId }) => shopId));
  return chosen && { shops: chosen, timeRange: 'last30Days' };
}
