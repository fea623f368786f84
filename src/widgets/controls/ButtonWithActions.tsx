import { ActivityIndicator, type ViewStyle } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { useTheme } from '../../styles/theme';
import { showSingleChoice } from '../choice/singleChoice';
import { useTap } from './buttons';
import { OnTapWidget } from './OnTapWidget';

export interface ActionItem {
  label: string;
  run: () => unknown;
}

interface Props {
  /** What the actions are for: a screen reader says it. */
  of: string;
  actions: readonly ActionItem[];
  /** One of them is under way: the button turns, and takes no taps. */
  loading?: boolean;
  style?: ViewStyle;
}

/** The three dots that open a list of actions. */
export function ButtonWithActions({ of, actions, loading, style }: Props) {
  const { colors } = useTheme();
  const choose = async () => {
    const action = await showSingleChoice({ title: strings.selectAction, items: actions, label: ({ label }) => label });
    action?.run();
  };
  const { tap } = useTap({ loading, onTap: () => void choose() });
  return (
    <OnTapWidget aria-label={`${strings.selectAction}: ${of}`} aria-busy={loading} style={style} onTap={tap}>
      {loading ? <ActivityIndicator size={24} color={colors.see_dodgerBlue} /> : <QmAssets.moreIcon />}
    </OnTapWidget>
  );
}
