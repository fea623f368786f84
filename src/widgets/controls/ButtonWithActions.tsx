import type { ViewStyle } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { showSingleChoice } from '../choice/singleChoice';
import { OnTapWidget } from './OnTapWidget';

export interface ActionItem {
  label: string;
  run: () => unknown;
}

interface Props {
  /** What the actions are for: a screen reader says it. */
  of: string;
  actions: readonly ActionItem[];
  style?: ViewStyle;
}

/** The three dots that open a list of actions. */
export function ButtonWithActions({ of, actions, style }: Props) {
  const choose = async () => {
    const action = await showSingleChoice({ title: strings.selectAction, items: actions, label: ({ label }) => label });
    action?.run();
  };
  return (
    <OnTapWidget aria-label={`${strings.selectAction}: ${of}`} style={style} onTap={() => void choose()}>
      <QmAssets.moreIcon />
    </OnTapWidget>
  );
}
