import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import type {
  ProductionDetail,
  ProductionEntry,
  ProductionLine,
  ProductionSaved,
} from '#/desks/factory/client'
import { day, someWords } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { asThen } from '../changes/formerTerms'
import { openDay } from '../expenses/openDay'
import { lastAverage, worthOf as averageWorth } from '../figures/averages'
import { costsOf } from '../figures/costs'
import { products } from '../items/items'
import { giveNumber } from '../documents/numbers'
import { undoArrival } from '../stock/godowns'
import { bookStock, type StockMove } from '../stock/stock'
import { someMillis, threeDecimals } from './quantities'
import { nameAndUnit, type PlannedLine, planOf, recipeFor, shortagesOf } from './recipes'

/** One item that an entry used up, lost or made, with what that was worth on the day it was posted. */
export interface Moved {
  id: string
  kind: ProductionLine['kind']
  productId: string
  name: string
  unit: string
  millis: number
  /** Null where the item has no cost. */
  costPaise: number | null
}

export interface Production {
  number: string
  productId: string
  productName: string
  unit: string
  millis: number
  producedOn: string
  batchNo: string | null
  expDate: string | null
  notes: string | null
  workOrderId: string | null
  status: ProductionEntry['status']
  cancelReason: string | null
  lines: readonly Moved[]
  /** A run of the mill, which has a desk and a report of its own. */
  isMillRun?: boolean
  /** What the recipe of that day asks for, by the material's id; null where there was none. */
  standard: Readonly<Record<string, number>> | null
}

export const production = (shop: Shop): Records<Production> =>
  shop.records<Production>('production', 'Production entry')

/** What was entered before this was noted counts by its recipe: the factory's own entries always had one. */
export const isOfMill = ({ isMillRun, standard }: Production): boolean =>
  isMillRun ?? standard === null

export const PRODUCTION_INDEX = `
  CREATE INDEX IF NOT EXISTS production_by_order
    ON records (business_id, json_extract(data, '$.workOrderId')) WHERE kind = 'production';
`

export const productionInput = z.object({
  productId: z.string(),
  quantity: someMillis,
  producedOn: day,
  batchNo: someWords(40),
  expDate: day.nullish(),
  notes: someWords(240),
  lines: z
    .array(
      z.object({
        kind: z.enum(['CONSUME', 'WASTAGE']),
        productId: z.string(),
        quantity: someMillis,
      }),
    )
    .max(400)
    .nullish(),
  scrap: z
    .array(z.object({ productId: z.string(), quantity: someMillis }))
    .max(50)
    .nullish(),
  workOrderId: z.string().nullish(),
  isMillRun: z.boolean().nullish(),
})

type Sent = z.output<typeof productionInput>

/** What was really used and lost, else what the recipe says. */
function materialsOf(shop: Shop, { productId, quantity, lines }: Sent) {
  const now = recipeFor(shop, productId)
  const recipe = now && asThen(shop, now)
  const plan = recipe && planOf(recipe, quantity)
  if (lines?.length === 0) refuse(422, 'NOTHING_USED', 'Add at least one raw material')
  const used = lines
    ? lines.map(({ quantity: millis, ...line }): PlannedLine => ({ ...line, millis }))
    : (plan ?? refuse(409, 'NO_RECIPE', 'This item has no recipe yet. Add one in Recipes first.'))
  if (used.some((line) => line.productId === productId)) {
    refuse(422, 'MADE_FROM_ITSELF', 'An item cannot be made from itself')
  }
  const asked = plan?.filter(({ kind }) => kind === 'CONSUME')
  return {
    used,
    standard: asked
      ? Object.fromEntries(asked.map(({ productId: id, millis }) => [id, millis]))
      : null,
  }
}

/** Goods that go into stock are worth what went into them, less what the scrap of it is worth. */
export function worthOf(lines: readonly Moved[]): number | null {
  const worth = lines.reduce<number | null>((sum, { kind, costPaise }) => {
    if (kind === 'SCRAP') return sum === null ? null : sum - (costPaise ?? 0)
    return sum === null || costPaise === null ? null : sum + costPaise
  }, 0)
  return worth === null ? null : Math.max(0, worth)
}

/**
 * Scrap counts at what others of its kind were worth on the day before: by the average of its own day it would be worth
 * what it makes that average itself.
 */
export const worthBefore = (
  shop: Shop,
  day: string,
  { productId, millis }: Pick<Moved, 'productId' | 'millis'>,
): number | null => averageWorth(lastAverage(shop, productId, day), millis)

export function postProduction(shop: Shop, sent: Sent): ProductionSaved {
  const { productId, quantity: millis, batchNo, expDate, notes, workOrderId } = sent
  const producedOn = openDay(shop, sent.producedOn)
  if (expDate && expDate < producedOn) {
    refuse(422, 'EXPIRES_EARLY', 'It expires before it was made. Check the dates.')
  }
  const { name: productName, unit } = products(shop).get(productId)
  const { used, standard } = materialsOf(shop, sent)
  const shortages = shortagesOf(shop, used)

  const costOf = costsOf(shop)
  const movedOf = (kind: Moved['kind'], one: { productId: string; millis: number }): Moved => {
    products(shop).get(one.productId)
    const isScrap = kind === 'SCRAP' && used.every(({ productId: id }) => id !== one.productId)
    const costPaise =
      (isScrap ? worthBefore(shop, producedOn, one) : null) ??
      costOf(one.productId, producedOn, one.millis)
    return { id: randomUUID(), kind, ...nameAndUnit(shop, one.productId), ...one, costPaise }
  }
  const materials = used.map(({ kind, ...line }) => movedOf(kind, line))
  const scrap = (sent.scrap ?? []).map((line) =>
    movedOf('SCRAP', { productId: line.productId, millis: line.quantity }),
  )
  const costPaise = worthOf([...materials, ...scrap])
  const made: Moved = {
    id: randomUUID(),
    kind: 'OUTPUT',
    productId,
    name: productName,
    unit: unit ?? '',
    millis,
    costPaise,
  }

  const id = randomUUID()
  const number = giveNumber(shop, { documentType: 'production', id, date: producedOn })
  const entry = production(shop).add(
    {
      number,
      productId,
      productName,
      unit: unit ?? '',
      millis,
      producedOn,
      batchNo,
      expDate: expDate ?? null,
      notes,
      workOrderId: workOrderId ?? null,
      status: 'POSTED',
      cancelReason: null,
      lines: [...materials, made, ...scrap],
      isMillRun: sent.isMillRun ?? false,
      standard,
    },
    id,
  )
  bookStock(
    shop,
    id,
    entry.lines.map((line) => moveOf(entry, line)),
  )
  return { ...sentEntry(entry), warnings: { shortages } }
}

function moveOf(entry: Production, line: Moved): StockMove {
  const { producedOn, number, batchNo, expDate } = entry
  const { kind, productId, millis } = line
  const move = {
    productId,
    type: 'ADJUSTMENT',
    reason: 'PRODUCTION',
    movedOn: producedOn,
    notes: number,
  } as const
  if (kind === 'CONSUME' || kind === 'WASTAGE') return { ...move, millis: -millis }
  const pack = kind === 'OUTPUT' ? { batchNo, mfgDate: producedOn, expDate } : {}
  return { ...move, ...pack, millis, costPaise: isLeftOver(entry, line) ? null : line.costPaise }
}

/** Material that comes back as it went in has only not been used: it did not come at a price. */
export const isLeftOver = ({ lines }: Pick<Production, 'lines'>, { kind, productId }: Moved) =>
  kind === 'SCRAP' && lines.some((line) => line.productId === productId && line.kind !== 'SCRAP')

/** All that the entry has moved goes back to where it was. */
export function cancelProduction(shop: Shop, id: string, reason: string): Saved<Production> {
  const entry = production(shop).get(id)
  if (entry.status === 'CANCELLED') return entry
  checkYearOpen(shop, entry.producedOn)
  undoArrival(shop, id)
  return production(shop).change(id, { status: 'CANCELLED', cancelReason: reason })
}

export const sentEntry = (entry: Saved<Production>): ProductionEntry => ({
  id: entry.id,
  number: entry.number,
  productId: entry.productId,
  productName: entry.productName,
  quantity: threeDecimals(entry.millis),
  unit: entry.unit,
  producedOn: entry.producedOn,
  batchNo: entry.batchNo,
  status: entry.status,
  isMillRun: isOfMill(entry),
})

export const sentDetail = (entry: Saved<Production>): ProductionDetail => ({
  ...sentEntry(entry),
  cancelReason: entry.cancelReason,
  expDate: entry.expDate,
  notes: entry.notes,
  lines: entry.lines.map(({ id, kind, name, unit, millis }) => ({
    id,
    kind,
    name,
    unit,
    quantity: threeDecimals(millis),
  })),
})
