/*
 * Requests a magic link for one address and shows what came of it. The controller starts its
 * request in onInit, and the page, an observer, hands the request's state and value on as plain
 * props. Outcome picks one of four views from them: sending, sent, refused, or a general failure
 * from which the same request can be run again.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { AnonymousQmApi } from '../../api/AnonymousQmApi';
import { load } from '../../global/data/load';
import { tryOpenMailApp } from '../../global/device/otherApps';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { QmButton } from '../../widgets/controls/buttons';
import { AppBarPage } from '../../widgets/page/appBars';
import { ErrorStateWidget } from '../../widgets/states/states';
import { MarkupText } from '../../widgets/texts/MarkupText';
import { MailNotice, useNoticeStyles } from './MailNotice';

class MagicLinkController {
  readonly email: string;
  /** Gives the status with which the service answers, a refusal's too. */
  readonly request = load(() => find(AnonymousQmApi).createMagicLink(this.email));

  constructor(email: string) {
    this.email = email;
  }

  onInit() {
    // Nothing waits for this promise; the page follows the state and value of the request instead.
    void this.request.run();
  }
}

/** Sends the link to the address that the page was opened with, and tells how that went. */
export const MagicLinkConfirmationPage = observer(() => {
  const email = useArgs(Navigation.magicLinkConfirmation);
  const { request } = useController(MagicLinkController, () => new MagicLinkController(email));
  return <AppBarPage title={strings.magicLink}><Outcome email={email} state={request.state} status={request.value} send={request.run} /></AppBarPage>;
});

interface Props {
  email: string;
  state: 'loading' | 'done' | 'error';
  status?: number;
  send: () => Promise<void>;
}

/**
 * A request without a value leaves status at 0, which is neither 202 nor between 400 and 499, so
 * it ends at the last return with its refresh.
 */
function Outcome({ email, state, status = 0, send }: Props) {
  const s = useNoticeStyles();
  if (state === 'loading') {
    return (
      <MailNotice picture={QmAssets.magicLinkSending}>
        <Text role="status" style={s.title}>{`${strings.sending}...`}</Text>
      </MailNotice>
    );
  }
  // Only 202 counts as sent. A 200 would run through to the general failure.
  if (status === 202) {
    return (
      <MailNotice picture={QmAssets.magicLinkSent} button={<QmButton text={strings.openMailbox} onTap={() => void tryOpenMailApp()} />}>
        <Text role="heading" style={s.title}>{strings.checkYourEmail}</Text>
        <MarkupText style={s.text} text={strings.magicLinkConfirmationInfoText(email)} />
      </MailNotice>
    );
  }
  // Covers 400 to 499 with one text and, unlike the view below, offers no way to send again. A 500
  // goes on to that view.
  if (status >= 400 && status < 500) {
    return (
      <MailNotice picture={QmAssets.errorGhost}>
        <Text role="alert" style={s.title}>{strings.magicLinkTooManyAttempts}</Text>
      </MailNotice>
    );
  }
  return <ErrorStateWidget onRefresh={send} />;
}
