import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { QmButton } from '../../widgets/controls/buttons';
import { ButtonBar } from '../../widgets/page/bottomBars';

interface Props {
  title: string;
  text: string;
  button: string;
  /** Leads to where the user sees whether it is there. */
  onLook: () => Promise<void>;
}

/** Tells that nobody knows whether the service has taken a message, before the user sends or saves it once more. */
export function Doubt({ title, text, button, onLook }: Props) {
  const s = useStyles();
  return (
    <ButtonBar>
      <View role="alert" style={s.doubt}>
        <Text style={s.title}>{title}</Text>
        <Text style={s.text}>{text}</Text>
        <QmButton text={button} onTap={() => void onLook()} />
      </View>
    </ButtonBar>
  );
}

const useStyles = makeStyles((t) => ({
  doubt: { alignItems: 'center', gap: 10, padding: 20 },
  title: { ...t.text.header3, textAlign: 'center' },
  text: { ...t.text.bodyText2, textAlign: 'center', marginBottom: 10 },
}));
