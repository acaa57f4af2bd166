import { plainHeading } from './plainHeading'

/** What the shop pays for its goods: taken for the price, it would sell at cost. */
export const isCostHeading = (heading: string): boolean =>
  /\b(purchase|cost|landing)\b/.test(plainHeading(heading))
