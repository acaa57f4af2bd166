import { plainHeading } from './plainHeading'

const FORMER =
  /\b(opening|beginning|old|system|inward|outward|transaction|previous|last month|(stock|quantity) (in|out)(?! hand)|(purchase|sale) quantity)\b/
const PRESENT =
  /^(?!.*\b(value|limit)\b).*\b(closing|current|present|today|now|new)\b.*\b(stock|quantity|balance|debit|credit|dr|cr)\b|\b(stock|balance) (today|now|left)\b|\b(in|on) hand\b|^(closing|balance|stock|(net|total) (balance|due)|(balance|physical|available) (stock|quantity))$/
/** Together beside a price they are how much was bought and sold, unless it says "Selling". One alone is a price itself. */
const MOVED = /^(purchase|sale)$/
const PRICE =
  /^(?!.*\b(([ics]?gst|tax|cess|discount) rate|purchase|cost|landing)\b).*\b(price|rate)\b/

const COUNTED = /\b(stock|quantity|balance)\b/
const DAY = /\b(\d{1,2})[-/. ](\d{1,2})[-/. ](\d{4}|\d{2})\b/

/** "Stock 31-03-2026" as a number that grows with the days; 0 for a heading without one. */
function dayIn(heading: string): number {
  const [, day, month, year] = DAY.exec(heading) ?? []
  return year ? ((Number(year) % 100) * 100 + Number(month)) * 100 + Number(day) : 0
}

/**
 * Registers tell what there was at first, what came and went, and what is left: a shop goes on with the last. Says which
 * columns are of the others.
 */
export function formerIn(headings: readonly string[]): (at: number) => boolean {
  const plain = headings.map(plainHeading)
  const days = headings.map(dayIn)
  // "Stock as on 30-12-2026"
  const withoutDay = plain.map((heading) => heading.replace(/( as)?( on| at)?( \d+)+/g, ''))
  const isTold = withoutDay.some((heading) => PRESENT.test(heading))
  const isToday = plain.some((heading, at) => PRESENT.test(heading) && !days[at])
  const isPriced =
    plain.includes('purchase') &&
    plain.includes('sale') &&
    plain.some((heading) => PRICE.test(heading))
  // What there was, what came, what went and what is left, whatever the prices beside them are called.
  const isRegister = isTold && plain.some((heading) => /\bopening\b/.test(heading))
  return (at) => {
    const heading = plain[at] ?? ''
    const day = days[at] ?? 0
    const isOlder =
      (isToday && COUNTED.test(heading)) ||
      days.some((other, column) => other > day && withoutDay[column] === withoutDay[at])
    return (
      (isTold && FORMER.test(heading)) ||
      ((isPriced || isRegister) && MOVED.test(heading) && !/ing\b/i.test(headings[at] ?? '')) ||
      (day > 0 && isOlder)
    )
  }
}
