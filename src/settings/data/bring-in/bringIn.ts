import { tr } from '../../../i18n/tr'
import { addProduct } from '../../../store/writes/items'
import { addCustomer } from '../../../store/writes/parties'
import type { PartyType } from '../rules/sheets'
import { nameKey } from './rules/cells'
import type { ReadyCustomer } from './rules/planCustomers'
import type { ReadyItem } from './rules/planItems'

export interface BroughtIn {
  added: number
  failed: number
  /** Why the first of those that failed did. */
  problem: string | null
}

/** One after the other, so that a cashier who sells meanwhile waits for one row at most. */
async function each<Row>(
  rows: readonly Row[],
  save: (row: Row) => Promise<void>,
  onDone: (count: number) => void,
): Promise<BroughtIn> {
  const outcome: BroughtIn = { added: 0, failed: 0, problem: null }
  for (const row of rows) {
    try {
      await save(row)
      outcome.added++
    } catch (error) {
      outcome.failed++
      outcome.problem ??= error instanceof Error ? error.message : String(error)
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
  each(
    ready,
    async ({ row, name, phone, gstin }) => {
      const type = typeOf(row)
      await addCustomer({
        ...{ name, ...(type && { type }) },
        ...{ ...(phone && { phone }), ...(gstin && { gstin }) },
      })
    },
    onDone,
  )

/** Main items come first: their sizes and colours need to find them. */
export function bringInItems(
  ready: readonly ReadyItem[],
  mains: ReadonlyMap<string, string>,
  priceIncludesTax: (row: number) => boolean,
  onDone: (count: number) => void,
): Promise<BroughtIn> {
  const ids = new Map(mains)
  const isMain = ({ parentName }: ReadyItem) => parentName === null
  const save = async (item: ReadyItem) => {
    const { row, name, hsnCode, unit, sellingPricePaise, gstRateBps, gstVariant } = item
    const { parentName, variantSize, variantColour, openingQty } = item
    const parentProductId = parentName === null ? null : (ids.get(nameKey(parentName)) ?? null)
    if (parentName !== null && parentProductId === null) {
      throw new Error(tr('Its main item did not come in.'))
    }
    const { id } = await addProduct({
      ...{ name, hsnCode, unit, sellingPricePaise, gstRateBps, parentProductId },
      ...{ variantSize, variantColour, ...(gstVariant && { gstVariant }) },
      // Always told: what a price means must not depend on the rule of the shop that it comes into.
      pricing: { priceIncludesTax: priceIncludesTax(row) },
      ...(openingQty && { stock: { openingQty } }),
    })
    if (isMain(item)) ids.set(nameKey(name), id)
  }
  return each([...ready.filter(isMain), ...ready.filter((item) => !isMain(item))], save, onDone)
}
