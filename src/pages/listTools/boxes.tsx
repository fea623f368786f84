import { Text } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { DetailsBox } from '../../widgets/page/DetailsPage';

/** One text, since there can be thousands of lines. */
export function LinesBox({ title, lines }: { title: string; lines: readonly string[] }) {
  const s = useStyles();
  return lines.length > 0 && <DetailsBox title={title}><Text style={s.lines}>{lines.join('\n')}</Text></DetailsBox>;
}

const useStyles = makeStyles((t) => ({ lines: { ...t.text.bodyText2, lineHeight: 24, marginTop: 8 } }));
