/*
 * Browses the app's visual pieces one at a time, without the app around them. The address names a
 * piece and a look; Gallery searches the families for that name, wraps the result in the theme,
 * safe area and overlay host, and falls back to a list of links when nothing matches. Tapping a
 * link writes the address and reads it back into state, so address and screen change together.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { darkTheme, lightTheme, makeStyles, ThemeScope } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { OverlayHost } from '../overlay/OverlayHost';
import { artwork } from './artwork';
import { barPages } from './bars';
import { basics } from './basics';
import { boxes } from './boxes';
import { charts } from './charts';
import type { Family } from './gallery';
import { listPages, lists } from './lists';
import { messages } from './messages';
import { overlays } from './overlays';
import { reportPages } from './report';
import { tabPages } from './tabs';

/** Pieces that fill the screen themselves. */
const pages: Family = { ...barPages, ...listPages, ...reportPages, ...tabPages };
const shared: Record<string, Family> = { basics, overlays, boxes, lists, messages, charts, artwork, pages };

// The address chooses: #Buttons shows one piece, #Buttons/dark the same in the dark theme.
const chosen = () => decodeURIComponent(location.hash.slice(1)).split('/');

/** Shows the shared views, and those of sections of the app. */
export function Gallery({ sections }: { sections: Record<string, Family> }) {
  // A section with the same key as a shared family replaces it.
  const families = { ...shared, ...sections };
  const [[name, look], choose] = useState(chosen);
  // The first family that has the name wins, so piece names must be unique across families. An
  // empty address gives the name '' and an unknown one finds nothing; both lead to the list.
  const Piece = Object.values(families).find((pieces) => name && pieces[name])?.[name ?? ''];
  // chosen() reads the new address back, so a space that the browser encoded, as in 'Empty
  // card/dark', is decoded before the lookup.
  const open = (hash: string) => {
    location.hash = hash;
    choose(chosen());
  };
  // Identity with the entry in pages decides the frame: such a piece fills the screen itself and
  // would get no bounded height inside the scroll view of Stage.
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>
        <ThemeScope theme={look === 'dark' ? darkTheme : lightTheme}>
          <OverlayHost>{!Piece ? <List families={families} open={open} /> : Piece === pages[name ?? ''] ? <Piece /> : <Stage><Piece /></Stage>}</OverlayHost>
        </ThemeScope>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

function Stage({ children }: { children: React.ReactNode }) {
  const s = useStyles();
  return <ScrollView style={s.page} contentContainerStyle={s.stage}>{children}</ScrollView>;
}

function List({ families, open }: { families: Record<string, Family>; open: (hash: string) => void }) {
  const s = useStyles();
  return (
    <ScrollView style={s.page} contentContainerStyle={s.stage}>
      {Object.entries(families).map(([family, pieces]) => (
        <View key={family} style={s.family}>
          <Text style={s.title}>{family}</Text>
          {Object.keys(pieces).map((name) => (
            <View key={name} style={s.row}>
              <OnTapWidget role="link" style={s.name} onTap={() => open(name)}><Text style={s.link}>{name}</Text></OnTapWidget>
              <OnTapWidget role="link" aria-label={`${name} dark`} onTap={() => open(`${name}/dark`)}><Text style={s.link}>dark</Text></OnTapWidget>
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, backgroundColor: t.colors.cloud_bunker },
  stage: { padding: 20, gap: 16, flexGrow: 1 },
  family: { gap: 12 },
  title: t.text.header2,
  row: { flexDirection: 'row', paddingVertical: 6 },
  name: { flex: 1 },
  link: { ...t.text.header3, color: t.colors.see_dodgerBlue },
}));
