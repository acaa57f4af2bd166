import type { LineDraft } from '#/books/banking/client'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import type { Entry } from './debt'
import { BANK_CHARGES } from './lineWords'
import type { Movement } from './places'
import { besideBank } from './reconcile'
import type { StatementRow } from './statementLines'

type Line = Saved<StatementRow>

const MACHINE = /\b(pos|card|edc|merchant|mrch|settle(ment)?|tid|mid)\b/i
/** It pays a day's cards some days later, less its fee. */
const BATCH_DAYS = 4
const MOST_FEE = 0.035

interface Settled {
  day: string
  takenPaise: number
  feePaise: number
  entries: Movement[]
  /** The fee, where somebody has written it down. */
  fee: Movement | undefined
}

/** The card payments of one day that a line pays, less a fee: a new receipt would be their money a second time. */
function settledIn(shop: Shop, line: Line): Settled | null {
  const { accountId, creditPaise, narration, txnDate } = line
  if (creditPaise === 0 || !MACHINE.test(narration)) return null
  const { left } = besideBank(shop, accountId)
  const ago = (day: string): number => daysBetween(day, txnDate) ?? -1
  const taken = left.filter(
    ({ paise, mode, voucher, day }) =>
      paise > 0 && mode === 'CARD' && voucher.type === 'payment' && ago(day) >= 0,
  )
  const days = [...Map.groupBy(taken, ({ day }) => day)]
    .filter(([day]) => ago(day) <= BATCH_DAYS)
    .toSorted(([a], [b]) => ago(a) - ago(b))
  for (const [day, entries] of days) {
    const takenPaise = sumOf(entries, ({ paise }) => paise)
    const feePaise = takenPaise - creditPaise
    if (feePaise <= 0 || feePaise > takenPaise * MOST_FEE) continue
    const fee = left.find(
      ({ voucher, paise, day: paidOn }) =>
        voucher.type === 'expense' &&
        paise === -feePaise &&
        Math.abs(ago(paidOn)) <= BATCH_DAYS &&
        expenses(shop).find(voucher.id)?.category === BANK_CHARGES,
    )
    return { day, takenPaise, feePaise, entries, fee }
  }
  return null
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
