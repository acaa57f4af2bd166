/*
 * Decides whether two items can become one, works out what the kept one takes over, and carries
 * the merge out. The checks and the working out write nothing here, so the preview and the real
 * merge can both start with them. What was worked out as taken is passed back in when the writing
 * starts. The writing depends on its order: batches are matched while rows still carry the
 * product_id of the item they came from, and the removed item is switched off last. The ids of
 * joined batches go back to the caller, which has to redirect whatever names them.
 */
import { forgetCounted } from '#server/core/counts/counts'
import { joinAverages } from '#server/core/figures/averages'
import { keepFormerCategory, keepMergedCategory } from '#server/core/items/formerCategories'
import { isArticle, products, type Product } from '#server/core/items/items'
import { ITEM_RULES, samePacks } from '#server/core/merging/itemRules'
import { joinedUnderId, KEPT_OF_ITEMS } from '#server/core/merging/keptUnderId'
import { joinCommissions } from '#server/core/mandi/settings'
import { checkNotMadeOfEachOther, joinRows } from '#server/core/merging/rowsOfItems'
import { type Difference, takenOver } from '#server/core/merging/rules'
import { secondOnes } from '#server/core/merging/secondOnes'
import { joinBatch } from '#server/core/stock/joinBatch'
import { onHandOf, signedQuantity } from '#server/core/stock/stock'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { namesOf } from '#server/core/items/otherNames'
import type { Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { tablesWith } from '#server/frame/tablesWith'

type Item = Saved<Product>

/** Their stock is one number afterwards: it has to mean the same on both sides. */
export function checkItems(shop: Shop, keep: Item, remove: Item): void {
  // Boolean() makes a flag that is missing equal to one that is false, so older or sparser records
  // do not count as different.
  const differ = (field: 'tracksBatches' | 'tracksSerials') =>
    Boolean(keep[field]) !== Boolean(remove[field])
  // An item without a unit counts as PCS: it can be joined with one in PCS, but not with one in
  // KGS.
  if ((keep.unit ?? 'PCS') !== (remove.unit ?? 'PCS')) {
    refuse(422, 'OTHER_UNIT', 'These items are counted in different units.')
  }
  if (differ('tracksBatches')) {
    refuse(422, 'OTHER_BATCHES', 'Only one of these items is kept in batches.')
  }
  if (differ('tracksSerials')) {
    refuse(422, 'OTHER_SERIALS', 'Only one of these items has serial numbers.')
  }
  if (isArticle(shop, keep.id) !== isArticle(shop, remove.id)) {
    refuse(422, 'OTHER_SIZES', 'Only one of these items comes in sizes or colours.')
  }
  // Only the packs that samePacks pairs up are compared. Number() lets '10' equal 10. A pair in
  // which neither factor reads as a number counts as different, because NaN equals nothing.
  const isOther = samePacks(keep.unitRates, remove.unitRates).some(
    ({ kept, gone }) => Number(kept['factor']) !== Number(gone['factor']),
  )
  if (isOther) {
    refuse(422, 'OTHER_PACKS', 'A pack of one of these items holds more than that of the other.')
  }
  checkNotMadeOfEachOther(shop, [keep.id, remove.id])
}

/** What stands as a whole, and of which both have one. */
const BOTH_HAVE: Readonly<Record<string, string>> = {
  recipe: 'Both have a recipe: that of the one you keep stays.',
  combo: 'Both have a recipe: that of the one you keep stays.',
  bom: 'Both have a recipe: that of the one you keep stays.',
  productImage: 'Both have a picture: that of the one you keep stays.',
}

/**
 * A price counts as a difference only if both packs have one and they are unequal; a missing price
 * or 0 on either side gives no entry. With 1200_00 kept and 1150_00 gone, one entry tells both.
 */
const PACK_PRICES = ['ratePaise', 'mrpPaise'] as const

/** Packs that both sell, each at its own price. */
const packPrices = (keep: Item, remove: Item): Difference[] =>
  samePacks(keep.unitRates, remove.unitRates).flatMap(({ kept, gone }) =>
    PACK_PRICES.flatMap((field) =>
      kept[field] && gone[field] && kept[field] !== gone[field]
        ? { field, of: String(kept['unit']), stays: kept[field], goes: gone[field] }
        : [],
    ),
  )

/**
 * Anything but an object becomes an empty one, so that it can be spread and read without a check.
 */
const partOf = ({ autoPart }: Partial<Product>) => (isValueObject(autoPart) ? autoPart : {})

/** The part that came in place of the one, where that is not the other: nothing is replaced by itself. */
function withSuccessor(taken: Partial<Product>, keep: Item, remove: Item): Partial<Product> {
  const pair: unknown[] = [keep.id, remove.id]
  // The part as it would stand after the merge: what is taken over wins against what the kept item
  // has.
  const autoPart = { ...partOf(keep), ...partOf(taken) }
  if (!pair.includes(autoPart['replacedById'])) return taken
  const further = [keep, remove].map((item) => partOf(item)['replacedById'])
  // If A is kept and replaced by B, and B is the duplicate and replaced by C, the list is [B, C]
  // and C is chosen. If B names A or nothing, null is left. The kept item's own successor is tried
  // first.
  const replacedById = further.find((id) => id && !pair.includes(id)) ?? null
  // The null is written out, as leaving the field away would let the old id from autoPart stand.
  return { ...taken, autoPart: { ...autoPart, replacedById } }
}

/** What merging tells beforehand, and what the kept item has from the duplicate. */
export function joinedItem(shop: Shop, keep: Item, remove: Item) {
  const joined = takenOver<Product>(ITEM_RULES, keep, remove)
  const taken = withSuccessor(joined.taken, keep, remove)
  // A successor that is one of the pair is settled by withSuccessor, so it is no choice to show to
  // anybody.
  const differences = joined.differences.filter(
    ({ field, stays, goes }) =>
      field !== 'replacedById' || ![stays, goes].some((id) => id === keep.id || id === remove.id),
  )
  // Either side can be below zero: 12 and -3 are told as 9.
  const stock = onHandOf(shop, keep.id) + onHandOf(shop, remove.id)
  const all = [
    ...differences,
    ...packPrices(keep, remove),
    ...joinedUnderId(shop, KEPT_OF_ITEMS, keep.id, remove.id).flatMap((one) => one.differences),
    ...secondOnes(shop, keep.id, remove.id).flatMap(({ difference }) => difference),
  ]
  // The set keeps a sentence once: items that differ in both recipe and bom give a single note
  // about recipes. Fields without a sentence add nothing, and stay in the differences below.
  const notes = new Set(all.flatMap(({ field }) => BOTH_HAVE[field] ?? []))
  return {
    taken,
    differences: all.filter(({ field }) => !BOTH_HAVE[field]),
    notes: [`Stock is added together: ${signedQuantity(stock)} ${keep.unit ?? 'PCS'}.`, ...notes],
  }
}

/** One batch of both items is one batch afterwards. Gives the ids that mean another one now. */
function joinBatches(shop: Shop, keep: Item, remove: Item): [string, string][] {
  // IS matches two batches that both have no expiry date, which = would not. A batch without a
  // number matches none. Where the kept item has several fitting batches, min() with the grouping
  // picks one, so each removed batch is joined once.
  const same = shop.rows<{ id: string; keptId: string }>(
    `SELECT gone.id AS id, min(kept.id) AS keptId FROM stock_batches AS gone
     JOIN stock_batches AS kept ON kept.business_id = gone.business_id
       AND kept.product_id = :keep AND kept.batch_no = gone.batch_no
       AND kept.exp_date IS gone.exp_date
     WHERE gone.business_id = :business AND gone.product_id = :remove
     GROUP BY gone.id`,
    { keep: keep.id, remove: remove.id },
  )
  for (const { id, keptId } of same) joinBatch(shop, id, keptId)
  // A batch without a counterpart is not in this list, because it keeps its own id.
  return same.map(({ id, keptId }) => [id, keptId])
}

/** Gives the further ids that mean others from now on. */
export function mergeItem(
  shop: Shop,
  keep: Item,
  remove: Item,
  taken: Partial<Product>,
): [string, string][] {
  // Has to come before the product_id update below: the query finds the duplicate's batches by the
  // removed id, and afterwards none would carry it.
  const batches = joinBatches(shop, keep, remove)
  for (const { kind, id } of secondOnes(shop, keep.id, remove.id)) shop.records(kind).remove(id)
  joinRows(shop, keep.id, remove.id)
  joinCommissions(shop, keep.id, remove.id)
  for (const { move } of joinedUnderId(shop, KEPT_OF_ITEMS, keep.id, remove.id)) move()
  forgetCounted(shop, [keep.id, remove.id])
  joinAverages(shop, keep.id, remove.id)
  // Up to here rows can still be told apart by product_id. After this loop they cannot, so
  // whatever needs the two items separately stands above it.
  for (const table of tablesWith(shop.db, 'product_id')) {
    // A table name cannot be bound as a parameter, so it is put into the text; the ids are bound.
    shop.run(
      `UPDATE ${table} SET product_id = :keep WHERE business_id = :business AND product_id = :remove`,
      { keep: keep.id, remove: remove.id },
    )
  }
  keepMergedCategory(shop, keep, remove)
  // The aliases come after the taken fields and win over them. The result is held apart from keep,
  // since the next call needs the item both before and after the change.
  const kept = products(shop).change(keep.id, { ...taken, aliases: namesOf(keep, remove) })
  keepFormerCategory(shop, keep, kept)
  // The row stays, switched off, and pairOf refuses it from then on.
  products(shop).change(remove.id, { isActive: false })
  return batches
}
