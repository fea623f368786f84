/*
 * Runs contactOnCard on whole cards written as short strings, and compares name and address
 * together. The table holds cards with an address, the last test near misses that must give no
 * contact at all.
 */
import { expect, test } from 'vitest';
import { contactOnCard } from './contactOnCard';

/** Each line with the height of its type before it, as in "24 Ann Lee". */
const card = (...lines: string[]) => lines.map((line) => ({ height: Number.parseInt(line, 10), text: line.replace(/^\d+ /, '') }));

// Columns are title, lines, name and address. In the German row "Müller" and "mueller" both become
// "muller", so that line scores 6 and beats the company's 0 despite its height of 48. In the
// Polish row both lines repeat "wrobel", but the first name lifts the person to 16 against 6.
test.each([
  ['the larger line is the name', ['20 Garden design', '32 Ann Lee', '14 ann@example.com'], 'Ann Lee', 'ann@example.com'],
  ['Britain: a domain of several parts, in capitals', ['30 ANN LEE', '12 E-mail: ANN.LEE@MY-SHOP.CO.UK', '12 www.my-shop.co.uk'], 'ANN LEE', 'ann.lee@my-shop.co.uk'],
  ['Spain: title, accents and hyphen', ['28 Dr. Anne-Marie Núñez', '40 www.clinica.es', '12 consulta@clinica.es'], 'Dr. Anne-Marie Núñez', 'consulta@clinica.es'],
  ['Germany: a company in larger type', ['48 Blumenhaus Köln', '22 Dipl.-Ing. Jörg Müller', '12 Geschäftsführer', '12 j.mueller@blumenhaus-koeln.de'], 'Dipl.-Ing. Jörg Müller', 'j.mueller@blumenhaus-koeln.de'],
  ['Poland: a company that bears the family name', ['40 Wróbel Meble', '24 Małgorzata Wróbel', '12 malgorzata.wrobel@wrobel.com.pl'], 'Małgorzata Wróbel', 'malgorzata.wrobel@wrobel.com.pl'],
  ['Ireland: apostrophe and initial', ["26 Sean J. O’Brien", '12 +353 1 555 0100', '12 sean+fair@obrien.ie'], 'Sean J. O’Brien', 'sean+fair@obrien.ie'],
  ['a mailbox that a job title repeats', ['30 Eva Klein', '14 Sales Manager', '12 sales@example.com'], 'Eva Klein', 'sales@example.com'],
  ['a name that was read with a digit, and short lines', ['30 4nn Lee', '30 Lee', '12 ann@example.com'], '', 'ann@example.com'],
])('%s', (_, lines, name, email) => {
  expect(contactOnCard(card(...lines))).toEqual({ name, email });
});

// One has no dot after the @, one no mailbox, one no @.
test('without a whole address there is nobody', () => {
  expect(contactOnCard(card('30 Ann Lee', '12 ann@example', '12 @annlee', '12 www.example.com'))).toBeUndefined();
});
