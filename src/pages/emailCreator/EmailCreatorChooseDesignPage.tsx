/*
 * Asks for a layout and a design, then opens the page that generates the message. The controller
 * holds the two picks; the layout cards and DesignPicker both write to it through bound, and the
 * observer redraws the page with the new selection. What the earlier steps collected arrives as
 * the page's arguments and is passed on with the picks added.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import type { DesignTheme, LayoutOption } from '../../api/ai';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { bound } from '../../widgets/controls/bound';
import { FormPage } from '../../widgets/page/FormPage';
import { DesignPicker } from './DesignPicker';
import { OptionCard, OptionGroup } from './OptionCard';

/**
 * Literal types from "as const" let these values index strings and QmAssets and be set as a
 * LayoutOption.
 */
const layouts = [
  { layout: 'blank', label: 'textOnly', picture: 'layoutTextOnly' }, { layout: 'oneColumn', label: 'oneColumn', picture: 'layoutSingleColumn' },
] as const;

class EmailCreatorChooseDesignController {
  layout?: LayoutOption;
  theme?: DesignTheme;
}

export const EmailCreatorChooseDesignPage = observer(() => {
  const s = useStyles();
  const wish = useArgs(Navigation.emailCreatorChooseDesignPage);
  const c = useController(EmailCreatorChooseDesignController);
  // The layout travels on under the name templateType. The push isn't awaited, so the handler is
  // done at once and doesn't wait for the next page to close.
  const generate = async () => void Navigation.emailCreatorGenerateStepPage.push({ ...wish, theme: c.theme, templateType: c.layout });
  // onSend gets the handler only when both picks are made; until then it is undefined.
  return (
    <FormPage title={strings.chooseDesign} button={strings.generate} buttonID="generateButton" onSend={c.layout && c.theme && generate}>
      <OptionGroup label={strings.pickYourLayout} style={s.layouts}>
        {layouts.map(({ layout, label, picture }) => {
          // JSX needs a capitalised name here, since it takes a lowercase tag for a built-in
          // element.
          const Picture = QmAssets[picture];
          return (
            <OptionCard key={layout} label={strings[label]} selected={layout === c.layout} onTap={() => bound(c, 'layout').set(layout)} style={s.layout}>
              <Picture />
              <Text style={s.name}>{strings[label]}</Text>
            </OptionCard>
          );
        })}
      </OptionGroup>
      <DesignPicker theme={bound(c, 'theme')} />
    </FormPage>
  );
});

const useStyles = makeStyles((t) => ({
  layouts: { flexDirection: 'row', gap: 20, marginBottom: 20 },
  layout: { flex: 1, alignItems: 'center', gap: 8, paddingVertical: 12 },
  name: { ...t.text.bodyText1, color: t.colors.graphite_white },
}));
