/*
 * Shows the content of a message in the composer and lets the user replace it. The card reads the
 * chosen design and its loading state from `MessageDesign`, and a tap offers two sources whose
 * functions belong to that same object. Whatever they change comes back through the observer. The
 * preview is either a thumbnail that opens large or a small live rendering of the HTML.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, Text, View } from 'react-native';
import { previewHtml } from '../../api/models/Message';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { PreviewedPage } from '../../platform/PreviewedPage';
import { makeStyles, useTheme } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { QmSecondButton, QmTextButton } from '../../widgets/controls/buttons';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { Hero, thumbnailTag } from '../../widgets/pictures/Hero';
import { QmThumbnail } from '../../widgets/pictures/Thumbnails';
import type { Design, MessageDesign } from './MessageDesign';

interface Props {
  design: MessageDesign;
}

/** Lets the user choose where the content comes from. */
async function change(design: MessageDesign) {
  const existing = { label: strings.existingMessage, type: 'existing_message', run: design.choose };
  // The test is for undefined and not for emptiness, so an editable text that is empty still
  // counts as one to edit. Both entries run `design.write`; they differ in their label and in the
  // type that is logged.
  const written = design.editable === undefined
    ? { label: strings.newTextMessage, type: 'new_text_message', run: design.write }
    : { label: strings.editMessage, type: 'edit_message', run: design.write };
  const source = await showSingleChoice({ title: strings.selectMessage, items: [existing, written], label: ({ label }) => label });
  // Closing the choice without picking ends here, so neither the log nor the design hears of it.
  if (!source) return;
  find(AnalyticsController).logEvent('message_select_content', { type: source.type });
  await source.run();
}

/** What the message says. */
export const ContentCard = observer(({ design }: Props) => {
  const s = useStyles();
  const { colors } = useTheme();
  const { chosen, isLoading } = design;
  const onTap = () => void change(design);
  // While a design loads, the spinner takes the place of the preview, even if an earlier design is
  // still chosen. The text button stays available then, so the user can pick something else
  // without waiting.
  return (
    <DetailsBox title={strings.designAndContent}>
      <Text style={s.question}>{strings.reuseContentOrCreateNew}</Text>
      <View style={s.content}>
        {isLoading
          ? <View style={[s.sheet, s.waiting]}><ActivityIndicator size={24} color={colors.see_dodgerBlue} /></View>
          : chosen && <Preview design={chosen} />}
        {chosen || isLoading
          ? <QmTextButton testID="newMessageChangeMessageText" text={strings.changeMessage} onTap={onTap} />
          : <QmSecondButton testID="newMessageSelectMessageButton" text={strings.selectMessage} onTap={onTap} />}
      </View>
    </DetailsBox>
  );
});

function Preview({ design: { content, editor, picture } }: { design: Design }) {
  const s = useStyles();
  // A thumbnail is used when there is a picture and the editor isn't 'custom'. Custom content, and
  // content without a picture, is rendered from its own HTML below.
  if (picture && editor !== 'custom') {
    // The second argument sets this tag apart from those made of the address alone. The preview
    // page gets the same tag as the `Hero` here, which is what pairs the two pictures.
    const tag = thumbnailTag(picture.thumbnailUrl, 'composer');
    const open = () => void Navigation.contentPreview.push({ ...picture, tag, html: previewHtml(content), useQMDomains: true });
    return (
      <OnTapWidget aria-label={strings.preview} onTap={open}><Hero tag={tag}><QmThumbnail address={picture.thumbnailUrl} relative /></Hero></OnTapWidget>
    );
  }
  return (
    <View style={s.sheet}>
      <View style={s.page}><PreviewedPage page={{ html: previewHtml(content) ?? '' }} title={strings.preview} /></View>
    </View>
  );
}

/**
 * The page is laid out at 72 / 0.2 = 360 by 104 / 0.2 = 520 and then scaled by 0.2, which fills
 * the sheet of 72 by 104 exactly. The origin has to be the top left corner: scaled around its
 * centre, the page would end up outside the sheet, which hides what overflows.
 */
const scale = 0.2;
const sheet = { width: 72, height: 104 };

const useStyles = makeStyles((t) => ({
  question: { ...t.text.bodyText4, marginTop: 4, marginBottom: 12 },
  content: { alignItems: 'center', gap: 10 },
  sheet: { ...t.widget.boxOutlinedDecoration, ...sheet, overflow: 'hidden' },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  /** As wide as a phone shows it, made small. */
  page: {
    width: sheet.width / scale, height: sheet.height / scale, transform: [{ scale }], transformOrigin: 'top left', pointerEvents: 'none',
  },
}));
