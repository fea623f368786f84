// The app's pictures: <QmAssets.noData />, or with another size <QmAssets.noData height={100} />.
// They are ornament and stay silent for screen readers.
import type { ComponentType } from 'react';
import Svg from 'react-native-svg';
import * as state from './statePictures';
import * as welcome from './welcomePictures';

interface PictureProps {
  /** One of the two is enough, the other follows. Given both, the picture covers that area. */
  width?: number;
  height?: number;
}

function picture(drawing: () => ComponentType, drawnWidth: number, drawnHeight: number) {
  return function Picture({ width, height }: PictureProps) {
    const Drawing = drawing();
    const ratio = drawnWidth / drawnHeight;
    return (
      <Svg
        width={width ?? (height === undefined ? drawnWidth : height * ratio)}
        height={height ?? (width ?? drawnWidth) / ratio}
        viewBox={`0 0 ${drawnWidth} ${drawnHeight}`} preserveAspectRatio="xMidYMid slice" aria-hidden
      >
        <Drawing />
      </Svg>
    );
  };
}

export const pictures = {
  welcomeToQuillmere: picture(() => welcome.WelcomeToQuillmere, 320, 200),
  getYourBusinessOnline: picture(() => welcome.GetYourBusinessOnline, 320, 200),
  growYourAudience: picture(() => welcome.GrowYourAudience, 320, 200),
  engageWithCustomers: picture(() => welcome.EngageWithCustomers, 320, 200),
  boosOnlineSales: picture(() => welcome.BoostOnlineSales, 320, 200),

  magicLinkSending: picture(() => state.MagicLinkSending, 320, 200),
  magicLinkSent: picture(() => state.MagicLinkSent, 320, 200),
  notificationsDisabled: picture(() => state.NotificationsDisabled, 320, 200),
  noData: picture(() => state.NoData, 320, 200),
  errorGhost: picture(() => state.ErrorGhost, 320, 200),
};
