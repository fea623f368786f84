/*
 * Lays out the icons and illustrations in a wrapping grid, each above its own key so that it can
 * be found in the code.
 */
import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { icons } from '../../styles/assets/icons';
import { pictures } from '../../styles/assets/pictures';
import { makeStyles } from '../../styles/theme';
import type { Family } from './gallery';

const useStyles = makeStyles((t) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  icon: { width: 76, alignItems: 'center', justifyContent: 'flex-end', gap: 4 },
  name: { ...t.text.bodyText6, fontSize: 9, textAlign: 'center', alignSelf: 'stretch' },
}));

/**
 * Runs once per set at load, where hooks are not allowed, so it returns a component that calls
 * useStyles itself. With wide, 'auto' overrides the width of 76 of an icon cell.
 */
const sheet = (drawings: Record<string, ComponentType>, wide = false) =>
  function Drawings() {
    const s = useStyles();
    return (
      <View style={s.grid}>
        {Object.entries(drawings).map(([name, Drawing]) => (
          <View key={name} style={[s.icon, wide && { width: 'auto' }]}><Drawing /><Text style={s.name}>{name}</Text></View>
        ))}
      </View>
    );
  };

export const artwork: Family = { Icons: sheet(icons), Illustrations: sheet(pictures, true) };
