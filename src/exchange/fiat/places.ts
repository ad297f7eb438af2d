/** A code with its English name, which is shown untranslated. */
export type Named = readonly [code: string, name: string];

/** Currencies that are offered until the services have sent their lists. */
export const SEED_FIATS: Readonly<Record<string, string>> = {
  USD: 'US Dollar',
  EUR: 'Euro',
  GBP: 'Pound Sterling',
  CAD: 'Canadian Dollar',
  AUD: 'Australian Dollar',
};
/**
 * The rest pattern copies each entry except CAD into a new object, so SEED_FIATS itself keeps all
 * five currencies. The underscore only takes up the value that is left out. What remains, in the
 * same order, is USD, EUR, GBP and AUD.
 */
const { CAD: _, ...others } = SEED_FIATS;
/**
 * Derived from SEED_FIATS, so a currency that is added there is also offered for selling unless it
 * is taken out in the pattern above. If the key CAD were renamed there, the pattern would have to
 * follow.
 */
export const SELL_SEED_FIATS: Readonly<Record<string, string>> = others;

/**
 * The table needn't cover every currency, because fiatSign falls back to the code and a space: an
 * amount of 5 reads "€5" in EUR but "CHF 5" in CHF. The signs have no trailing space, since they
 * stand directly before the number. The three dollar currencies need different signs, or their
 * amounts would look alike. Keys are upper-case codes, and a lower-case "usd" would get the
 * fallback.
 */
export const FIAT_SYMBOLS: Readonly<Record<string, string>> = {
  USD: '$',
  EUR: '€',
  GBP: '£',
  CAD: 'CA$',
  AUD: 'A$',
};

/** The sign that stands directly before an amount. */
export const fiatSign = (code: string): string => FIAT_SYMBOLS[code] ?? `${code} `;

// biome-ignore format: a table reads best with several pairs per line
export const FIAT_COUNTRIES: readonly Named[] = [
  ['US', 'United States'], ['CA', 'Canada'], ['GB', 'United Kingdom'], ['IE', 'Ireland'], ['DE', 'Germany'],
  ['FR', 'France'], ['ES', 'Spain'], ['IT', 'Italy'], ['NL', 'Netherlands'], ['BE', 'Belgium'],
  ['AT', 'Austria'], ['CH', 'Switzerland'], ['PT', 'Portugal'], ['SE', 'Sweden'], ['NO', 'Norway'],
  ['DK', 'Denmark'], ['FI', 'Finland'], ['PL', 'Poland'], ['CZ', 'Czechia'], ['RO', 'Romania'],
  ['GR', 'Greece'], ['TR', 'Turkiye'], ['AE', 'UAE'], ['SA', 'Saudi Arabia'], ['IL', 'Israel'],
  ['ZA', 'South Africa'], ['NG', 'Nigeria'], ['KE', 'Kenya'], ['EG', 'Egypt'], ['BR', 'Brazil'],
  ['MX', 'Mexico'], ['AR', 'Argentina'], ['CL', 'Chile'], ['CO', 'Colombia'], ['IN', 'India'],
  ['PK', 'Pakistan'], ['PH', 'Philippines'], ['ID', 'Indonesia'], ['VN', 'Vietnam'], ['TH', 'Thailand'],
  ['SG', 'Singapore'], ['JP', 'Japan'], ['KR', 'South Korea'], ['AU', 'Australia'], ['NZ', 'New Zealand'],
];

// biome-ignore format: a table reads best with several pairs per line
export const USPS_STATES: readonly Named[] = [
  ['AL', 'Alabama'], ['AK', 'Alaska'], ['AZ', 'Arizona'], ['AR', 'Arkansas'], ['CA', 'California'],
  ['CO', 'Colorado'], ['CT', 'Connecticut'], ['DE', 'Delaware'], ['DC', 'District of Columbia'],
  ['FL', 'Florida'], ['GA', 'Georgia'], ['HI', 'Hawaii'], ['ID', 'Idaho'], ['IL', 'Illinois'],
  ['IN', 'Indiana'], ['IA', 'Iowa'], ['KS', 'Kansas'], ['KY', 'Kentucky'], ['LA', 'Louisiana'],
  ['ME', 'Maine'], ['MD', 'Maryland'], ['MA', 'Massachusetts'], ['MI', 'Michigan'], ['MN', 'Minnesota'],
  ['MS', 'Mississippi'], ['MO', 'Missouri'], ['MT', 'Montana'], ['NE', 'Nebraska'], ['NV', 'Nevada'],
  ['NH', 'New Hampshire'], ['NJ', 'New Jersey'], ['NM', 'New Mexico'], ['NY', 'New York'],
  ['NC', 'North Carolina'], ['ND', 'North Dakota'], ['OH', 'Ohio'], ['OK', 'Oklahoma'], ['OR', 'Oregon'],
  ['PA', 'Pennsylvania'], ['RI', 'Rhode Island'], ['SC', 'South Carolina'], ['SD', 'South Dakota'],
  ['TN', 'Tennessee'], ['TX', 'Texas'], ['UT', 'Utah'], ['VT', 'Vermont'], ['VA', 'Virginia'],
  ['WA', 'Washington'], ['WV', 'West Virginia'], ['WI', 'Wisconsin'], ['WY', 'Wyoming'],
];
