/*
 * Shows a camera in the dark theme and closes with the contact that the controller holds. The
 * camera reports to the controller through start and fail, and is only mounted while the
 * controller asks for it. The contact then fills the box below the frame and makes the shutter
 * tappable; nothing is handed back before that tap.
 */
import { observer } from 'mobx-react-lite';
import { StatusBar, Text, View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useController, useRoute } from '../../../navigation/page';
import { TextCamera } from '../../../platform/textCamera';
import { QmAssets } from '../../../styles/QmAssets';
import { darkTheme, makeStyles, ThemeScope } from '../../../styles/theme';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { AppBarBackButton, DefaultAppBar } from '../../../widgets/page/appBars';
import { ScanCardController } from './ScanCardController';

/** Hands back whose business card the camera sees. */
export const ScanCardPage = () => <ThemeScope theme={darkTheme}><Finder /></ThemeScope>;

/**
 * A component of its own, since useStyles has to run below the ThemeScope: called in ScanCardPage
 * it would stand outside the dark theme.
 */
const Finder = observer(() => {
  const s = useStyles();
  const { key } = useRoute();
  const c = useController(ScanCardController, () => new ScanCardController(key));
  // Without a contact the shutter has no handler and is drawn at half opacity. A contact with an
  // empty name shows the address alone.
  const { contact } = c;
  // The height left over by guidance and frame is shared 2:1:2, so 500 becomes 200, 100 and 200.
  // The last part is there before any contact is, which keeps the frame in place when one appears
  // and gives screen readers a live region that outlasts its content.
  return (
    <View style={s.page}>
      <StatusBar barStyle="light-content" />
      {c.needsCamera && <TextCamera onStart={c.start} onError={c.fail} />}
      <View style={s.shade}><DefaultAppBar leading={<AppBarBackButton icon={<QmAssets.backArrow color="white" />} />} /></View>
      <View style={s.middle}>
        <View style={s.large} />
        <Text style={[s.shade, s.box, s.guidance]}>{strings.placeContactCard}</Text>
        <View style={s.small} />
        <QmAssets.cameraFrame />
        <View collapsable={false} aria-live="polite" style={s.large}>
          {contact && (
            <View style={[s.shade, s.box]}>
              {contact.name !== '' && <Text numberOfLines={1} style={s.name}>{contact.name}</Text>}
              <Text numberOfLines={1} style={s.guidance}>{contact.email}</Text>
            </View>
          )}
        </View>
      </View>
      <View style={[s.shade, s.band]}>
        <OnTapWidget aria-label={strings.scanContactCard} style={[s.shutter, !contact && s.inert]} onTap={contact && (() => Navigation.scanCard.back(contact))}>
          <View style={s.disc} />
        </OnTapWidget>
      </View>
    </View>
  );
});

/**
 * The shutter's ring leaves a gap of 3 around the disc: 64 less two borders of 3 is 58, and the
 * disc takes 52.
 */
const useStyles = makeStyles((t) => ({
  page: { flex: 1, backgroundColor: 'black' },
  shade: { backgroundColor: '#00000080' },
  middle: { flex: 1, alignItems: 'center', paddingHorizontal: 16 },
  large: { flex: 2, maxWidth: '100%', justifyContent: 'center' },
  small: { flex: 1 },
  box: { borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
  guidance: { ...t.text.header4, color: t.colors.white, textAlign: 'center' },
  name: { ...t.text.header2, textAlign: 'center' },
  band: { height: '15%', alignItems: 'center', justifyContent: 'center' },
  shutter: { width: 64, height: 64, borderRadius: 32, borderWidth: 3, borderColor: t.colors.white, alignItems: 'center', justifyContent: 'center' },
  inert: { opacity: 0.5 },
  disc: { width: 52, height: 52, borderRadius: 26, backgroundColor: t.colors.white },
}));
