import { dayDigits } from '#/billing/dayDigits'
import { isDay } from '#/sell/bill/rules/instalments'

const FACT_WORDS = {
  memberNo: 'Member no.',
  studentName: 'Student',
  classBatch: 'Class / batch',
  accountNo: 'Account no.',
  validTill: 'Valid till',
}

export type FactWords = typeof FACT_WORDS

/** By a colon a name is set apart from its word; a number needs none. */
const FACTS = [
  ['memberNo', ' '],
  ['studentName', ': '],
  ['classBatch', ': '],
  ['accountNo', ' '],
] as const

const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

type Fields = Readonly<Record<string, unknown>> | null | undefined

/** What an enrolment is known by, in one line. */
export function enrolFacts(
  fields: Fields,
  validTill?: string | null,
  words: Partial<FactWords> = {},
): string {
  const said = { ...FACT_WORDS, ...words }
  const facts = FACTS.flatMap(([key, between]) => {
    const value = textOf(fields?.[key])
    return value ? `${said[key]}${between}${value}` : []
  })
  if (isDay(validTill)) {
    facts.push(`${said.validTill} ${dayDigits(validTill)}`)
  }
  return facts.join(' · ')
}

export function cleanMemberNo(value: unknown): string | null {
  const text = textOf(value).toUpperCase()
  return /^[A-Z0-9][A-Z0-9/_-]{0,19}$/.test(text) ? text : null
}

/** Counts on from the highest: a number that somebody chose otherwise does not count. */
export function nextMemberNo(numbers: readonly string[]): string {
  const highest = numbers.reduce((most, number) => {
    const found = /^GYM-(\d{1,9})$/i.exec(number.trim())
    return Math.max(most, Number(found?.[1] ?? 0))
  }, 0)
  return `GYM-${String(highest + 1).padStart(4, '0')}`
}

/** The others on a plan for several people, however they were written one after the other. */
export const familyNames = (value: unknown): string[] =>
  textOf(value)
    .split(/[,\n/]/)
    .map((name) => name.trim())
    .filter(Boolean)

/** Where the reminders of a student go; null where they go to who pays. */
export const reminderPhoneOf = (fields: Fields): string | null =>
  cleanGuardianPhone(fields?.['guardianPhone'])

export function cleanGuardianPhone(value: unknown): string | null {
  const phone = textOf(value).replace(/[\s-]/g, '')
  return /^\+?\d{10,13}$/.test(phone) ? phone : null
}
