import { kindOf } from '#/billing/gstQuestions'
import { addProducts, type ItemInput } from '#/store/writes/items'
import { addCustomers } from '#/store/writes/parties'
import { FIRST_BATCH } from '#/trade/rules/startsInBatches'
import type { BackupItem, PartyType } from '../rules/sheets'
import { nameKey } from './rules/cells'
import type { ReadyCustomer } from './rules/planCustomers'
import type { ReadyItem } from './rules/planItems'

export interface BroughtIn {
  added: number
  failed: number
  /** Why the first of those that failed did. */
  problem: string | null
}

/** A cashier who sells meanwhile waits for so many rows at most. */
const AT_ONCE = 50

type Saved = { id: string } | Error

/** Saves the rows a few at a time, and tells after each time how many are done. */
async function inParts<Row>(
  rows: readonly Row[],
  save: (part: readonly Row[]) => Promise<Saved[]>,
  onDone: (count: number) => void,
): Promise<BroughtIn> {
  const outcome: BroughtIn = { added: 0, failed: 0, problem: null }
  for (let from = 0; from < rows.length; from += AT_ONCE) {
    const part = rows.slice(from, from + AT_ONCE)
    const saved = await save(part).catch((error: Error) => part.map(() => error))
    for (const one of saved) {
      if (one instanceof Error) {
        outcome.failed++
        outcome.problem ??= one.message
      } else outcome.added++
    }
    onDone(outcome.added + outcome.failed)
  }
  return outcome
}

export const bringInCustomers = (
  ready: readonly ReadyCustomer[],
  typeOf: (row: number) => PartyType | null,
  onDone: (count: number) => void,
): Promise<BroughtIn> =>
  inParts(
    ready,
    (part) =>
      addCustomers(
        part.map(({ row, name, phone, otherPhones, gstin }) => {
          const type = typeOf(row)
          const contactPersons = otherPhones.map((other) => ({ name, phone: other }))
          return {
            name,
            phone,
            ...(contactPersons.length > 0 && { contactPersons }),
            ...(gstin && { gstin }),
            ...(type && { type }),
          }
        }),
      ),
    onDone,
  )

/** What a file says of a row beside its cells, else what is usual in the shop. */
export interface RowTerms {
  priceIncludesTax: boolean | null
  tracksBatches: boolean
  isLiquor: boolean
  tradeFields: BackupItem['tradeFields']
}

/** Main items come first: their sizes and colours need to find them. */
export async function bringInItems(
  ready: readonly ReadyItem[],
  mains: ReadonlyMap<string, string>,
  termsOf: (item: ReadyItem) => RowTerms,
  onDone: (count: number) => void,
): Promise<BroughtIn> {
  const ids = new Map(mains)
  const inputOf = (item: ReadyItem): ItemInput => {
    const { name, hsnCode, unit, sellingPricePaise, gstRateBps, gstVariant } = item
    const { parentName, variantSize, variantColour, openingQty } = item
    const { priceIncludesTax, isLiquor, tradeFields, ...terms } = termsOf(item)
    const tracksBatches = terms.tracksBatches && kindOf(hsnCode) === 'HSN'
    return {
      name,
      hsnCode,
      unit,
      sellingPricePaise,
      gstRateBps,
      variantSize,
      variantColour,
      parentProductId: parentName === null ? null : (ids.get(nameKey(parentName)) ?? null),
      ...(gstVariant && { gstVariant }),
      ...(isLiquor && { isLiquor }),
      ...(tradeFields && { tradeFields }),
      // Always told: what a price means must not depend on the rule of the shop that it comes into.
      pricing: { priceIncludesTax },
      tracksBatches,
      ...(openingQty && {
        stock: { openingQty, ...(tracksBatches && { batchNo: FIRST_BATCH }) },
      }),
    }
  }
  const save = async (part: readonly ReadyItem[]) => {
    const saved = await addProducts(part.map(inputOf))
    saved.forEach((one, at) => {
      const item = part[at]
      if (item?.parentName === null && !(one instanceof Error)) ids.set(nameKey(item.name), one.id)
    })
    return saved
  }
  const articles = ready.filter(({ parentName }) => parentName === null)
  const sizes = ready.filter(({ parentName }) => parentName !== null)
  const first = await inParts(articles, save, onDone)
  const next = await inParts(sizes, save, (count) => onDone(articles.length + count))
  return {
    added: first.added + next.added,
    failed: first.failed + next.failed,
    problem: first.problem ?? next.problem,
  }
}
