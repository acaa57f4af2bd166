import { indiaDay } from '#/billing/indiaDay'
import {
  isJewelItem,
  JEWEL_BREAKUP,
  type JewelEstimate,
  jewelLineEstimate,
  jewelLineStart,
  RATE_LOCK,
  soldFields,
} from '#/desks/jewellery/rules/jewelLine'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { BillInput, LineInput } from '../bills/input'
import type { Product } from '../items'
import { boardOn } from '../metalRates'
import { ratesHeldFor } from './rateLocks'

type Item = Pick<Product, 'name' | 'unit' | 'tradeFields'>

/** Null for what is no ornament. */
export type OrnamentPrices = (item: Item, fields: LineInput['tradeFields']) => JewelEstimate | null

/**
 * Prices the ornaments of one document as the phone does: by the board of its day, or by a lower rate that was
 * promised to its customer. The rates are read once, and only for a document that has an ornament.
 */
export function ornamentPrices(
  shop: Shop,
  { contactId, invoiceDate, id }: Pick<BillInput, 'contactId' | 'invoiceDate'> & { id?: unknown },
): OrnamentPrices {
  const read = () => ({
    board: boardOn(shop, indiaDay(invoiceDate)),
    held: ratesHeldFor(shop, contactId, typeof id === 'string' ? id : null),
  })
  let rates: ReturnType<typeof read> | undefined
  return ({ tradeFields, unit }, fields) => {
    if (!isJewelItem(tradeFields)) return null
    rates ??= read()
    return jewelLineEstimate(tradeFields, fields, unit, rates.board, rates.held)
  }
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
  const estimate = line.unitPricePaise == null ? priceOf(item, line.tradeFields) : null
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

type Fields = LineInput['tradeFields']

/** Its price came about by its weight: nobody typed one. */
export const isWeighed = (fields: Fields): boolean => typeof fields?.['ratePaise'] === 'number'

const BREAKUP: readonly string[] = [...JEWEL_BREAKUP, RATE_LOCK]

const pick = (fields: Fields, isWanted: (key: string) => boolean) =>
  Object.fromEntries(Object.entries(fields ?? {}).filter(([key]) => isWanted(key)))

const withoutBreakup = (fields: Fields) => pick(fields, (key) => !BREAKUP.includes(key))

/** The line of an ornament as it was written, to be priced by the rate of another day. */
export const unweighed = <Line extends LineInput>(line: Line): Line =>
  isWeighed(line.tradeFields)
    ? { ...line, unitPricePaise: null, tradeFields: withoutBreakup(line.tradeFields) }
    : line

const DECIDE_PRICE = [
  'metal',
  'purity',
  'netWt',
  'makingMode',
  'making',
  'wastage',
  'makingDisc',
  'stoneValue',
]

const isSameOrnament = (a: Fields, b: Fields): boolean =>
  DECIDE_PRICE.every((key) => String(a?.[key] ?? '') === String(b?.[key] ?? ''))

/** What the parts of its price come to. */
function sumOfParts(fields: Fields): number {
  const part = (key: string) => Number(fields?.[key] ?? 0)
  return (
    part('metalPaise') +
    part('wastagePaise') +
    part('makingPaise') -
    part('makingDiscPaise') +
    part('stonePaise')
  )
}

/**
 * A line that is written on keeps its price until the weight or the making of its ornament changes: then it is worked
 * out anew. Another price that somebody typed stays, and nothing tells any more how it came about.
 */
export function weighedAgain(
  line: LineInput,
  was: { unitPricePaise?: number | null | undefined; tradeFields?: Fields } | undefined,
): LineInput {
  if (!was || !isWeighed(was.tradeFields)) return line
  const { unitPricePaise, tradeFields = was.tradeFields } = line
  if (unitPricePaise != null && unitPricePaise !== was.unitPricePaise) {
    const isToldSo = sumOfParts(tradeFields) === unitPricePaise
    return isToldSo ? line : { ...line, tradeFields: withoutBreakup(tradeFields) }
  }
  if (!isSameOrnament(tradeFields, was.tradeFields)) {
    return { ...line, unitPricePaise: null, tradeFields: withoutBreakup(tradeFields) }
  }
  const breakup = pick(was.tradeFields, (key) => BREAKUP.includes(key))
  return {
    ...line,
    unitPricePaise: was.unitPricePaise,
    priceIncludesTax: false,
    tradeFields: { ...tradeFields, ...breakup },
  }
}
