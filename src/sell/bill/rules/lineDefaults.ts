import {
  isJewelItem,
  JEWEL_BREAKUP,
  JEWEL_KEYS,
  jewelLineStart,
  RATE_LOCK,
} from '#/trade/rules/jewels/jewelLine'
import type { Product } from '#/store/records/Product'
import type { TradeFieldDef, TradeValue, TradeValues } from '#/trade/rules/tradeField'
import type { TradeView } from '#/trade/rules/tradeView'
import { warrantyEndsOn, warrantyMonthsOf } from '#/trade/rules/warranty'
import type { FieldValues } from '#/trade/rules/withField'
import { textIn } from './given'
import { startFinish } from './lineSuggest'

export const OPTICAL_LINE = ['lensType', 'frameSize', 'frameColour', 'frameMaterial'] as const
export const ELECTRICAL_LINE = ['ratings', 'isiNo'] as const

/** By whom a pesticide or a fertiliser was made, and under which registration: its bill has to name them. */
export const AGRI_LINE = ['manufacturer', 'licenceNo'] as const

/** What a table, a tile or a tin of paint is, as its item says once for every bill. */
const MADE_SO = ['coverSqft', 'madeSize', 'shadeNo', 'calibre', 'grade'] as const

/** What a line has from its item, and another item's line has not. */
const FROM_ITEM: readonly string[] = [
  'partNo',
  'warrantyTill',
  'warrantyMonths',
  'warrantyAuto',
  'freeServices',
  'coverSqft',
  'finish',
  'madeSize',
  ...OPTICAL_LINE,
  ...ELECTRICAL_LINE,
  ...AGRI_LINE,
  'tintBase',
  'tintColorants',
  ...JEWEL_KEYS,
  ...JEWEL_BREAKUP,
  RATE_LOCK,
]

export type LineItem = Pick<Product, 'tradeFields' | 'autoPart'>

/** The date runs from the bill's day until somebody types one. */
function warranty(item: LineItem, billDay: string, line: TradeValues): TradeValues {
  const months = warrantyMonthsOf(item)
  const isAutomatic =
    line['warrantyAuto'] === true || (!line['warrantyTill'] && line['warrantyAuto'] !== false)
  const till = isAutomatic ? warrantyEndsOn(billDay, months) : null
  return months && till ? { warrantyMonths: months, warrantyAuto: true, warrantyTill: till } : {}
}

/** What the item says that the line does not say yet. */
function fromItem(trade: TradeView, item: LineItem, line: TradeValues, withPartNo: boolean) {
  const { tradeFields, autoPart } = item
  const found: Record<string, TradeValue> = {}
  const fill = (key: string, value: TradeValue | null | undefined) => {
    if (value != null && line[key] === undefined && trade.fieldOn(`line.${key}`)) found[key] = value
  }
  if (withPartNo) fill('partNo', textIn(autoPart?.['partNo'])?.toUpperCase())
  if (trade.fieldOn('line.metal') && line['metal'] === undefined && isJewelItem(tradeFields)) {
    for (const [key, value] of Object.entries(jewelLineStart(tradeFields))) {
      if (line[key] === undefined) found[key] = value
    }
  }
  for (const key of [...MADE_SO, ...OPTICAL_LINE, ...ELECTRICAL_LINE, ...AGRI_LINE]) {
    fill(key, textIn(tradeFields[key]))
  }
  fill('finish', startFinish(tradeFields['finish']))
  const { freeServices } = tradeFields
  if (typeof freeServices === 'number' && freeServices > 0) fill('freeServices', freeServices)
  return found
}

/**
 * The line's trade values with what its item supplies. Gives back the same object where nothing is
 * new. `resetting` leaves a part number alone that somebody has taken out.
 */
export function lineDefaults(
  trade: TradeView,
  item: LineItem | null | undefined,
  billDay: string,
  line: FieldValues,
  resetting = false,
): FieldValues {
  if (!item) return line
  const now = line ?? {}
  const next: TradeValues = {
    ...now,
    ...fromItem(trade, item, now, !resetting),
    ...(trade.fieldOn('line.warrantyTill') && warranty(item, billDay, now)),
  }
  const keys = Object.keys(next)
  const isSame =
    keys.length === Object.keys(now).length && keys.every((key) => next[key] === now[key])
  if (isSame) return line
  return keys.length > 0 ? next : undefined
}

/**
 * What an item says of itself on a bill where nobody types on its line: its warranty, its part number. An
 * ornament's weights belong to its price, and come with that.
 */
export const soldWith = (
  trade: TradeView,
  item: LineItem | null | undefined,
  billDay: string,
  line?: FieldValues,
): FieldValues =>
  isJewelItem(item?.tradeFields) ? line : lineDefaults(trade, item, billDay, line, Boolean(line))

function keep(values: FieldValues, isWanted: (key: string) => boolean): FieldValues {
  if (!values) return values
  const kept = Object.entries(values).filter(([key]) => isWanted(key))
  return kept.length > 0 ? Object.fromEntries(kept) : undefined
}

export const onlyFields = (values: FieldValues, fields: readonly TradeFieldDef[]): FieldValues =>
  keep(values, (key) => fields.some((field) => field.key === key))

/** For a line that gets another item. */
export const withoutItemFields = (values: FieldValues): FieldValues =>
  keep(values, (key) => !FROM_ITEM.includes(key))
