import { bareNumber } from '#/billing/bareNumber'
import type { Shop } from '../../frame/shop'
import type { Sold } from '../books/voucher'
import { oldItems } from './oldItems'
import { isOfBought } from './resales'
import { usedVehicles } from './usedVehicles'

interface Paid {
  number: string
  day: string
  createdAt: string
  paise: number
}

/** By their numbers; what the shop has bought twice has two prices, the last one last. */
function pricesByNumber(shop: Shop): ReadonlyMap<string, readonly Paid[]> {
  const phones = oldItems(shop)
    .list()
    .flatMap(({ identifier, status, entryDate: day, createdAt, valuePaise: paise }): Paid | [] =>
      identifier && status !== 'VOID' ? { number: identifier, day, createdAt, paise } : [],
    )
  // What was handed in for a new one is an old item, and costs what that says.
  const vehicles = usedVehicles(shop)
    .list({ where: { source: 'PRIVATE' } })
    .filter(({ exchanged }) => !exchanged)
    .map(({ chassisNo: number, purchasedOn: day, createdAt, purchasePaise: paise }): Paid => ({
      number,
      day,
      createdAt,
      paise,
    }))
  const inOrder = [...phones, ...vehicles].toSorted((a, b) => (a.createdAt < b.createdAt ? -1 : 1))
  return Map.groupBy(inOrder, ({ number }) => bareNumber(number))
}

/**
 * Tells what old phones or used vehicles have cost that are put on a shelf together: each has a price of its own,
 * whatever their item says. Null where one of them is in no register.
 */
export function paidSecondHand({
  whole: shop,
}: Shop): (numbers: readonly string[]) => number | null {
  let prices: ReturnType<typeof pricesByNumber> | undefined
  return (numbers) => {
    if (numbers.length === 0) return null
    prices ??= pricesByNumber(shop)
    let sum = 0
    for (const number of numbers) {
      const paid = prices.get(bareNumber(number))?.at(-1)
      if (!paid) return null
      sum += paid.paise
    }
    return sum
  }
}

type SoldPieces = Pick<Sold, 'documentId' | 'productId' | 'numbers' | 'day' | 'millis'>

/**
 * Tells what a sold line of old phones or used vehicles has cost, or what came back of it. They share an item that says
 * nothing of their prices. Null for other goods, and for what was new when it was sold.
 */
export function costSecondHand({ whole: shop }: Shop): (line: SoldPieces) => number | null {
  let prices: ReturnType<typeof pricesByNumber> | undefined
  return ({ numbers = [], millis, documentId: invoiceId, ...sold }) => {
    const own = new Set(numbers.map(bareNumber))
    if (own.size === 0 || own.size * 1000 !== Math.abs(millis)) return null
    prices ??= pricesByNumber(shop)
    let sum = 0
    for (const number of own) {
      const sale = { ...sold, invoiceId }
      const paid = prices.get(number)?.findLast((one) => isOfBought(shop, one, sale))
      if (!paid) return null
      sum += paid.paise
    }
    return millis < 0 ? -sum : sum
  }
}
