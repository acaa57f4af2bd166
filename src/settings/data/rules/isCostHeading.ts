const COST = /purchase|\bpur(rate|price)?\b|\bp\.? ?(rate|price)\b|cost|landing|landed|buying/i

/** What the shop pays for its goods: taken for the price, it would sell at cost. */
export const isCostHeading = (heading: string): boolean => COST.test(heading)
