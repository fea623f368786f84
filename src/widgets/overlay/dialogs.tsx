// The shell of every dialog, and the three dialogs that `ask`, `inform` and `disclose` of global/overlays open.
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { Close, Information, Question } from '../../global/overlays';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmButton, QmTextButton } from '../controls/buttons';
import { OnTapWidget } from '../controls/OnTapWidget';
import { MarkupText } from '../texts/MarkupText';

interface DialogProps {
  title: string;
  /** Stands beside the title. */
  action?: ReactNode;
  /**
   * Without them the row is left out, and so is the gap above it.
   */
  buttons?: ReactNode;
  children: ReactNode;
}

/** The card. What is too long for the screen scrolls between the title and the buttons. */
export function QmDialog({ title, action, buttons, children }: DialogProps) {
  // The layer around finds the card by its role and gives it the focus, which `tabIndex` -1 allows
  // without making it a stop for the tab key. As the title is already its label, `takeFocus` sets
  // no other.
  const s = useStyles();
  return (
    <View role="dialog" aria-modal aria-label={title} tabIndex={-1} style={s.card}>
      <View style={s.header}>
        <Text role="heading" aria-level={2} style={s.title}>{title}</Text>
        {action}
      </View>
      <ScrollView style={s.scroll}>{children}</ScrollView>
      {buttons && <View style={s.buttons}>{buttons}</View>}
    </View>
  );
}

/**
 * Holds the fields of a question itself, so that a notice can be spread into the dialog as it is.
 */
interface QuestionProps extends Question {
  close: Close<boolean>;
  /** What there is to choose below the message. */
  children?: ReactNode;
  /** False while the choice is missing. */
  canSayYes?: boolean;
}

/**
 * `no` has three cases: a text is shown as it is, undefined gives the usual word, and false leaves
 * the button out. The No button closes with false, unlike a tap on the barrier, which gives
 * undefined. While `canSayYes` is false, the Yes button stays in sight but has no handler.
 */
export function YesNoDialog({ title, message, yes, no, close, children, canSayYes = true }: QuestionProps) {
  const s = useStyles();
  return (
    <QmDialog
      title={title}
      buttons={
        <>
          {no !== false && <QmTextButton testID="noButton" text={no ?? strings.no} onTap={() => close(false)} />}
          <QmButton testID="yesButton" text={yes ?? strings.yes} onTap={canSayYes ? () => close(true) : undefined} />
        </>
      }
    >
      <MarkupText style={s.message} text={message} />
      {children}
    </QmDialog>
  );
}

/**
 * There is nothing to answer, so it has no row of buttons: the cross beside the title closes it
 * without a result.
 */
export function InformationDialog({ title, description, close }: Information & { close: Close<void> }) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <QmDialog
      title={title}
      action={(
        <OnTapWidget aria-label={strings.close} hitPadding={8} style={s.close} onTap={() => close()}>
          <QmAssets.xIcon size={24} color={colors.slathe_pidgeon} />
        </OnTapWidget>
      )}
    >
      <MarkupText style={s.message} text={description} />
    </QmDialog>
  );
}

/**
 * "Not now" closes without a result, just as a tap beside the card does, so a caller gets true or
 * undefined from here, not false.
 */
export function PermissionDisclosureDialog({ message, close }: { message: string; close: Close<boolean> }) {
  const s = useStyles();
  return (
    <QmDialog
      title={strings.disclosureDialogTitle}
      buttons={
        <>
          <QmTextButton testID="noButton" text={strings.notNow} onTap={() => close()} />
          <QmTextButton testID="yesButton" text={strings.allow} onTap={() => close(true)} />
        </>
      }
    >
      <MarkupText style={s.message} text={message} />
    </QmDialog>
  );
}

/**
 * `flexShrink` keeps a long card within the screen, and `flexGrow` 0 keeps a short text from
 * stretching it. In a window 360 wide, the 20 of padding on both sides leaves the card 320; in a
 * wide one it stops at 480. `minWidth` 0 lets a long title wrap instead of pushing the cross out.
 * The padding and negative margin of `close` cancel out, so its larger box moves nothing.
 */
const useStyles = makeStyles((t) => ({
  card: {
    backgroundColor: t.colors.white_graphite, borderRadius: 10, flexShrink: 1, padding: 20, gap: 20, width: '100%', maxWidth: 480, alignSelf: 'center',
  },
  scroll: { flexGrow: 0 },
  header: { flexDirection: 'row', gap: 4 },
  title: { ...t.text.header3, flex: 1, minWidth: 0 },
  close: { padding: 4, margin: -4 },
  message: { ...t.text.bodyText2, color: t.colors.slathe_pidgeon, lineHeight: 19 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', alignItems: 'center', gap: 15 },
}));
