// The app's pictures: <QmAssets.noData />, or with another size <QmAssets.noData height={100} />.
// They are ornament and stay silent for screen readers.
import type { ComponentType } from 'react';
import Svg from 'react-native-svg';
import * as card from './cardPictures';
import * as design from './designPictures';
import * as state from './statePictures';
import * as welcome from './welcomePictures';

/**
 * With neither given, the picture takes its usual width and the height that belongs to it.
 */
interface PictureProps {
  /** One of the two is enough, the other follows. Given both, the picture covers that area. */
  width?: number;
  height?: number;
}

/**
 * The drawing comes wrapped in a function, so that building the table below reads none of the
 * drawings; that waits until a picture renders. The function has to return the same component each
 * time, or React would mount the drawing anew at every render. The drawn size is the canvas the
 * drawing's coordinates are meant for, while the usual width changes just the size on the page.
 */
function picture(drawing: () => ComponentType, drawnWidth: number, drawnHeight: number, usualWidth = drawnWidth) {
  // Take noData, drawn at 320 x 200, so with a ratio of 1.6, and a usual width of 260. Without
  // props it is 260 x 162.5, with height 100 it is 160 x 100, and with width 200 it is 200 x 125.
  // Given 300 x 100, it is scaled to 300 x 187.5, and the slice rule cuts 43.75 from the top and
  // from the bottom.
  return function Picture({ width, height }: PictureProps) {
    const Drawing = drawing();
    const ratio = drawnWidth / drawnHeight;
    return (
      <Svg
        width={width ?? (height === undefined ? usualWidth : height * ratio)}
        height={height ?? (width ?? usualWidth) / ratio}
        viewBox={`0 0 ${drawnWidth} ${drawnHeight}`} preserveAspectRatio="xMidYMid slice" aria-hidden
      >
        <Drawing />
      </Svg>
    );
  };
}

/**
 * The keys are what pages use, and they need not match the component's name: latestBlogPostThumb
 * draws LatestBlogThumb. The two numbers must agree with the canvas of the drawing, since other
 * ones would crop it or leave space around it. For another size on the page, give a fourth number
 * as noData does.
 */
export const pictures = {
  welcomeToQuillmere: picture(() => welcome.WelcomeToQuillmere, 320, 200),
  getYourBusinessOnline: picture(() => welcome.GetYourBusinessOnline, 320, 200),
  growYourAudience: picture(() => welcome.GrowYourAudience, 320, 200),
  engageWithCustomers: picture(() => welcome.EngageWithCustomers, 320, 200),
  boosOnlineSales: picture(() => welcome.BoostOnlineSales, 320, 200),

  magicLinkSending: picture(() => state.MagicLinkSending, 320, 200),
  magicLinkSent: picture(() => state.MagicLinkSent, 320, 200),
  notificationsDisabled: picture(() => state.NotificationsDisabled, 320, 200),
  noData: picture(() => state.NoData, 320, 200, 260),
  errorGhost: picture(() => state.ErrorGhost, 320, 200),
  sendMessage: picture(() => state.SendMessage, 320, 200),
  contactsImport: picture(() => state.ContactsImport, 320, 200),

  newsletterEmptyState: picture(() => card.NewsletterEmptyState, 160, 100),
  notificationStatistics: picture(() => card.NotificationStatistics, 160, 100),
  rateApp: picture(() => card.RateApp, 160, 100),
  lastNewsletterThumb: picture(() => card.LastNewsletterThumb, 72, 54),
  newContactThumb: picture(() => card.NewContactThumb, 72, 54),
  listTrendsThumb: picture(() => card.ListTrendsThumb, 72, 54),
  latestSubscribersThumb: picture(() => card.LatestSubscribersThumb, 72, 54),
  autoresponderThumb: picture(() => card.AutoresponderThumb, 72, 54),
  formThumb: picture(() => card.FormThumb, 72, 54),
  landingPageThumb: picture(() => card.LandingPageThumb, 72, 54),
  websiteThumb: picture(() => card.WebsiteThumb, 72, 54),
  ecommerceThumb: picture(() => card.EcommerceThumb, 72, 54),
  latestBlogPostThumb: picture(() => card.LatestBlogThumb, 72, 54),
  recentlyVisitedThumb: picture(() => card.RecentlyVisitedThumb, 72, 54),

  layoutSingleColumn: picture(() => design.LayoutSingleColumn, 134, 118.24),
  layoutTextOnly: picture(() => design.LayoutTextOnly, 134, 118.24),
  cheesboard: picture(() => design.Checkerboard, 225, 165),
  designBright: picture(() => design.DesignBright, 158, 98),
  designDark: picture(() => design.DesignDark, 158, 98),
  designJoyfull: picture(() => design.DesignJoyfull, 158, 98),
  designModern: picture(() => design.DesignModern, 158, 98),
  designPastel: picture(() => design.DesignPastel, 158, 98),
};
