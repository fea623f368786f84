import { View } from 'react-native';
import { NeumorphSwitch } from '../../../widgets/controls/switches';
import { EditorRow } from '../sidebar/rows';

interface Props {
  /** A text of the web editor's is undefined until it is known. */
  label: string | undefined;
  value: boolean;
  onChange: (value: boolean) => unknown;
  open: () => void;
}

/** Opens a page when it is switched on, and by a tap for as long as it is on. */
export function SwitchedRow({ label, value, onChange, open }: Props) {
  const flip = (on: boolean) => {
    const change = onChange(on);
    if (on) open();
    return change;
  };
  return (
    <EditorRow label={label} onTap={value ? open : undefined}>
      <NeumorphSwitch label={label ?? ''} value={value} onChange={flip} />
      {!value && <View style={arrowSpace} />}
    </EditorRow>
  );
}

const arrowSpace = { width: 24 };
