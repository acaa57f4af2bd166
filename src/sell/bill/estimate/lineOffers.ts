import { inBaseUnit } from '#/billing/packUnits'
import { schemeShares } from '#/billing/schemes'
import { percentToBps } from '#/billing/typedFields'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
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
  /** Pieces that the offer gives and no line can hold, such as six on a case of 144; empty for none. */
  toAdd: string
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
  toAdd: '',
}

/** Goods that are given: they count for no offer, and six of them would else bring six more. */
export const isGift = (row: BillRow): boolean =>
  row.product !== null && percentToBps(row.pct) === 10_000

function asStored(row: BillRow, schemeName: string | null): LineOffer {
  const { stored } = row
  const name = isGift(row) ? null : schemeName
  return stored?.schemeId ? { ...stored, name, isReached: true, toAdd: '' } : { ...NOTHING, name }
}

const millisIn = (row: BillRow): number => inBaseUnit(qtyToMillis(row.qty) ?? 0, unitFactorOf(row))

function shared(scheme: Scheme, all: readonly Member[]): [string, LineOffer][] {
  const gifts = all.flatMap(({ row }) => (isGift(row) ? row : []))
  const members = all.filter(({ row }) => !gifts.includes(row))
  const shares = schemeShares(
    scheme,
    members.map(({ row, pricePaise }) => ({
      qty: row.qty,
      unitPricePaise: pricePaise,
      unitFactor: unitFactorOf(row),
    })),
  )
  const isReached = shares.some(
    ({ free, offPaise, leftMillis }) => free !== null || offPaise > 0 || leftMillis,
  )
  // Whoever has typed what is free has given it.
  const isTyped = members.some(({ row }) => row.free !== '')
  const leftMillis = isTyped ? 0 : shares.reduce((sum, share) => sum + (share.leftMillis ?? 0), 0)
  const givenMillis = gifts.reduce((sum, row) => sum + millisIn(row), 0)
  const openMillis = leftMillis - givenMillis
  // Else they are below the lowest price, and staff could not save them.
  const given = { ...NOTHING, schemeId: openMillis < 0 ? null : scheme.id }
  const offers = members.map(({ row }, i): [string, LineOffer] => {
    const free = (row.free === '' && shares[i]?.free) || ''
    const discountPaise = row.discount === '' ? (shares[i]?.offPaise ?? 0) : 0
    const schemeId = free || discountPaise > 0 ? scheme.id : null
    const toAdd = shares[i]?.leftMillis && openMillis > 0 ? millisToQtyString(openMillis) : ''
    return [row.rowId, { schemeId, free, discountPaise, name: scheme.name, isReached, toAdd }]
  })
  return [...offers, ...gifts.map(({ rowId }): [string, LineOffer] => [rowId, given])]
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
