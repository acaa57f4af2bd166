import { batchMrp } from '#/masters/items/rules/unitRates'
import type { Product } from '#/store/records/Product'
import { hasExpiry } from '#/trade/rules/expiryDay'
import { profileFor } from '#/trade/rules/profileFor'
import { mmYy } from '#/sell/till/rules/batches'
import { goesBy, isInStock, startOfToday, type StockBatch } from './fefoPick'
import { textIn } from './given'

/** The fields that a trade prints on its labels. A pack's date stands before its expiry. */
export const labelFieldsFor = (
  trade: string | null,
  sections: readonly string[] | null,
): string[] => {
  const fields = profileFor(trade, sections).labelFields.flatMap((field) =>
    field === 'expiry' ? ['packed', 'expiry'] : [field],
  )
  return [...new Set(fields)]
}

export const needsBatch = (fields: readonly string[]): boolean =>
  ['batch', 'expiry', 'packed'].some((field) => fields.includes(field))

/** The batch that labels speak of: the first to expire, and never one that has. */
export function firstFefoBatch<Batch extends StockBatch>(
  batches: readonly Batch[],
  now: number = Date.now(),
): Batch | null {
  const today = startOfToday(now)
  const usable = batches
    .filter(isInStock)
    .map((batch) => ({ batch, expiry: goesBy(batch) }))
    .filter(({ expiry }) => expiry >= today)
    .sort((a, b) => a.expiry - b.expiry)
  return usable[0]?.batch ?? null
}

export interface LabelLine {
  key: string
  text: string
}

type LabelItem = Pick<
  Product,
  'mrpPaise' | 'variantSize' | 'variantColour' | 'articleNo' | 'brand' | 'autoPart' | 'tradeFields'
>
export type LabelBatch = StockBatch & { mfgDate?: string | null }

function valueOf(
  field: string,
  item: LabelItem,
  batch: LabelBatch | null,
  money: (paise: number) => string,
): string | null {
  const { autoPart, tradeFields } = item
  switch (field) {
    case 'mrp': {
      const mrp = (batch && batchMrp(batch, 1000)) ?? item.mrpPaise
      return mrp === null ? null : money(mrp)
    }
    case 'batch':
      return batch?.batchNo || null
    case 'expiry':
      return batch?.expDate && hasExpiry(batch.expDate) ? mmYy(batch.expDate) : null
    case 'packed':
      return batch?.mfgDate ? mmYy(batch.mfgDate) : null
    case 'size':
      return textIn(item.variantSize)
    case 'colour':
      return textIn(item.variantColour)
    case 'articleNo':
    case 'brand':
      return textIn(item[field])
    case 'partNo':
    case 'rack':
      return textIn(autoPart?.[field]) ?? textIn(tradeFields[field])
    case 'modelNo':
    case 'huid':
    case 'purity':
    case 'packSize':
      return textIn(tradeFields[field])
    case 'netWt': {
      const weight = textIn(tradeFields[field])
      return weight && `${weight} g`
    }
    default:
      return null
  }
}

export const labelLines = (
  fields: readonly string[],
  item: LabelItem,
  batch: LabelBatch | null,
  words: Readonly<Partial<Record<string, string>>>,
  money: (paise: number) => string,
): LabelLine[] =>
  fields.flatMap((key) => {
    const value = valueOf(key, item, batch, money)
    return value === null ? [] : [{ key, text: `${words[key] ?? key}: ${value}` }]
  })

const LEADS = ['size', 'colour']

/** Size and colour are what one looks for on a garment: they lead. */
export const labelSplit = (lines: readonly LabelLine[]): { lead: string; rest: string[] } => ({
  lead: lines
    .filter(({ key }) => LEADS.includes(key))
    .map(({ text }) => text)
    .join(' · '),
  rest: lines.filter(({ key }) => !LEADS.includes(key)).map(({ text }) => text),
})

const MOST_LABELS = 999
/** Fractions that should make a whole number can end up just above it. */
const HAIR = 1e-9

interface ReceivedLine {
  productId?: string | null
  quantity: string | number
  /** What came along for nothing stands on the shelf, too. */
  freeQuantity?: string | number | null
  /** Pieces in one unit of the line. */
  unitFactor?: string | number | null
}

/** How many labels the goods of a purchase need, by the item's id on this phone. */
export function receivedLabelCounts(
  lines: readonly ReceivedLine[],
  items: readonly Pick<Product, 'id' | 'serverId'>[],
): Map<string, number> {
  const counts = new Map<string, number>()
  for (const { productId, quantity, freeQuantity, unitFactor } of lines) {
    const item = productId
      ? items.find(({ id, serverId }) => id === productId || serverId === productId)
      : undefined
    const factor = Number(unitFactor)
    const pieces = (Number(quantity) + Number(freeQuantity ?? 0)) * (factor > 0 ? factor : 1)
    if (!item || !(pieces > 0)) continue
    const count = (counts.get(item.id) ?? 0) + Math.ceil(pieces - HAIR)
    counts.set(item.id, Math.min(count, MOST_LABELS))
  }
  return counts
}
