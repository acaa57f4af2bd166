/*
 * Books what a kitchen throws away and what suppliers bring with a challan before their bill. Both
 * kinds of input are turned into millis per product by partsOf and booked through bookEntry, one
 * going out and the other coming in. For a challan a record is also kept, which holds the id of
 * the stock entry. By that id challansOn lists it and takeBackChallan finds it and undoes the
 * arrival.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { registrationOn } from '#/billing/sellerProfile'
import { timesOver } from '#/billing/rounding'
import { millisToQty, qtyMillis } from '#/desks/restaurant/rules/quantities'
import {
  WASTAGE_KINDS,
  wastageNeedsItcReview,
  type WastageKind,
} from '#/desks/restaurant/rules/wastage'
import type { ChallanOfDay, ReceivedChallan, WastageEntry } from '#/desks/restaurant/types/stock'
import type { StockReason } from '#/masters/stock/rules/stockReason'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { checkYearOpen } from '../books/closedYears'
import { businessOf } from '../business/business'
import { schemeOf } from '../business/creditScheme'
import { products } from '../items/items'
import { fiscalYearOf } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { returnPieces } from '../stock/pieces'
import {
  isNamed,
  isSameSupplier,
  ON_CHALLAN,
  supplierChallans,
} from '../purchases/supplierChallans'
import { preferencesOf } from '../settings/preferences'
import { undoArrival } from '../stock/godowns'
import { bookEntry } from '../stock/stockEntries'
import { type Ingredient, recipeOf } from './recipes'

const MOST_LINES = 50

/**
 * Up to three decimals fit, since quantities are counted in thousandths. The pattern also asks for
 * at least one digit other than 0, so 0 and 0.000 are refused.
 */
const lines = z
  .array(
    z.object({
      productId: text(60),
      quantity: z
        .string()
        .regex(/^(?=.*[1-9])\d{1,7}(\.\d{1,3})?$/, 'Type the quantity as a number, like 2 or 2.5.'),
    }),
  )
  .min(1)
  .max(MOST_LINES)

type Lines = z.output<typeof lines>

export const wastageInput = z.object({ kind: z.enum(WASTAGE_KINDS), lines, note: words(300) })

export const challanInput = z.object({
  challanNumber: text(60),
  supplierId: z.string().nullish(),
  supplierName: words(191).nullish(),
  lines,
})

/**
 * Stock knows fewer reasons than the form has kinds, so several kinds share one. The consumption
 * report counts all of these as wasted.
 */
const REASONS: Readonly<Record<WastageKind, StockReason>> = {
  COOKED_DISH: 'WASTAGE',
  SPOILED: 'WASTAGE',
  SPILLED: 'DAMAGED',
  EXPIRED: 'EXPIRED',
  OTHER: 'WASTAGE',
}

const told = (shop: Shop, parts: readonly Ingredient[]) =>
  parts.map(({ productId, millis }) => ({
    name: products(shop).get(productId).name,
    quantity: millisToQty(millis),
  }))

/** The same item on two rows is one. */
function together(parts: readonly Ingredient[]): Ingredient[] {
  // Sums keep the place of a product's first row: 500, another item, then 250 of the first give
  // 750 and the other item.
  const sums = new Map<string, number>()
  for (const { productId, millis } of parts) {
    sums.set(productId, (sums.get(productId) ?? 0) + millis)
  }
  return [...sums].map(([productId, millis]) => ({ productId, millis }))
}

const partsOf = (sent: Lines): Ingredient[] =>
  together(sent.map(({ productId, quantity }) => ({ productId, millis: qtyMillis(quantity) })))

/** What a dish was cooked of; a bottle is itself. */
const cookedOf = (shop: Shop, { productId, millis }: Ingredient): Ingredient[] => {
  const recipe = recipeOf(shop, productId)
  // Without a recipe nothing can be split up, so the item itself leaves the stock.
  if (recipe.length === 0) return [{ productId, millis }]
  // A recipe line holds what one dish takes, and both numbers are in thousandths, hence the
  // division: 2.5 dishes at 0.150 each are 2500 × 150 / 1000 = 375, or 0.375.
  return recipe.map((one) => ({ ...one, millis: timesOver(millis, one.millis, 1000) }))
}

/**
 * Both have to hold: a regular registration on the day of the entry, and the scheme that takes
 * credit.
 */
const takesCredit = (shop: Shop): boolean => {
  const business = businessOf(shop)
  const { registrationType } = registrationOn(business, indiaDay(shop.madeAt()))
  return registrationType === 'regular' && schemeOf(shop, business) === 'WITH_ITC'
}

/**
 * told keeps the order of parts, so the same position gives the product back for each quantity.
 */
const entry = (shop: Shop, parts: readonly Ingredient[]) => ({
  godownId: null,
  contractProjectId: null,
  lines: told(shop, parts).map(({ quantity }, at) => ({
    productId: parts[at]?.productId ?? '',
    quantity,
  })),
})

export function recordWastage(
  shop: Shop,
  { kind, lines: sent, note }: z.output<typeof wastageInput>,
): WastageEntry {
  const thrown = partsOf(sent)
  const isCooked = kind === 'COOKED_DISH'
  // Joined a second time, because two dishes may share an ingredient: 300 of rice from one and 200
  // from the other leave as one line of 500.
  const gone = isCooked ? together(thrown.flatMap((dish) => cookedOf(shop, dish))) : thrown
  const dishes = told(shop, thrown).map(({ name, quantity }) => `${name} ${quantity}`)
  // The stock lines of a cooked dish name only its ingredients, so the dishes themselves are kept
  // in the notes. If there is neither a dish nor a note, the notes are null.
  bookEntry(
    shop,
    {
      ...entry(shop, gone),
      direction: 'OUT',
      reason: REASONS[kind],
      notes: [isCooked && dishes.join(', '), note].filter(Boolean).join(' · ') || null,
    },
    // A kitchen's counts are never exact, and what lies in the bin is gone.
    { isGone: preferencesOf(shop).negativeStockPolicy !== 'BLOCK' },
  )
  // For a cooked dish the answer lists the ingredients that left, not the dish that was typed.
  return { items: told(shop, gone), itcReview: wastageNeedsItcReview(takesCredit(shop)) }
}

export function receiveChallan(
  shop: Shop,
  { challanNumber, supplierId = null, lines: sent, ...typed }: z.output<typeof challanInput>,
): ReceivedChallan {
  // A picked supplier's own name goes before anything typed beside it.
  const supplierName = supplierId
    ? contacts(shop).get(supplierId).displayName
    : (typed.supplierName ?? null)
  if (!supplierName) {
    refuse(422, 'NO_SUPPLIER', 'Pick the supplier: the bill for these goods is known by that.')
  }
  // One supplier's challan 7 passes on 30 March and again on 2 April, but not on 2 April and once
  // more in May.
  const day = indiaDay(shop.madeAt())
  // Suppliers begin again with 1 in April.
  const isTwice = supplierChallans(shop)
    .list({ where: { challanNumber } })
    .some(
      (one) =>
        isSameSupplier(one, { supplierId, supplierName }) &&
        fiscalYearOf(one.day) === fiscalYearOf(day),
    )
  if (isTwice) refuse(409, 'CHALLAN_TWICE', `Challan ${challanNumber} is in stock already.`)
  const goods = partsOf(sent)
  const { id: entryId } = bookEntry(shop, {
    ...entry(shop, goods),
    direction: 'IN',
    reason: ON_CHALLAN,
    notes: labelOf({ challanNumber, supplierName }),
  })
  // The goods are saved as they were booked, with equal items joined, and billed starts empty.
  const challan = { challanNumber, supplierId, supplierName, entryId, day, goods, billed: [] }
  supplierChallans(shop).add(challan)
  return { challanNumber, items: told(shop, goods) }
}

/** It was typed wrong: what was cooked of it meanwhile stays cooked. */
export function takeBackChallan(shop: Shop, entryId: string): void {
  // The record is removed at the end, so a second attempt finds none and stops here before it
  // touches the stock.
  const challan =
    supplierChallans(shop).list({ where: { entryId } })[0] ??
    refuse(404, 'NO_CHALLAN', 'This challan was taken back already.')
  if (isNamed(shop, challan)) {
    refuse(409, 'CHALLAN_BILLED', 'A bill names this challan: its goods stay in stock.')
  }
  // The challan's own day counts and not today, as taking it back changes the stock of the year in
  // which it came.
  checkYearOpen(shop, challan.day)
  // Pieces and arrival are undone by the entry's id while the record that holds it still exists.
  returnPieces(shop, entryId)
  undoArrival(shop, entryId)
  supplierChallans(shop).remove(challan.id)
}

/**
 * Used for the notes of the stock entry and for the day's list, so both read the same; without a
 * supplier only the number remains.
 */
const labelOf = ({
  challanNumber,
  supplierName,
}: {
  challanNumber: string
  supplierName: string | null
}) => [`Challan ${challanNumber}`, supplierName].filter(Boolean).join(' · ')

/**
 * Names are read from the products now, so an item renamed since then shows its new name.
 */
export const challansOn = (shop: Shop, day: string): ChallanOfDay[] =>
  supplierChallans(shop)
    .list({ where: { day }, newestFirst: true })
    .map((challan) => ({
      entryId: challan.entryId,
      label: labelOf(challan),
      items: told(shop, challan.goods),
    }))
