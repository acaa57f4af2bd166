import { bareNumber } from '#/billing/bareNumber'
import type { Shop } from '../../frame/shop'
import { oldItems } from './oldItems'
import { usedVehicles } from './usedVehicles'

/** By their numbers; one that the shop has bought twice at what it cost last. */
function costsByNumber(shop: Shop): ReadonlyMap<string, number> {
  const phones = oldItems(shop)
    .list()
    .filter(({ status }) => status !== 'VOID')
    .map(({ identifier, createdAt, valuePaise }) => [createdAt, identifier, valuePaise] as const)
  const vehicles = usedVehicles(shop)
    .list({ where: { source: 'PRIVATE' } })
    .map(
      ({ chassisNo, createdAt, purchasePaise }) => [createdAt, chassisNo, purchasePaise] as const,
    )
  return new Map(
    [...phones, ...vehicles]
      .toSorted(([a], [b]) => (a < b ? -1 : 1))
      .map(([, number, paise]) => [bareNumber(number), paise]),
  )
}

/**
 * Tells what old phones or used vehicles have cost that are put on a shelf together: each has a price of its own,
 * whatever their item says. Null where one of them is in no register.
 */
export function paidSecondHand({
  whole: shop,
}: Shop): (numbers: readonly string[]) => number | null {
  let costs: ReadonlyMap<string, number> | undefined
  return (numbers) => {
    if (numbers.length === 0) return null
    costs ??= costsByNumber(shop)
    let sum = 0
    for (const number of numbers) {
      const paise = costs.get(bareNumber(number))
      if (paise === undefined) return null
      sum += paise
    }
    return sum
  }
}
