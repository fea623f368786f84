// What a page shows in place of its content, or when something is done.
import { Circle, Ellipse, Path, Rect } from 'react-native-svg';
import { Backdrop, Badge, Bar, Cloud, Curve, Envelope, Ground, Lines, Page, Person, Place, Spark, useInk } from './shapes';

/**
 * What comes later is painted on top, here as in the other pictures. The envelope turns and grows
 * around its top left corner, which puts its lower left corner near 143 153. The dotted trail ends
 * just beside that, at 136 148, so a new turn or scale means a new end for the trail.
 */
export const MagicLinkSending = () => (
  <>
    <Backdrop />
    <Cloud at={[76, 84]} scale={0.8} />
    <Cloud at={[256, 170]} />
    <Curve d="M38 168c40 8 66-8 62-30s-34-18-30 4 38 22 66 6" stroke="blue" dashed />
    <Envelope at={[128, 66]} turn={-10} scale={1.1} />
    <Spark at={[138, 38]} fill="sun" />
    <Spark at={[108, 100]} fill="sun" scale={0.7} />
  </>
);

/**
 * The letter is measured in the envelope's own units and grows with it. It reaches down to -50 +
 * 106 = 56, below the dip of the envelope's front at about 53, so that no gap shows under the
 * paper. The envelope stands on the ground because 88 + 80 * 1.15 = 180.
 */
export const MagicLinkSent = () => (
  <>
    <Backdrop flip />
    <Ground at={[160, 180]} width={220} />
    <Envelope
      at={[91, 88]} scale={1.15}
      letter={(
        <Page at={[13, -50]} size={[94, 106]}>
          <Bar at={[25, 14]} width={44} height={6} fill="ink" />
          <Lines at={[16, 29]} widths={[62]} />
          <Bar at={[22, 43]} width={50} height={15} fill="clay" />
        </Page>
      )}
    />
    <Badge at={[228, 152]} mark="tick" fill="mint" scale={1.7} />
    <Spark at={[74, 66]} fill="sun" />
  </>
);

/**
 * The clapper and the knob come before the bell, which hides the halves that lie inside it. The
 * slash is drawn outside the tilted group and so keeps its own angle.
 */
export function NotificationsDisabled() {
  // Plain svg shapes need the colour itself, taken from here; Bar, Spark and their like are given
  // the name of a paint and look it up themselves.
  const ink = useInk();
  // The slash is drawn twice: the wide line in the paper colour shows 4 units on both sides of the
  // dark one, (15 - 7) / 2, and so parts it from the bell.
  return (
    <>
      <Backdrop />
      <Place at={[160, 104]} turn={8}>
        <Circle cy={50} r={12} fill={ink.clay} />
        <Circle cy={-58} r={8} fill={ink.clay} />
        <Path d="M0-56c-25 0-39 18-39 42v22c0 13-8 19-13 29a7 7 0 0 0 6 11h92a7 7 0 0 0 6-11c-5-10-13-16-13-29v-22c0-24-14-42-39-42z" fill={ink.sun} />
        <Path d="M-24-14c0-14 6-23 16-27" fill="none" stroke={ink.white} strokeWidth={5} strokeLinecap="round" opacity={0.7} />
      </Place>
      <Path d="M98 40l124 124" stroke={ink.paper} strokeWidth={15} strokeLinecap="round" />
      <Path d="M98 40l124 124" stroke={ink.ink} strokeWidth={7} strokeLinecap="round" />
    </>
  );
}

export function NoData() {
  const ink = useInk();
  // The box is built from back to front: flaps, inside, front. The inside is painted a second time
  // with a thin shade to darken it, and its last 2 units lie behind the front, so no seam shows.
  // Round ends lengthen the tile's dashes by the line width, so 7 and 7 look like 10 and 4.
  return (
    <>
      <Backdrop flip />
      <Ground at={[160, 180]} width={200} />
      <Place at={[160, 66]} turn={-8}>
        <Rect
          x={-30} y={-36} width={60} height={46} rx={8} fill="none"
          stroke={ink.blue} strokeWidth={3} strokeDasharray={[7, 7]} strokeLinecap="round"
        />
      </Place>
      <Path d="M106 110 80 90l16-10 26 18h76l26-18 16 10-26 20z" fill={ink.sun} />
      <Path d="M112 98h96l6 14H106z" fill={ink.clay} />
      <Path d="M112 98h96l6 14H106z" fill={ink.shade} opacity={0.3} />
      <Rect x={104} y={110} width={112} height={70} rx={4} fill={ink.clay} />
      <Path d="M104 110h112l-9 18h-94z" fill={ink.sun} />
      <Lines at={[120, 160]} widths={[26, 16]} gap={8} />
    </>
  );
}

export function ErrorGhost() {
  const ink = useInk();
  // The shadow lies outside the tilted group and stays level, well below the hem, which makes the
  // ghost float. The face is centred on x = 1, with eyes at -15 and 17 and cheeks at -26 and 28,
  // so its parts should be moved together.
  return (
    <>
      <Backdrop />
      <Ellipse cx={160} cy={182} rx={44} ry={5} fill={ink.pale} />
      <Place at={[160, 90]} turn={-4}>
        <Path
          d="M-46 0a46 46 0 0 1 92 0c2 6 8 8 14 6 5-1 7 5 3 8-5 4-11 5-17 4v48c0 9-9 11-15 4-5-6-11-6-16 0s-10 6-15 0-11-6-16 0-11 6-15 0-15 5-15-4V30c-6 1-12 0-17-4-4-3-2-9 3-8 6 2 12 0 14-6z"
          fill={ink.white}
        />
        <Ellipse cx={-15} cy={-4} rx={5} ry={7} fill={ink.shade} />
        <Ellipse cx={17} cy={-4} rx={5} ry={7} fill={ink.shade} />
        <Ellipse cx={1} cy={14} rx={5} ry={6} fill={ink.shade} />
        <Circle cx={-26} cy={9} r={6} fill={ink.clay} opacity={0.4} />
        <Circle cx={28} cy={9} r={6} fill={ink.clay} opacity={0.4} />
      </Place>
      <Spark at={[84, 70]} fill="sun" />
      <Spark at={[238, 56]} fill="blue" scale={0.8} />
    </>
  );
}

export function SendMessage() {
  const ink = useInk();
  // The calendar's head has rounded corners of its own, because Page does not clip what is printed
  // on it. The days fill rows of five: number 8 falls in column 3, row 1, at 71 65. The envelope
  // hides the left 48 units of the calendar from 60 down, so the marked day stays in view.
  return (
    <>
      <Backdrop />
      <Ground at={[160, 180]} width={236} />
      <Page at={[142, 36]} size={[118, 144]}>
        <Path d="M0 28V8a8 8 0 0 1 8-8h102a8 8 0 0 1 8 8v20z" fill={ink.clay} />
        <Path d="M30-7V8M88-7V8" stroke={ink.ink} strokeWidth={6} strokeLinecap="round" />
        {Array.from({ length: 20 }, (_, i) => (
          <Rect
            key={i} x={14 + (i % 5) * 19} y={41 + Math.floor(i / 5) * 24} width={14} height={14} rx={4}
            fill={i === 8 ? ink.mint : ink.print}
          />
        ))}
      </Page>
      <Envelope at={[64, 96]} scale={1.05} />
      <Spark at={[98, 60]} fill="sun" />
    </>
  );
}

export function ContactsImport() {
  const ink = useInk();
  // The rows are 30 apart, at 46, 76, 106 and 136, and a paint serves as the key of its row, so
  // none may occur twice. The smaller person is drawn first and stands behind. A Badge is placed
  // by its middle, so this one sits astride the page's left edge at 158, and the trail stops just
  // short of it.
  return (
    <>
      <Backdrop flip />
      <Page at={[158, 24]} size={[110, 156]}>
        <Bar at={[14, 16]} width={46} height={6} fill="blue" />
        {(['sun', 'mint', 'plum', 'clay'] as const).map((paint, i) => (
          <Place key={paint} at={[23, 46 + i * 30]}>
            <Circle r={9} fill={ink[paint]} />
            <Lines at={[17, -6]} widths={[52, 36]} />
          </Place>
        ))}
      </Page>
      <Person at={[62, 180]} wears="sun" skin={2} hair="bun" scale={1.2} />
      <Person at={[104, 180]} wears="blue" skin={0} scale={1.5} />
      <Ground at={[160, 180]} width={264} />
      <Curve d="M72 70c10-26 38-36 68-28" stroke="blue" dashed />
      <Badge at={[158, 50]} mark="plus" fill="mint" />
    </>
  );
}
