/*
 * Shows the small building blocks: buttons, switches, fields, a pager and the loading, empty and
 * error states. The pieces with state keep it locally and feed it back into the widgets, so they
 * react to taps; several widgets may share one value and must then move together. Saving and the
 * error state hand out promises, which shows what a widget does while it waits. Long German texts
 * and left-out handlers cover the awkward cases.
 */
import { set } from 'date-fns/set';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { toHourFormat } from '../../format/dates';
import { pickTime } from '../../platform/datePicker';
import { QmAssets } from '../../styles/QmAssets';
import { useTheme } from '../../styles/theme';
import { QmButton, QmSecondButton, QmTextButton, QmYellowButton, SignUpButton } from '../controls/buttons';
import { QmDropDownWidget, QmTextField } from '../controls/fields';
import { InfoIconWidget } from '../controls/InfoIconWidget';
import { NeumorphCheckbox, NeumorphSwitch, QmCheckboxWidget, SwitchInfoRow } from '../controls/switches';
import { InfinityViewPager } from '../motion/InfinityViewPager';
import { ColorBoxWidget, DayOfCycleWidget, SkeletonLoadingIndicator, StatusBoxWidget } from '../states/indicators';
import { EmptyStateSmallWidget, EmptyStateWidget, ErrorStateWidget, LoadingState } from '../states/states';
import type { Family } from './gallery';

function Buttons() {
  // Save switches loading on and nothing ends it by itself; 'Sign in another way' is what switches
  // it off again.
  const [loading, setLoading] = useState(false);
  const { colors } = useTheme();
  return (
    <>
      <QmButton text="Send now" onTap={() => {}} />
      <QmButton text="Not possible" />
      <QmButton text="Save" loading={loading} onTap={() => setLoading(true)} />
      <QmYellowButton text="Upgrade" onTap={() => {}} />
      <QmSecondButton text="Sign in another way" onTap={() => setLoading(false)} />
      <QmSecondButton text="On the page" color={colors.cloud_bunker} onTap={() => {}} />
      <QmTextButton text="Not now" onTap={() => {}} />
      <SignUpButton enabled onTap={() => {}} />
      <QmButton text="Benachrichtigungseinstellungen vollständig zurücksetzen" onTap={() => {}} />
    </>
  );
}

function Controls() {
  // One value drives the ticked and the unticked controls. Those that show !on also negate what
  // they report: with on true, ticking 'Not ticked' reports true, sets on to false, and both boxes
  // flip.
  const [on, setOn] = useState(true);
  const [color, setColor] = useState('#33B7FD');
  return (
    <>
      <View style={row}>
        <NeumorphCheckbox label="Ticked" value={on} onChange={setOn} />
        <NeumorphCheckbox label="Not ticked" value={!on} onChange={(value) => setOn(!value)} />
        <NeumorphSwitch label="On" value={on} onChange={setOn} />
        <NeumorphSwitch label="Off" value={!on} onChange={(value) => setOn(!value)} />
        <NeumorphSwitch label="Disabled" value disabledMessage="Finish the workflow before you switch it on." />
        <NeumorphSwitch label="Disabled and off" value={false} />
      </View>
      <QmCheckboxWidget text="Ich habe die ausdrückliche Einwilligungserklärung dieser Person erhalten" value={on} onChange={setOn} />
      <SwitchInfoRow label="Zustellungszeitoptimierung je Empfänger" info="Sends when each recipient is likely to open." value={on} onChange={setOn} />
      <View style={row}>
        {['transparent', '#000000', '#FFFFFF', '#33B7FD'].map((c) => <ColorBoxWidget key={c} color={c} selected={c === color} onTap={setColor} />)}
        {['1', '14', '365', '1000'].map((day) => <DayOfCycleWidget key={day} text={day} />)}
        <InfoIconWidget title="Open rate" description="How many people opened." />
      </View>
      <View style={row}>
        <StatusBoxWidget text="Active" />
        <StatusBoxWidget text="Nicht bestätigt" fill="#F62F36" color="#FFFFFF" />
      </View>
      <SkeletonLoadingIndicator />
    </>
  );
}

function Saving() {
  const { text } = useTheme();
  const [on, setOn] = useState(false);
  const [told, setTold] = useState<boolean[]>([]);
  // The resolvers of calls still waiting. A ref is enough, since nothing drawn depends on them.
  const answers = useRef<(() => void)[]>([]);
  // Stays pending until 'Answer' is tapped, so a waiting state can be looked at for as long as
  // needed. 'Answer' empties the list with splice(0) before it resolves anything, so each resolver
  // is called once.
  const service = () => new Promise<void>((resolve) => answers.current.push(resolve));
  // The switch keeps its old value until the service has answered. 'Refused' passes service alone,
  // so its value stays false even then.
  const save = async (value: boolean) => {
    await service();
    setOn(value);
  };
  return (
    <>
      <SwitchInfoRow label="Saved" info="The service takes its time." value={on} onChange={save} />
      <QmCheckboxWidget text="Refused" value={false} onChange={service} />
      <QmSecondButton text="Send" onTap={service} />
      <QmTextButton text="Send later" onTap={service} />
      <QmButton text="Answer" onTap={() => answers.current.splice(0).forEach((answer) => answer())} />
      <QmCheckboxWidget text="Only reported" value={false} onChange={(value) => setTold([...told, value])} />
      <Text style={text.bodyText2}>{`Reported: ${told.join(', ')}`}</Text>
    </>
  );
}

function Fields() {
  const [text, setText] = useState('');
  const [country, setCountry] = useState<string | undefined>('Germany');
  // Months count from 0, so this is 1 January 2025, 9:30.
  const [sendAt, setSendAt] = useState(new Date(2025, 0, 1, 9, 30));
  // With no time picked, sendAt stays. Otherwise set returns a new date with only the given parts
  // replaced: hours 14 and minutes 5 turn 1 January 9:30 into 1 January 14:05.
  const chooseTime = async () => {
    const time = await pickTime({ hours: sendAt.getHours(), minutes: sendAt.getMinutes() });
    if (time) setSendAt(set(sendAt, time));
  };
  return (
    <>
      <QmTextField label="Name" placeholder="Name your list" hint="Your contacts will see this" text={{ value: text, set: setText }} />
      <QmTextField label="Email" text={{ value: 'anna@', set: setText }} error="Enter a valid email address" keyboardType="email-address" />
      <QmTextField label="Note" text={{ value: text, set: setText }} multiline />
      <QmDropDownWidget label="Country" value={country} onTap={() => setCountry('Poland')} onDelete={country ? () => setCountry(undefined) : undefined} />
      <QmDropDownWidget label="Send at" value={toHourFormat(sendAt)} suffix={<QmAssets.dateSelectIcon />} onTap={() => void chooseTime()} />
      <QmDropDownWidget label="Benachrichtigungsempfängerin" value="Datenschutzbeauftragte der Niederlassung Süddeutschland" onTap={() => {}} />
    </>
  );
}

function Pager() {
  const { text, widget } = useTheme();
  // Going from 3 to 2 takes a slide away while the pager is in use, perhaps the one in view. The
  // index keys let the first two slides keep their state.
  const [count, setCount] = useState(3);
  const [taps, setTaps] = useState(0);
  return (
    <>
      <InfinityViewPager height={160}>
        {Array.from({ length: count }, (_, i) => (
          <View key={i} style={[widget.boxDecoration, { margin: 10, padding: 20, gap: 20 }]}>
            <Text style={text.header3}>Slide {i + 1}</Text>
            <QmButton text={`Action ${i + 1}`} onTap={() => setTaps(taps + 1)} />
          </View>
        ))}
      </InfinityViewPager>
      <Text style={text.bodyText2}>{`Taps: ${taps}`}</Text>
      <QmSecondButton text="Fewer pages" onTap={() => setCount(2)} />
    </>
  );
}

/**
 * Resolves after 1.5 seconds, long enough to watch the error state wait.
 */
const later = () => new Promise((resolve) => setTimeout(resolve, 1500));
/**
 * as const keeps 'row' and 'wrap' as literal types, which the style types demand; plain strings
 * would not compile.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 20 } as const;

export const basics: Family = {
  Buttons,
  Controls,
  Saving,
  Fields,
  Pager,
  Loading: LoadingState,
  // JSX decodes the entity in an attribute, so the widget receives a bare less-than sign inside
  // the bold text, not an escaped one.
  Empty: () => <EmptyStateWidget title="Nothing found" message="There are no contacts for <b>a&lt;b</b>." />,
  'Empty card': () => <EmptyStateSmallWidget title="No activity" message="Nobody was <b>added</b> in this period." />,
  Error: () => <ErrorStateWidget onRefresh={later} />,
};
