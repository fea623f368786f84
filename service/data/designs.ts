// What the forms, popups and pages of the sample shop look like, by their ids.
import type { Block, Design } from '../pictures/design.ts';

/**
 * Returns a pair of key and value, the shape that the Map constructor takes. The seed is written
 * once and used twice, as the key and as the design's own seed, so the two can't drift apart. The
 * blocks are gathered in the order of the arguments, which makes that order part of the design: W2
 * has its picture above the title, W1 begins with the title. The brand is the same for all, so a
 * design for another sender needs a change here.
 */
const design = (seed: string, frame: Design['frame'], ...blocks: Block[]): [string, Design] =>
  [seed, { seed, brand: 'Fern & Clay', frame, blocks }];

/**
 * Look up by the full id; an unknown one gives undefined. A second entry with the same id would
 * silently replace the first, as Map keeps the last value for a key. Don't take the frame from the
 * letter of the id: P3 is a 'form' while the other P designs are popups. Every design has a title
 * and a button, but text, picture and fields may be missing: P5, O4 and the Y designs ask for
 * nothing. Names in a picture may repeat, as in O4. The prices in goods blocks are finished text
 * such as '£38', not looked up in the shop's goods.
 */
export const designs = new Map<string, Design>([
  design(
    'W1', 'form', { title: 'The Garden letter' }, { text: 'One letter on Sundays, for people who grow things.' },
    { fields: ['First name', 'Your email'] }, { button: 'Send me the letter' },
  ),
  design(
    'W2', 'form', { picture: ['herbs', 'can'] }, { title: 'Twelve mails for a greener home' }, { fields: ['Your email'] },
    { button: 'Start the course' },
  ),
  design(
    'W3', 'form', { title: 'Tell me when it is back' }, { text: 'We write once, when your plant has arrived.' },
    { fields: ['Your email'] }, { button: 'Keep me posted' },
  ),
  design(
    'W4', 'form', { picture: ['pots', 'mug'] }, { title: 'Workshop list' }, { fields: ['First name', 'Your email', 'Phone'] },
    { button: 'Put me on the list' },
  ),
  design(
    'W5', 'form', { title: 'Florists and cafés' }, { text: 'Trade prices and a delivery every Tuesday.' },
    { fields: ['Company', 'Your email'] }, { button: 'Ask for the list' },
  ),
  design('W6', 'form', { title: 'Plant hotel' }, { fields: ['Your email', 'From', 'To'] }, { button: 'Ask for a place' }),
  design(
    'W7', 'form', { picture: ['fir'] }, { title: 'Fir rental' }, { fields: ['First name', 'Your email'] }, { button: 'Reserve a fir' },
  ),
  design(
    'P1', 'popup', { picture: ['succulent', 'gift'] }, { title: 'Ten per cent off your first plant' }, { fields: ['Your email'] },
    { button: 'Yes please' },
  ),
  design(
    'P2', 'popup', { picture: ['monstera'] }, { title: 'Brown tips? We can help' }, { fields: ['Your email'] },
    { button: 'Send the first-aid guide' },
  ),
  design(
    'P3', 'form', { title: 'Before you go' }, { text: 'A new pot every month, and you see it first.' }, { fields: ['Your email'] },
    { button: 'Show me' },
  ),
  design(
    'P4', 'popup', { picture: ['tulips', 'hyacinths'] }, { title: 'Bulb week has begun' }, { fields: ['Your email'] },
    { button: 'Remind me' },
  ),
  design('P5', 'popup', { picture: ['fir', 'gift'] }, { title: 'Free delivery until the 20th' }, { button: 'To the gifts' }),
  design(
    'N1', 'page', { picture: ['monstera', 'fern', 'snake'] }, { title: 'Houseplant first aid' },
    { text: 'Twelve pages against brown tips, yellow leaves and bad conscience. Written by people who have killed a few themselves.' },
    { fields: ['Your email'] }, { button: 'Send me the guide' },
  ),
  design(
    'N2', 'page', { picture: ['olive', 'daisies', 'herbs'] }, { title: 'Your balcony in three pots' },
    { text: 'Tell us where the sun is, and we tell you what will grow.' }, { fields: ['Your email'] }, { button: 'Plan my balcony' },
    { goods: [['Olive tree', '£38', 'olive'], ['Daisies', '£9', 'daisies'], ['Herb pot', '£12', 'herbs']] },
  ),
  design(
    'N3', 'page', { picture: ['pots', 'mug', 'jug'] }, { title: 'An evening at the wheel' },
    { text: 'Eight people, three hours, one pot that is yours.' }, { fields: ['First name', 'Your email'] }, { button: 'Take a place' },
  ),
  design(
    'N4', 'page', { picture: ['tulips', 'whiteTulips', 'hyacinths'] }, { title: 'Forty kinds of bulbs' },
    { text: 'Plant them once, and be surprised every April.' }, { fields: ['Your email'] }, { button: 'Tell me when they arrive' },
  ),
  design(
    'N5', 'page', { picture: ['gift', 'succulent', 'gift'] }, { title: 'Give something with roots' },
    { text: 'Small plants, wrapped by hand, sent anywhere on the island.' }, { fields: ['Your email'] },
    { button: 'See the gift shelf' },
  ),
  design(
    'N6', 'page', { picture: ['sunflowers', 'seeds'] }, { title: 'The sunflower race' },
    { text: 'Free seeds at the till. The tallest one wins a tree.' }, { fields: ['First name', 'Your email'] },
    { button: 'Join the race' },
  ),
  design(
    'O1', 'page', { picture: ['cactus', 'succulent', 'snake'] }, { title: 'Plants for people who travel' },
    { text: 'They like it when you are away.' }, { fields: ['Your email'] }, { button: 'Get the list' },
  ),
  design(
    'O2', 'page', { picture: ['herbs', 'seeds', 'can'] }, { title: 'Grow your own kitchen' },
    { text: 'Five herbs, one windowsill, six weeks.' }, { fields: ['First name', 'Your email'] }, { button: 'Start growing' },
  ),
  design(
    'O3', 'page', { picture: ['jug', 'pots'] }, { title: 'Open kiln day' }, { text: 'Come and see how a pot is born.' },
    { fields: ['Your email'] }, { button: 'I will be there' },
  ),
  design(
    'O4', 'page', { picture: ['fir', 'fir'] }, { title: 'Firs with roots' }, { text: 'They come again next year.' },
    { button: 'Choose yours' },
  ),
  design(
    'O5', 'page', { picture: ['dahlias', 'jug'] }, { title: 'Dahlias by the armful' },
    { text: 'Tell us your colour, we bring them on Thursday.' }, { fields: ['Your email'] }, { button: 'Order a bunch' },
  ),
  design(
    'Y1', 'page', { picture: ['monstera', 'olive', 'pots'] }, { title: 'Plants and pots from Canal Street' },
    { text: 'Open Tuesday to Saturday, ten to six. On Sundays we write letters.' }, { button: 'See the shop' },
    { goods: [['Monstera', '£29', 'monstera'], ['Rain pot', '£24', 'pots'], ['Fern', '£14', 'fern']] },
  ),
  design(
    'Y2', 'page', { picture: ['mug', 'pots', 'jug'] }, { title: 'The workshop behind the blue gate' },
    { text: 'Clay, moss and willow: evenings for curious hands.' }, { button: 'See all dates' },
  ),
  design(
    'Y3', 'page', { picture: ['daisies', 'whiteTulips'] }, { title: 'Flowers for your wedding' },
    { text: 'Grown within thirty miles, tied on the day.' }, { button: 'Ask Olivia' },
  ),
]);
