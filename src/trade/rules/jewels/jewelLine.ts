import {
  gramsToMg,
  JEWEL_MAX_BPS,
  JEWEL_MAX_RATE_PAISE,
  jewelleryPrice,
  type JewelInput,
  type JewelPrice as BasePrice,
  jewelMulDiv,
} from '#/billing/jewelleryPrice'
import { hundredthsOf } from '#/billing/units'
import { isSamePurity } from './purity'

export const JEWEL_KEYS = [
  'metal',
  'purity',
  'grossWt',
  'stoneWt',
  'netWt',
  'makingMode',
  'making',
  'stoneValue',
  'huid',
  'wastage',
  'makingDisc',
] as const

/** What a sold line keeps of how its price came about. */
export const JEWEL_BREAKUP = [
  'ratePaise',
  'metalPaise',
  'makingPaise',
  'stonePaise',
  'wastagePaise',
  'makingDiscPaise',
] as const

/** Names the held rate by which a sold line was priced, where one was. */
export const RATE_LOCK = 'rateLockId'

export interface BoardRow {
  metal: string
  purity: string
  ratePerGramPaise: number
  rateDay: string
}

/** The day's prices of one gram. */
export interface RateBoard {
  items: readonly BoardRow[]
  /** At which the shop buys metal back. */
  buyingItems: readonly BoardRow[]
  /** For bars and coins. */
  bullionItems?: readonly BoardRow[]
  day?: string
}

/** A day's rate that was promised to the customer of the bill. */
export interface HeldRate {
  id: string
  metal: string
  purity: string
  ratePerGramPaise: number
}

export interface JewelPrice extends BasePrice {
  wastagePaise: number
  makingDiscPaise: number
}

export interface JewelBoxFault {
  key: 'netWt' | 'making' | 'makingMode' | 'stoneValue' | 'wastage' | 'makingDisc'
  why: 'missing' | 'format' | 'tooBig'
}

interface Ornament {
  metal: string
  purity: string
}

export type JewelEstimate =
  | (Ornament & {
      ok: true
      price: JewelPrice
      byGram: boolean
      /** Null for a held rate. */
      rateDay: string | null
      heldRateId: string | null
    })
  | (Ornament & { ok: false; why: 'noPurity' | 'noRate' })
  | (Ornament & { ok: false; why: 'cannotPrice'; bad: JewelBoxFault | null })

type Fields = Readonly<Record<string, unknown>> | null | undefined
type Boxes = Omit<JewelInput, 'ratePaise'> & {
  wastage?: string | number | null | undefined
  makingDisc?: string | number | null | undefined
}

const given = (value: unknown): value is string | number =>
  (typeof value === 'string' && value !== '') || typeof value === 'number'

const capitals = (value: unknown): string =>
  given(value) ? String(value).trim().toUpperCase() : ''

export const isJewelItem = (fields: Fields): boolean =>
  typeof fields?.['metal'] === 'string' && fields['metal'] !== ''

/** What is sold by the gram, as a bar is: its stock is its weight. */
export const isByGram = (item: Fields, unit: string | null | undefined): boolean =>
  isJewelItem(item) && capitals(unit) === 'GMS' && capitals(item?.['netWt']) === ''

export function boardRowOf(
  board: RateBoard | null | undefined,
  metal: string,
  purity: string,
): BoardRow | null {
  const rows = board?.items.filter((row) => row.metal === capitals(metal)) ?? []
  return (
    rows.find((row) => row.purity === capitals(purity)) ??
    rows.find((row) => isSamePurity(row.purity, purity)) ??
    null
  )
}

/** The lowest that the customer was promised for this metal; one for 22K serves 916. */
function heldRateOf(
  held: readonly HeldRate[],
  metal: string,
  purity: string,
): HeldRate | undefined {
  return held
    .filter((one) => one.metal === capitals(metal) && isSamePurity(one.purity, purity))
    .sort((a, b) => a.ratePerGramPaise - b.ratePerGramPaise)[0]
}

const percentOf = (value: unknown): number | null => {
  const bps = hundredthsOf(value)
  return bps !== null && bps <= JEWEL_MAX_BPS ? bps : null
}

export function jewelleryPriceFull(input: Boxes & { ratePaise: number }): JewelPrice | null {
  const base = jewelleryPrice(input)
  const [wastage, makingDisc] = [percentOf(input.wastage), percentOf(input.makingDisc)]
  if (!base || wastage === null || makingDisc === null) return null
  const wastagePaise = jewelMulDiv(base.metalPaise, wastage, 10_000)
  const makingDiscPaise = jewelMulDiv(base.makingPaise, makingDisc, 10_000)
  return {
    ...base,
    wastagePaise,
    makingDiscPaise,
    unitPricePaise: base.unitPricePaise + wastagePaise - makingDiscPaise,
  }
}

/** The first box that keeps an ornament from having a price. */
export function jewelBadBox(boxes: Boxes): JewelBoxFault | null {
  const { netWt, makingMode } = boxes
  if (!given(netWt) || String(netWt).trim() === '') return { key: 'netWt', why: 'missing' }
  if (gramsToMg(netWt) === null) return { key: 'netWt', why: 'format' }
  const making = hundredthsOf(boxes.making)
  if (making === null) return { key: 'making', why: 'format' }
  const most = { FLAT: Infinity, PER_GRAM: JEWEL_MAX_RATE_PAISE, PERCENT: JEWEL_MAX_BPS }
  const mode = makingMode || 'FLAT'
  if (mode !== 'FLAT' && mode !== 'PER_GRAM' && mode !== 'PERCENT') {
    return { key: 'makingMode', why: 'format' }
  }
  if (making > most[mode]) return { key: 'making', why: 'tooBig' }
  if (hundredthsOf(boxes.stoneValue) === null) return { key: 'stoneValue', why: 'format' }
  for (const key of ['wastage', 'makingDisc'] as const) {
    const bps = hundredthsOf(boxes[key])
    if (bps === null) return { key, why: 'format' }
    if (bps > JEWEL_MAX_BPS) return { key, why: 'tooBig' }
  }
  return null
}

/**
 * The price of an ornament by the rate board, or by a rate that is held for the customer where that is lower;
 * null for a line that is none.
 */
export function jewelLineEstimate(
  item: Fields,
  line: Fields,
  unit: string | null | undefined,
  board: RateBoard | null | undefined,
  held: readonly HeldRate[] = [],
): JewelEstimate | null {
  const field = (key: string): string | number | null => {
    const value = [line?.[key], item?.[key]].find(given)
    return value ?? null
  }
  const [metal, purity] = [capitals(field('metal')), capitals(field('purity'))]
  if (!metal) return null
  if (!purity) return { ok: false, why: 'noPurity', metal, purity }
  const row = boardRowOf(board, metal, purity)
  const promised = heldRateOf(held, metal, purity)
  if (!row) return { ok: false, why: 'noRate', metal, purity }
  const isHeld = promised && promised.ratePerGramPaise < row.ratePerGramPaise
  const rate = isHeld ? promised : row

  const byGram = capitals(unit) === 'GMS' && field('netWt') === null
  const boxes: Boxes = {
    netWt: byGram ? '1' : field('netWt'),
    makingMode: field('makingMode') === null ? null : String(field('makingMode')),
    making: field('making'),
    stoneValue: field('stoneValue'),
    wastage: field('wastage'),
    makingDisc: field('makingDisc'),
  }
  const price = jewelleryPriceFull({ ...boxes, ratePaise: rate.ratePerGramPaise })
  return price
    ? {
        ok: true,
        price,
        metal,
        purity,
        byGram,
        rateDay: isHeld ? null : row.rateDay,
        heldRateId: isHeld ? promised.id : null,
      }
    : { ok: false, why: 'cannotPrice', metal, purity, bad: jewelBadBox(boxes) }
}

/** A sold line keeps how its price came about: tomorrow's board could not tell any more. */
export function soldFields<Value>(
  fields: Readonly<Record<string, Value>> | null | undefined,
  { price, heldRateId }: Extract<JewelEstimate, { ok: true }>,
): Record<string, Value | string | number> {
  const { [RATE_LOCK]: _, ...own } = fields ?? {}
  return {
    ...(own as Record<string, Value>),
    ...Object.fromEntries(JEWEL_BREAKUP.map((key) => [key, price[key]])),
    ...(heldRateId !== null && { [RATE_LOCK]: heldRateId }),
  }
}

/** What a new line of an ornament starts with. */
export const jewelLineStart = (item: Fields): Record<string, string> =>
  Object.fromEntries(
    JEWEL_KEYS.flatMap((key) => {
      const value = item?.[key]
      return given(value) ? [[key, String(value)]] : []
    }),
  )

/** What an ornament costs at the day's rates; null while they cannot tell. */
export function boardPriceOf(
  item: Fields,
  unit: string | null | undefined,
  board: RateBoard | null | undefined,
): number | null {
  const estimate = jewelLineEstimate(item, null, unit, board)
  return estimate?.ok ? estimate.price.unitPricePaise : null
}
