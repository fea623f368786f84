/*
 * Holds the articles of the blog as plain data, one list for each edition, with the names of the
 * things that the picture of an article shows. Nothing is computed here. The articles carry
 * neither date nor id, so their place in the list is the only sign of their age: a new one belongs
 * at the top, and adding it moves the others down by one.
 */
import type { Thing } from '../pictures/drawing.ts';

/**
 * `blogPosts` is a record over this type, so a further edition does not compile until it has its
 * list. The editions do not run in parallel: "Less often, but better" is fourth in `com`, while
 * its Polish counterpart is third in `pl`, so an index from one must not be used in the other.
 */
export type Edition = 'com' | 'pl';
/**
 * The names after the excerpt are checked against `Thing`, so a misspelt one does not compile; the
 * type would allow none at all, though the articles here have one to three. Title and excerpt are
 * written as HTML: an ampersand stands as `&amp;` and an apostrophe may be a numeric entity, so
 * escaping them again would show the codes to the reader.
 */
type Post = [title: string, excerpt: string, ...things: Thing[]];

/** The articles of each edition of the blog, newest first. */
export const blogPosts: Record<Edition, Post[]> = {
  com: [
    ['Write the subject line last', 'You know what your mail is about when you have written it. Five minutes that double your opens.',
      'mug', 'jug'],
    ['The first mail decides', 'Nobody reads you as closely as someone who has just signed up. Use it.', 'daisies', 'gift'],
    ['How a small bakery sells out by nine', 'One list, one mail at six in the morning, no discounts.', 'mug', 'herbs'],
    ['Less often, but better', 'We looked at a million newsletters. The best ones take their time.', 'snake', 'mug'],
    ['Clean your list before spring', 'Saying goodbye to quiet readers hurts for a day and helps for a year.', 'can', 'pots'],
    ['Five forms that people like to fill in', 'Short, honest, and with a reason to do it now.', 'seeds', 'succulent'],
    ['What your click rate really says', 'And the one figure that you should look at instead.', 'cactus', 'succulent'],
    ['A webinar for twelve people', 'Small rooms, real questions, and why half of them bought.', 'mug', 'fern'],
    ['Your landing page has one job', 'So take away everything that does another.', 'monstera'],
    ['Automation that feels like a letter', 'Three workflows that nobody will notice, and everybody will like.', 'jug', 'tulips'],
    ['Time zones: good morning, everyone', 'Send once, arrive at breakfast everywhere.', 'sunflowers', 'mug'],
    ['Plain text is not dead', 'When a mail without pictures works better than your loveliest design.', 'herbs'],
    ['Photos with your phone, done well', 'A window, a white sheet, and patience.', 'olive', 'pots'],
    ['Black Friday for people who dislike it', 'Four ideas that don&#8217;t shout.', 'gift', 'fir'],
    ['Ask your readers', 'One question at the end of a mail taught us more than a survey.', 'dahlias', 'jug'],
    ['The thank-you page is a page', 'Most people never design it. You should.', 'whiteTulips', 'gift'],
    ['From market stall to online shop', 'How Fern &amp; Clay in Bristol did it in a winter.', 'pots', 'monstera', 'can'],
    ['Segments for beginners', 'Start with two: those who buy, and those who read.', 'tulips', 'hyacinths'],
    ['Unsubscribe is not an insult', 'Make it easy, and the others will trust you more.', 'snake'],
    ['Sender names that get opened', 'Company, person, or both? We tested all three.', 'jug', 'mug'],
    ['How to write when you have no news', 'There is always something on the shelf.', 'pots', 'succulent', 'jug'],
    ['Your year in twelve mails', 'A plan that fits on a napkin.', 'seeds', 'herbs'],
  ],
  pl: [
    ['Temat napisz na końcu', 'Dopiero gdy mail jest gotowy, wiesz, o czym jest.', 'mug', 'jug'],
    ['Pierwszy mail decyduje', 'Nikt nie czyta uważniej niż ktoś, kto właśnie się zapisał.', 'daisies', 'gift'],
    ['Rzadziej, ale lepiej', 'Przejrzeliśmy milion newsletterów. Najlepsze się nie spieszą.', 'snake', 'mug'],
    ['Porządki na liście przed wiosną', 'Pożegnanie z milczącymi czytelnikami boli jeden dzień.', 'can', 'pots'],
    ['Formularze, które ludzie lubią', 'Krótkie, szczere i z dobrym powodem.', 'seeds', 'succulent'],
    ['Webinar dla dwunastu osób', 'Mała sala, prawdziwe pytania.', 'mug', 'fern'],
    ['Automatyzacja jak list', 'Trzy scenariusze, których nikt nie zauważy.', 'jug', 'tulips'],
    ['Zdjęcia telefonem', 'Okno, białe prześcieradło i cierpliwość.', 'olive', 'pots'],
  ],
};
