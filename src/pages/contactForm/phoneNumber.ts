import { AsYouType, type CountryCode, isSupportedCountry, parsePhoneNumberFromString, type PhoneNumber } from 'libphonenumber-js/min';
import { preferredLanguages } from '../../platform/languages';

/** A phone number as it stands in its field: the text is written as in the country, or begins with "+" and says its own. */
export interface TypedPhoneNumber {
  country: CountryCode;
  text: string;
}

function ownCountry(): CountryCode {
  const [, region = ''] = /[-_]([A-Z]{2})$/.exec(preferredLanguages()[0] ?? '') ?? [];
  return isSupportedCountry(region) ? region : 'US';
}

/** A value that isn't an international number shows as it is. */
export function typedPhoneNumber(value: string): TypedPhoneNumber {
  const number = parsePhoneNumberFromString(value);
  const country = number?.country ?? number?.getPossibleCountries()[0];
  return number && country ? { country, text: number.formatNational() } : { country: ownCountry(), text: value };
}

/** The country that the text says or is written for, and the number so far, once it has digits of its own. */
export function readPhoneNumber({ country, text }: TypedPhoneNumber): { country: CountryCode; number?: PhoneNumber } {
  const typed = new AsYouType(country);
  typed.input(text);
  return { country: typed.getCountry() ?? country, number: typed.getNumber() };
}
