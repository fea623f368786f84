import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { Newsletter, SendMetrics, SendSettings } from '../../api/models/Newsletter';
import { newsletterThumb } from '../../api/thumbnails';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { thumbnailTag } from '../pictures/Hero';
import { QmLinearProgress } from '../states/QmLinearProgress';
import { sendStatusText } from '../texts/labels';
import { type Boxed, ListBoxDefault } from './listBoxes';
import { ListItemDateInfo } from './listItems';

interface Props extends Boxed {
  newsletter: Newsletter;
  /** Tells apart the thumbnails of the same newsletter that fly to its page. */
  previewTagId?: string;
  /** Opens it, for those who may see newsletters. */
  onTap: () => void;
  children?: ReactNode;
}

/** A newsletter that was sent, is being sent or waits for its time. */
export const NewsletterBox = observer(({ newsletter, previewTagId, onTap, children, ...box }: Props) => {
  const s = useStyles();
  const { newsletterId, name, campaign, sendOn, sendMetrics, sendSettings } = newsletter;
  return (
    <ListBoxDefault
      {...box} testID="newsletterListItem" thumbnail={newsletterThumb(newsletterId)} relative heroTag={thumbnailTag(newsletterId, previewTagId)}
      title={name} subtitle={campaign.name} onTap={allowed('newsletterView') ? onTap : undefined}
      bottom={<ListItemDateInfo icon={<SendSettingsIcon {...sendSettings} />} label={sendStatusText(sendMetrics.status)} date={sendOn} />}
    >
      {sendMetrics.status === 'in_progress' && <View style={s.progress}><NewsletterSendProgressWidget {...sendMetrics} /></View>}
      {children}
    </ListBoxDefault>
  );
});

/** Marks what goes out in the recipients' time zones, or at the best time of each. */
export function SendSettingsIcon({ quenzo, kelvix }: Pick<SendSettings, 'quenzo' | 'kelvix'>) {
  if (quenzo) return <QmAssets.quenzoIcon />;
  return kelvix && <QmAssets.kelvixIcon />;
}

/** How far the sending is. */
export function NewsletterSendProgressWidget({ sent, total }: Pick<SendMetrics, 'sent' | 'total'>) {
  const s = useStyles();
  return (
    <View style={s.sent}>
      <QmLinearProgress value={sent / total} height={8} />
      <Text style={s.text}>{strings.sendXOutOfY({ sent, total })}</Text>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  progress: { paddingHorizontal: 20, paddingBottom: 20 },
  sent: { gap: 14 },
  text: t.text.bodyText4,
}));
