/*
 * Draws a text field for a phone number with the country and its calling code in front of it. The
 * text stays as the user writes it, while each edit is read anew and handed on through the bound
 * value as an international number, or as an empty string when no number can be read. Choosing a
 * country takes the same path as typing, so text, country and value change together.
 */
import { getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js/min';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Text } from 'react-native';
import { localizedCountryName } from '../../format/texts';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import type { Bound } from '../../widgets/controls/bound';
import { QmTextField, type TextFieldProps } from '../../widgets/controls/fields';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { readPhoneNumber, type TypedPhoneNumber, typedPhoneNumber } from './phoneNumber';

/** A phone number and its country. The value is international, such as "+48123456789", or empty. */
export const PhoneField = observer(({ value, ...field }: Omit<TextFieldProps, 'text'> & { value: Bound<string> }) => {
  const s = useStyles();
  // Read once at the first render: the edits change the bound value too, and formatting it anew
  // would rewrite the text under the cursor.
  const [stored] = useState(() => typedPhoneNumber(value.value));
  const [typed = stored, setTyped] = useState<TypedPhoneNumber>();
  const { country, number } = readPhoneNumber(typed);
  const dialled = `${country} +${getCountryCallingCode(country)}`;
  // A stored number isn't marked before the first edit, even if it is invalid. Text without a
  // number, such as an empty field, gives undefined here and so no warning.
  const isWrong = typed !== stored && number?.isValid() === false;
  // Both the text and the value are set here. With GB, "0117 496 0123" stays as typed and the
  // value becomes "+441174960123".
  const type = (now: TypedPhoneNumber) => {
    setTyped(now);
    value.set(readPhoneNumber(now).number?.number ?? '');
  };
  const chooseCountry = async () => {
    find(AnalyticsController).logEvent('phone_number_country_select_opened');
    // Unsupported codes are left out because getCountryCallingCode throws for them.
    const chosen = await showSingleChoice({
      title: strings.country, items: Object.keys(strings.countries).filter((code) => isSupportedCountry(code)), selected: country, search: 'focus',
      label: (code) => `${localizedCountryName(code)} (+${getCountryCallingCode(code)})`,
    });
    // A text that names another country would go on to do so.
    if (chosen) type({ country: chosen, text: typed.text.startsWith('+') ? number?.nationalNumber ?? '' : typed.text });
  };
  return (
    <QmTextField
      {...field} text={{ value: typed.text, set: (text) => type({ country, text }) }} keyboardType="phone-pad"
      warning={isWrong ? strings.incorrectValue : undefined}
      prefix={(
        <OnTapWidget
          aria-label={`${strings.country}: ${dialled}`} hitPadding={{ horizontal: 4, vertical: 10 }} style={s.country} onTap={() => void chooseCountry()}
        >
          <Text style={s.code}>{dialled}</Text>
          <QmAssets.selectArrowIcon />
        </OnTapWidget>
      )}
    />
  );
});

const useStyles = makeStyles((t) => ({
  country: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  code: t.text.header3,
}));
