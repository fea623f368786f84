// What stands in for content that is missing or that failed to load.
import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, Text, View } from 'react-native';
import { replacing } from '../../global/overlays';
import { strings } from '../../l10n';
import { fonts } from '../../styles/fonts';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmButton, QmTextButton } from '../controls/buttons';
import { MarkupText } from '../texts/MarkupText';

/** In the middle of the free space; scrolls where there is too little of it. */
const Centred = ({ children }: { children: ReactNode }) => {
  const s = useStyles();
  return (
    <ScrollView style={s.fill} contentContainerStyle={s.centre}>
      <View style={s.column}>{children}</View>
    </ScrollView>
  );
};

export function LoadingState() {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <View style={[s.fill, s.centre]}>
      <ActivityIndicator size={36} color={colors.see_dodgerBlue} />
    </View>
  );
}

interface EmptyProps {
  title?: string;
  /** Text with markup. */
  message: string;
}

export function EmptyContent({ title, message }: EmptyProps) {
  const s = useStyles();
  return (
    <>
      {title && <Text style={s.title}>{title}</Text>}
      <QmAssets.noData />
      <MarkupText testID="emptyScreenText" style={s.message} text={message} />
    </>
  );
}

/** Stands beside what can be searched also while it has no message: a screen reader tells only what changes in a place that it knows. */
export function EmptyStateWidget({ message, ...rest }: Partial<EmptyProps>) {
  const s = useStyles();
  const isEmpty = message !== undefined;
  return <View role="status" style={isEmpty && s.fill}>{isEmpty && <Centred><EmptyContent message={message} {...rest} /></Centred>}</View>;
}

/** For a card of the dashboard. */
export function EmptyStateSmallWidget({ title, message }: EmptyProps) {
  const s = useStyles();
  return (
    <View style={s.small}>
      <QmAssets.noData height={100} />
      {title && <Text style={s.smallTitle}>{title}</Text>}
      <MarkupText style={s.smallMessage} text={message} />
    </View>
  );
}

interface ErrorProps {
  /** Tries again; the button shows that it runs. Without it there is no button. */
  onRefresh?: () => Promise<unknown>;
  /** For a page that has no back button of its own. */
  onBack?: () => void;
  imageWidth?: number;
}

export function ErrorContent({ onRefresh, onBack, imageWidth = 320 }: ErrorProps) {
  const s = useStyles();
  return (
    <>
      <QmAssets.errorGhost width={imageWidth} />
      <Text style={s.error}>{strings.itLooksLikeIssue}</Text>
      {onRefresh && <QmButton text={strings.refresh} onTap={replacing(onRefresh)} />}
      {onBack && <View style={s.back}><QmTextButton text={strings.back} onTap={onBack} /></View>}
    </>
  );
}

export const ErrorStateWidget = (props: ErrorProps) => (
  <Centred>
    <ErrorContent {...props} />
  </Centred>
);

const useStyles = makeStyles((t) => ({
  fill: { flex: 1 },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  column: { maxWidth: 270, alignItems: 'center' },
  title: { fontFamily: fonts.bold, fontSize: 18, lineHeight: 27, color: t.colors.graphite_white, textAlign: 'center', marginBottom: 10 },
  message: { fontFamily: fonts.regular, fontSize: 13, lineHeight: 19.5, color: t.colors.slathe_lightSlathe, textAlign: 'center' },
  small: { alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 30, paddingBottom: 14 },
  smallTitle: { ...t.text.header3, textAlign: 'center', marginBottom: 10 },
  smallMessage: { ...t.text.bodyText2, textAlign: 'center' },
  error: { ...t.text.bodyText2, lineHeight: 23.4, textAlign: 'center', marginTop: 8, marginBottom: 20 },
  back: { marginTop: 10 },
}));
