/*
 * Draws one sender address as a list item with its status and warnings. SenderItem takes the
 * sender apart into lines and chips and passes the remaining props on to the list item. The texts
 * and colors of the chips come from shared labels, chosen by status and warning, so nothing is
 * worded here.
 */
import { Text, View } from 'react-native';
import { type FromField, fromFieldStatus } from '../../api/models/FromField';
import { toLongDateFormat } from '../../format/dates';
import { strings } from '../../l10n';
import type { QmColors } from '../../styles/QmColors';
import { makeStyles, useTheme } from '../../styles/theme';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import type { ActionItem } from '../../widgets/controls/ButtonWithActions';
import { InfoIconWidget } from '../../widgets/controls/InfoIconWidget';
import { StatusBoxWidget } from '../../widgets/states/indicators';
import { dkimWarningColor, dkimWarningInfo, dkimWarningText, fromFieldStatusColor, fromFieldStatusText } from '../../widgets/texts/labels';

/**
 * SenderItem spreads everything but the sender into the list item, so a prop added here reaches it
 * as well unless it is taken out first.
 */
interface Props {
  sender: FromField;
  actions?: readonly ActionItem[];
  loading: boolean;
}

/** An address with what stands against mailing from it. */
export function SenderItem({ sender, ...menu }: Props) {
  const s = useStyles();
  const { name, email, rewrittenEmail, createdOn, domain: { DKIMWarning: warning, hasDMARCWarning } } = sender;
  const status = fromFieldStatus(sender);
  // The status chip is always there, and the two warnings are independent of each other. A sender
  // whose DKIM warning is ok and that has no DMARC warning shows one chip; with both warnings it
  // shows three.
  const state = (
    <>
      <Text style={s.email}>{email}</Text>
      {rewrittenEmail !== undefined && <Text style={s.line}>{strings.fromFieldRewrittenEmailLabel(rewrittenEmail)}</Text>}
      <View style={s.chips}>
        <Chip text={fromFieldStatusText(status)} color={fromFieldStatusColor[status]} />
        {warning !== 'ok' && <Chip text={dkimWarningText(warning)} color={dkimWarningColor[warning]} info={dkimWarningInfo(warning)} />}
        {hasDMARCWarning && <Chip text={strings.hasDMARCStatus} color="redColor" info={strings.hasDMARCStatusLabel} />}
      </View>
    </>
  );
  return <ListItemWithSubtitle title={name} badge={state} subtitle={toLongDateFormat(createdOn)} {...menu} />;
}

/**
 * The color is a name in the theme's palette and is looked up on rendering, so it goes with the
 * current theme. Without info there is no icon, as with the status chip.
 */
function Chip({ text, color, info }: { text: string; color: keyof QmColors; info?: string }) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <View style={s.chip}>
      <StatusBoxWidget text={text} fill={colors[color]} color={colors.white} />
      {info !== undefined && <InfoIconWidget title={text} description={info} />}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  email: t.text.bodyText2,
  line: { ...t.text.bodyText4, marginTop: 4 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 8, marginTop: 10 },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 6 },
}));
