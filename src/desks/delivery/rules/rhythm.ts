/*
 * Turns a delivery rhythm between three shapes: the stored days and month day, the form's
 * DeliveryRhythm, and the body that is sent. rhythmOf goes in, rhythmBody goes out, and rhythmLine
 * puts the stored shape into words. A month day outranks the week days throughout, and seven days
 * mean every day. The rest writes the messages to a customer about a bill that is ready, paid or
 * still due, through a fill function that the caller hands in.
 */
import { tr, trf, trk } from '#/i18n/tr'

export const ALL_DAYS: readonly number[] = [1, 2, 3, 4, 5, 6, 7]

/** How often something is delivered, as a form holds it. */
export interface DeliveryRhythm {
  kind: 'every' | 'weekdays' | 'monthly'
  /** From 1 for Monday to 7 for Sunday. */
  days: readonly number[]
  /** As it is typed. */
  monthDay: string
}

export const EVERY_DAY_RHYTHM: DeliveryRhythm = { kind: 'every', days: ALL_DAYS, monthDay: '' }

interface RhythmOf {
  days: readonly number[]
  monthDay?: number | null
}

export function rhythmOf({ days, monthDay }: RhythmOf): DeliveryRhythm {
  // The form still gets all days here, so that a switch away from monthly begins from a full week:
  // withKind then empties it for single days.
  if (monthDay) return { kind: 'monthly', days: ALL_DAYS, monthDay: String(monthDay) }
  // Only the length is compared, so the list must hold no day twice.
  if (days.length === ALL_DAYS.length) return EVERY_DAY_RHYTHM
  return { kind: 'weekdays', days, monthDay: '' }
}

/** From 1 to 31; null for what is no such day. */
export function monthDayOf(typed: string): number | null {
  // "07" gives 7, while "0", "32", "1.5" and a blank all end as null.
  const day = /^\d{1,2}$/.test(typed.trim()) ? Number(typed) : 0
  return day >= 1 && day <= 31 ? day : null
}

/** As it is sent. */
export function rhythmBody({ kind, days, monthDay }: DeliveryRhythm): {
  days?: number[]
  monthDay: number | null
} {
  // The days are left out for a monthly rhythm. A month day that cannot be read goes out as null,
  // so rhythmOk has to hold before this is called.
  if (kind === 'monthly') return { monthDay: monthDayOf(monthDay) }
  // Copied before sorting, because sort works in place and would reorder the form's own list. Days
  // chosen as 5, 1, 3 are sent as 1, 3, 5.
  return {
    days: kind === 'every' ? [...ALL_DAYS] : [...days].sort((a, b) => a - b),
    monthDay: null,
  }
}

export function rhythmOk({ kind, days, monthDay }: DeliveryRhythm): boolean {
  if (kind === 'monthly') return monthDayOf(monthDay) !== null
  return kind === 'every' || days.length > 0
}

/** Choosing single days begins with none: nobody wants all of them. */
export const withKind = (
  { days, monthDay }: DeliveryRhythm,
  kind: DeliveryRhythm['kind'],
): DeliveryRhythm => ({
  kind,
  days: kind === 'every' ? ALL_DAYS : days.length === ALL_DAYS.length ? [] : days,
  monthDay,
})

export const WEEKDAY_NAMES: readonly (readonly [day: number, name: string])[] = [
  [1, trk('Mon')],
  [2, trk('Tue')],
  [3, trk('Wed')],
  [4, trk('Thu')],
  [5, trk('Fri')],
  [6, trk('Sat')],
  [7, trk('Sun')],
]

/**
 * The order is that of the week and not of the choosing: 5 and 1 give "Mon, Fri".
 */
export const weekdaysText = (days: readonly number[]): string =>
  WEEKDAY_NAMES.filter(([day]) => days.includes(day))
    .map(([, name]) => tr(name))
    .join(', ')

export function rhythmLine({ days, monthDay }: RhythmOf): string {
  if (monthDay) return trf('Once a month, on day {0}', monthDay)
  if (days.length === ALL_DAYS.length) return tr('Every day')
  return days.length === 1 ? trf('Weekly, on {0}', weekdaysText(days)) : weekdaysText(days)
}

interface BillFacts {
  customer: string
  month: string
  invoiceNo: string
  shop: string
}

type Fill = (text: string, ...values: (string | number)[]) => string

/** It names what is still to pay: a wallet may have paid the rest. */
export function billReadyMessage(
  fill: Fill,
  {
    customer,
    month,
    due,
    invoiceNo,
    payLink,
    shop,
  }: BillFacts & {
    due: string
    payLink?: string | null | undefined
  },
): string {
  // Without a link the middle sentence is empty, and the filter drops it so that no double space
  // is left.
  return [
    fill(
      trk('Namaste {0}, your delivery bill for {1} is ready: {2} (bill {3}).'),
      customer,
      month,
      due,
      invoiceNo,
    ),
    payLink ? fill(trk('Pay here: {0}'), payLink) : '',
    fill(trk('Thank you — {0}'), shop),
  ]
    .filter(Boolean)
    .join(' ')
}

export function billPaidMessage(
  fill: Fill,
  { customer, paid, month, invoiceNo, shop, left }: BillFacts & { paid: string; left?: string },
): string {
  // Any text in left counts as still due, even one that says zero, so it has to be left out or
  // empty once the bill is paid in full.
  const received = left
    ? fill(
        trk(
          'Namaste {0}, we received {1} for your delivery bill for {2} (bill {3}). Still due: {4}.',
        ),
        customer,
        paid,
        month,
        invoiceNo,
        left,
      )
    : fill(
        trk(
          'Namaste {0}, we received {1} for your delivery bill for {2} (bill {3}). Nothing is due.',
        ),
        customer,
        paid,
        month,
        invoiceNo,
      )
  return `${received} ${fill(trk('Thank you — {0}'), shop)}`
}

/** For a bill that is not paid yet: what is open on it, and not what it came to. */
export function billDueMessage(
  fill: Fill,
  {
    customer,
    due,
    month,
    invoiceNo,
    payLink,
    shop,
  }: BillFacts & {
    due: string
    payLink?: string | null | undefined
  },
): string {
  return [
    fill(
      trk('Namaste {0}, your delivery bill for {1} is {2} (bill {3}).'),
      customer,
      month,
      due,
      invoiceNo,
    ),
    payLink ? fill(trk('Pay here: {0}'), payLink) : '',
    fill(trk('Thank you — {0}'), shop),
  ]
    .filter(Boolean)
    .join(' ')
}
