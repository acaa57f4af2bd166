import type { LineInput } from './input'
import type { BillLine } from './price'

const withPrice = (line: LineInput, priced: Partial<BillLine> = {}): LineInput => {
  const { inclusivePricePaise = null, unitPricePaise = null, tradeFields } = priced
  return {
    ...line,
    unitPricePaise: inclusivePricePaise ?? unitPricePaise,
    priceIncludesTax: inclusivePricePaise !== null,
    // How it came about, which nothing could tell later.
    ...(tradeFields && { tradeFields }),
  }
}

/** The lines as they were sent, each with the price that it got: it stays, whatever the item costs later. */
export const withPrices = (sent: readonly LineInput[], priced: readonly BillLine[]): LineInput[] =>
  sent.map((line, at) => (line.unitPricePaise != null ? line : withPrice(line, priced[at])))
