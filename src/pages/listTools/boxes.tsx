import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { MessageDetailsTextRow } from '../../widgets/boxes/detailBoxes';
import { DetailsBox } from '../../widgets/page/DetailsPage';

export function FactsBox({ facts }: { facts: readonly ComponentProps<typeof MessageDetailsTextRow>[] }) {
  const s = useStyles();
  return <DetailsBox><View style={s.facts}>{facts.map((fact) => <MessageDetailsTextRow key={fact.label} {...fact} />)}</View></DetailsBox>;
}

/** One text, since there can be thousands of lines. */
export function LinesBox({ title, lines }: { title: string; lines: readonly string[] }) {
  const s = useStyles();
  return lines.length > 0 && <DetailsBox title={title}><Text style={s.lines}>{lines.join('\n')}</Text></DetailsBox>;
}

const useStyles = makeStyles((t) => ({
  facts: { gap: 8 },
  lines: { ...t.text.bodyText2, lineHeight: 24, marginTop: 8 },
}));
