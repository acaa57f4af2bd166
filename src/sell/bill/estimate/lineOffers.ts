import { schemeShares } from '#/billing/schemes'
import { type Scheme, schemeFor } from '#/desks/retail/rules/offers'
import type { BillRow } from '../draft/BillDraft'
import { unitFactorOf } from '../draft/billRow'

/** What an offer gives a line, in the fields that nobody has filled. */
export interface LineOffer {
  /** Set only where the offer gives something. */
  schemeId: string | null
  free: string
  discountPaise: number
  /** The offer on the item, whether the bill has reached it or not. */
  name: string | null
  isReached: boolean
}

interface Member {
  row: BillRow
  pricePaise: number
}

const NOTHING: LineOffer = {
  schemeId: null,
  free: '',
  discountPaise: 0,
  name: null,
  isReached: false,
}

const asStored = ({ stored }: BillRow, name: string | null): LineOffer =>
  stored?.schemeId ? { ...stored, name, isReached: true } : { ...NOTHING, name }

function shared(scheme: Scheme, members: readonly Member[]): [string, LineOffer][] {
  const shares = schemeShares(
    scheme,
    members.map(({ row, pricePaise }) => ({
      qty: row.qty,
      unitPricePaise: pricePaise,
      unitFactor: unitFactorOf(row),
    })),
  )
  const isReached = shares.some(({ free, offPaise }) => free !== null || offPaise > 0)
  return members.map(({ row }, i) => {
    const free = (row.free === '' && shares[i]?.free) || ''
    const discountPaise = row.discount === '' ? (shares[i]?.offPaise ?? 0) : 0
    const schemeId = free || discountPaise > 0 ? scheme.id : null
    return [row.rowId, { schemeId, free, discountPaise, name: scheme.name, isReached }]
  })
}

/** By row. Lines of one offer count together: two and one make a "buy three". */
export function lineOffers(
  rows: readonly BillRow[],
  prices: readonly (number | null)[],
  schemes: readonly Scheme[] | null,
  now: number,
): ReadonlyMap<string, LineOffer> {
  const offers = new Map<string, LineOffer>()
  const groups = new Map<Scheme, Member[]>()
  for (const [i, row] of rows.entries()) {
    const pricePaise = prices[i] ?? null
    const { product } = row
    const scheme = product && schemeFor(schemes, product.serverId, product.parentProductId, now)
    if (!scheme || pricePaise === null) offers.set(row.rowId, asStored(row, scheme?.name ?? null))
    else groups.set(scheme, [...(groups.get(scheme) ?? []), { row, pricePaise }])
  }
  for (const [scheme, members] of groups) {
    const isUntouched = members.every(({ row }) => row.stored)
    const given = isUntouched
      ? members.map(({ row }): [string, LineOffer] => [row.rowId, asStored(row, scheme.name)])
      : shared(scheme, members)
    for (const [rowId, offer] of given) offers.set(rowId, offer)
  }
  return offers
}
