/*
 * Asks for the tone of the message and leads on to the choice of design. The page's arguments
 * carry the choices of the step before; the picked tone waits in the controller and joins them
 * when the user goes on. Tapping another card replaces the pick, as there is just one field for
 * it.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import type { ToneOption } from '../../api/ai';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { bound } from '../../widgets/controls/bound';
import { FormPage } from '../../widgets/page/FormPage';
import { OptionCard, OptionGroup } from './OptionCard';

/**
 * A tone is at once the value sent on, the React key and the key of its label in strings, so a new
 * one needs a text of the same name there.
 */
const tones: { tone: ToneOption; icon: keyof typeof QmAssets }[] = [
  { tone: 'convincing', icon: 'toneConvincingIcon' }, { tone: 'formal', icon: 'toneFormalIcon' },
  { tone: 'inspirational', icon: 'toneInspirationalIcon' }, { tone: 'informative', icon: 'toneInformativeIcon' },
  { tone: 'friendly', icon: 'toneFriendlyIcon' }, { tone: 'neutral', icon: 'toneNeutralIcon' },
];

class EmailCreatorToneController {
  tone?: ToneOption;
}

export const EmailCreatorTonePage = observer(() => {
  const s = useStyles();
  const wish = useArgs(Navigation.emailCreatorTonePage);
  const c = useController(EmailCreatorToneController);
  // Copies the earlier choices into a new object, so the arguments of this page stay as they were.
  const next = async () => void Navigation.emailCreatorChooseDesignPage.push({ ...wish, tone: c.tone });
  // No tone is preselected, and onSend stays undefined until there is one.
  return (
    <FormPage title={strings.setTone} button={strings.nextText} buttonID="nextButton" onSend={c.tone && next}>
      <OptionGroup label={strings.howDoYouWantYourEmailToSound} style={s.tones}>
        {tones.map(({ tone, icon }) => {
          const Icon = QmAssets[icon];
          return (
            <OptionCard key={tone} label={strings[tone]} selected={tone === c.tone} onTap={() => bound(c, 'tone').set(tone)} style={s.tone}>
              <Icon />
              <Text style={s.name}>{strings[tone]}</Text>
            </OptionCard>
          );
        })}
      </OptionGroup>
    </FormPage>
  );
});

const useStyles = makeStyles((t) => ({
  tones: { gap: 20 },
  tone: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  name: { ...t.text.toneBlockTitle, flex: 1 },
}));
