import type { UnitCode } from '#/trade/rules/tradeProfile'

/** Each unit that an item can be sold in, and the words by which people name it. */
const WORDS: Readonly<Record<UnitCode, readonly string[]>> = {
  PCS: ['piece', 'pieces', 'pc', 'pcs', 'nag'],
  NOS: ['number', 'nos'],
  PAIR: ['pair', 'jodi'],
  SET: ['set'],
  DOZ: ['dozen', 'darjan'],
  KGS: ['kg', 'kgs', 'kilo', 'kilos', 'kilogram', 'kilograms', 'किलो'],
  GMS: ['gram', 'grams', 'gm', 'gms', 'ग्राम'],
  QTL: ['quintal', 'qtl'],
  TON: ['ton', 'tons', 'tonne', 'tonnes', 'टन'],
  LTR: ['litre', 'liter', 'litres', 'liters', 'ltr', 'लीटर'],
  MLT: ['ml', 'millilitre', 'milliliter'],
  MTR: ['meter', 'metre', 'meters', 'metres', 'mtr', 'मीटर'],
  CMS: ['cm', 'centimeter', 'centimetre'],
  FEET: ['foot', 'feet', 'ft', 'fut'],
  INCH: ['inch', 'inches'],
  SQF: ['sqft', 'square feet', 'sq ft'],
  SQM: ['sqm', 'square meter', 'square metre'],
  CUM: ['cum', 'cbm', 'cubic meter', 'cubic metre'],
  RMT: ['rmt', 'running meter', 'running metre'],
  PKT: ['packet', 'pkt', 'packets'],
  BOX: ['box', 'boxes', 'peti'],
  BDL: ['bundle', 'bdl'],
  ROLL: ['roll', 'rolls'],
  BAG: ['bag', 'bora'],
  TIN: ['tin'],
  STRIP: ['strip', 'strips', 'patta', 'पत्ता'],
  BTL: ['bottle', 'bottles', 'btl', 'botal', 'बोतल'],
  VIAL: ['vial', 'vials', 'ampoule', 'injection'],
  TUBE: ['tube', 'tubes'],
  PLT: ['plate', 'plates', 'plt', 'thali', 'प्लेट'],
}

/** In the order in which the item form lists them. */
export const UNITS: readonly string[] = Object.keys(WORDS)

const UNIT_OF = new Map(
  Object.entries(WORDS).flatMap(([unit, words]) => words.map((word) => [word, unit] as const)),
)

/** The unit that a said or typed word means; null for any other text. */
export function unitFromSpoken(word: string | null | undefined): string | null {
  const said = (word ?? '').trim().toLowerCase()
  const known = UNIT_OF.get(said)
  if (known) return known
  const code = said.toUpperCase()
  return UNITS.includes(code) ? code : null
}
