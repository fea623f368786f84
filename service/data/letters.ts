// What the sample shop writes to its lists, month by month, so that the season is right whenever the service runs.
import type { Thing } from '../pictures/drawing.ts';

/**
 * One mail's content, without a date, a list or a sender. When a letter is due follows only from
 * where it stands. In gardenLetters and offers the index is the month counted from 0, as getMonth
 * gives it, so April is entry 3, and moving an entry moves its season. Each month has four Sunday
 * letters, so a fifth Sunday finds nothing at index 4. In welcomes the number before a letter is
 * its day, and the keys are list ids; a list without an entry, such as L3, gives undefined
 * although the type doesn't say so.
 */
export interface Letter {
  /**
   * Plain text that is the same for every reader: there are no places for a name to be filled in.
   * Several subjects speak of a weekday or a season, such as a seed swap this Saturday, so a
   * letter moved to another month or day needs its words read again.
   */
  subject: string;
  /**
   * One short paragraph in a single string, without line breaks or markup. Promises in it, such as
   * the Sunday letter at nine, are only words: nothing here ties them to a schedule, so a change
   * of the schedule has to be made in the text as well.
   */
  text: string;
  /**
   * The order and the repeats are kept on purpose of the table: 'pots pots' gives two entries, so
   * don't turn this into a set. The tables here use one to three names, and code that lays them
   * out can't count on a fixed number. The readonly type stops a push or a sort in place at
   * compile time, which matters because each letter is one object shared by all who read these
   * tables.
   */
  things: readonly Thing[];
  /**
   * The label only. A letter holds no target for it, so whoever draws the button has to bring the
   * link.
   */
  button: string;
}

/**
 * The pictures are given as one string with single spaces between the names: 'monstera snake can'
 * becomes three entries. Two spaces in a row would add an empty name, and an empty string gives
 * one empty name rather than no pictures. The cast tells the compiler that the parts are names of
 * things without checking them, so spell each one as Thing has it. All four arguments are strings,
 * so the compiler doesn't notice when two are swapped: the order is subject, text, pictures,
 * button.
 */
const letter = (subject: string, text: string, things: string, button: string): Letter =>
  ({ subject, text, things: things.split(' ') as Thing[], button });

/** The Sunday letter, for each month from January on. */
export const gardenLetters: Letter[][] = [
  [
    letter(
      'The quiet month: what your houseplants want now',
      'Less water, more window. Five minutes on a Sunday are enough until the light comes back.', 'monstera snake can',
      'Read the winter list',
    ),
    letter(
      'Chillies first: sow these before February',
      'They need eight weeks more than tomatoes, so the pot on the radiator shelf starts today.', 'seeds pots mug', 'Pick your chillies',
    ),
    letter(
      'Why leaves drop in January (and why it is fine)',
      'A fig that sulks is not a fig that dies. Here is how to tell the one from the other.', 'olive fern', 'See the six signs',
    ),
    letter(
      'Hyacinths on the kitchen table', 'Three in a bowl, cold nights, and the whole flat smells of April. We still have two trays.',
      'hyacinths mug hyacinths', 'Reserve a bowl',
    ),
  ],
  [
    letter(
      'Snowdrops are out on Canal Street', 'Come and look, they are behind the blue gate. And then come in, the kettle is on.',
      'whiteTulips mug', 'Plan your visit',
    ),
    letter(
      'Seed swap this Saturday, bring an envelope',
      'Twelve neighbours, forty kinds of beans and one very old pumpkin. Everyone goes home with something.', 'seeds seeds',
      'See who brings what',
    ),
    letter(
      'Repotting, without the mess', 'Newspaper, a spoon, and a pot two fingers wider. That is the whole secret.', 'pots monstera can',
      'Watch how Olivia does it',
    ),
    letter(
      'The first tulips are in the window',
      'Forty pots came up from Devon this morning, still cold from the van. They will be gone by Sunday.', 'tulips whiteTulips can',
      'See what is in flower',
    ),
  ],
  [
    letter(
      'Your balcony in three pots', 'One tall, one round, one that hangs over the edge. It works on every balcony we have ever seen.',
      'olive daisies herbs', 'Build your three',
    ),
    letter(
      'Sow on Sunday, eat in May', 'Radishes, rocket and pea shoots. The children can do it alone, and they should.', 'seeds herbs',
      'Get the easy seeds',
    ),
    letter(
      'New pots from the kiln, and one mistake we love', 'The glaze ran. It looks like rain on a window, so we kept all nineteen.',
      'pots jug pots', 'See the rain pots',
    ),
    letter(
      'What to do when the clocks change', 'Your plants noticed a week ago. Here is what they would like from you now.',
      'snake fern succulent', 'Read the spring list',
    ),
  ],
  [
    letter(
      'Frost tonight? A blanket will do', 'An old sheet over the balcony pots saves more plants than anything we could sell you.',
      'tulips gift', 'See the forecast trick',
    ),
    letter(
      'Tomatoes, and the people who talk to them', 'We asked eleven customers for their best tip. Two of them sing.', 'herbs can seeds',
      'Read all eleven',
    ),
    letter(
      'Five herbs that survive a busy week', 'Thyme, chives, mint, sage, rosemary. Basil is lovely, but basil is work.',
      'herbs herbs olive', 'Choose your herbs',
    ),
    letter(
      'The olive trees are back', 'Small ones for the table, big ones for the door. They came by train and they are in a good mood.',
      'olive olive', 'Meet the olives',
    ),
  ],
  [
    letter(
      'Out with them: the big move to the balcony', 'In the shade first, for a week. Sunburn is real, ask any monstera.',
      'monstera cactus can', 'Read the moving plan',
    ),
    letter(
      'A bee came in and stayed all afternoon', 'She liked the dahlias best. So here is a list of everything she visited.',
      'dahlias sunflowers', 'Plant her favourites',
    ),
    letter(
      'Sunflower race: who grows the tallest?', 'Free seeds at the till until Saturday. Last summer Martha won with three metres ten.',
      'sunflowers seeds', 'Join the race',
    ),
    letter(
      'Water less often, but mean it', 'A sip every day makes lazy roots. A good soak on Sunday makes strong ones.', 'can fern can',
      'Find your rhythm',
    ),
  ],
  [
    letter(
      'Strawberries in a gutter (yes, really)', 'Two brackets, one gutter, eight plants and no snails at all.', 'herbs pots',
      'See how it hangs',
    ),
    letter(
      'The shady corner deserves better', 'Ferns, hostas and one white flower that glows at dusk.', 'fern fern whiteTulips',
      'Fill the corner',
    ),
    letter(
      'Off on holiday? Your plants can stay', 'Bring them to us for two weeks. We water, we talk, and we send you a postcard.',
      'monstera mug cactus', 'Book a place',
    ),
    letter(
      'Midsummer evening at the shop', 'Candles in the yard, elderflower in the jug, and twenty per cent off everything that flowers.',
      'daisies jug sunflowers', 'Come by on Friday',
    ),
  ],
  [
    letter(
      'Thirty degrees: a short survival guide', 'Morning water, no midday water, and a parasol for the hydrangeas.', 'sunflowers can',
      'Print the guide',
    ),
    letter(
      'The cactus that flowered for one night', 'We sat next to it until two. Here are the pictures, and a cutting for you.',
      'cactus cactus mug', 'See the night pictures',
    ),
    letter(
      'What to cut, what to leave', 'Lavender now, roses a little, and hands off the hydrangea.', 'dahlias daisies',
      'Read before you cut',
    ),
    letter(
      'Basil, finally', 'One trick from a cook in Genoa: never take single leaves, always the whole tip.', 'herbs jug',
      'Learn the trick',
    ),
  ],
  [
    letter(
      'Sow again: it is not too late', 'Spinach, lettuce and winter purslane still have time. So have you.', 'seeds herbs pots',
      'See what still works',
    ),
    letter(
      'Dahlias by the armful', 'The field behind Bath is full. We drive there on Thursday, tell us your colour.', 'dahlias jug dahlias',
      'Order your bunch',
    ),
    letter(
      'Small flat, big leaves', 'Three plants that make a room look larger, and one that eats it.', 'monstera snake', 'Make some room',
    ),
    letter(
      'Our quietest week, so here is a long read', 'How a pot is made, from the lump to the shelf, in nine pictures.', 'pots mug',
      'Read with a coffee',
    ),
  ],
  [
    letter(
      'Back inside: check for stowaways', 'Look under the leaves before the plants come in. You do not want to winter with aphids.',
      'fern can monstera', 'Read the checklist',
    ),
    letter(
      'Bulbs are here, all forty kinds', 'Plant them twice as deep as they are tall, and forget them until March.', 'pots tulips',
      'Choose your bulbs',
    ),
    letter(
      'Autumn colours for the front door', 'Heather, ivy and one small pumpkin. It holds until December.', 'dahlias pots hyacinths',
      'Put it together',
    ),
    letter(
      'The last tomatoes', 'Green ones ripen in a drawer with an apple. The rest is chutney, recipe inside.', 'herbs jug',
      'Get the recipe',
    ),
  ],
  [
    letter(
      'Rain outside, ferns inside', 'The easiest month to start with ferns: the air is damp and you are at home anyway.',
      'fern fern mug', 'Find your fern',
    ),
    letter(
      'Tulips: plant now, be proud in April', 'Three layers in one pot, and it flowers for six weeks. We call it the lasagne.',
      'pots tulips can', 'Build a lasagne',
    ),
    letter(
      'Which window is which?', 'North is not the end. Here is a plant for every window you have.', 'snake succulent monstera',
      'Find your window',
    ),
    letter(
      'Candles, clay and a long Thursday', 'We stay open until nine this week. Soup is on us.', 'jug mug succulent',
      'Come by on Thursday',
    ),
  ],
  [
    letter(
      'Paperwhites for Christmas start today', 'Six weeks from bulb to flower. Put them on pebbles, add water, and wait.',
      'whiteTulips pots', 'Start yours',
    ),
    letter(
      'Feed the birds, not the plants', 'Your houseplants are on a diet until March. The robins are not.', 'snake mug',
      'Read the winter diet',
    ),
    letter(
      'The gift shelf is open', 'Small things with roots, from six pounds. Wrapped, if you ask nicely.', 'succulent gift cactus',
      'Look at the shelf',
    ),
    letter(
      'How to keep a plant alive in the dark', 'Some of them need less light than you do. Meet the five patient ones.',
      'snake fern monstera', 'Meet the patient five',
    ),
  ],
  [
    letter(
      'Little firs with roots', 'They move back to the garden in January and come again next year, a bit taller.', 'fir gift fir',
      'Choose your fir',
    ),
    letter(
      'Last post for Christmas parcels',
      'Order by Wednesday noon and it travels in time. After that, we are open until four on the 24th.', 'gift succulent gift',
      'Send a plant',
    ),
    letter(
      'Winter flowers that like cold windows', 'Cyclamen, hellebores and one stubborn geranium.', 'hyacinths whiteTulips',
      'See the cold lovers',
    ),
    letter(
      'Thank you for this green year', 'You planted, we counted: eleven thousand bulbs. Here are the loveliest pictures you sent us.',
      'fir mug olive', 'See the pictures',
    ),
  ],
];

/** The offer to customers, one for each month. */
export const offers: Letter[] = [
  letter(
    'Ten per cent off everything with roots', 'January is long. A new plant makes it shorter.', 'monstera succulent',
    'Use it until Sunday',
  ),
  letter(
    'Two pots, one price', 'The kiln was busy and the shelf is full. Take two, pay for the dearer one.', 'pots pots', 'Pick your pair',
  ),
  letter(
    'Spring boxes are ready', 'Soil, seeds and three pots in one box, carried to your door by bicycle.', 'seeds pots herbs',
    'Order a spring box',
  ),
  letter('Your Easter table, planted', 'Moss, violets and a bowl from the kiln. Ready on Thursday.', 'hyacinths daisies', 'Reserve a bowl'),
  letter(
    'For everyone with a balcony', 'Fifteen per cent off all balcony plants, this week only.', 'daisies herbs olive', 'Fill the balcony',
  ),
  letter('Summer sale, the honest one', 'Slightly crooked pots, perfectly straight prices.', 'pots jug', 'See the crooked ones'),
  letter(
    'Holiday plant hotel: three places left', 'Two weeks of care for twelve pounds, postcard included.', 'fern monstera mug',
    'Book a place',
  ),
  letter('A thank-you for our regulars', 'Your next bag of soil is on us. Just show this mail.', 'can pots', 'Get your soil'),
  letter('Bulb week: buy fifty, get ten', 'Mix them as you like. We count, you carry.', 'tulips hyacinths', 'Mix your bulbs'),
  letter(
    'The big pots have landed', 'For trees, for lemons, for children who hide. Delivery is free this month.', 'olive pots',
    'See the big ones',
  ),
  letter('Black Friday? Green Friday.', 'No countdown. We plant a tree in Leigh Woods for every order.', 'fir olive', 'Plant one with us'),
  letter('Gift cards that grow', 'Printed on seed paper: spend it, then sow it.', 'gift seeds', 'Send a gift card'),
];

/**
 * Unlike the offers, these aren't tied to months: the position is only a running order. There are
 * four, so code that counts on has to wrap around. With the remainder by the length, a fifth
 * workshop mail, index 4, gets entry 0 again, the evening at the wheel. Taking the length from the
 * array rather than writing 4 lets a letter be added here alone, though it also changes which
 * letter later mails get. The texts name weekdays, Thursday in the first and Saturday in the last,
 * which should fit the day they are sent.
 */
export const workshops: Letter[] = [
  letter(
    'Make your own pot: eight places on Thursday',
    'Three hours at the wheel with Sam. Aprons are here, clay is here, you bring the evening.', 'pots mug pots', 'Take a place',
  ),
  letter(
    'Terrarium evening with a glass of wine', 'Moss, pebbles, a small fern and good company. You take your garden home in a jar.',
    'fern succulent', 'Join the evening',
  ),
  letter(
    'Wreaths, from scratch', 'Willow, ivy and whatever the hedge gives us. No talent needed, we promise.', 'fir gift', 'Save your seat',
  ),
  letter(
    'Saturday class: cuttings for beginners', 'Bring one plant, leave with five. That is not even the best part.', 'monstera jug herbs',
    'Come on Saturday',
  ),
];

/** What every new reader of a list gets by and by. */
export const welcomes: Record<string, [day: number, Letter][]> = {
  L1: [
    [0, letter('Hello from the yard on Canal Street',
      'Good that you are here. Every Sunday at nine you get one letter, and this is what is in it.', 'daisies can', 'Read the best one')],
    [3, letter('Which plant are you?', 'Seven questions, one honest answer. Olivia is a fern, by the way.', 'fern cactus succulent',
      'Take the test')],
    [14, letter('A small present: ten per cent', 'You have read two letters by now, so we know each other. Come and say hello.',
      'gift succulent', 'Use your present')],
  ],
  L2: [
    [1, letter('Your plant has arrived. Now what?', 'Unpack it, water it, and leave it alone for a week. It had a long day.',
      'monstera can', 'First week guide')],
    [30, letter('One month together: how is it doing?',
      'Send us a picture if a leaf looks odd. A human answers, usually within the day.', 'fern mug', 'Ask Olivia')],
  ],
  L4: [
    [0, letter('Lesson 1: light', 'Stand where your plant stands. Can you read a book there? Then it can live there.', 'snake succulent',
      'Do the book test')],
    [7, letter('Lesson 2: water', 'Put a finger in the soil. This is the only tool that never breaks.', 'can herbs',
      'Try the finger test')],
    [14, letter('Lesson 3: soil', 'What is in the bag, and why your orchid would like something else.', 'pots monstera', 'Open the bag')],
    [21, letter('Lesson 4: when to repot', 'If the roots look out of the pot, they are telling you something.', 'pots olive',
      'Look below')],
  ],
};

/**
 * These speak for another business than the plant shop, with an office, partners and a support
 * team, so they don't belong in a mail under the shop's name. They have no month or day either,
 * and the index is only an order: past the fourth, a lookup gives undefined unless the caller
 * wraps around. The second has a single picture, so its things array has just one entry, which is
 * the least that any letter here has.
 */
export const companyNews: Letter[] = [
  letter(
    'A new office in Porto', 'Forty colleagues move in next month. Have a first look at the roof garden.', 'olive mug', 'Take the tour',
  ),
  letter('The quarter in four charts', 'More partners, fewer flights, and a record in spring.', 'monstera', 'Read the report'),
  letter('Meet the people behind Northlight', 'This month: the support team, who answer while you sleep.', 'snake mug', 'Say hello'),
  letter('Our summer party, in pictures', 'It rained. Nobody went home.', 'sunflowers jug', 'See the pictures'),
];
