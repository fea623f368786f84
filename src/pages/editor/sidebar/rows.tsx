// What the controls of the sidebar are made of. Their labels are texts of the web editor's, which are undefined until they are known:
//   <EditorRow label={editing.text(item.label)} onTap={() => …} />
import type { ComponentType, ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconProps } from '../../../styles/assets/icons';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles, useTheme } from '../../../styles/theme';
import { OnTapWidget, TapArea } from '../../../widgets/controls/OnTapWidget';
import { NeumorphSwitch } from '../../../widgets/controls/switches';
import type { OnFlip } from '../../../widgets/controls/useFlip';
import { SkeletonLoadingIndicator } from '../../../widgets/states/indicators';

interface Labelled {
  label: string | undefined;
}

/** Takes the free width of its row. */
export function EditorLabel({ label }: Labelled) {
  const s = useStyles();
  return <View style={s.wide}>{label === undefined ? <SkeletonLoadingIndicator /> : <Text style={s.label}>{label}</Text>}</View>;
}

interface RowProps extends Labelled {
  /** Leads on to something: the row ends with an arrow. */
  onTap?: () => void;
  /** Stands behind the label. */
  children?: ReactNode;
}

export function EditorRow({ label, onTap, children }: RowProps) {
  const s = useStyles();
  return (
    <TapArea onTap={onTap} style={s.row} pressedStyle={s.pressed}>
      <EditorLabel label={label} />
      {children}
      {onTap && <QmAssets.arrowRightIcon />}
    </TapArea>
  );
}

/** The same for a control without a label. */
export function EditorEndRow({ children }: { children: ReactNode }) {
  const s = useStyles();
  return <View style={[s.row, s.end]}>{children}</View>;
}

export const EditorSwitchRow = ({ label, ...control }: Labelled & { value: boolean; onChange: OnFlip }) => (
  <EditorRow label={label}><NeumorphSwitch label={label ?? ''} {...control} /></EditorRow>
);

interface Toggle {
  name: string;
  /** In place of the name. */
  icon?: ComponentType<IconProps>;
  /** Left out, it is an action that is never on. */
  isOn?: boolean;
  onTap: () => void;
}

/** Small buttons side by side. One of them is on, or with `multiple` any of them. */
export function ToggleElements({ toggles, multiple }: { toggles: readonly Toggle[]; multiple?: boolean }) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <View role={multiple ? 'group' : 'radiogroup'} style={s.toggles}>
      {toggles.map(({ name, icon: Icon, isOn, onTap }, i) => {
        const color = isOn ? colors.white : colors.slathe_lightSlathe;
        return (
          <OnTapWidget
            key={name} role={isOn === undefined ? 'button' : multiple ? 'checkbox' : 'radio'} aria-checked={isOn} aria-label={name} onTap={onTap}
            hitPadding={{ horizontal: 0, vertical: 6 }} style={[s.toggle, i > 0 && s.next, isOn && s.on]}
          >
            {Icon ? <Icon size={20} color={color} /> : <Text style={[s.label, { color }]}>{name}</Text>}
          </OnTapWidget>
        );
      })}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  wide: { flex: 1 },
  label: t.text.header3,
  row: {
    flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingHorizontal: 12, paddingVertical: 5,
    borderBottomWidth: 1, borderColor: t.colors.silver_slathe,
  },
  end: { justifyContent: 'flex-end', flexWrap: 'wrap' },
  pressed: { opacity: 0.6 },
  toggles: { flexDirection: 'row', borderRadius: 4, borderWidth: 1, borderColor: t.colors.silver_slathe },
  toggle: { minWidth: 36, minHeight: 36, alignItems: 'center', justifyContent: 'center' },
  next: { borderLeftWidth: 1, borderColor: t.colors.silver_slathe },
  on: { backgroundColor: t.colors.lightSlathe_lightSlathe },
}));
