/*
 * Offers a fixed palette of colour strings, either in place or on a sheet whose promise gives the
 * tapped one. The sheet passes its own `close` as `onChange`, so one tap both picks the colour and
 * ends the sheet. The palette by itself keeps no state: its user has to store the new colour and
 * hand it back as `selected`.
 */
import { Text, View } from 'react-native';
import { showSheet } from '../../global/overlays';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { ColorBoxWidget } from '../states/indicators';

/** The colours that messages are made with. */
const palette = [
  '#000000', '#4F4F4F', '#828282', '#818E9B', '#BDBDBD', '#F2F2F2', '#FFFFFF',
  '#FC5759', '#FDC149', '#FAE95E', '#53DD65', '#3BA9DB', '#0A73FE', '#F46B8D',
  '#FC2D31', '#FE9405', '#FED52B', '#22C96B', '#22BBF8', '#3D34C6', '#F2277D',
];

interface ColorsProps {
  /** "#RRGGBB" or "transparent". */
  selected: string;
  onChange: (color: string) => void;
  /** Offers to have no colour. */
  transparent?: boolean;
}

export function ColorPalette({ selected, onChange, transparent }: ColorsProps) {
  const s = useStyles();
  // The match is by exact text: "#ffffff" marks no box, because the palette writes "#FFFFFF". The
  // colour is also the React key, so a colour added to the palette must not be there already.
  const box = (color: string) => <ColorBoxWidget key={color} color={color} selected={color === selected} onTap={onChange} />;
  return (
    <View role="radiogroup" style={s.colors}>
      {palette.map(box)}
      {transparent && <View style={s.row}>{box('transparent')}<Text style={s.text}>{strings.editorColorTransparent}</Text></View>}
    </View>
  );
}

/** Lets the user choose a colour; undefined when the user left. */
export const showColorChoice = ({ title, ...colors }: Omit<ColorsProps, 'onChange'> & { title: string }) =>
  showSheet<string>((close) => <ColorSheet title={title} {...colors} onChange={close} />);

function ColorSheet({ title, ...colors }: ColorsProps & { title: string }) {
  const s = useStyles();
  return (
    <View style={s.sheet}>
      <Text role="heading" aria-level={2} style={s.title}>{title}</Text>
      <ColorPalette {...colors} />
    </View>
  );
}

/**
 * The full width of `row` makes the transparent box and its text wrap onto a line of their own.
 */
const useStyles = makeStyles((t) => ({
  sheet: { padding: 20, paddingBottom: 40, gap: 20 },
  title: t.text.header2,
  colors: { flexDirection: 'row', flexWrap: 'wrap', gap: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, width: '100%' },
  text: t.text.header3,
}));
