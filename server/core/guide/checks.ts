import type { ValueCheck } from '#/assistant/rules/preparedAction'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { type Asked, say } from './Asked'

/** Five times as much is rarely meant: a nought too many, or paise for rupees. */
const FAR = 5

/** What may have been meant: the same digits with the point elsewhere. */
function suggestionFor(value: number, typical: number): number | null {
  const near = [value / 10, value / 100, value * 10, value * 100].filter(
    (one) => Number.isInteger(one) && one >= typical / 2 && one <= typical * 2,
  )
  return near.toSorted((a, b) => Math.abs(a - typical) - Math.abs(b - typical))[0] ?? null
}

/** A sum beside what is usual in this shop. */
export function moneyCheck(
  field: string,
  label: string,
  value: number | null | undefined,
  typical: number | null | undefined,
): ValueCheck[] {
  if (!value || !typical) return []
  const unusual = value >= typical * FAR || value * FAR <= typical
  const suggestion = unusual ? suggestionFor(value, typical) : null
  return [{ field, label, value, typical, suggestion, unusual }]
}

/** What to say of a price that looks odd. */
export function oddPrice(asked: Asked, checks: readonly ValueCheck[]): string | undefined {
  const odd = checks.find(({ unusual, field }) => unusual && field === 'price')
  const rupees = [odd?.value, odd?.typical].map((paise) => rupeeDigits(Number(paise ?? 0)))
  return odd && say(asked, 'unusualMoney', odd.label, ...rupees)
}
