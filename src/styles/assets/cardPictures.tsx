// Pictures of the dashboard's cards, 160 x 100, and the miniatures from which a card is chosen, 72 x 54.
import type { ReactNode } from 'react';
import { Circle, Path, Rect } from 'react-native-svg';
import { Backdrop, Bar, Browser, Columns, Curve, Envelope, Lines, Page, Person, Photo, Place, useInk } from './shapes';

/**
 * SVG paints in document order, so this has to come first in a picture, or it would cover the
 * rest.
 */
const SmallBackdrop = () => <Place at={[0, 0]} scale={0.5}><Backdrop /></Place>;

/**
 * The letter is a dashed outline without a closing `z`, so its bottom edge has no dashes. It
 * starts at y 60, goes up by 84 and round a corner of 7 to y -31, and comes down again 84 further
 * right.
 */
export function NewsletterEmptyState() {
  const { paper, ink } = useInk();
  return (
    <>
      <SmallBackdrop />
      <Envelope
        at={[44, 44]} scale={0.6}
        letter={(
          <Path
            d="M18 60v-84a7 7 0 0 1 7-7h70a7 7 0 0 1 7 7v84" fill={paper}
            stroke={ink} strokeWidth={3} strokeDasharray={[7, 7]} strokeLinecap="round"
          />
        )}
      />
    </>
  );
}

/**
 * The pale page is painted first and the front one over it: the back begins at y 12 and the front
 * at y 28, so a strip of 16 stays in sight. The red dot comes last and outside both pages, because
 * it sits on the front page's corner at (138, 28) and sticks out beyond it.
 */
export function NotificationStatistics() {
  const ink = useInk();
  return (
    <>
      <SmallBackdrop />
      <Page at={[40, 12]} size={[80, 50]} fill="pale" />
      <Page at={[22, 28]} size={[116, 50]}>
        <Rect x={9} y={10} width={30} height={30} rx={8} fill={ink.sun} />
        <Path
          d="M24 16c-5 0-7.5 3.5-7.5 8v4l-2 3.5h19l-2-3.5v-4c0-4.5-2.5-8-7.5-8zM21.5 34h5"
          fill={ink.white} stroke={ink.white} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round"
        />
        <Lines at={[47, 16]} widths={[30, 22]} gap={11} />
        <Columns at={[84, 39]} heights={[10, 17, 27]} width={5} gap={3} />
      </Page>
      <Circle cx={136} cy={30} r={6} fill={ink.red} />
    </>
  );
}

/**
 * Drawn around the origin, from -11.3 to 11.3 across and -11.5 to 10 down, so that scaling and
 * turning keep it in its place.
 */
const star = 'M0-11.5 3.4-4.3l7.9 1-5.8 5.5L7 10 0 6.2-7 10l1.5-7.8-5.8-5.5 7.9-1z';

export function RateApp() {
  const { sun } = useInk();
  // Each row is x, y, scale and turn. The rows mirror each other around x 80, the middle of the
  // card: 26 and 134 add up to 160, and their turns are -16 and 16. As x is also the React key, no
  // two stars may share it.
  const stars = [[26, 64, 0.9, -16], [50, 51, 1.2, -8], [80, 46, 1.7, 0], [110, 51, 1.2, 8], [134, 64, 0.9, 16]] as const;
  return (
    <>
      <SmallBackdrop />
      {stars.map(([x, y, scale, turn]) => (
        <Place key={x} at={[x, y]} scale={scale} turn={turn}>
          <Path d={star} fill={sun} stroke={sun} strokeWidth={3} strokeLinejoin="round" />
        </Place>
      ))}
    </>
  );
}

/** A card on its tile; what is given is printed on the card, 56 x 40. */
const Card = ({ children }: { children: ReactNode }) => (
  <>
    <Rect width={72} height={54} rx={8} fill={useInk().blue} opacity={0.13} />
    <Page at={[8, 7]} size={[56, 38]} round={5}>{children}</Page>
  </>
);

export const LastNewsletterThumb = () => (
  <Card>
    <Envelope at={[6, 8]} scale={0.2} />
    <Bar at={[35, 10]} width={15} fill="clay" />
    <Bar at={[35, 18]} width={11} />
    <Bar at={[6, 29]} width={44} />
  </Card>
);

export const NewContactThumb = () => (
  <Card>
    <Person at={[17, 38]} wears="blue" scale={0.46} />
    <Columns at={[34, 32]} heights={[8, 14, 22]} width={4} gap={2.5} fill="mint" />
  </Card>
);

/**
 * The small `l` makes each pair of numbers a step from the last point. Both lines start at x 6 and
 * end at x 50; the blue one climbs from y 29 to 9, the other only from 33 to 26.
 */
export const ListTrendsThumb = () => (
  <Card>
    <Curve d="M6 29l11-8 10 5 11-12 12-5" stroke="blue" />
    <Curve d="M6 33l11-3 10 2 11-7 12 1" stroke="sun" />
  </Card>
);

/**
 * The rows stand 10 apart, at y 9, 19 and 29. The paint's name is the key as well, so a colour can
 * be used for one row only. `Circle` comes from the SVG library and needs the colour itself, which
 * is why the name is looked up in `ink`.
 */
export function LatestSubscribersThumb() {
  const ink = useInk();
  return (
    <Card>
      {([['sun', 30], ['mint', 22], ['blue', 27]] as const).map(([paint, width], i) => (
        <Place key={paint} at={[10, 9 + i * 10]}>
          <Circle r={3.5} fill={ink[paint]} />
          <Bar at={[7, -2]} width={width} />
        </Place>
      ))}
    </Card>
  );
}

/**
 * The paper circle is 2 wider in radius than the clay one, which leaves a ring that parts the
 * clock from the envelope behind it.
 */
export function AutoresponderThumb() {
  const ink = useInk();
  return (
    <Card>
      <Envelope at={[10, 7]} scale={0.28} />
      <Circle cx={42} cy={26} r={9} fill={ink.paper} />
      <Circle cx={42} cy={26} r={7} fill={ink.clay} />
      <Path d="M42 22v4l3 2" fill="none" stroke={ink.white} strokeWidth={2} strokeLinecap="round" />
    </Card>
  );
}

export const FormThumb = () => (
  <Card>
    <Bar at={[8, 6]} width={24} fill="ink" />
    <Bar at={[8, 14]} width={40} height={6} />
    <Bar at={[8, 24]} width={20} height={8} fill="clay" />
  </Card>
);

/**
 * The photo and both bars are centred on x 28, half of the card's 56: 6 + 22, 14 + 14 and 20 + 8.
 */
export const LandingPageThumb = () => (
  <Card>
    <Photo at={[6, 5]} size={[44, 15]} />
    <Bar at={[14, 23]} width={28} fill="ink" />
    <Bar at={[20, 30]} width={16} fill="clay" />
  </Card>
);

/**
 * Draws the tile itself instead of using `Card`, since the browser window takes the place of the
 * page. At half scale its 112 x 76 become 56 x 38, the size of the page in `Card`, so sizes in
 * here are twice those of the other miniatures.
 */
export const WebsiteThumb = () => (
  <>
    <Rect width={72} height={54} rx={8} fill={useInk().blue} opacity={0.13} />
    <Place at={[8, 7]} scale={0.5}>
      <Browser at={[0, 0]} size={[112, 76]}>
        <Photo at={[10, 26]} size={[42, 38]} />
        <Bar at={[62, 28]} width={38} height={8} fill="ink" />
        <Bar at={[62, 42]} width={30} height={8} />
        <Bar at={[62, 56]} width={24} height={8} fill="clay" />
      </Browser>
    </Place>
  </>
);

/**
 * The handle starts at y 18, inside the bag, whose top is at 14. It needs `fill="none"`, as SVG
 * otherwise fills an open path with black.
 */
export function EcommerceThumb() {
  const ink = useInk();
  return (
    <Card>
      <Path d="M8 14h18l2 18H6z" fill={ink.clay} stroke={ink.clay} strokeWidth={2} strokeLinejoin="round" />
      <Path d="M12.5 18v-6a4.5 4.5 0 0 1 9 0v6" fill="none" stroke={ink.ink} strokeWidth={2} strokeLinecap="round" />
      <Curve d="M34 28l6-6 4 3 7-12" stroke="mint" />
    </Card>
  );
}

export const LatestBlogThumb = () => (
  <Card>
    <Photo at={[6, 6]} size={[20, 26]} />
    <Bar at={[31, 7]} width={19} fill="ink" />
    <Lines at={[31, 15]} widths={[19, 15, 18]} gap={7} />
  </Card>
);

/**
 * Two columns and two rows: `i % 2` picks the column and `i / 2`, rounded down, the row. The four
 * land at (6, 5), (29, 5), (6, 20) and (29, 20).
 */
export const RecentlyVisitedThumb = () => (
  <Card>
    {(['blue', 'mint', 'clay', 'plum'] as const).map((paint, i) => (
      <Page key={paint} at={[6 + (i % 2) * 23, 5 + Math.floor(i / 2) * 15]} size={[21, 12]} fill={paint} round={3} />
    ))}
  </Card>
);
