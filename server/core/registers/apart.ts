import { bareNumber } from '#/billing/bareNumber'
import type { Shop } from '../../frame/shop'
import { fieldOf } from '../reports/trade/billFacts'
import { numbersInStock } from './books'
import { oldItems } from './oldItems'
import { usedVehicles } from './usedVehicles'

const serialsOf = (line: object): readonly string[] => {
  const numbers = 'serialNumbers' in line ? line.serialNumbers : null
  return Array.isArray(numbers) ? numbers.filter((one) => typeof one === 'string') : []
}

function registeredIn(shop: Shop): (number: string) => boolean {
  const registered = new Set(
    [
      ...usedVehicles(shop)
        .list()
        .map(({ chassisNo }) => chassisNo),
      ...oldItems(shop)
        .list()
        .flatMap(({ identifier, status }) => (identifier && status !== 'VOID' ? identifier : [])),
    ].map(bareNumber),
  )
  const inStock = numbersInStock(shop)
  return (number) => registered.has(bareNumber(number)) && !inStock.has(number.toUpperCase())
}

/** Used cars and old phones lie in a register of their own: sold, they leave no shelf. */
export function countInRegisters({ whole: shop }: Shop): (line: object) => number {
  let isRegistered: ReturnType<typeof registeredIn> | undefined
  return (line) => {
    const numbers = [...new Set([fieldOf(line, 'vChassisNo'), ...serialsOf(line)])].filter(Boolean)
    // Most lines have none, and a register is long.
    if (numbers.length === 0) return 0
    isRegistered ??= registeredIn(shop)
    return numbers.filter(isRegistered).length
  }
}
