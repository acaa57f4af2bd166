import { bareNumber } from '#/billing/bareNumber'
import type { Shop } from '../../frame/shop'
import { fieldOf } from '../reports/trade/billFacts'
import { serials } from '../stock/pieces'
import { isCounted } from '../stock/stock'
import { oldItems } from './oldItems'
import { usedVehicles } from './usedVehicles'

const serialsOf = (line: object): readonly string[] => {
  const numbers = 'serialNumbers' in line ? line.serialNumbers : null
  return Array.isArray(numbers) ? numbers.filter((one) => typeof one === 'string') : []
}

const itemOf = (line: object): string =>
  'productId' in line && typeof line.productId === 'string' ? line.productId : ''

function registeredIn(shop: Shop): (number: string, line: object) => boolean {
  const vehicles = usedVehicles(shop).list()
  const registered = new Set(
    [
      ...vehicles.map(({ chassisNo }) => chassisNo),
      ...oldItems(shop)
        .list()
        .flatMap(({ identifier, status }) => (identifier && status !== 'VOID' ? identifier : [])),
    ].map(bareNumber),
  )
  const nameOf = (productId: string, number: string) => `${productId} ${bareNumber(number)}`
  const pieces = new Set(
    serials(shop)
      .list()
      .map(({ productId, serialNo }) => nameOf(productId, serialNo)),
  )
  // A dealer's purchase bill has put his car on a shelf, where it names an item.
  const ofDealers = new Set(
    vehicles.flatMap(({ source, chassisNo }) =>
      source === 'REGISTERED' ? bareNumber(chassisNo) : [],
    ),
  )
  return (number, line) =>
    registered.has(bareNumber(number)) &&
    !pieces.has(nameOf(itemOf(line), number)) &&
    !(ofDealers.has(bareNumber(number)) && isCounted(shop, itemOf(line)))
}

/** Used cars and old phones lie in a register of their own: sold, they leave no shelf. */
export function countInRegisters({ whole: shop }: Shop): (line: object) => number {
  let isRegistered: ReturnType<typeof registeredIn> | undefined
  return (line) => {
    const numbers = [...new Set([fieldOf(line, 'vChassisNo'), ...serialsOf(line)])].filter(Boolean)
    // Most lines have none, and a register is long.
    if (numbers.length === 0) return 0
    isRegistered ??= registeredIn(shop)
    const isApart = isRegistered
    return numbers.filter((number) => isApart(number, line)).length
  }
}
