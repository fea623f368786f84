/*
 * Shows what follows a send, in one of two forms. A scheduled newsletter gets a picture and a
 * text; any other gets a countdown, and a button to cancel it by its id. The end of the countdown
 * and the tap on cancel both go to the controller, which decides when the page closes. Below
 * either form is room for an offer to turn on notifications.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../../navigation/page';
import { useUnsaved } from '../../../navigation/unsaved';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { BoxWidget } from '../../../widgets/boxes/listItems';
import { QmTextButton } from '../../../widgets/controls/buttons';
import { useReachable } from '../../../widgets/motion/reachable';
import { GreatJobPage } from '../../../widgets/page/GreatJobPage';
import { CountdownWidget } from '../../../widgets/states/TimerWidget';
import { MarkupText } from '../../../widgets/texts/MarkupText';
import { CreateNewsletterTimerPageController } from './CreateNewsletterTimerPageController';
import { openNewsletters } from './openNewsletters';

/** Confirms that a newsletter is on its way. */
export const CreateNewsletterTimerPage = observer(() => {
  // Without an id the countdown still runs, but nothing can be cancelled, as there is no
  // newsletter to name.
  const { sendAsSchedule, newsletterId } = useArgs(Navigation.createNewsletterTimer);
  const { key } = useRoute();
  // With the route's key the controller can tell whether this very page is still shown when a late
  // answer comes, and can close it alone.
  const c = useController(CreateNewsletterTimerPageController, () => new CreateNewsletterTimerPageController(key));
  // A page that opens by itself leaves the way to cancel. Who ends the app loses nothing.
  useUnsaved(() => false);
  // Going back opens the section of newsletters too, not the page beneath. The call is wrapped so
  // that nothing the handler is given can be taken for the tab to open.
  return (
    <GreatJobPage
      {...(sendAsSchedule
        ? { text: strings.yourMessageWillBeSendAccordingToYourSettings, textID: 'yourMessageWillBeSendAccordingToYourSettingsText' }
        : { text: strings.yourMessageWillBeSendIn })}
      onBack={() => openNewsletters()}
      button={{ text: strings.goToTheNewsletterList, testID: 'newMessageGoToNewslettersListButton' }}
    >
      {sendAsSchedule ? <QmAssets.sendMessage /> : <CountdownWidget onEnd={c.end} />}
      {!sendAsSchedule && newsletterId !== undefined && (
        <QmTextButton testID="cancelSendingNewsletterText" text={strings.cancelSending} onTap={() => c.cancel(newsletterId)} />
      )}
      <NotificationsOffer isShown={c.offersNotifications} onTap={c.enableNotifications} />
    </GreatJobPage>
  );
});

/** Keeps its place until it is known whether there is something to offer. */
function NotificationsOffer({ isShown, onTap }: { isShown: boolean; onTap: () => void }) {
  const s = useStyles();
  const offer = useReachable(isShown);
  // Opacity alone would leave an unseen box that can still be tapped and read aloud. So
  // `pointerEvents` keeps taps away and `aria-hidden` keeps it from screen readers, both by the
  // same flag.
  return (
    <View ref={offer} aria-hidden={!isShown} style={[s.offer, !isShown && s.hidden]}>
      <BoxWidget onTap={onTap}>
        <View style={s.row}>
          <QmAssets.bellIcon />
          <MarkupText style={s.text} text={strings.stayUpToDateAndReceiveNotifications} />
        </View>
      </BoxWidget>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  offer: { alignSelf: 'stretch', marginTop: 20 },
  hidden: { opacity: 0, pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 20 },
  text: { ...t.text.bodyText2, flex: 1 },
}));
