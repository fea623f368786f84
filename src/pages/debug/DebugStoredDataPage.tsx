/*
 * Lists two stores as rows of name and value: the persistent storage, reached through the
 * RateAppController, and the shared preferences, reached through the SettingsService. Both are
 * read when the page renders, and only the first can be cleared here.
 */
import { Text, View } from 'react-native';
import { RateAppController } from '../../global/home/RateAppController';
import { SettingsService } from '../../global/settings/SettingsService';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { Tool, ToolsPage } from './ToolsPage';

function Data({ values }: { values: object }) {
  const s = useStyles();
  // The names within an object are unique, so they serve as React keys. `String` lets undefined
  // and null show as words, and an empty object gives no rows.
  return Object.entries(values).map(([key, value]) => (
    <View key={key} style={s.row}>
      <Text style={s.key}>{key}</Text>
      <Text style={s.value}>{String(value)}</Text>
    </View>
  ));
}

/** What the app keeps on the phone. */
export function DebugStoredDataPage() {
  const s = useStyles();
  const rating = find(RateAppController);
  return (
    <ToolsPage title="Debug - stored data" bottomBar={<MainBottomBar />}>
      <View style={s.head}>
        <Text role="heading" style={s.title}>Persistent storage</Text>
        <Tool text="Clear storage" onTap={rating.clearStore} />
      </View>
      <Data values={rating.allValues} />
      <Text role="heading" style={s.title}>Shared preferences</Text>
      <Data values={find(SettingsService).allValues} />
    </ToolsPage>
  );
}

/**
 * Defined below its users, which works because they call it only when they render, after the
 * module has loaded.
 */
const useStyles = makeStyles((t) => ({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', alignSelf: 'stretch', gap: 12 },
  title: t.text.header2,
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: 10 },
  key: { ...t.text.bodyText3, flex: 1, minWidth: 0, color: t.colors.graphite_white },
  value: { ...t.text.bodyText5, flex: 1, minWidth: 0 },
}));
