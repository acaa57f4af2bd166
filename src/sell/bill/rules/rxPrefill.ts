import type { TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import type { BillTradePlan } from './billTradePlan'
import { isGiven } from './given'

const rxKeys = ({ rx }: Pick<BillTradePlan, 'rx'>): string[] =>
  rx.map(({ key }) => key).filter((key) => key !== 'readyOn')

type Fields = Readonly<Record<string, unknown>> | null | undefined

/**
 * The header with the customer's own prescription; null when there is none to copy. One that is
 * already on the document is never written over.
 */
export function rxPrefill(
  plan: Pick<BillTradePlan, 'rx'>,
  header: FieldValues,
  customer: Fields,
): TradeValues | null {
  const keys = rxKeys(plan)
  if (keys.some((key) => isGiven(header?.[key]))) return null
  const own = keys.flatMap((key) => {
    const value = customer?.[key]
    return isGiven(value) ? [[key, value] as const] : []
  })
  return own.length > 0 ? { ...header, ...Object.fromEntries(own) } : null
}

const textOf = (value: unknown): string => (isGiven(value) ? String(value) : '')

/** Takes a prescription out that is the given customer's own, and leaves any other. */
export function withoutRxOf(
  plan: Pick<BillTradePlan, 'rx'>,
  header: FieldValues,
  customer: Fields,
): FieldValues {
  const keys = rxKeys(plan)
  const isOwn =
    keys.some((key) => isGiven(header?.[key])) &&
    keys.every((key) => textOf(header?.[key]) === textOf(customer?.[key]))
  if (!header || !isOwn) return header
  const others = Object.entries(header).filter(([key]) => !keys.includes(key))
  return others.length > 0 ? Object.fromEntries(others) : null
}
