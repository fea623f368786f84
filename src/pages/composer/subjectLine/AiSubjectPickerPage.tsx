/*
 * Asks what a subject line is to be like, has lines written for that, and hands the tapped one
 * back. Both steps are views of one page that share a controller, and whether it holds any lines
 * decides which is drawn. Generating fills them and leads to the list; clearing them leads back to
 * the form.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, Text, View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useController, useRoute } from '../../../navigation/page';
import { goBack } from '../../../navigation/stack';
import { makeStyles } from '../../../styles/theme';
import { BoxWidget } from '../../../widgets/boxes/listItems';
import { bound } from '../../../widgets/controls/bound';
import { QmTextButton } from '../../../widgets/controls/buttons';
import { QmTextField } from '../../../widgets/controls/fields';
import { SwitchInfoRow } from '../../../widgets/controls/switches';
import { AppBarBackButton, AppBarPage } from '../../../widgets/page/appBars';
import { FormPage } from '../../../widgets/page/FormPage';
import { AiSubjectPickerController } from './AiSubjectPickerController';
import { BusinessField } from './BusinessField';

interface Props {
  controller: AiSubjectPickerController;
}

/** Hands back a subject line that the service has written. */
export const AiSubjectPickerPage = observer(() => {
  const c = useController(AiSubjectPickerController);
  // No value yet and an empty array both mean the form, so a failed request, which ends in
  // `clear`, and an answer without lines leave the user there.
  return c.subjects.value?.length ? <Subjects controller={c} /> : <Wish controller={c} />;
});

/**
 * The button has no action until the wish is valid. Keywords not yet typed show as an empty field
 * without an error, whereas a field that was emptied has one; "a, b, c, d" is one keyword too
 * many.
 */
const Wish = observer(({ controller: c }: Props) => (
  <FormPage title={strings.generateASubjectLine} button={strings.generate} buttonID="aiGenerateButton" onSend={c.isValid ? c.generate : undefined}>
    <QmTextField
      testID="keywordsTextField" label={strings.whatKeywordsShouldApearInSubjectLine} text={{ value: c.keywords ?? '', set: c.setKeywords }} maxLength={80}
      hint={strings.enterUpTo3Keywords} error={c.keywordsError}
    />
    <BusinessField choice={bound(c, 'business')} />
    <SwitchInfoRow label={strings.includeEmoji} info={strings.includeEmojiInfo} value={c.useEmoji} onChange={bound(c, 'useEmoji').set} />
  </FormPage>
));

const Subjects = observer(({ controller: c }: Props) => {
  const s = useStyles();
  const { key } = useRoute();
  // Going back empties the lines but not the wish, so the form returns as it was filled in. The
  // lines are keyed by position because two of them may be equal. The last button leaves by the
  // route's key and hands back no subject.
  return (
    <AppBarPage title={strings.pickSubjectLine} leading={<AppBarBackButton onBack={c.clear} />}>
      <ScrollView contentContainerStyle={s.lines}>
        {c.subjects.value?.map((subject, i) => (
          <BoxWidget key={i} onTap={() => Navigation.aiSubjectPicker.back(subject)}><Text style={s.line}>{subject}</Text></BoxWidget>
        ))}
        <View style={s.own}><QmTextButton text={strings.thanksIllUseMyOwn} onTap={() => goBack(key)} /></View>
      </ScrollView>
    </AppBarPage>
  );
});

const useStyles = makeStyles((t) => ({
  lines: { padding: 20, gap: 20 },
  line: { ...t.text.header3, padding: 20 },
  own: { alignItems: 'center' },
}));
