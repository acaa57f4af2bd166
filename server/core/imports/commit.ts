/*
 * Brings a checked list into the shop: plans it afresh, adds the ready items or parties, and
 * closes the import with its result. Items and parties take separate paths, but both give back
 * what was made in the same shape, which is kept on the import record. The result is saved before
 * the rows are removed, and a repeated call returns it before any planning, which would need those
 * rows.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { RateAnswers } from '#/settings/data/tools/rules/rateReview'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bookOpening } from '../bin/move'
import { checkYearOpen } from '../books/closedYears'
import { oldDebtOf } from '../books/openings'
import { addCategory, liveCategories } from '../items/categories'
import { openingStock } from '../figures/costs'
import { products } from '../items/items'
import { type Contact, contacts } from '../parties/parties'
import { levelsOf } from '../stock/stockLevels'
import { askAboutRate } from '../rates/ratesAsked'
import { tellOfAdvance } from '../team/tellOwner'
import { planOf } from './check'
import type { Planned } from './planned'
import type { NewItem } from './planItems'
import { type ImportResult, imports, type Made, rowsOf } from './records'

/** Finds the shop's category of a name, or makes it and notes that in `made`. */
function categoryIds(shop: Shop, made: string[]): (name: string) => string {
  // "Cold Drinks " and "cold drinks" are one category.
  const keyOf = (name: string) => name.trim().toLowerCase()
  // A map keeps the last entry of a key, so the list is turned round to let its first category win
  // where two have the same name.
  const known = new Map(
    liveCategories(shop)
      .toReversed()
      .map(({ name, id }) => [keyOf(name), id]),
  )
  return (name) => {
    const there = known.get(keyOf(name))
    if (there) return there
    const { id } = addCategory(shop, name.slice(0, 60), null)
    // The key is the whole name, not the 60 characters that were stored, so the next row with the
    // same long name finds it.
    known.set(keyOf(name), id)
    made.push(id)
    return id
  }
}

/**
 * Gives back one entry for each ready item in the same order: askAccountant pairs the two by
 * position.
 */
function addItems(shop: Shop, ready: readonly NewItem[], madeCategories: string[]): Made[] {
  const categoryId = categoryIds(shop, madeCategories)
  const movedOn = indiaDay(shop.db.now())
  // Asked before the first item is added, and only if some item brings stock, since nothing else
  // here is booked on a day.
  if (ready.some(({ openings }) => openings.length > 0)) checkYearOpen(shop, movedOn)
  return ready.map(({ item, article, category, reorderLevel, openings }) => {
    const { id, updatedAt } = products(shop).add({
      ...item,
      ...(category && { categoryId: categoryId(category) }),
    })
    if (reorderLevel) levelsOf(shop).add({ reorderLevel, overstockLevel: null }, id)
    // The product has to be there first, as each move carries its id. What was paid is no part of
    // the move and goes along separately.
    const moves = openings.map(({ paidPaise, ...one }) =>
      openingStock(shop, { ...one, productId: id, movedOn }, paidPaise),
    )
    if (moves.length > 0) bookOpening(shop, id, moves)
    // Of three batches the first is the opening and the other two are batches; with one opening or
    // none that field is left out.
    const [opening = null, ...batches] = moves
    return {
      id,
      name: item.name,
      article,
      updatedAt,
      opening,
      ...(batches.length > 0 && { batches }),
    }
  })
}

function addParties(shop: Shop, ready: readonly Contact[], list: string): Made[] {
  // Only debts below nothing count, turned positive: -5000 and 3000 give 5000, so what one party
  // owes does not hide what another has paid ahead. The owner is told once for the list and not
  // for each party.
  const aheadPaise = ready.reduce((sum, party) => sum + Math.max(0, -oldDebtOf(party)), 0)
  tellOfAdvance(shop, { paise: aheadPaise, isList: true, about: list })
  return ready.map((party) => {
    const { id, updatedAt } = contacts(shop).add(party)
    return { id, name: party.displayName, updatedAt, opening: null }
  })
}

/** No name comes in twice, so that each tells its item. */
function askAccountant(shop: Shop, { ready, rateReview }: Planned<NewItem>, made: Made[]): void {
  // Works only while ready and made run in the same order.
  const ids = new Map(ready.map(({ item }, at) => [item.name, made[at]?.id]))
  for (const { name, reason, toBps } of rateReview?.unchecked ?? []) {
    const productId = ids.get(name)
    if (productId) askAboutRate(shop, { productId, reason, rateBps: toBps })
  }
}

/**
 * Without skipInvalid a single bad row refuses the whole list.
 */
interface Chosen {
  skipInvalid?: boolean | undefined
  rateAnswers?: RateAnswers | undefined
}

/** Pressed again after a lost answer, it brings nothing in a second time and tells what the first did. */
export function commitImport(shop: Shop, id: string, chosen: Chosen): ImportResult {
  const one = imports(shop).get(id)
  if (one.result) return one.result
  const plan = planOf(shop, one, chosen.rateAnswers ?? {})
  const { errors, rateReview } = plan
  if (errors.length > 0 && !chosen.skipInvalid) {
    refuse(409, 'ROWS_CHANGED', 'The shop has changed since. Check the rows again.')
  }
  // Filled by addItems as it goes, and left empty for a list of parties.
  const madeCategories: string[] = []
  const made =
    plan.entity === 'products'
      ? addItems(shop, plan.ready, madeCategories)
      : addParties(shop, plan.ready, one.sourceName)
  // Counts items with opening stock, not their batches; parties have no opening, so for them it is
  // 0.
  const result: ImportResult = {
    createdCount: made.length,
    openingStockCount: made.filter(({ opening }) => opening).length,
    skippedCount: errors.length,
    errors,
    rateReview,
  }
  if (plan.entity === 'products') askAccountant(shop, plan, made)
  const committedAt = new Date(shop.db.now()).toISOString()
  // With this status checkImport refuses the file from now on.
  imports(shop).change(id, { status: 'COMMITTED', committedAt, result, made, madeCategories })
  rowsOf(shop).remove(id)
  return result
}
