import { indiaDay } from '#/billing/indiaDay'
import { gramsToMg } from '#/billing/jewelleryPrice'
import {
  isByGram,
  isJewelItem,
  type JewelEstimate,
  jewelLineEstimate,
  jewelLineStart,
  soldFields,
} from '#/trade/rules/jewels/jewelLine'
import {
  breakupOf,
  isPriceByWeight,
  isSameOrnament,
  isWeighed,
  withoutBreakup,
} from '#/trade/rules/jewels/weighed'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { BillInput, LineInput } from '../bills/input'
import type { Product } from '../items/items'
import { boardOn } from './metalRates'
import { ratesHeldFor } from './rateLocks'

type Item = Pick<Product, 'name' | 'unit' | 'tradeFields'>

/** Null for what is no ornament. */
export type OrnamentPrices = (item: Item, fields: LineInput['tradeFields']) => JewelEstimate | null

/** A bill may be dated before the shop began to keep its rates: those of today have to do. */
function boardFor(shop: Shop, invoiceDate: string) {
  const board = boardOn(shop, indiaDay(invoiceDate))
  return board.items.length > 0 ? board : boardOn(shop, indiaDay(shop.madeAt()))
}

/** What one of an item costs today, by its own weight or by that of the piece that was weighed; null for no price. */
export function pricesToday(
  shop: Shop,
): (
  item: Partial<Pick<Product, 'sellingPricePaise' | 'unit' | 'tradeFields'>>,
  piece?: LineInput['tradeFields'],
) => number | null {
  let board: ReturnType<typeof boardOn> | undefined
  return ({ sellingPricePaise = null, unit, tradeFields }, piece) => {
    if (!isJewelItem(tradeFields)) return sellingPricePaise
    board ??= boardOn(shop, indiaDay(shop.madeAt()))
    const estimate = jewelLineEstimate(tradeFields, piece, unit, board)
    return estimate?.ok ? estimate.price.unitPricePaise : null
  }
}

/**
 * Prices the ornaments of one document as the phone does: by the board of its day, or by a lower rate that was
 * promised to its customer. The rates are read once, and only for a document that has an ornament.
 */
export function ornamentPrices(
  shop: Shop,
  { contactId, invoiceDate, id }: Pick<BillInput, 'contactId' | 'invoiceDate'> & { id?: unknown },
): OrnamentPrices {
  const read = () => ({
    board: boardFor(shop, invoiceDate),
    held: ratesHeldFor(shop, contactId, typeof id === 'string' ? id : null),
  })
  let rates: ReturnType<typeof read> | undefined
  return ({ tradeFields, unit }, fields) => {
    if (!isJewelItem(tradeFields)) return null
    rates ??= read()
    return jewelLineEstimate(tradeFields, fields, unit, rates.board, rates.held)
  }
}

/**
 * How many of a bar's grams are in a piece of it whose weight was typed: that is what leaves the safe, or comes into it,
 * and not one gram. Null for all else.
 */
export function gramsOfPiece(
  { tradeFields, unit }: Pick<Product, 'unit' | 'tradeFields'>,
  fields: LineInput['tradeFields'],
): string | null {
  const milligrams = isByGram(tradeFields, unit) ? gramsToMg(fields?.['netWt']) : null
  return milligrams ? String(milligrams / 1000) : null
}

function refuseUnpriced(name: string, estimate: Extract<JewelEstimate, { ok: false }>): never {
  const { metal, purity } = estimate
  switch (estimate.why) {
    case 'noPurity':
      return refuse(422, 'ORNAMENT_PRICE', `Type the purity of "${name}", like 22K or 925.`)
    case 'noRate':
      return refuse(
        422,
        'ORNAMENT_PRICE',
        `"${name}" has no price: there is no ${metal} ${purity} rate on the board. Set today's rate first.`,
      )
    case 'cannotPrice':
      return estimate.bad?.key === 'netWt'
        ? refuse(422, 'ORNAMENT_PRICE', `Type the net weight of "${name}" in grams, like 10.250.`)
        : refuse(
            422,
            'ORNAMENT_PRICE',
            `Check the making charge, wastage and stone value of "${name}".`,
          )
  }
}

/** A line for which nobody has set a price, with the one of its weight and how that came about. */
export function weighedLine(item: Item, line: LineInput, priceOf: OrnamentPrices): LineInput {
  if (line.unitPricePaise != null) {
    return line.tradeFields ? line : { ...line, tradeFields: jewelLineStart(item.tradeFields) }
  }
  const estimate = priceOf(item, line.tradeFields)
  if (!estimate) return line
  if (!estimate.ok) return refuseUnpriced(item.name, estimate)
  const typed = Object.entries(line.tradeFields ?? {}).filter(([, value]) => value !== '')
  return {
    ...line,
    unitPricePaise: estimate.price.unitPricePaise,
    priceIncludesTax: false,
    tradeFields: soldFields(
      { ...jewelLineStart(item.tradeFields), ...Object.fromEntries(typed) },
      estimate,
    ),
  }
}

/** The line of an ornament as it was written, to be priced by the rate of another day. */
export const unweighed = <Line extends LineInput>(line: Line): Line =>
  isWeighed(line.tradeFields)
    ? { ...line, unitPricePaise: null, tradeFields: withoutBreakup(line.tradeFields) }
    : line

/**
 * A line that is written on keeps its price until the weight or the making of its ornament changes: then it is worked
 * out anew. Another price that somebody typed stays, and nothing tells any more how it came about.
 */
export function weighedAgain(
  line: LineInput,
  was:
    | { unitPricePaise?: number | null | undefined; tradeFields?: LineInput['tradeFields'] }
    | undefined,
): LineInput {
  if (!was || !isWeighed(was.tradeFields)) return line
  const { unitPricePaise, tradeFields = was.tradeFields } = line
  if (unitPricePaise != null && unitPricePaise !== was.unitPricePaise) {
    return isPriceByWeight(tradeFields, unitPricePaise)
      ? line
      : { ...line, tradeFields: withoutBreakup(tradeFields) }
  }
  if (!isSameOrnament(tradeFields, was.tradeFields)) {
    return { ...line, unitPricePaise: null, tradeFields: withoutBreakup(tradeFields) }
  }
  return {
    ...line,
    unitPricePaise: was.unitPricePaise,
    priceIncludesTax: false,
    tradeFields: { ...tradeFields, ...breakupOf(was.tradeFields) },
  }
}
