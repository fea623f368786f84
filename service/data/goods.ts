// What the sample shop sells.
import type { Thing } from '../pictures/drawing.ts';

type Kind = 'PhysicalGoods' | 'DigitalMedia' | 'OnlineCourse' | 'WebinarAccess' | 'Service';
/**
 * The price is a bare number without a currency, so 9.5 still has to be formatted before it is
 * shown.
 */
type Variant = [name: string, price: number];

/**
 * One article with its sizes. It has no id of its own, so whoever needs one has to derive it, for
 * example from its place in allGoods.
 */
interface Goods {
  shop: 'Q1' | 'Q2';
  name: string;
  description: string;
  /**
   * Names the drawing, not the article: 'herbs' stands for both the kitchen herbs and the e-book,
   * so it can't serve as a key.
   */
  thing: Thing;
  kind: Kind;
  /**
   * Holds at least one entry for everything in allGoods, as a single price becomes a variant too.
   */
  variants: Variant[];
}

/**
 * A plain number becomes one variant that bears the article's own name: the torch cactus at 16
 * gets [['Torch cactus', 16]], while the Monstera keeps its three sizes as given. Readers can
 * therefore go through variants without a special case. The kind comes last because it can be left
 * out, and then the article counts as physical goods.
 */
const goods = (shop: 'Q1' | 'Q2', name: string, thing: Thing, description: string, price: number | Variant[],
  kind: Kind = 'PhysicalGoods'): Goods =>
  ({ shop, name, thing, description, kind, variants: typeof price === 'number' ? [[name, price]] : price });

/**
 * Everything in Q1 is physical except the e-book, and nothing in Q2 is. Each Q2 entry must
 * therefore name its kind, or the default would turn an evening course into a parcel. To name a
 * kind, the price has to be given before it, as a number or as a list of variants.
 */
export const allGoods: Goods[] = [
  goods(
    'Q1', 'Monstera', 'monstera', 'Big leaves for big rooms. Likes a bright corner and a drink on Sundays.',
    [['Small', 14], ['Medium', 29], ['Large', 58]],
  ),
  goods('Q1', 'Boston fern', 'fern', 'Soft, green and thirsty. Happy in every bathroom with a window.', [['Small', 9.5], ['Large', 18]]),
  goods('Q1', 'Snake plant', 'snake', 'Forgives everything, even you.', [['Small', 12], ['Large', 32]]),
  goods('Q1', 'Torch cactus', 'cactus', 'Flowers for one night in July.', 16),
  goods('Q1', 'Echeveria', 'succulent', 'A rose of leaves, no bigger than your hand.', 6),
  goods('Q1', 'Olive tree', 'olive', 'For a sunny table or a front door.', [['40 cm', 24], ['90 cm', 68]]),
  goods('Q1', 'Kitchen herbs', 'herbs', 'Thyme, chives and sage in one pot.', 12),
  goods('Q1', 'Tulips in a pot', 'tulips', 'Three colours, six weeks.', 9),
  goods('Q1', 'Hyacinths in a pot', 'hyacinths', 'The whole flat smells of April.', 8),
  goods('Q1', 'Dahlia', 'dahlias', 'Flowers until the first frost.', 11),
  goods('Q1', 'Sunflower', 'sunflowers', 'The friendly kind, one metre high.', 8.5),
  goods('Q1', 'Rain pot', 'pots', 'Thrown and glazed on Canal Street. No two are alike.', [['12 cm', 16], ['18 cm', 24], ['26 cm', 42]]),
  goods('Q1', 'Kiln jug', 'jug', 'For water, for flowers, for both.', 34),
  goods('Q1', 'Potter’s mug', 'mug', 'Holds a proper tea.', 15),
  goods('Q1', 'Watering can', 'can', 'Steel, one and a half litres, does not drip.', 26),
  goods('Q1', 'Seed box', 'seeds', 'Twelve easy kinds and a plan for the year.', 22),
  goods('Q1', 'Gift box', 'gift', 'A small plant, wrapped by hand, with your words on a card.', [['Small', 19], ['Large', 36]]),
  goods('Q1', 'Fir with roots', 'fir', 'Comes in December, leaves in January.', 39),
  goods('Q1', 'The patient gardener (e-book)', 'herbs', 'Fifty-two Sundays with your plants.', 9, 'DigitalMedia'),
  goods('Q2', 'Evening at the wheel', 'pots', 'Three hours with Sam. Your pot is fired and ready a week later.', 45, 'Service'),
  goods('Q2', 'Terrarium evening', 'succulent', 'A garden in a jar, and a glass of wine.', 38, 'Service'),
  goods('Q2', 'Wreath morning', 'fir', 'Willow, ivy and whatever the hedge gives us.', 32, 'Service'),
  goods('Q2', 'A greener home', 'monstera', 'Twelve lessons, whenever you like.', 29, 'OnlineCourse'),
  goods('Q2', 'Ask Olivia, live', 'mug', 'Bring your sick plant to the screen.', 12, 'WebinarAccess'),
];
