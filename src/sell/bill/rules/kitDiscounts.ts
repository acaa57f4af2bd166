import { allocateBillDiscount } from '#/billing/billDiscount'
import type { LineInput } from '#/billing/computeLine'

/** One item of a class's book list. */
export interface SchoolKitLine {
  /** The item's id on the server, or on the phone that added it. */
  productId: string
  name?: string | null
  quantity: string
  /** Whether it can be sold now, as the server judges it. */
  available?: boolean
}

/** A book list that is sold as one set. */
export interface SchoolKit {
  id: string
  name: string
  classLabel?: string | null
  /** For the whole set, GST included; without it every item has its own price. */
  kitPricePaise?: number | null
  lines: readonly SchoolKitLine[]
}

export const kitReady = ({
  lines,
}: Pick<SchoolKit, 'lines'>): { ready: SchoolKitLine[]; missing: string[] } => ({
  ready: lines.filter(({ available }) => available === true),
  missing: lines.filter(({ available }) => available !== true).map(({ name }) => name ?? '?'),
})

export interface KitSplit {
  /** Rupees off each line, in paise. */
  discounts: number[]
  listPaise: number
  payPaise: number
}

type PriceLine = (line: LineInput) => { totalPaise: number }

const sum = (values: readonly number[]): number => values.reduce((all, value) => all + value, 0)

/** GST rounds each line for itself, so that a last paisa or two has to be moved about. */
const CORRECTIONS = 8

/** Spreads the price of a set over its books as discounts, so that each keeps its own GST. */
export function kitDiscounts(
  lines: readonly LineInput[],
  kitPricePaise: number,
  price: PriceLine,
): KitSplit {
  const totalOf = (at: number, discountPaise: number): number => {
    const line = lines[at]
    return line ? price({ ...line, discountPaise }).totalPaise : 0
  }
  const lists = lines.map((_, at) => totalOf(at, 0))
  const listPaise = sum(lists)
  const isLess = Number.isInteger(kitPricePaise) && kitPricePaise >= 0 && kitPricePaise < listPaise
  if (!isLess) return { discounts: lines.map(() => 0), listPaise, payPaise: listPaise }

  const shares = allocateBillDiscount(lists, listPaise - kitPricePaise)
  const discounts = shares.map((share, at) => {
    const list = lists[at] ?? 0
    return share > 0 ? discountFor(share, list, (paise) => list - totalOf(at, paise)) : 0
  })

  const largest = lists.indexOf(Math.max(...lists))
  const toPay = () => sum(discounts.map((paise, at) => totalOf(at, paise)))
  for (let round = 0; round < CORRECTIONS; round++) {
    const gap = toPay() - kitPricePaise
    if (gap === 0) break
    const now = discounts[largest] ?? 0
    const others = toPay() - totalOf(largest, now)
    const moves = [1, 2, 3]
      .map((step) => now + Math.sign(gap) * step)
      .filter((paise) => paise >= 0)
      .map((paise) => ({
        paise,
        gap: Math.abs(others + totalOf(largest, paise) - kitPricePaise),
      }))
      .sort((a, b) => a.gap - b.gap)
    const [best] = moves
    if (!best || best.gap >= Math.abs(gap)) break
    discounts[largest] = best.paise
  }
  return { discounts, listPaise, payPaise: toPay() }
}

/** The discount that lowers a line's total by its share: GST on top makes it lower by more. */
function discountFor(share: number, list: number, lowersBy: (paise: number) => number): number {
  let [low, high] = [0, Math.max(1, list)]
  while (low < high) {
    const middle = Math.floor((low + high) / 2)
    if (lowersBy(middle) >= share) high = middle
    else low = middle + 1
  }
  const isCloserBelow =
    low > 0 && Math.abs(lowersBy(low - 1) - share) < Math.abs(lowersBy(low) - share)
  return isCloserBelow ? low - 1 : low
}
