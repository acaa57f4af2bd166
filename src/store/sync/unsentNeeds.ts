import { decodeOptions } from '#/billing/billOptions'
import { textOf } from '#/billing/textOf'
import { HELPER_FIELDS } from '#/trade/rules/helperFields'
import { eq, oneOf, or } from '../clauses'
import { invoiceLines, invoices, payments, products, restItems } from '../database'
import type { Product } from '../records/Product'
import { SYNC_PENDING } from '../schema'

const unsent = eq('sync_status', SYNC_PENDING)

/** The bills that wait, and what has to be on the server before them, by its own ids or the server's. */
interface UnsentNeeds {
  bills: ReadonlySet<string>
  /** Those that payments name, too. */
  parties: ReadonlySet<string>
  /** Those of dishes, too. */
  items: ReadonlySet<string>
}

/** What is offered with an item, by its own ids or the server's. */
export function addOnIdsIn(tradeFields: Product['tradeFields']): string[] | null {
  const picked = tradeFields['addOnIds']
  return Array.isArray(picked) ? picked.map(String) : null
}

/** Which of the records that wait a step sends. */
export interface Round {
  /** Nothing but these, by their own ids or the server's. */
  only?: ReadonlySet<string>
  /** Called before each of them. */
  before?: () => Promise<void>
}

/** The clauses that find those alone: of a shop that was just brought in, thousands of others wait. */
export const among = (only: Iterable<string> | undefined) =>
  only ? [or(oneOf('id', [...only]), oneOf('server_id', [...only]))] : []

/** Items, and what they name in their turn: the main item of a size, and what is offered with a dish. */
async function withNamed(ids: readonly string[]): Promise<ReadonlySet<string>> {
  const all = new Set(ids)
  let next = [...all]
  while (next.length > 0) {
    const items = await products.query(unsent, ...among(next)).fetchSaved()
    next = items
      .flatMap((item) => [item.parentProductId ?? [], addOnIdsIn(item.tradeFields) ?? []].flat())
      .filter((id) => !all.has(id))
    for (const id of next) all.add(id)
  }
  return all
}

export async function unsentNeeds(): Promise<UnsentNeeds> {
  const [bills, taken, dishes] = await Promise.all([
    invoices.query(unsent, eq('deleted_at', null)).fetchSaved(),
    payments.query(unsent, eq('deleted_at', null)).fetchSaved(),
    restItems.query(unsent).fetchSaved(),
  ])
  const ids = bills.map(({ id }) => id)
  const lines = ids.length ? await invoiceLines.query(oneOf('invoice_id', ids)).fetchSaved() : []
  const helpers = bills.flatMap(({ billOptions }) => {
    const { tradeFields } = decodeOptions(billOptions)
    return HELPER_FIELDS.flatMap((field) => textOf(tradeFields?.[field]) || [])
  })
  return {
    bills: new Set(ids),
    parties: new Set([
      ...bills.map(({ customerId }) => customerId),
      ...helpers,
      ...taken.flatMap(({ contactId }) => contactId ?? []),
    ]),
    items: await withNamed([...lines, ...dishes].flatMap(({ productId }) => productId || [])),
  }
}
