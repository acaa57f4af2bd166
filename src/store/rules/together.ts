/**
 * Fields of an item or a party that say something only beside one another, by the names that the server
 * gives them: taken from two phones, a price would stand with the other one's "GST is in it".
 */
const TOGETHER = [
  ['sellingPricePaise', 'priceIncludesTax'],
  ['unit', 'unitRates'],
  ['defaultDiscountBps', 'defaultDiscountPaise'],
  ['hsnCode', 'gstVariant', 'defaultGstRateBps', 'defaultCessBps', 'isLiquor'],
  ['gstin', 'stateCode'],
  // What the shop owes a supplier is written like what a customer owes the shop.
  ['type', 'openingBalancePaise', 'openingBalanceDate'],
] as const

/** These fields and all that belong to them. */
export const withCompanions = (fields: readonly string[]): ReadonlySet<string> =>
  new Set([
    ...fields,
    ...TOGETHER.filter((group) => group.some((name) => fields.includes(name))).flat(),
  ])
