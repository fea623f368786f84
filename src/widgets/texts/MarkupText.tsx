import { useMemo } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { parseMarkup } from '../../format/markup';
import { fonts } from '../../styles/fonts';
import { useTheme } from '../../styles/theme';

interface Props {
  /** A text with the simple markup of the app's texts. */
  text: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** Bold parts stand out in the primary text colour. */
export function MarkupText({ text, style, testID }: Props) {
  const { colors } = useTheme();
  const runs = useMemo(() => parseMarkup(text), [text]);
  return (
    <Text style={style} testID={testID}>
      {runs.map(({ text: part, bold }, i) => (
        <Text key={i} style={bold && { fontFamily: fonts.bold, color: colors.graphite_white }}>{part}</Text>
      ))}
    </Text>
  );
}
