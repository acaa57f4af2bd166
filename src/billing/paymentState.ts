import { tr, trf } from '../i18n/tr'
import { isRecord } from '../net/isRecord'
import { indiaDay } from './indiaDay'
import { formatPaise } from './units'

export interface StatusBadge {
  label: string
  tone: 'success' | 'danger' | 'warning' | 'neutral'
}

/** What was paid against each bill, by the bill's own id or the server's, as far as this phone holds the payments. */
export interface PaidMap extends ReadonlyMap<string, number> {
  /** The part of it that the server has not put on a bill yet: no sum of its own has that. */
  readonly waiting?: ReadonlyMap<string, number>
  /** What each payment on account has left that no bill has used. */
  readonly unused?: readonly number[]
}

interface PaymentRecord {
  deletedAt: number | null
  allocations: readonly unknown[]
  invoiceId: string | null
  syncState: string
  /** The server's word on it. */
  status?: string | undefined
  amountPaise?: number | null | undefined
  unappliedPaise?: number | undefined
  isAdvance?: boolean | undefined
}

interface MoneyHere extends PaymentRecord {
  unappliedPaise: number
  isAdvance: boolean
}

export interface OwedBill {
  id: string
  serverId: string | null
  totalPaise: number
  /** Added by debit notes. */
  debitedPaise?: number | null | undefined
  /** Taken away by credit notes. */
  creditedPaise?: number | null | undefined
  /** What the server says was paid on it, to whomever; nothing where it has not said. */
  amountPaidPaise?: number | null | undefined
}

/** Whether the server has said who pays what of a bill: that is read a moment after the bill was sent. */
export const isTold = ({ serverId, amountPaidPaise }: OwedBill): boolean =>
  Boolean(serverId) && amountPaidPaise !== null

interface SaleBill extends OwedBill {
  syncState: string
  offlineNumber?: unknown
  dueDate: number | null
}

interface Payable {
  isDraft: boolean
  totalPaise: number
  paidPaise: number
  dueDate: number | null
}

interface BadgeOptions {
  /** Put the amount into the label. */
  amount?: boolean
  now?: number
  /** Paid, too, with money that no bill has used. */
  onAccountPaise?: number | undefined
}

const GONE: readonly unknown[] = ['CANCELLED', 'REFUNDED']

/** Cancelled or given back: it goes on naming the bill that it was taken for. */
export const isGone = ({ status }: { status?: string | undefined }): boolean =>
  GONE.includes(status)

/** Of no use to another bill: given back, or held for one thing alone, such as a deposit. */
const NOT_FREE: readonly unknown[] = [...GONE, 'HELD']

/** An advance waits for its own order. */
const isOnAccount = (payment: PaymentRecord): boolean =>
  payment.deletedAt === null &&
  !NOT_FREE.includes(payment.status) &&
  payment.syncState !== 'error' &&
  !payment.isAdvance &&
  (payment.allocations.length > 0 || !payment.invoiceId)

export function paidByInvoice(payments: readonly PaymentRecord[]): PaidMap {
  const paid = new Map<string, number>()
  const waiting = new Map<string, number>()
  const unused = payments.filter(isOnAccount).map(({ unappliedPaise = 0 }) => unappliedPaise)
  const add = (invoiceId: unknown, amount: unknown, ...sums: Map<string, number>[]) => {
    if (typeof invoiceId !== 'string' || !invoiceId) return
    if (typeof amount !== 'number' || !Number.isFinite(amount)) return
    for (const sum of sums) sum.set(invoiceId, (sum.get(invoiceId) ?? 0) + Math.trunc(amount))
  }
  for (const payment of payments) {
    if (payment.deletedAt !== null || isGone(payment)) continue
    if (payment.allocations.length > 0) {
      for (const part of payment.allocations) {
        if (isRecord(part)) add(part.invoiceId, part.amountPaise, paid)
      }
    } else if (payment.syncState !== 'error') {
      add(payment.invoiceId, payment.amountPaise ?? 0, paid, waiting)
    }
  }
  return Object.assign(paid, { waiting, unused })
}

/** What was paid and no bill has used: it pays whatever is due first. */
const paidOnAccount = (payments: readonly MoneyHere[]): number =>
  payments.filter(isOnAccount).reduce((sum, { unappliedPaise }) => sum + unappliedPaise, 0)

const sumOn = ({ id, serverId }: OwedBill, sums: ReadonlyMap<string, number>): number =>
  (sums.get(id) ?? 0) + ((serverId && serverId !== id && sums.get(serverId)) || 0)

/** Whoever sees only their own payments lacks what others took: asked for again, it was booked twice. */
export const paidOn = (bill: OwedBill, paid: PaidMap): number =>
  typeof bill.amountPaidPaise === 'number' && paid.waiting
    ? bill.amountPaidPaise + sumOn(bill, paid.waiting)
    : sumOn(bill, paid)

const owedOn = (bill: OwedBill): number =>
  Math.max(0, bill.totalPaise + (bill.debitedPaise ?? 0) - (bill.creditedPaise ?? 0))

interface Opening {
  type: string | null
  openingBalancePaise: number | null
  paidBeforePaise?: number | null
}

/**
 * What a customer still owes of an old balance, once the money on account is taken off it. Below zero it is what
 * bills are paid with: what was paid for goods that came back counts, too, until it is given back.
 */
export function oldBalanceLeft(
  customer: Opening,
  payments: readonly MoneyHere[],
  bills: readonly OwedBill[],
): number {
  const { type, openingBalancePaise, paidBeforePaise } = customer
  // Whoever was owed money and has got it has paid nothing ahead.
  const before = type === 'VENDOR' ? 0 : (openingBalancePaise ?? 0) + (paidBeforePaise ?? 0)
  const paid = paidByInvoice(payments)
  const forReturned = bills.map((bill) => Math.max(0, paidOn(bill, paid) - owedOn(bill)))
  return forReturned.reduce((left, paise) => left - paise, before - paidOnAccount(payments))
}

/** What is still to be paid; nothing while the payments are being read. */
export const outstandingPaise = (
  bill: OwedBill,
  paid: PaidMap | null | undefined,
): number | undefined => (paid ? Math.max(0, owedOn(bill) - paidOn(bill, paid)) : undefined)

const withAmount = (label: string, paise: number, { amount }: BadgeOptions): string =>
  amount ? `${label} ${formatPaise(paise)}` : label

function settlementBadge(
  total: number,
  paid: number,
  due: number | null,
  options: BadgeOptions,
): StatusBadge {
  if (paid >= total) return { label: tr('Paid'), tone: 'success' }
  const left = Math.min(total, total - paid)
  if (due !== null && indiaDay(due) < indiaDay(options.now)) {
    return { label: withAmount(tr('Overdue'), left, options), tone: 'danger' }
  }
  if (paid > 0) {
    const label = options.amount
      ? trf('Part paid {0} of {1}', formatPaise(paid), formatPaise(total))
      : tr('Part paid')
    return { label, tone: 'warning' }
  }
  return { label: withAmount(tr('Unpaid'), left, options), tone: 'neutral' }
}

export function invoiceBadge(
  bill: SaleBill,
  paid: PaidMap | null | undefined,
  options: BadgeOptions = {},
): StatusBadge | undefined {
  const numbered = Boolean(bill.offlineNumber)
  if (bill.syncState === 'error') {
    return { label: numbered ? tr('Needs attention') : tr('Needs review'), tone: 'danger' }
  }
  if (bill.syncState !== 'synced') {
    return { label: numbered ? tr('Offline · waiting to sync') : tr('Draft'), tone: 'neutral' }
  }
  if (!paid) return undefined
  const owed = owedOn(bill)
  const received = paidOn(bill, paid) + (options.onAccountPaise ?? 0)
  const isCredited = Number(bill.creditedPaise) > 0 && received === 0 && owed === 0
  return isCredited
    ? { label: tr('Credited'), tone: 'success' }
    : settlementBadge(owed, received, bill.dueDate, options)
}

export function payableBadge(
  bill: Payable | null | undefined,
  options: BadgeOptions = {},
): StatusBadge | undefined {
  if (!bill) return undefined
  if (bill.isDraft) return { label: tr('Draft'), tone: 'neutral' }
  return settlementBadge(bill.totalPaise, bill.paidPaise, bill.dueDate, options)
}
