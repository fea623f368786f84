import { openUrl, shareAddress } from '../../global/device/otherApps';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { MenuButton } from './bottomBars';

interface Props {
  /** Where visitors find it. */
  address: string;
  /** What it is, for the usage statistics. */
  element: string;
}

/** For the bottom bar of something that has an address on the web. */
export function ShareButton({ address, element }: Props) {
  const share = () => {
    find(AnalyticsController).logEvent('share', { element });
    void shareAddress(address);
  };
  return <MenuButton testID="shareIcon" icon={<QmAssets.shareIcon />} label={strings.tooltipShareLandingPage} onTap={share} />;
}

/** The same where the address opens a page to read. */
export const AddressButtons = (props: Props) => (
  <>
    <ShareButton {...props} />
    <MenuButton testID="openIcon" icon={<QmAssets.openIcon />} label={strings.tooltipOpenLandingPage} onTap={() => void openUrl(props.address)} />
  </>
);
