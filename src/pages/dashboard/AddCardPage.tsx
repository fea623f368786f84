/*
 * Offers the types of dashboard card and closes with the one that was tapped. A type that has
 * settings asks for them first, and they are stored under the new card's id before the page
 * closes. While one card is being added further taps are ignored, and the tapped type can show a
 * spinner.
 */
import { getRandomBytes } from 'expo-crypto';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { v1 } from 'uuid';
import { overlays } from '../../global/overlays';
import { SettingsService } from '../../global/settings/SettingsService';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { BoxWidget } from '../../widgets/boxes/listItems';
import { AppBarPage } from '../../widgets/page/appBars';
import { type CardType, offeredTypes } from './cardTypes';

/** Closes with the new card, once it has been set up. */
async function add({ type, settings }: CardType) {
  // The phone's engine has no random bytes of its own.
  const card = { id: v1({ random: getRandomBytes(16) }), type };
  // Types without settings need no question and close the page straight away.
  if (settings) {
    const chosen = await settings();
    // Nothing was chosen: the page stays open, and neither settings nor card are left behind.
    if (!chosen) return;
    // Has to come before the page closes, so that the settings are there when the dashboard first
    // draws the card.
    find(SettingsService).setDashboardItemData(card.id, chosen);
  }
  Navigation.dashboardAddItem.back(card);
}

export const AddCardPage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  // The type being added, or undefined when the list is free to be tapped.
  const [adding, setAdding] = useState<string>();
  const tap = (type: CardType) => {
    if (adding) return;
    setAdding(type.type);
    // Runs after a cancelled question or an error too; otherwise the list would stay locked.
    void add(type).finally(() => setAdding(undefined));
  };
  // The spinner stands over the picture only while no overlay is open, so it gives way once the
  // question is on the screen.
  return (
    <AppBarPage title={strings.addNewWidget}>
      <ScrollView contentContainerStyle={s.types}>
        {offeredTypes().map((type) => {
          // Needs a capital letter, as JSX takes a lower-case tag for a built-in element.
          const Picture = QmAssets[type.picture];
          return (
            <BoxWidget key={type.type} onTap={() => tap(type)}>
              <View style={s.row}>
                <View style={s.picture}>
                  <Picture />
                  {/* What it asks may have to be loaded first. */}
                  {adding === type.type && !overlays.top && <ActivityIndicator size={36} color={colors.see_dodgerBlue} style={StyleSheet.absoluteFill} />}
                </View>
                <View style={s.texts}>
                  <Text style={s.title}>{strings[type.title]}</Text>
                  <Text style={s.description}>{strings[type.description]}</Text>
                </View>
              </View>
            </BoxWidget>
          );
        })}
      </ScrollView>
    </AppBarPage>
  );
});

const useStyles = makeStyles((t) => ({
  types: { padding: 20, gap: 20 },
  row: { flexDirection: 'row', gap: 16, padding: 16 },
  picture: {
    alignSelf: 'flex-start', padding: 4, borderRadius: 10, borderWidth: 1, borderColor: t.colors.silver_slathe,
    backgroundColor: t.colors.white_graphite,
  },
  texts: { flex: 1, gap: 4 },
  title: t.text.header3,
  description: { ...t.text.bodyText4, lineHeight: 17 },
}));
