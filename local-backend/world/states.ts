/** A product, as the configuration names it. */
export type ProductName = "pickem" | "betting";

/** What a state allows. By default everything is open, and guests can't play. */
export type StateConfiguration = {
  /** "NJ". The web client and the Picks wallet have documents of their own in the configuration service: "WEB" and "FANTASY". */
  code: string;
  name: string;
  /** The app opens the first one. */
  products: ProductName[];
  isIneligible?: boolean;
  guestsAllowed?: boolean;
  /** A notice replaces the home of these products. */
  underMaintenance?: ProductName[];
  /** Users can open these products and deposit for them, but not play. */
  offline?: ProductName[];
  mandatoryVersion?: string;
  recommendedVersion?: string;
  depositsOff?: boolean;
  /** Only debit cards are accepted for deposits. */
  cardsOnly?: boolean;
  /** Whether new users can be verified by their bank. */
  verifiesByBank?: boolean;
  bonusEngine?: 1 | 2;
  /** A reduced sportsbook: "plain" has no featured games, bets or extras, and "empty" no leagues either. */
  reducedSportsbook?: "plain" | "empty";
  /** Overrides of the document's flags. */
  flags?: Record<string, boolean>;
  /** The rate of declined payments above which cards are rejected. By default none are. */
  badBinThreshold?: string;
  /** Minutes of play after which users get a reminder. */
  realityCheckInterval?: string;
};

const bothProducts: ProductName[] = ["pickem", "betting"];
const futureVersion = "99.0.0";

/** States that aren't listed here offer only Picks. */
const specialStates: Record<string, Partial<StateConfiguration>> = {
  AZ: { products: bothProducts, cardsOnly: true },
  CO: { products: bothProducts },
  HI: { isIneligible: true },
  IA: { products: ["betting"] },
  ID: { isIneligible: true },
  IL: { products: bothProducts, verifiesByBank: true },
  IN: { products: ["betting", "pickem"] },
  KS: { products: bothProducts, depositsOff: true },
  KY: { products: bothProducts, mandatoryVersion: futureVersion },
  MD: { products: bothProducts, underMaintenance: ["pickem"] },
  MI: { products: bothProducts, bonusEngine: 1 },
  NJ: { products: bothProducts },
  NV: { products: bothProducts, offline: ["pickem"] },
  NY: { products: bothProducts },
  OH: { products: bothProducts },
  PA: { products: bothProducts, guestsAllowed: true },
  TN: { products: bothProducts, recommendedVersion: futureVersion },
  VA: { products: bothProducts, underMaintenance: bothProducts },
  WA: { isIneligible: true },
};

/** Code, name, a location inside the state (latitude, longitude), and its position on the tile map (column, row). */
const table = `
AL|Alabama|32.8,-86.8|7,6
AK|Alaska|64.2,-149.5|0,0
AZ|Arizona|33.6,-111.9|2,5
AR|Arkansas|34.8,-92.4|5,5
CA|California|36.8,-119.8|1,4
CO|Colorado|39.1,-105.4|3,4
CT|Connecticut|41.6,-72.7|10,3
DC|District of Columbia|38.9,-77.04|9,5
DE|Delaware|39.0,-75.5|10,4
FL|Florida|28.1,-81.6|9,7
GA|Georgia|32.7,-83.4|8,6
HI|Hawaii|20.8,-156.3|0,7
ID|Idaho|43.9,-114.6|2,2
IL|Illinois|40.0,-89.2|6,2
IN|Indiana|39.9,-86.3|6,3
IA|Iowa|42.0,-93.5|5,3
KS|Kansas|38.5,-98.4|4,5
KY|Kentucky|37.5,-85.3|6,4
LA|Louisiana|31.0,-92.0|5,6
ME|Maine|45.3,-69.2|11,0
MD|Maryland|39.3,-76.7|9,4
MA|Massachusetts|42.3,-71.8|10,2
MI|Michigan|43.3,-84.6|7,2
MN|Minnesota|46.3,-94.3|5,2
MS|Mississippi|32.7,-89.7|6,6
MO|Missouri|38.4,-92.5|5,4
MT|Montana|47.0,-109.6|3,2
NE|Nebraska|41.5,-99.8|4,4
NV|Nevada|39.3,-116.6|2,3
NH|New Hampshire|43.7,-71.6|11,1
NJ|New Jersey|40.3,-74.5|9,3
NM|New Mexico|34.4,-106.1|3,5
NY|New York|42.9,-75.5|9,2
NC|North Carolina|35.6,-79.4|7,5
ND|North Dakota|47.4,-100.5|4,2
OH|Ohio|40.3,-82.8|7,3
OK|Oklahoma|35.6,-97.5|4,6
OR|Oregon|43.9,-120.6|1,3
PA|Pennsylvania|40.9,-77.8|8,3
RI|Rhode Island|41.7,-71.6|11,3
SC|South Carolina|33.9,-80.9|8,5
SD|South Dakota|44.4,-100.2|4,3
TN|Tennessee|35.9,-86.4|6,5
TX|Texas|31.5,-99.3|4,7
UT|Utah|39.3,-111.7|2,4
VT|Vermont|44.1,-72.7|10,1
VA|Virginia|37.5,-78.9|8,4
WA|Washington|47.4,-120.4|1,2
WV|West Virginia|38.6,-80.6|7,4
WI|Wisconsin|44.6,-89.9|6,1
WY|Wyoming|43.0,-107.6|3,3`;

export type State = StateConfiguration & { latitude: number; longitude: number; column: number; row: number };

/** The fifty states and the District of Columbia. */
export const states: State[] = table
  .trim()
  .split("\n")
  .map((line): State => {
    const [code = "", name = "", location = "", tile = ""] = line.split("|");
    const [latitude = 0, longitude = 0] = location.split(",").map(Number);
    const [column = 0, row = 0] = tile.split(",").map(Number);
    return { code, name, latitude, longitude, column, row, products: ["pickem"], ...specialStates[code] };
  });

/** Whether a product is open in a state now. */
export function isProductOpen(product: ProductName, code = "") {
  const state = stateConfigurations.get(code.toLowerCase());
  if (!state || state.isIneligible || !state.products.includes(product)) return false;
  return !state.underMaintenance?.includes(product) && !state.offline?.includes(product);
}

/** The configuration service's documents, by name in lower case. */
export const stateConfigurations = new Map<string, StateConfiguration>(
  [
    ...states,
    { code: "WEB", name: "the web client", products: bothProducts },
    { code: "FANTASY", name: "the Picks wallet", products: bothProducts },
  ].map((state) => [state.code.toLowerCase(), state]),
);
