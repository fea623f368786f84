/*
 * Thanks a new user and tells them to activate the account from their e-mail. One button opens a
 * mail app, the other goes back, and both log their event before they act. Layout and text styles
 * come from `MailNotice`, so this page adds just its wording and buttons.
 */
import { Text, View } from 'react-native';
import { tryOpenMailApp } from '../../global/device/otherApps';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { QmButton, QmTextButton } from '../../widgets/controls/buttons';
import { usePageTitle } from '../../widgets/overlay/pageFocus';
import { AppBarPage } from '../../widgets/page/appBars';
import { MarkupText } from '../../widgets/texts/MarkupText';
import { MailNotice, useNoticeStyles } from './MailNotice';

const log = (event: string) => find(AnalyticsController).logEvent(event);

function openMailbox() {
  log('create_account_check_mailbox');
  // Not awaited: the page stays as it is, whether or not a mail app opens.
  void tryOpenMailApp();
}

function backToLogin() {
  log('create_account_back_to_login');
  // `CreateAccountPage` puts this page in its own place, so going back passes over the sign-up.
  goBack();
}

/** Asks who has signed up to activate the account. */
export function CreateAccountConfirmationPage() {
  const notice = useNoticeStyles();
  const s = useStyles();
  const buttons = (
    <>
      <QmButton text={strings.openMailbox} onTap={openMailbox} />
      <View style={s.link}><QmTextButton text={strings.backToLoginScreen} onTap={backToLogin} /></View>
    </>
  );
  return (
    <AppBarPage>
      <MailNotice picture={QmAssets.magicLinkSent} button={buttons}>
        <Text ref={usePageTitle()} role="heading" style={notice.title}>{strings.thankYouForCreatingAccount}</Text>
        <Text style={notice.text}>{strings.youAreAlmostThere}</Text>
        <MarkupText style={notice.text} text={strings.activateAccountInEmail} />
      </MailNotice>
    </AppBarPage>
  );
}

const useStyles = makeStyles(() => ({ link: { alignItems: 'center', paddingTop: 16 } }));
