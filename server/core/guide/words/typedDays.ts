import { isIsoDate } from '#/billing/calendarDay'

const two = (number: number): string => String(number).padStart(2, '0')

/** The next day with that number and month; a month that is over is one of next year. */
export function dayAhead(today: string, day: number, month: number | null): string | null {
  const [year = 0, thisMonth = 1, thisDay = 1] = today.split('-').map(Number)
  const isOver =
    month === null ? day < thisDay : month < thisMonth || (month === thisMonth && day < thisDay)
  const at = month ?? thisMonth + (isOver ? 1 : 0)
  const isNextYear = month === null ? at > 12 : isOver
  const text = `${year + (isNextYear ? 1 : 0)}-${two(at > 12 ? 1 : at)}-${two(day)}`
  return isIsoDate(text) ? text : null
}

const TYPED =
  /\b(\d{4})-(\d{2})-(\d{2})\b|(?<![\d/.])(\d{1,2})[/.-](\d{1,2})[/.-](\d{4}|\d{2})\b|(?<![\d/.])(\d{1,2})\/(\d{1,2})(?![\d/])/g

/** Days as they are typed, before a text is cut into words: "5/6" is no number of goods. */
export function takeTypedDays(text: string, today: string): { days: string[]; rest: string } {
  const days: string[] = []
  const rest = text.replace(TYPED, (found, ...parts: (string | undefined)[]) => {
    const [year, month, day, first, second, typedYear, shortDay, shortMonth] = parts
    const [early, late] = [first ?? shortDay, second ?? shortMonth]
    const full = typedYear?.length === 2 ? `20${typedYear}` : typedYear
    const read = year
      ? `${year}-${month}-${day}`
      : full
        ? `${full}-${two(Number(late))}-${two(Number(early))}`
        : dayAhead(today, Number(early), Number(late))
    if (!read || !isIsoDate(read)) return found
    days.push(read)
    return ' , '
  })
  return { days, rest }
}
