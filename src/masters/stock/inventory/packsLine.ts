import { OPENED_STRIP_WORDS, openedStrip } from '#/desks/retail/rules/openedStrip'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { dotted } from '#/ui/dotted'
import { stockInPacks } from '../rules/stockInPacks'

type PackedItem = Pick<Product, 'unit' | 'unitRates' | 'tradeFields'>

/** The stock of an item in its packs, and what has to be kept in mind of it. */
export function packsLine(
  quantity: string,
  { unit, unitRates, tradeFields }: PackedItem,
  /** Medicines are sold by the tablet, from strips that are cut. */
  hasStrips: boolean,
): string {
  const strip = hasStrips ? openedStrip(quantity, unit, unitRates) : null
  return dotted([
    stockInPacks(quantity, unit, unitRates),
    strip &&
      trf(OPENED_STRIP_WORDS, strip.pack.toLowerCase(), strip.left, strip.perPack, strip.baseUnit),
    tradeFields['coldChain'] === true && tr('Cold chain'),
  ])
}
