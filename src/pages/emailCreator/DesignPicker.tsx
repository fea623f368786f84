/*
 * Draws a card for each design of a fixed table, two to a row, and writes the theme of a tapped
 * card into the bound value it was given. It keeps no choice of its own: the card whose theme
 * equals that value is the selected one. Selecting a card shortens its picture area, which lets
 * the strip of palette colours below come into view.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { DesignTheme } from '../../api/ai';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import type { Bound } from '../../widgets/controls/bound';
import { OptionCard, OptionGroup } from './OptionCard';

interface Design {
  theme: DesignTheme;
  label: 'themeBright' | 'themeDark' | 'themeJoyfull' | 'themeModern' | 'themePastel' | 'themeDefaultPalette';
  /** Without a picture the card is plain, and its title has the colour of other texts. */
  picture?: keyof typeof QmAssets;
  titleColor?: string;
  /**
   * The colours share the strip equally from left to right. Each also serves as the React key of
   * its stripe, so a palette must not hold the same colour twice.
   */
  palette: string[];
}

/**
 * The cards appear in this order. The label is a key of strings and the picture a key of QmAssets,
 * so both must exist there.
 */
const designs: Design[] = [
  { theme: 'bright', label: 'themeBright', picture: 'designBright', titleColor: '#000000', palette: ['#F6F6F6', '#000000', '#777777', '#E3E3E3', '#FFFFFF'] },
  { theme: 'dark', label: 'themeDark', picture: 'designDark', titleColor: '#FFFFFF', palette: ['#110F0E', '#F9ECD5', '#7104A5', '#636363', '#271D2A'] },
  { theme: 'joyfull', label: 'themeJoyfull', picture: 'designJoyfull', titleColor: '#000000', palette: ['#FFFFFF', '#131313', '#B049FB', '#00E6BA', '#F6F9FB'] },
  { theme: 'modern', label: 'themeModern', picture: 'designModern', titleColor: '#FFFFFF', palette: ['#FFFFFF', '#002F5D', '#0264FF', '#75DB6B', '#F2F8FF'] },
  { theme: 'pastel', label: 'themePastel', picture: 'designPastel', titleColor: '#000000', palette: ['#FFFFFF', '#08064B', '#DCEEFB', '#FEEBDD', '#F7E2FF'] },
  { theme: 'default', label: 'themeDefaultPalette', palette: ['#EDEDED', '#3070F6', '#121212', '#838E9A', '#FFFFFF'] },
];

/** The colours that the message comes in. The chosen card shows them at its bottom. */
export const DesignPicker = observer(({ theme: chosen }: { theme: Bound<DesignTheme | undefined> }) => {
  const s = useStyles();
  // Two cards and the gap of 10 between them leave 40 of the window's width free. A window 390
  // wide gives (390 - 50) / 2 = 170 for a card, and 2 * 170 + 10 = 350. The hook makes the cards
  // follow a change of the window's size.
  const width = (useWindowDimensions().width - 50) / 2;
  // Keeps the cards at 158 to 98: a width of 170 gives a height of about 105.
  const height = (width * 98) / 158;
  return (
    <OptionGroup label={strings.complementYourMessage} style={s.designs}>
      {designs.map(({ theme, label, picture, titleColor, palette }) => {
        // While nothing is chosen the value is undefined, which equals no theme, so no card is
        // selected.
        const selected = theme === chosen.value;
        const Picture = picture && QmAssets[picture];
        return (
          <OptionCard key={theme} label={strings[label]} selected={selected} onTap={() => chosen.set(theme)} style={{ width, height }}>
            <View style={s.design}>
              <Animated.View style={[s.ground, { height: selected ? height - 20 : height }]}>
                {Picture && <View style={StyleSheet.absoluteFill}><Picture width={width} height={height} /></View>}
                <Text style={[s.title, titleColor !== undefined && { color: titleColor }]}>{strings[label]}</Text>
              </Animated.View>
              <View style={s.palette}>{palette.map((color) => <View key={color} style={[s.color, { backgroundColor: color }]} />)}</View>
            </View>
          </OptionCard>
        );
      })}
    </OptionGroup>
  );
});

/**
 * The ground and the 20 high palette are stacked in a box that clips. Unselected, the ground takes
 * the full height and pushes the palette out of the box; selected, it is 20 shorter, for example
 * 85 of 105, and the palette fits. The picture keeps its full size, so the ground has to clip as
 * well, or the picture would cover the palette. The change of height runs over 300 ms.
 */
const useStyles = makeStyles((t) => ({
  designs: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  design: { flex: 1, borderRadius: 10, overflow: 'hidden' },
  palette: { height: 20, flexDirection: 'row' },
  color: { flex: 1 },
  ground: {
    alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: t.colors.white_graphite,
    transitionProperty: 'height', transitionDuration: 300, transitionTimingFunction: 'ease-in-out',
  },
  title: { ...t.text.toneBlockTitle, fontSize: 18, textAlign: 'center', paddingHorizontal: 8 },
}));
