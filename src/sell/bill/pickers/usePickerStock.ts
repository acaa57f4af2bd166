import { wholeStock } from '#/masters/stock/client'
import { keptCopy } from '#/store/keptCopy'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useTrade } from '#/trade/useTrade'

/** Quantities on hand by the server's ids of the items. */
type Stock = ReadonlyMap<string, string>

/** Not for a later day: an old quantity sells what is gone. */
const stock = keptCopy<Stock>({
  key: null,
  async ask() {
    const { items } = await wholeStock()
    // Of an item that the shop has never entered nobody knows how much there is.
    const entered = items.filter(({ hasComeIn }) => hasComeIn !== false)
    return new Map(entered.map((row) => [row.productId, row.quantityOnHand]))
  },
  clean: (value) => (value instanceof Map ? value : null),
  freshMs: 120_000,
})

/** What the shop has of each item; null until it has been read, and where the goods are others'. */
export function usePickerStock(): Stock | null {
  const trade = useTrade()
  const copy = stock.useCopy()
  return (keepsStock(trade) && copy) || null
}
