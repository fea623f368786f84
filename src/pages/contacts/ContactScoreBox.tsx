/*
 * Draws a contact's progress as two figures and the engagement as a bar with a caption. Everything
 * comes in as props and no state is kept. The bar and the caption are both worked out from the
 * same engagementScore.
 */
import { Text, View } from 'react-native';
import type { ContactDetails } from '../../api/models/Contact';
import { orNotAvailable } from '../../format/texts';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { engagementText } from '../../widgets/texts/labels';

/**
 * The colours of the lit segments, from left to right; the bar gets one segment per entry. They
 * serve as React keys too, so no two may be equal.
 */
const steps = ['#00BAFF', '#099FFC', '#108AFA', '#1678F8', '#1F5EF5'];

function Figure({ value, label }: { value?: string; label: string }) {
  const s = useStyles();
  return (
    <View style={s.figure}>
      <Text testID="scoreText" numberOfLines={1} adjustsFontSizeToFit style={s.value}>{orNotAvailable(value)}</Text>
      <Text style={s.label}>{label}</Text>
    </View>
  );
}

/** How far the contact has come with the autoresponders, and how much the messages are liked. */
export function ContactScoreBox({ dayOfCycle, scoring, engagementScore = 0 }: ContactDetails) {
  const s = useStyles();
  // A score of 3 lights the indexes 0, 1 and 2, and a missing one counts as 0 and lights none. A
  // scoring of 0 becomes the text '0' and so stays distinct from a missing one.
  return (
    <DetailsBox>
      <View style={s.figures}>
        <Figure value={dayOfCycle} label={strings.autoresponderDay} />
        <Figure value={scoring?.toString()} label={strings.score} />
      </View>
      <View style={s.bar}>
        {steps.map((color, i) => <View key={color} style={[s.step, i < engagementScore && { backgroundColor: color }]} />)}
      </View>
      <Text testID="engagementScoreText" style={s.engagement}>{engagementText(engagementScore)}</Text>
    </DetailsBox>
  );
}

const useStyles = makeStyles((t) => ({
  figures: { flexDirection: 'row', gap: 12 },
  figure: { flex: 1, minWidth: 0, gap: 4 },
  value: { ...t.text.number1, textAlign: 'center' },
  label: { ...t.text.bodyText4, textAlign: 'center' },
  bar: { flexDirection: 'row', gap: 2, height: 8, borderRadius: 4, overflow: 'hidden', marginTop: 20 },
  step: { flex: 1, backgroundColor: t.colors.fog_slathe },
  engagement: { ...t.text.header4, textAlign: 'center', marginTop: 10 },
}));
