import type { LineReading } from '#/books/banking/rules/lineReading'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import type { Entry } from './debt'
import { BANK_CHARGES, isOfMachine } from './lineWords'
import type { Movement } from './places'
import { type Beside, besideLine, refuseGone } from './reconcile'
import type { StatementRow } from './statementLines'

type Line = Saved<StatementRow>

/** It pays a day's cards some days later, less its fee. */
const BATCH_DAYS = 4
const MOST_FEE = 0.035

const creditOf = ({ creditPaise }: StatementRow): number => creditPaise

/** Many a shop has a line for the UPI of a day beside that of its cards, and takes about as much by both. */
const isOfCards = (line: StatementRow): boolean =>
  isOfMachine(line) && (!/\bupi\b/i.test(line.narration) || /\b(card|pos)\b/i.test(line.narration))

/** Whether what is missing of a day's cards may be what the machine keeps. */
const isFee = (takenPaise = 0, creditPaise: number): boolean =>
  takenPaise > creditPaise && takenPaise - creditPaise <= takenPaise * MOST_FEE

type Modes = readonly string[]
/** A machine that shows the UPI code, too, pays both at once. */
const WITH_UPI: Modes = ['CARD', 'UPI']
const KINDS: readonly Modes[] = [['CARD'], WITH_UPI]

interface Settled extends NonNullable<ReturnType<typeof settledAs>['settled']> {
  /** Where somebody has written it down. */
  fee: Movement | undefined
}

const isPayment = ({ paise, voucher }: Movement): boolean => paise > 0 && voucher.type === 'payment'

const paiseOf = ({ paise }: Movement): number => paise

/** The payments of each day that a line may pay at once. */
function takenIn(left: readonly Movement[], modes: Modes): Map<string, Movement[]> {
  const some = left.filter((one) => isPayment(one) && modes.includes(one.mode ?? ''))
  const days = [...Map.groupBy(some, ({ day }) => day)]
  // Where nobody paid by card, nothing was kept.
  return new Map(modes === WITH_UPI ? days.filter(([, all]) => hasMode(all, 'CARD')) : days)
}

const hasMode = (entries: readonly Movement[], wanted: string): boolean =>
  entries.some((one) => isPayment(one) && one.mode === wanted)

/**
 * Whose day a line of the machine's pays, and the lines that pay it together: two machines, or one that is closed twice
 * a day, pay a day in as many lines. Many a shop takes about as much by card each day, so that a line fits several:
 * first come the days after which most lines come, and a day is paid once.
 */
function dayPaid(
  line: Line,
  lines: Beside['lines'],
  takenOn: ReadonlyMap<string, number>,
  modes: Modes,
): { times: number; day?: string; together?: Line[] } {
  const ofMachine = lines.filter(isOfCards)
  const dayBefore = (date: string, ago: number): string => addDays(date, -ago) ?? ''
  const open = Map.groupBy(
    ofMachine.filter(({ entries, isIgnored }) => entries.length === 0 && !isIgnored),
    ({ txnDate }) => txnDate,
  )
  const paying = (day: string, some: Line[]): Line[] => {
    // After a holiday the lines of two days come at once, those of the later day last.
    const parts = some.flatMap((one, at) => [[one], some.slice(Math.max(0, at - 1), at + 1)])
    // Beside a machine that pays only cards the UPI of the day has a line of its own.
    const all = modes === WITH_UPI ? some.map((one) => [one]) : [...parts, some]
    return all.findLast((one) => isFee(takenOn.get(day), sumOf(one, creditOf))) ?? []
  }
  const usual = Array.from({ length: BATCH_DAYS + 1 }, (_, ago) => ({
    ago,
    times:
      // Others than the machine's say "settlement", too: what pays the UPI of a day leaves its cards.
      ofMachine.filter(
        ({ entries, txnDate }) =>
          hasMode(entries, 'CARD') &&
          hasMode(entries, 'UPI') === (modes === WITH_UPI) &&
          entries.some((one) => isPayment(one) && one.day === dayBefore(txnDate, ago)),
      ).length + sumOf([...open], ([date, some]) => paying(dayBefore(date, ago), some).length),
  })).toSorted((a, b) => b.times - a.times || Math.abs(a.ago - 1) - Math.abs(b.ago - 1))
  const times = usual[0]!.times
  const isPaid = new Set<string>()
  for (const { ago } of usual) {
    for (const [date, some] of open) {
      const day = dayBefore(date, ago)
      const together = isPaid.has(day) ? [] : paying(day, some)
      if (together.some(({ id }) => id === line.id)) return { day, together, times }
      if (together.length === 0) continue
      isPaid.add(day)
      open.set(
        date,
        some.filter((one) => !together.includes(one)),
      )
    }
  }
  return { times }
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

/** The payments of one day that a line pays, less a fee: a new receipt would be their money a second time. */
function settledIn(shop: Shop, line: Line): Settled | null {
  if (!isOfCards(line)) return null
  const beside = besideLine(shop, line)
  // A shop has one kind of machine: the one that explains more of its lines. A line that pays the cards of two days is
  // none that pays one day's UPI, too.
  const [usual] = KINDS.map((modes) => settledAs(beside, line, modes)).toSorted(
    (a, b) => b.times - a.times,
  )
  const found = usual?.settled
  if (!found) return null
  const { feePaise } = found
  const fee = beside.left.find(
    ({ voucher, paise, day: paidFor }) =>
      voucher.type === 'expense' &&
      paise === -feePaise &&
      Math.abs(daysBetween(paidFor, line.txnDate) ?? Infinity) <= BATCH_DAYS &&
      expenses(shop).find(voucher.id)?.category === BANK_CHARGES,
  )
  return { ...found, fee }
}

function settledAs({ left, lines }: Pick<Beside, 'lines' | 'left'>, line: Line, modes: Modes) {
  const taken = takenIn(left, modes)
  const takenOn = new Map([...taken].map(([day, entries]) => [day, sumOf(entries, paiseOf)]))
  const { times, day, together } = dayPaid(line, lines, takenOn, modes)
  if (!day || !together) return { times }
  const { creditPaise } = line
  const ofDay = taken.get(day)!
  const sharePaise = (creditPaise * takenOn.get(day)!) / sumOf(together, creditOf)
  const entries = together.length > 1 ? nearestTo(sharePaise, ofDay) : ofDay
  const takenPaise = sumOf(entries, paiseOf)
  if (!isFee(takenPaise, creditPaise)) return { times }
  const hasUpi = modes === WITH_UPI
  const feePaise = takenPaise - creditPaise
  return { times, settled: { day, takenPaise, feePaise, entries, hasUpi } }
}

export function cardsIn(shop: Shop, line: Line): LineReading<'cards'> | null {
  const settled = settledIn(shop, line)
  if (!settled) return null
  const { day, takenPaise, feePaise, hasUpi } = settled
  return { kind: 'cards', day, takenPaise, feePaise, ...(hasUpi && { hasUpi }) }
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
  if (fee) return [...entries, fee].map(entryOf)
  // A payment of that day was corrected since, and so the fee of before is another.
  for (const { kind, id } of line.matched) {
    if (kind === 'expense' && !expenses(shop).get(id).voidedAt) {
      expenses(shop).change(id, { voidedAt: shop.db.stamp(), voidReason: line.narration })
    }
  }
  return [...entries.map(entryOf), writeFee(feePaise)]
}
