// What sample people are called and where they live.

export interface Place {
  /**
   * Supplies the raw material for sample people and firms: countries with their cities, names,
   * time zone and phone prefix, and a list of company names. It is plain data built once when the
   * module loads, with words turning spaced text into arrays. First and last names are kept per
   * country, so a person drawn from a single Place gets a name, city and phone prefix that fit
   * together.
   */
  country: string;
  countryCode: string;
  continentCode: string;
  timeZone: string;
  /**
   * Only the beginning of a number, to be completed with digits. '+44 7700 9' has five digits
   * after the country code where a British mobile number has ten, while '+1 212 555 0' has seven
   * of ten, so the number still to add differs by country.
   */
  phone: string;
  /**
   * A share relative to the other places. The seven weights add up to 100 (52 + 9 + 12 + 8 + 6 +
   * 10 + 3), so each reads as a percentage; keep that sum when adding a country.
   */
  weight: number;
  /**
   * Coordinates are decimal degrees kept as text, which preserves closing zeros such as '-2.3590'.
   * South and west are negative.
   */
  cities: [name: string, latitude: string, longitude: string][];
  firstNames: string[];
  lastNames: string[];
}

/**
 * Splits at every single space, so an entry cannot contain a space itself, and a doubled space
 * would yield an empty name.
 */
const words = (text: string) => text.split(' ');

/**
 * A first name may stand under several countries, as Nathan and Matilda do, so a name alone does
 * not tell the place.
 */
export const places: Place[] = [
  {
    country: 'United Kingdom', countryCode: 'GB', continentCode: 'EU', timeZone: 'Europe/London', phone: '+44 7700 9', weight: 52,
    cities: [['Bristol', '51.4545', '-2.5879'], ['London', '51.5074', '-0.1278'], ['Bath', '51.3811', '-2.3590'], ['Cardiff', '51.4816', '-3.1791'],
      ['Manchester', '53.4808', '-2.2426'], ['Edinburgh', '55.9533', '-3.1883'], ['Exeter', '50.7184', '-3.5339']],
    firstNames: words('Amelia Arthur Beatrice Charlie Chloe Daniel Daisy Edward Eleanor Emily Felix Florence Freya George Grace Hannah Harry Holly Imogen Isaac Jack Jasmine Lily Lucy Martha Matilda Nathan Oliver Oscar Poppy Rosie Samuel Sophie Theo Toby Violet William Zara'),
    lastNames: words('Abbott Barker Bennett Brooks Carter Chapman Clarke Cooper Davies Dixon Ellis Evans Fletcher Foster Gibson Green Hall Harris Hughes Hunt Jenkins Knight Lloyd Marshall Mason Morgan Murray Palmer Parker Price Reid Russell Shaw Spencer Taylor Turner Walsh Webb Wood Young'),
  },
  {
    country: 'Ireland', countryCode: 'IE', continentCode: 'EU', timeZone: 'Europe/Dublin', phone: '+353 85 55', weight: 9,
    cities: [['Dublin', '53.3498', '-6.2603'], ['Cork', '51.8985', '-8.4756'], ['Galway', '53.2707', '-9.0568']],
    firstNames: words('Aoife Cian Ciara Conor Declan Fiona Liam Maeve Niamh Oisin Roisin Sean Siobhan Tadhg'),
    lastNames: words("Brennan Byrne Doyle Flynn Gallagher Kavanagh Kelly Murphy Nolan O'Brien O'Connor Quinn Ryan Sheridan"),
  },
  {
    country: 'Germany', countryCode: 'DE', continentCode: 'EU', timeZone: 'Europe/Berlin', phone: '+49 151 23', weight: 12,
    cities: [['Berlin', '52.5200', '13.4050'], ['Hamburg', '53.5511', '9.9937'], ['Köln', '50.9375', '6.9603'], ['München', '48.1351', '11.5820']],
    firstNames: words('Anna Clara Elias Emma Finn Greta Jonas Jürgen Katrin Lena Lukas Mia Moritz Paul Sabine Tobias'),
    lastNames: words('Becker Fischer Hoffmann Klein Krüger Lange Meyer Müller Neumann Richter Schäfer Schulz Vogel Wagner Weber Wolf'),
  },
  {
    country: 'France', countryCode: 'FR', continentCode: 'EU', timeZone: 'Europe/Paris', phone: '+33 6 39 98', weight: 8,
    cities: [['Paris', '48.8566', '2.3522'], ['Lyon', '45.7640', '4.8357'], ['Nantes', '47.2184', '-1.5536']],
    firstNames: words('Camille Chloé Élodie Hugo Inès Jules Léa Louis Manon Nathan Noémie Théo'),
    lastNames: words('Bernard Blanc Dubois Durand Fournier Girard Lambert Laurent Lefèvre Mercier Moreau Petit'),
  },
  {
    country: 'Poland', countryCode: 'PL', continentCode: 'EU', timeZone: 'Europe/Warsaw', phone: '+48 512 34', weight: 6,
    cities: [['Gdańsk', '54.3520', '18.6466'], ['Kraków', '50.0647', '19.9450'], ['Warszawa', '52.2297', '21.0122']],
    firstNames: words('Agnieszka Aleksander Hanna Jakub Jan Julia Katarzyna Maja Małgorzata Michał Piotr Zofia'),
    lastNames: words('Kamińska Kowalczyk Kozak Król Lis Mazur Nowak Pawlak Sikora Wilk Wójcik Zając'),
  },
  {
    country: 'United States', countryCode: 'US', continentCode: 'NA', timeZone: 'America/New_York', phone: '+1 212 555 0', weight: 10,
    cities: [['Portland', '45.5152', '-122.6784'], ['Brooklyn', '40.6782', '-73.9442'], ['Austin', '30.2672', '-97.7431']],
    firstNames: words('Aiden Ava Brooklyn Caleb Dylan Ella Ethan Harper Logan Madison Mason Natalie Owen Savannah'),
    lastNames: words('Anderson Brown Diaz Garcia Hill Jackson Johnson Lopez Martin Miller Nguyen Robinson Thompson Wright'),
  },
  {
    country: 'Australia', countryCode: 'AU', continentCode: 'OC', timeZone: 'Australia/Melbourne', phone: '+61 491 57', weight: 3,
    cities: [['Melbourne', '-37.8136', '144.9631'], ['Hobart', '-42.8821', '147.3272']],
    firstNames: words('Archie Bonnie Cooper Evie Lachlan Matilda Riley Ruby'),
    lastNames: words('Campbell Edwards King McDonald Mitchell Scott Stewart Watson'),
  },
];

/**
 * Fourteen words in four forms give 56 names, with the forms of one word side by side: index 4 is
 * 'Thistle Florists' and index 5 'Thistle & Co'. The ampersand has to be escaped wherever a name
 * goes into HTML.
 */
export const companies = words('Bloom Thistle Copper Harbour Juniper Lantern Meadow Oak Orchard Pebble Rook Saltmarsh Willow Wren')
  .flatMap((name) => [`${name} Florists`, `${name} & Co`, `The ${name} Café`, `${name} Interiors`]);
