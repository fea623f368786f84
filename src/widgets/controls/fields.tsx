// The fields of forms: a label, a value on a line, and below it what is wrong.
import { observer } from 'mobx-react-lite';
import { type ComponentRef, createContext, type ReactNode, useContext, useEffect, useId, useRef, useState } from 'react';
import { type StyleProp, Text, TextInput, type TextInputProps, type TextStyle, View } from 'react-native';
import { replacing } from '../../global/overlays';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import type { Bound } from './bound';
import { OnTapWidget } from './OnTapWidget';

interface FrameProps {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  error?: string;
  /** Looks like an error, but the form can be sent with it. */
  warning?: string;
  /** Stands below the line as long as there is no error. */
  hint?: string;
  /** Stands below the line at its end, such as the number of letters left. */
  counter?: ReactNode;
  /** The user has just added it: the form brings it into view. */
  isNew?: boolean;
}

export type FieldView = ComponentRef<typeof View>;

interface Form {
  /** Brings a field into view that the user has just added, or that has turned out to be wrong. */
  show: (field: FieldView, reason: 'new' | 'wrong') => void;
  /** Absent while the form can't be sent. */
  send?: () => unknown;
}

/** The form around a field. */
export const FormContext = createContext<Form>({ show: () => {} });

/** Ties a field to what the frame with this id says is wrong: a browser's screen reader says it with the field. */
const tied = (id: string, { error, warning }: FrameProps) =>
  ({ 'aria-invalid': error !== undefined, 'aria-describedby': (error ?? warning) === undefined ? undefined : id });

/** A field of a form; one that can't be changed is just a text in it. */
export function FieldFrame({
  id, label, labelStyle, error, warning, hint, counter, isNew = false, children,
}: FrameProps & { id?: string; children: ReactNode }) {
  const s = useStyles();
  const frame = useRef<FieldView>(null);
  const { show } = useContext(FormContext);
  const isWrong = error !== undefined;
  const problem = error ?? warning;
  useEffect(() => {
    if (isWrong && frame.current) show(frame.current, 'wrong');
  }, [isWrong]);
  useEffect(() => {
    if (isNew && frame.current) show(frame.current, 'new');
  }, [isNew]);
  return (
    <View ref={frame} style={s.frame}>
      {label !== undefined && <Text style={[s.label, labelStyle]}>{label}</Text>}
      {children}
      {(problem ?? hint ?? counter) !== undefined && (
        <View style={s.below}>
          {problem === undefined ? <Text style={s.note}>{hint}</Text> : <Text id={id} role="alert" style={s.error}>{problem}</Text>}
          {counter}
        </View>
      )}
    </View>
  );
}

export interface TextFieldProps extends FrameProps, Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText' | 'style'> {
  text: Bound<string>;
  /** Stands at the start of the line. */
  prefix?: ReactNode;
  /** Stands at the end of the line. */
  suffix?: ReactNode;
  /** Return sends the form: this is all that there is to fill in. */
  sends?: boolean;
}

/** `<QmTextField label={strings.name} text={bound(c, 'name')} error={c.nameError} />` */
export const QmTextField = observer(({
  label, labelStyle, error, warning, hint, counter, isNew, text, prefix, suffix, sends, onFocus, onBlur, ...input
}: TextFieldProps) => {
  const s = useStyles();
  const { colors } = useTheme();
  const [focused, setFocused] = useState(false);
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const { send } = useContext(FormContext);
  const id = useId();
  const { autoFocus } = input;
  // Once more: by itself a browser gives no focus to a field that comes while a chooser is just leaving.
  useEffect(() => {
    if (autoFocus) field.current?.focus();
  }, [autoFocus]);
  return (
    <FieldFrame id={id} label={label} labelStyle={labelStyle} error={error} warning={warning} hint={hint} counter={counter} isNew={isNew}>
      <View style={[s.line, focused && s.focused, (error ?? warning) !== undefined && s.wrong]}>
        {prefix}
        <TextInput
          ref={field}
          aria-label={label}
          {...tied(id, { error, warning })}
          placeholderTextColor={colors.slathe_pidgeon}
          onSubmitEditing={sends ? send : undefined}
          {...input}
          style={[s.input, text.value === '' && s.hint, input.multiline && s.multiline]}
          value={text.value}
          onChangeText={text.set}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
        />
        {suffix}
      </View>
    </FieldFrame>
  );
});

export interface DropDownProps extends Pick<FrameProps, 'labelStyle' | 'error' | 'hint' | 'isNew'> {
  label: string;
  /** The label is only for screen readers, where the field or text above says it. */
  hideLabel?: boolean;
  value?: string;
  /** Opens what there is to choose from. Without it there is no arrow. */
  onTap?: () => void;
  /** Adds a button that takes the value away. */
  onDelete?: () => void;
  /** In place of the arrow. */
  suffix?: ReactNode;
  testID?: string;
}

/** For the end of a line that can be taken away. */
export const DeleteFieldButton = observer(({ label, onTap }: { label: string; onTap: () => void }) => (
  <OnTapWidget aria-label={`${strings.clear}: ${label}`} hitPadding={10} onTap={replacing(onTap)}><QmAssets.deleteIcon /></OnTapWidget>
));

/** Looks like a text field, but is chosen and not typed. */
export function QmDropDownWidget({ label, hideLabel, labelStyle, value = '', onTap, onDelete, suffix, error, hint, isNew, testID }: DropDownProps) {
  const s = useStyles();
  const id = useId();
  return (
    <FieldFrame id={id} label={hideLabel ? undefined : label} labelStyle={labelStyle} error={error} hint={hint} isNew={isNew}>
      <View style={[s.line, hideLabel && s.close, error !== undefined && s.wrong]}>
        <OnTapWidget
          testID={testID} role="combobox" aria-label={label} aria-haspopup="dialog" aria-expanded={false} {...tied(id, { error })}
          style={s.choice} onTap={onTap}
          // On a phone the label would be all that is read.
          accessibilityValue={{ text: value }}
        >
          <Text style={s.value}>{value}</Text>
          {suffix ?? (onTap && <QmAssets.selectArrowIcon />)}
        </OnTapWidget>
        {onDelete && <DeleteFieldButton label={label} onTap={onDelete} />}
      </View>
    </FieldFrame>
  );
}

const useStyles = makeStyles((t) => ({
  frame: { alignSelf: 'stretch', paddingTop: 5, paddingBottom: 10 },
  label: t.text.bodyText2,
  line: { ...t.widget.formInputDecoration, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // In the place of a label there is no gap.
  close: { marginTop: -15 },
  focused: { borderColor: t.colors.see_dodgerBlue },
  wrong: { borderColor: t.colors.redColor },
  // The line's padding belongs to the field, so that a tap anywhere on it counts.
  input: { ...t.text.textInput, flex: 1, minWidth: 0, padding: 0, marginVertical: -10, paddingVertical: 10, outlineStyle: 'solid', outlineWidth: 0 },
  // A hint has the font of its field.
  hint: { fontFamily: t.text.textInputPlaceholder.fontFamily },
  multiline: { textAlignVertical: 'top', minHeight: 84 },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: -10, paddingVertical: 10 },
  value: { ...t.text.header3, flex: 1 },
  below: { flexDirection: 'row', gap: 8, paddingTop: 4 },
  error: { ...t.text.bodyText4, flex: 1, color: t.colors.redColor },
  note: { ...t.text.bodyText6, flex: 1 },
}));
