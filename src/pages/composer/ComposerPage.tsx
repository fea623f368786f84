import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useUnsaved } from '../../navigation/unsaved';
import { makeStyles } from '../../styles/theme';
import { AppBarBackButton, AppBarPage } from '../../widgets/page/appBars';

interface Props {
  title: string;
  actions?: ReactNode;
  /** Stays in sight, wherever the user has scrolled. */
  bottomBar?: ReactNode;
  onBack: () => unknown;
  hasChanges: () => boolean;
  /** What is on its way can't be changed any more, and nobody leaves meanwhile. */
  isSending: boolean;
  children: ReactNode;
}

/** The page of a wizard: the cards of a message in one long list, and its buttons at their end. */
export function ComposerPage({ title, actions, bottomBar, onBack, hasChanges, isSending, children }: Props) {
  const s = useStyles();
  useUnsaved(() => isSending || hasChanges());
  return (
    <AppBarPage
      title={title} actions={actions} barLast bottomBar={bottomBar} leading={<AppBarBackButton isSending={isSending} onBack={() => void onBack()} />}
    >
      <ScrollView testID="newMessageListView" keyboardShouldPersistTaps="handled">
        <View style={[s.cards, isSending && s.sending]}>{children}</View>
      </ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles(() => ({
  cards: { padding: 20, paddingBottom: 40, gap: 20 },
  sending: { pointerEvents: 'none' },
}));
