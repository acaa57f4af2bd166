/*
 * Sorts the records an import made into those that can go again and those that must stay, then
 * takes the first out. Plan and undo both pass through openOne, which refuses an import that has
 * not come in or is too old, and then through sorted. The undo sorts afresh and takes no earlier
 * plan, so a record used in the meantime is kept.
 */
import { canUndo } from '#/settings/data/tools/rules/importSteps'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { deleteWithBalance, deleteWithOpening, itemsMoved } from '../bin/move'
import { deleteCategory, liveCategories } from '../items/categories'
import { products } from '../items/items'
import { kindsNaming } from '../merging/named'
import { contacts } from '../parties/parties'
import { type DataImport, imports, type Made } from './records'

/** They list what the shop has, and book nothing. */
const LISTS = ['contactGroup', 'priceListItem']

interface Named {
  id: string
  name: string
}

interface UndoPlan {
  removable: Named[]
  kept: (Named & { reason: 'used' | 'changed' })[]
}

interface Sorted {
  plan: UndoPlan
  gone: Made[]
}

/** Nothing for one that somebody has deleted already. */
const itemNow = (shop: Shop, id: string) => {
  const item = products(shop).find(id)
  return item?.isActive ? { name: item.name, updatedAt: item.updatedAt } : null
}
const partyNow = (shop: Shop, id: string) => {
  const party = contacts(shop).find(id)
  return party?.isActive ? { name: party.displayName, updatedAt: party.updatedAt } : null
}

/** What of an import can go again: all that nobody has used or changed since. */
function sorted(shop: Shop, { entity, made, committedAt }: Saved<DataImport>): Sorted {
  const isItems = entity === 'products'
  // The empty string only satisfies the type: openOne has already refused an import without
  // committedAt.
  const naming = kindsNaming(shop, new Set(made.map(({ id }) => id)), committedAt ?? '')
  const moved = isItems ? itemsMoved(shop) : new Set<string>()
  const found: Sorted = { plan: { removable: [], kept: [] }, gone: [] }
  for (const one of made) {
    const { id } = one
    const now = isItems ? itemNow(shop, id) : partyNow(shop, id)
    // One already deleted lands in neither list, so it is not counted as removed either.
    if (!now) continue
    const { name, updatedAt } = now
    const kinds = [...(naming.get(id) ?? [])]
    // Named by a price list alone, a record is not used, but the next branch still keeps it, as
    // changed.
    const isUsed = moved.has(id) || kinds.some((kind) => !LISTS.includes(kind))
    if (isUsed) found.plan.kept.push({ id, name, reason: 'used' })
    else if (kinds.length > 0 || updatedAt !== one.updatedAt) {
      found.plan.kept.push({ id, name, reason: 'changed' })
    } else {
      found.plan.removable.push({ id, name })
      found.gone.push(one)
    }
  }
  return found
}

function openOne(shop: Shop, id: string): Saved<DataImport> {
  const one = imports(shop).get(id)
  if (!one.committedAt) refuse(409, 'NOT_IMPORTED', 'Nothing of this file has come in.')
  // The age does not matter once undone, so a repeated request gets its count even after the 7
  // days.
  if (!one.undoneAt && !canUndo(one, shop.db.now())) {
    refuse(409, 'UNDO_OVER', 'An import can be undone for 7 days. This one is older.')
  }
  return one
}

export const undoPlanOf = (shop: Shop, id: string): UndoPlan => sorted(shop, openOne(shop, id)).plan

/** Asked again after a lost answer, it tells what the first time did. */
export function undoImport(shop: Shop, id: string): { removed: number } {
  const one = openOne(shop, id)
  if (one.undoneAt) return { removed: one.removed }
  const { gone } = sorted(shop, one)
  for (const { id: recordId, opening, batches } of gone) {
    if (one.entity === 'products') deleteWithOpening(shop, recordId, opening, batches)
    else deleteWithBalance(shop, recordId)
  }
  // Gathered after the deletions: before them, the import's own products would still hold its
  // categories.
  const inUse = new Set([
    ...products(shop)
      .list({ where: { isActive: true } })
      .map(({ categoryId }) => categoryId),
    ...liveCategories(shop).map(({ parentId }) => parentId),
  ])
  for (const categoryId of one.madeCategories ?? []) {
    if (!inUse.has(categoryId)) deleteCategory(shop, categoryId)
  }
  const undoneAt = new Date(shop.db.now()).toISOString()
  // Of 10 made, with 2 used and 1 deleted by hand, 7 is stored, and a second call returns that 7.
  imports(shop).change(id, { undoneAt, removed: gone.length })
  return { removed: gone.length }
}
