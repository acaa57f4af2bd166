/*
 * Reads the parties and items that are not deleted and searches them by name for the pick boxes.
 * The two hooks supply the rows; `findParty` and `findItem` each hand `found` their own filter and
 * hint. The rows come sorted by name and `found` keeps their order.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { soughtName } from '#/masters/parties/rules/partyName'
import { matchesName } from '#/store/catalogue'
import { eq, sortBy } from '#/store/clauses'
import { customers, products } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { aboutParty } from '../../parts/aboutParty'
import type { Found } from '../../parts/Pick'

export type Side = 'customer' | 'supplier'

const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))
const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))

export const useParties = (): readonly Customer[] | undefined =>
  useQuery(
    liveParties,
    [],
    ['name', 'aliases', 'phone', 'gstin', 'billing_address', 'type', 'server_id'],
  )

/** All that a line of a bill asks of its item. */
export const useItems = (): readonly Product[] | undefined =>
  useQuery(
    liveItems,
    [],
    [
      ...(['name', 'aliases', 'server_id', 'not_for_sale', 'unit', 'unit_rates'] as const),
      ...(['selling_price_paise', 'purchase_price_paise', 'gst_rate_bps'] as const),
      ...(['gst_rate_slabs', 'gst_rate_changes', 'tracks_serials'] as const),
    ],
  )

/** Some parties are both. */
export const isOnSide = ({ type }: Pick<Customer, 'type'>, side: Side): boolean =>
  type !== (side === 'supplier' ? 'CUSTOMER' : 'VENDOR')

/** No more are shown; a shop has thousands, and each key looks anew. */
const MOST = 6

interface Named {
  id: string
  serverId: string | null
  name: string
  aliases: string | null
}

function found<Row extends Named>(
  rows: readonly Row[] | undefined,
  text: string,
  isListed: (row: Row) => boolean,
  about: (row: Row) => string,
  soughtBy = ({ name }: Row) => name,
): Found<Row>[] | undefined {
  // Undefined means that the list has not loaded, which differs from an empty array: loaded, but
  // nothing matched.
  if (!rows) return undefined
  const matches: Found<Row>[] = []
  for (const row of rows) {
    // Both tests come before the row is counted, so parties of the other side or items not for
    // sale use up none of the six places.
    if (!matchesName(text, soughtBy(row), row.aliases) || !isListed(row)) continue
    // Such rows are still listed, with this hint in place of the usual one; the pickers refuse
    // them with a message.
    const hint = row.serverId ? about(row) : tr('Not synced yet')
    matches.push({ key: row.id, name: row.name, hint, row })
    if (matches.length === MOST) break
  }
  return matches
}

/**
 * Matches against what `soughtName` makes of a party, while the row still shows its plain name.
 */
export const findParty = (rows: readonly Customer[] | undefined, side: Side, text: string) =>
  found(rows, text, (party) => isOnSide(party, side), aboutParty, soughtName)

export function findItem(rows: readonly Product[] | undefined, isBought: boolean, text: string) {
  const priceOf = ({ purchasePricePaise, sellingPricePaise }: Product): string => {
    // The hint is the cost on a purchase and the selling price otherwise.
    const paise = isBought ? purchasePricePaise : sellingPricePaise
    return paise === null ? '' : formatPaise(paise)
  }
  // What is not for sale can still be bought, so the flag counts just for sales and quotations.
  return found(rows, text, ({ notForSale }) => isBought || !notForSale, priceOf)
}
