/*
 * Shows the form for the topic and the business, with the target group and the type of email
 * folded away behind a link. The fields write through bound into one EmailCreatorTopicController,
 * which MoreOptions shares. The form can be sent only while that controller finds its entries
 * valid, and sending runs its next method.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import type { EmailType } from '../../api/ai';
import { strings } from '../../l10n';
import { useController } from '../../navigation/page';
import { makeStyles } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { bound } from '../../widgets/controls/bound';
import { QmTextButton } from '../../widgets/controls/buttons';
import { QmDropDownWidget, QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';
import { labels } from '../../widgets/texts/labels';
import { MessageText } from '../composer/MessageText';
import { BusinessField } from '../composer/subjectLine/BusinessField';
import { EmailCreatorTopicController } from './EmailCreatorTopicController';

/** The first step of having a message written. */
export const EmailCreatorTopicPage = observer(() => {
  const c = useController(EmailCreatorTopicController);
  return (
    <FormPage title={strings.pickATopic} button={strings.nextText} buttonID="nextButton" onSend={c.isValid ? c.next : undefined}>
      <MessageText
        testID="keywordsTextField" label={strings.whatIsYourEmailAbout} text={bound(c, 'topic')} maxLength={150}
        description={strings.emailCreatorContentDescription}
      />
      <BusinessField choice={bound(c, 'business')} />
      <MoreOptions controller={c} />
    </FormPage>
  );
});

/**
 * The choice list gets the types in this order.
 */
const emailTypes: EmailType[] = [
  'welcome', 'followUp', 'sale', 'invitation', 'milestoneOrAnniversary', 'announcement', 'newsletter', 'educational',
];
/**
 * Maps each type to the key of its text, which can differ from the type: milestoneOrAnniversary
 * uses happyBirthdayEmail. The resulting function labels both the choice list and the closed
 * drop-down.
 */
const emailTypeText = labels<EmailType>({
  welcome: 'welcomeEmail', followUp: 'followUpEmail', sale: 'saleEmail', invitation: 'invitation', milestoneOrAnniversary: 'happyBirthdayEmail',
  announcement: 'announcement', newsletter: 'newsletter', educational: 'educationEmail',
});

/**
 * Though declared below the page that uses it, it is ready in time, because the page renders only
 * after the module has run.
 */
const MoreOptions = observer(({ controller: c }: { controller: EmailCreatorTopicController }) => {
  const s = useStyles();
  // Only the folding is local state. The entries live in the controller, so closing the options
  // keeps them and they are still sent.
  const [isOpen, setOpen] = useState(false);
  const chooseType = async () => {
    // Nothing is marked while no type is chosen, although next would then send 'newsletter'; the
    // drop-down likewise shows its prompt.
    const chosen = await showSingleChoice({ title: strings.selectAType, items: emailTypes, label: emailTypeText, selected: c.emailType });
    // Without a choice the earlier type stays.
    if (chosen) bound(c, 'emailType').set(chosen);
  };
  return (
    <>
      <View style={s.link}><QmTextButton text={isOpen ? strings.lessSettings : strings.moreSettings} onTap={() => setOpen(!isOpen)} /></View>
      {isOpen && (
        <>
          <QmTextField
            testID="keywordsTextField" label={strings.whatIsThisEmailFor} hint={strings.whatIsThisEmailForDescription} text={bound(c, 'targetGroup')}
          />
          <QmDropDownWidget
            label={strings.whatKindOfEmailItIs} value={c.emailType ? emailTypeText(c.emailType) : strings.selectAType} onTap={() => void chooseType()}
          />
        </>
      )}
    </>
  );
});

const useStyles = makeStyles(() => ({ link: { alignItems: 'flex-start', marginLeft: -5 } }));
