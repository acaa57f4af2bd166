import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { fmtDay } from '#/ui/doc/fmtDay'

const DAY = /^\d{4}-\d\d-\d\d$/
/** "TO_PAY": a choice, which has words of its own. */
const CODE = /^[A-Z][A-Z_]+$/

function waysToSay(name: string, value: unknown): string[] {
  if (typeof value === 'number') return value && name.endsWith('Paise') ? [formatPaise(value)] : []
  if (name.endsWith('Rs')) return [formatPaise(Number(value) * 100)]
  if (typeof value !== 'string' || name.endsWith('Id') || CODE.test(value)) return []
  return DAY.test(value) ? [fmtDay(value), dayDigits(value)] : [value]
}

const oneLine = (text: string): string => text.replaceAll(/\s+/g, ' ')

/**
 * What of a form's body a page or a paper does not say: texts, days and amounts, however deep they lie.
 * A form sends ids and choices as well; those are not looked for.
 */
export function unseen(body: object, shown: string): string[] {
  const page = oneLine(shown)
  return Object.entries(body).flatMap(([name, value]: [string, unknown]) => {
    if (typeof value === 'object' && value !== null) return unseen(value, shown)
    const ways = waysToSay(name, value)
    return ways.length === 0 || ways.some((way) => page.includes(oneLine(way)))
      ? []
      : `${name}: ${String(value)}`
  })
}
