/*
 * Draws a small round icon that opens a dialog with a title and an explanation when it is tapped.
 */
import { View } from 'react-native';
import { inform } from '../../global/overlays';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from './OnTapWidget';

interface InfoProps {
  /**
   * Used twice: in the dialog, and in the icon's label for screen readers.
   */
  title: string;
  /** Text with markup. */
  description: string;
  /** Room around the icon; without it only its tap area is larger. */
  padding?: number;
}

/** Explains what it stands beside. */
export function InfoIconWidget({ title, description, padding }: InfoProps) {
  // Without `padding` a tap counts up to 12 beyond each edge, which makes the disc of 20 a target
  // of 44. Any number given, even 0, switches that off, so `padding={0}` leaves just the 20.
  const s = useStyles();
  return (
    <OnTapWidget
      aria-label={strings.information(title)}
      aria-haspopup="dialog"
      hitPadding={padding === undefined ? 12 : 0}
      style={{ padding }}
      onTap={() => void inform({ title, description })}
    >
      <View style={s.disc}>
        <QmAssets.infoIcon />
      </View>
    </OnTapWidget>
  );
}

const useStyles = makeStyles((t) => ({
  disc: {
    width: 20, height: 20, borderRadius: 10, borderWidth: 0.5, borderColor: t.colors.silver_slathe, backgroundColor: t.colors.white_graphite,
    alignItems: 'center', justifyContent: 'center', ...t.widget.defaultBoxShadows,
  },
}));
