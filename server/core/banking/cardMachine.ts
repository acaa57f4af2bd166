import type { LineDraft } from '#/books/banking/client'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import type { Entry } from './debt'
import { BANK_CHARGES } from './lineWords'
import type { Movement } from './places'
import { type Beside, besideBank } from './reconcile'
import type { StatementRow } from './statementLines'

type Line = Saved<StatementRow>

const MACHINE = /\b(pos|card|edc|merchant|mrch|settle(ment)?|tid|mid)\b/i
/** It pays a day's cards some days later, less its fee. */
const BATCH_DAYS = 4
const MOST_FEE = 0.035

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
 * Whose day each line of the machine's pays, by its id. Many a shop takes about as much by card each day, so that a
 * line alone fits several: first come the days after which most lines come, and a day is paid once.
 */
function daysPaid(
  lines: Beside['lines'],
  takenOn: ReadonlyMap<string, number>,
): ReadonlyMap<string, string> {
  const ofMachine = lines.filter(isOfMachine)
  const dayBefore = (line: Line, ago: number): string => addDays(line.txnDate, -ago) ?? ''
  // Others than the machine's say "settlement", too: what pays the UPI of a day leaves its cards.
  const fits = ({ entries, isIgnored, creditPaise }: Beside['lines'][number], day: string) =>
    entries.length > 0
      ? entries.some((entry) => entry.mode === 'CARD' && entry.day === day)
      : !isIgnored && isFee(takenOn.get(day), creditPaise)
  const usual = Array.from({ length: BATCH_DAYS + 1 }, (_, ago) => ({
    ago,
    times: ofMachine.filter((line) => fits(line, dayBefore(line, ago))).length,
  })).toSorted((a, b) => b.times - a.times || Math.abs(a.ago - 1) - Math.abs(b.ago - 1))
  const paid = new Map<string, string>()
  const isPaid = new Set<string>()
  for (const { ago } of usual) {
    for (const line of ofMachine.toReversed()) {
      const day = dayBefore(line, ago)
      if (paid.has(line.id) || isPaid.has(day) || !fits(line, day)) continue
      paid.set(line.id, day)
      isPaid.add(day)
    }
  }
  return paid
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
  const day = daysPaid(lines, takenOn).get(line.id)
  const entries = taken.get(day ?? '')
  if (!day || !entries) return null
  const takenPaise = takenOn.get(day)!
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
  const settled =
    settledIn(shop, line) ??
    refuse(409, 'ENTRY_GONE', 'One of these entries is matched or changed. Look at the list again.')
  const { entries, fee, feePaise } = settled
  return [...entries.map(entryOf), fee ? entryOf(fee) : writeFee(feePaise)]
}
