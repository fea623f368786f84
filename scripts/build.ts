// Builds the app for the browser into dist, or into the folder that is named.
import { quietExpo, run } from './run.ts';

run('expo', ['export', '-p', 'web', '--output-dir', process.argv[2] ?? 'dist'], {
  ...quietExpo,
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
});
