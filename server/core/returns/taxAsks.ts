import { sumOf as total } from '#/billing/sumOf'
import { LAST_DAY } from '../books/voucher'
import { askedOn, type Due, isOpen, leftOf, type Part } from './taxDues'
import type { Payment } from './taxPayments'

/** Something that a shop may pay in one go. */
export interface Ask {
  dues: readonly Due[]
  parts: readonly Part[]
  taxPaise: number
  /** Fees and interest. */
  costPaise: number
}

/** The usual first. */
const IN_ONE_GO: readonly (readonly Part[])[] = [
  ['tax', 'fee', 'interest'],
  ['tax'],
  ['tax', 'fee', 'interest', 'salesFee'],
  ['fee', 'interest'],
  ['fee'],
  ['salesFee'],
]

/** The portal asks for whole rupees of each tax. */
export const ROUNDED_PAISE = 5_00

/** How far the portal's tax may be from that of the books, as a part of it. */
const OFF = 0.07

export const isNearly = (paise: number, askedPaise: number, dues: readonly Due[]): boolean =>
  Math.abs(paise - askedPaise) <= OFF * total(dues, ({ taxPaise }) => taxPaise)

/** To the rupee, which tells most. */
export const comesTo = (paise: number, { taxPaise, costPaise }: Ask): boolean =>
  Math.abs(paise - taxPaise - costPaise) <= ROUNDED_PAISE

/** Also where the portal has other sums than the books: that tells little of a rare payment, or of one that is paid. */
const nearlyComesTo = (paise: number, { dues, parts, taxPaise, costPaise }: Ask): boolean =>
  taxPaise > 0 &&
  !parts.includes('salesFee') &&
  !dues.some(({ isPassed }) => isPassed) &&
  isNearly(paise, taxPaise + costPaise, dues)

/** Where no tax is to be paid, only who marks what is filed tells that a return is late. */
function isAsked(due: Due, day: string, before: Due | undefined): boolean {
  const { days, filedOn, unpaid } = due
  if (days.to >= day || unpaid.size === 0) return false
  const isFiledLate = filedOn === day || (filedOn > day && (before?.filedOn ?? LAST_DAY) < day)
  return leftOf(due) > 0 || !unpaid.has('tax') || isFiledLate
}

/** Each way to pay for the last return that is over; for the oldest, the two oldest and so on; for any single one. */
function asksOn(all: readonly Due[], day: string): Ask[] {
  const over = all
    .filter((due, at) => isAsked(due, day, all[at - 1]))
    .map((due) => ({ due, asked: askedOn(due, day) }))
  const open = over.filter(({ due }) => isOpen(due))
  const groups = [
    open.slice(-1),
    ...open.map((_, at) => open.slice(0, at + 1)),
    ...over.map((one) => [one]),
  ]
  return IN_ONE_GO.flatMap((parts) =>
    groups
      // No fee is paid before its tax.
      .filter(
        (group) =>
          parts.includes('tax') || group.every(({ due, asked }) => asked.tax === 0 || due.isPassed),
      )
      .map((group) => {
        const sumOf = (wanted: readonly Part[]): number =>
          total(wanted, (part) => total(group, ({ asked }) => asked[part]))
        return {
          dues: group.map(({ due }) => due),
          parts,
          taxPaise: sumOf(parts.filter((part) => part === 'tax')),
          costPaise: sumOf(parts.filter((part) => part !== 'tax')),
        }
      }),
  ).filter(({ taxPaise, costPaise }) => taxPaise + costPaise > 0)
}

/** The first that a payment comes to, or else the first that it nearly comes to. */
export function askFor(dues: readonly Due[], { day, paise }: Payment): Ask | undefined {
  const asks = asksOn(dues, day)
  return asks.find((ask) => comesTo(paise, ask)) ?? asks.find((ask) => nearlyComesTo(paise, ask))
}
