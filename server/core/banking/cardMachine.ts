import type { LineDraft } from '#/books/banking/client'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import type { Entry } from './debt'
import { BANK_CHARGES } from './lineWords'
import type { Movement } from './places'
import { type Beside, besideBank, refuseGone } from './reconcile'
import type { StatementRow } from './statementLines'

type Line = Saved<StatementRow>

const MACHINE = /\b(pos|card|edc|merchant|mrch|settle(ment)?|tid|mid)\b/i
/** It pays a day's cards some days later, less its fee. */
const BATCH_DAYS = 4
const MOST_FEE = 0.035

const creditOf = ({ creditPaise }: StatementRow): number => creditPaise

const isOfMachine = ({ creditPaise, narration }: StatementRow): boolean =>
  creditPaise > 0 && MACHINE.test(narration)

/** Whether what is missing of a day's cards may be what the machine keeps. */
const isFee = (takenPaise = 0, creditPaise: number): boolean =>
  takenPaise > creditPaise && takenPaise - creditPaise <= takenPaise * MOST_FEE

interface Settled {
  day: string
  takenPaise: number
  feePaise: number
  entries: Movement[]
  /** The fee, where somebody has written it down. */
  fee: Movement | undefined
}

/**
 * Whose day a line of the machine's pays, and the lines that pay it together: two machines, or one that is closed twice
 * a day, pay a day in as many lines. Many a shop takes about as much by card each day, so that a line fits several:
 * first come the days after which most lines come, and a day is paid once.
 */
function dayPaid(
  line: Line,
  lines: Beside['lines'],
  takenOn: ReadonlyMap<string, number>,
): { day: string; together: Line[] } | undefined {
  const ofMachine = lines.filter(isOfMachine)
  const dayBefore = (date: string, ago: number): string => addDays(date, -ago) ?? ''
  const open = Map.groupBy(
    ofMachine.filter(({ entries, isIgnored }) => entries.length === 0 && !isIgnored),
    ({ txnDate }) => txnDate,
  )
  const paying = (day: string, some: Line[]): Line[] => {
    // After a holiday the lines of two days come at once, those of the later day last.
    const parts = some.flatMap((one, at) => [[one], some.slice(Math.max(0, at - 1), at + 1)])
    return [...parts, some].findLast((all) => isFee(takenOn.get(day), sumOf(all, creditOf))) ?? []
  }
  const usual = Array.from({ length: BATCH_DAYS + 1 }, (_, ago) => ({
    ago,
    times:
      // Others than the machine's say "settlement", too: what pays the UPI of a day leaves its cards.
      ofMachine.filter(({ entries, txnDate }) =>
        entries.some(({ mode, day }) => mode === 'CARD' && day === dayBefore(txnDate, ago)),
      ).length + sumOf([...open], ([date, some]) => paying(dayBefore(date, ago), some).length),
  })).toSorted((a, b) => b.times - a.times || Math.abs(a.ago - 1) - Math.abs(b.ago - 1))
  const isPaid = new Set<string>()
  for (const { ago } of usual) {
    for (const [date, some] of open) {
      const day = dayBefore(date, ago)
      const together = isPaid.has(day) ? [] : paying(day, some)
      if (together.some(({ id }) => id === line.id)) return { day, together }
      if (together.length === 0) continue
      isPaid.add(day)
      open.set(
        date,
        some.filter((one) => !together.includes(one)),
      )
    }
  }
  return undefined
}

/** Of a day's card payments those that come nearest to a sum: none tells its machine. */
function nearestTo(wantedPaise: number, all: readonly Movement[]): Movement[] {
  // Sums that are about the same count once: a busy day has more of them than can be tried.
  const step = Math.max(1, wantedPaise / 1000)
  const sums = new Map([[0, { paise: 0, some: [] as Movement[] }]])
  for (const one of all) {
    const soFar = [...sums.values()]
    for (const { paise: before, some } of soFar) {
      const paise = before + one.paise
      const about = Math.round(paise / step)
      if (paise <= wantedPaise * (1 + MOST_FEE) && !sums.has(about)) {
        sums.set(about, { paise, some: [...some, one] })
      }
    }
  }
  const apart = ({ paise }: { paise: number }): number => Math.abs(paise - wantedPaise)
  return [...sums.values()].reduce((a, b) => (apart(b) < apart(a) ? b : a)).some
}

/** The card payments of one day that a line pays, less a fee: a new receipt would be their money a second time. */
function settledIn(shop: Shop, line: Line): Settled | null {
  const { accountId, creditPaise, txnDate } = line
  if (!isOfMachine(line)) return null
  const { left, lines } = besideBank(shop, accountId)
  const taken = Map.groupBy(
    left.filter(
      ({ paise, mode, voucher }) => paise > 0 && mode === 'CARD' && voucher.type === 'payment',
    ),
    ({ day }) => day,
  )
  const takenOn = new Map(
    [...taken].map(([day, entries]) => [day, sumOf(entries, ({ paise }) => paise)]),
  )
  const paid = dayPaid(line, lines, takenOn)
  if (!paid) return null
  const { day, together } = paid
  const ofDay = taken.get(day)!
  const sharePaise = (creditPaise * takenOn.get(day)!) / sumOf(together, creditOf)
  const entries = together.length > 1 ? nearestTo(sharePaise, ofDay) : ofDay
  const takenPaise = sumOf(entries, ({ paise }) => paise)
  if (!isFee(takenPaise, creditPaise)) return null
  const feePaise = takenPaise - creditPaise
  const fee = left.find(
    ({ voucher, paise, day: paidFor }) =>
      voucher.type === 'expense' &&
      paise === -feePaise &&
      Math.abs(daysBetween(paidFor, txnDate) ?? Infinity) <= BATCH_DAYS &&
      expenses(shop).find(voucher.id)?.category === BANK_CHARGES,
  )
  return { day, takenPaise, feePaise, entries, fee }
}

export function cardsIn(shop: Shop, line: Line): LineDraft['cards'] {
  const settled = settledIn(shop, line)
  if (!settled) return null
  const { day, takenPaise, feePaise } = settled
  return { day, takenPaise, feePaise }
}

const entryOf = ({ voucher: { type: kind, id } }: Movement): Entry => ({ kind, id })

/** @param writeFee makes the expense that the fee is */
export function cardsOnLine(
  shop: Shop,
  line: Line,
  writeFee: (feePaise: number) => Entry,
): Entry[] {
  const settled = settledIn(shop, line) ?? refuseGone()
  const { entries, fee, feePaise } = settled
  return [...entries.map(entryOf), fee ? entryOf(fee) : writeFee(feePaise)]
}
