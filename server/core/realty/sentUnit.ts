/*
 * Turns saved units and their stages into what the realty desk shows, and saves nothing. `asSent`
 * puts one unit together, for `sentUnit` and for each row of `unitPage`; the tax, the bills and
 * the buyer are looked up on the way. `realtyTotals` goes over all stages instead, whatever page
 * or search is shown.
 */
import { indiaDay } from '#/billing/indiaDay'
import { affordableProblems, tdsApplies, tdsOf } from '#/desks/realty/rules/unitTax'
import type { RealtyStage, RealtyTotals, RealtyUnit } from '#/desks/realty/types'
import { found, type Page, pageOf } from '../../frame/pages'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import { contacts } from '../parties/parties'
import { gstOnBill, gstToBill } from './tax'
import {
  isBilled,
  type SavedStage,
  type SavedUnit,
  stagesByUnit,
  stagesOf,
  type Unit,
  units,
} from './units'

/**
 * A stage that is due today is not late yet, and one on a bill is not late here, whatever its day.
 */
const isLate = (stage: SavedStage, today: string): boolean =>
  !isBilled(stage) && stage.dueOn !== null && stage.dueOn < today

const sum = (all: readonly SavedStage[]): number =>
  all.reduce((total, { amountPaise }) => total + amountPaise, 0)

/** Whoever sees only their own customers sees that a flat is sold, and not to whom. */
const buyerOf = (shop: Shop, { buyerContactId }: Unit): string | null =>
  buyerContactId === null ? null : (contacts(shop).find(buyerContactId)?.displayName ?? null)

function sentStages(shop: Shop, unit: SavedUnit, all: readonly SavedStage[]): RealtyStage[] {
  const today = indiaDay(shop.db.now())
  // Worked out once for the unit: each stage without a bill shows the tax that the next bill would
  // have. A shop that charges no GST has nothing to work out.
  const next = chargesGst(shop)
    ? gstToBill(shop, unit, all)
    : { treatment: 'OUTSIDE' as const, review: null }
  return all.map((stage) => {
    // Bills are looked up in `shop.whole`, but `buyerOf` asks the shop as it was given, since only
    // the name depends on who is looking.
    const bill = stage.invoiceId === null ? null : bills(shop.whole).find(stage.invoiceId)
    return {
      id: stage.id,
      label: stage.label,
      shareBps: stage.shareBps,
      amountPaise: stage.amountPaise,
      dueOn: stage.dueOn,
      overdue: isLate(stage, today),
      status: isBilled(stage) ? 'BILLED' : 'PENDING',
      gst: bill ? gstOnBill(bill) : next,
      tdsPaise: tdsOf(unit, stage),
      invoiceId: stage.invoiceId,
      invoiceNumber: bill?.invoiceNumber ?? null,
      ...(stage.billedBefore && { billedBefore: true }),
    }
  })
}

function asSent(shop: Shop, unit: SavedUnit, all: readonly SavedStage[]): RealtyUnit {
  // The buyer's id is taken out before the rest is spread, or it would tell what `buyerOf` holds
  // back.
  const { buyerContactId: _buyer, ...told } = unit
  const problems = affordableProblems(unit)
  return {
    ...told,
    affordableQualifies: problems.length === 0,
    affordableProblems: problems,
    tdsApplies: tdsApplies(unit),
    buyerName: buyerOf(shop, unit),
    billedPaise: sum(all.filter(isBilled)),
    toBillPaise: sum(all.filter((stage) => !isBilled(stage))),
    stages: sentStages(shop, unit, all),
  }
}

export const sentUnit = (shop: Shop, id: string): RealtyUnit =>
  asSent(shop, units(shop).get(id), stagesOf(shop, id))

/** As people look for a flat: by building, block and number, 9 before 10. */
const byPlace = (a: Unit, b: Unit): number =>
  a.projectName.localeCompare(b.projectName) ||
  (a.block ?? '').localeCompare(b.block ?? '', 'en', { numeric: true }) ||
  a.unitNo.localeCompare(b.unitNo, 'en', { numeric: true })

export function unitPage(shop: Shop, query: Record<string, string | undefined>): Page<RealtyUnit> {
  const { status, search } = query
  const shown = units(shop)
    .list({ where: { status: (status as Unit['status']) || undefined } })
    .filter((unit) => found(search, unit.projectName, unit.block, unit.unitNo, buyerOf(shop, unit)))
    .toSorted(byPlace)
  // The page is cut before `asSent` runs, so bills and taxes are looked up only for the units on
  // it.
  const { items, pagination } = pageOf(query, shown)
  // The stages are fetched together, not unit by unit. A unit without a plan is not found among
  // them and gets an empty list.
  const all = stagesByUnit(shop)
  return { pagination, items: items.map((unit) => asSent(shop, unit, all.get(unit.id) ?? [])) }
}

export function realtyTotals(shop: Shop): RealtyTotals {
  const today = indiaDay(shop.db.now())
  const count = (status: Unit['status']) => units(shop).count({ status })
  // All sums come from the stages, so a unit without a plan is counted but adds no money. With
  // stages of 200, 300 and 500 paise and the first one billed, 1,000 are agreed, 200 billed and
  // 800 still to bill; what is overdue is a part of those 800.
  const all = [...stagesByUnit(shop).values()].flat()
  const late = all.filter((stage) => isLate(stage, today))
  const billedPaise = sum(all.filter(isBilled))
  return {
    available: count('AVAILABLE'),
    booked: count('BOOKED'),
    possessed: count('POSSESSED'),
    agreedPaise: sum(all),
    billedPaise,
    toBillPaise: sum(all) - billedPaise,
    overdueStages: late.length,
    overduePaise: sum(late),
  }
}
