import { canon } from './quantities'

interface Arrival {
  contactId: string
  productId: string
  bags: number
  netQty: string
}

interface ListedLot extends Arrival {
  id: string
  status: string
  unit: string
}

/** A lot that looks as if the arrival had been entered before. */
export const sameArrival = <Lot extends Omit<ListedLot, 'unit'>>(
  lots: readonly Lot[],
  arrival: Arrival,
  /** The lot that is being changed. */
  ownId?: string,
): Lot | null =>
  lots.find(
    (lot) =>
      lot.id !== ownId &&
      lot.status !== 'CANCELLED' &&
      lot.contactId === arrival.contactId &&
      lot.productId === arrival.productId &&
      lot.bags === arrival.bags &&
      canon(lot.netQty) === canon(arrival.netQty),
  ) ?? null

interface LotTotals {
  lots: number
  bags: number
  /** In the order in which the units come up. */
  byUnit: { unit: string; netQty: string }[]
}

type Counted = Pick<ListedLot, 'id' | 'status' | 'bags' | 'netQty' | 'unit'> & {
  carriedFromLotId?: string | null
}

export function lotTotals(lots: readonly Counted[], withCancelled = false): LotTotals {
  const standing = lots.filter(({ status }) => withCancelled || status !== 'CANCELLED')
  const ids = new Set(standing.map(({ id }) => id))
  // What is left of a lot and carried on as a new one came once.
  const counted = standing.filter(({ carriedFromLotId }) => !ids.has(carriedFromLotId ?? ''))
  const byUnit = new Map<string, number>()
  for (const { unit, netQty } of counted) {
    const [whole = '', decimals = ''] = canon(netQty).split('.')
    const milli = Number(whole) * 1000 + Number(decimals.slice(0, 3).padEnd(3, '0'))
    byUnit.set(unit, (byUnit.get(unit) ?? 0) + milli)
  }
  return {
    lots: counted.length,
    bags: counted.reduce((sum, { bags }) => sum + bags, 0),
    byUnit: [...byUnit].map(([unit, milli]) => ({ unit, netQty: threePlaces(milli) })),
  }
}

const threePlaces = (milli: number): string =>
  `${Math.floor(milli / 1000)}.${String(milli % 1000).padStart(3, '0')}`
