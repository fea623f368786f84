// The five slides that greet a new user, 320 x 200.
import { Circle, Path, Rect } from 'react-native-svg';
import {
  Backdrop, Badge, Bar, Browser, Cloud, Columns, Curve, Envelope, Ground, Lines, Page, Person, Phone, Photo, Place, Spark, useInk,
} from './shapes';

/**
 * The phone and the envelope both end at 180, on the ground: 24 + 156 and 100 + 80. What is inside
 * the phone is measured from its corner, and the columns' point is their foot, so they grow
 * upwards from 138. The envelope comes later and overlaps the phone's edge by 6 units.
 */
export const WelcomeToQuillmere = () => (
  <>
    <Backdrop />
    <Ground at={[160, 180]} width={236} />
    <Phone at={[176, 24]}>
      <Bar at={[13, 22]} width={34} height={6} fill="blue" />
      <Photo at={[13, 34]} size={[58, 34]} />
      <Lines at={[13, 77]} widths={[58, 46]} />
      <Columns at={[24, 138]} heights={[12, 20, 16, 28, 36]} width={6} />
    </Phone>
    <Envelope
      at={[62, 100]}
      letter={(
        <Page at={[13, -34]} size={[94, 92]}>
          <Bar at={[12, 13]} width={40} height={6} fill="clay" />
          <Lines at={[12, 28]} widths={[70, 56]} />
        </Page>
      )}
    />
    <Spark at={[92, 40]} fill="sun" />
    <Spark at={[116, 26]} fill="blue" scale={0.55} />
  </>
);

/**
 * The window's content starts below its blue bar, which is 16 high. The three short texts are 42
 * wide and 53 apart, so the last ends at 160 and leaves the same margin of 12 as on the left. The
 * clouds follow the window in order to cover its lower corners.
 */
export const GetYourBusinessOnline = () => (
  <>
    <Backdrop flip />
    <Browser at={[74, 26]} size={[172, 126]}>
      <Photo at={[12, 28]} size={[70, 52]} />
      <Bar at={[94, 30]} width={58} height={7} fill="ink" />
      <Lines at={[94, 46]} widths={[64, 50]} />
      <Bar at={[94, 66]} width={38} height={14} fill="clay" />
      <Lines at={[12, 92]} widths={[42]} />
      <Lines at={[65, 92]} widths={[42]} />
      <Lines at={[118, 92]} widths={[42]} />
    </Browser>
    <Cloud at={[78, 178]} scale={1.2} />
    <Cloud at={[244, 178]} scale={1.1} />
    <Badge at={[160, 156]} mark="up" fill="mint" scale={1.6} />
  </>
);

/**
 * People are drawn from small to large, so the nearer ones overlap those behind. They are scaled
 * around the middle of their foot, which keeps them on the ground at 180 whatever their size.
 */
export const GrowYourAudience = () => (
  <>
    <Backdrop />
    <Curve d="M52 96C92 92 112 66 150 46s58-12 86-18" stroke="blue" dashed />
    <Badge at={[254, 40]} mark="plus" fill="blue" />
    <Person at={[66, 180]} wears="sun" skin={1} hair="long" />
    <Person at={[254, 180]} wears="plum" skin={0} />
    <Person at={[110, 180]} wears="mint" skin={2} scale={1.3} />
    <Person at={[210, 180]} wears="clay" skin={0} hair="bun" scale={1.3} />
    <Person at={[160, 180]} wears="blue" skin={1} scale={1.650} />
    <Ground at={[160, 180]} width={264} />
  </>
);

export function EngageWithCustomers() {
  const ink = useInk();
  // The bubbles are single paths, tail included, with tails that point down towards their speakers
  // at 86 and 236. The heart sits at 163 114, the middle of the green bubble without its tail, and
  // must follow if that moves.
  return (
    <>
      <Backdrop flip />
      <Person at={[86, 180]} wears="blue" skin={0} hair="long" scale={1.6} />
      <Person at={[236, 180]} wears="clay" skin={2} scale={1.6} />
      <Ground at={[160, 180]} width={264} />
      <Path d="M124 24h72a11 11 0 0 1 11 11v24a11 11 0 0 1-11 11h-55l-15 13v-13h-2a11 11 0 0 1-11-11V35a11 11 0 0 1 11-11z" fill={ink.paper} />
      <Lines at={[128, 38]} widths={[62, 44]} gap={12} />
      <Path d="M146 94h34a11 11 0 0 1 11 11v18a11 11 0 0 1-11 11v12l-14-12h-20a11 11 0 0 1-11-11v-18a11 11 0 0 1 11-11z" fill={ink.mint} />
      <Place at={[163, 114]} scale={1.6}><Path d="M0 5.5-5 .5a3.3 3.3 0 0 1 5-4.3 3.3 3.3 0 0 1 5 4.3z" fill={ink.white} /></Place>
    </>
  );
}

export function BoostOnlineSales() {
  const ink = useInk();
  // Two sets of columns leave room for the shop between them. The curve begins above the middle of
  // the first column, at 44, and ends in the dot at 272 28, over the middle of the last. The seven
  // stripes of the awning run from 85 to 225 and so overhang the shop by 7 on both sides; the odd
  // number makes both outer ones blue. The door reaches the shop's foot, 28 + 52 = 80.
  return (
    <>
      <Backdrop />
      <Columns at={[34, 180]} heights={[50, 78]} width={20} gap={8} fill="pale" />
      <Columns at={[234, 180]} heights={[112, 142]} width={20} gap={8} fill="pale" />
      <Curve d="M44 116C62 108 74 76 104 70s50 12 84 0 44-30 84-42" stroke="mint" width={4} />
      <Circle cx={272} cy={28} r={7} fill={ink.mint} />
      <Page at={[92, 100]} size={[126, 80]} round={5}>
        <Rect x={14} y={28} width={52} height={32} rx={4} fill={ink.pale} />
        <Rect x={80} y={28} width={32} height={52} rx={3} fill={ink.clay} />
        <Circle cx={105} cy={56} r={2.5} fill={ink.white} />
      </Page>
      {Array.from({ length: 7 }, (_, i) => (
        <Path key={i} d={`M${85 + i * 20} 88h20v20a10 10 0 0 1-20 0z`} fill={i % 2 ? ink.white : ink.blue} />
      ))}
      <Ground at={[160, 180]} width={264} />
    </>
  );
}
