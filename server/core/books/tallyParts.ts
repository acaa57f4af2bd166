import { type Days, isWithin, type Posting, type Voucher, type VoucherType } from './voucher'

const KINDS: Record<VoucherType, string> = {
  'opening-balance': 'Journal',
  'old-bill': 'Journal',
  invoice: 'Sales',
  'credit-note': 'Credit Note',
  'sales-debit-note': 'Debit Note',
  payment: 'Receipt',
  refund: 'Payment',
  purchase: 'Purchase',
  'debit-note': 'Debit Note',
  'supplier-payment': 'Payment',
  expense: 'Payment',
  patti: 'Journal',
  'farmer-produce': 'Journal',
  'driver-advance': 'Journal',
  recharge: 'Journal',
  'storage-loan': 'Journal',
  milk: 'Journal',
  'advance-tax': 'Journal',
  'credit-used': 'Journal',
  'other-income': 'Receipt',
  'loan-drawdown': 'Receipt',
  'loan-repayment': 'Payment',
  girvi: 'Journal',
  transfer: 'Contra',
  'second-hand': 'Journal',
  journal: 'Journal',
}

/** What a document posts on one day: a voucher of the accountant's program. */
export interface Part {
  /** By this that program knows it again. */
  id: string
  kind: string
  number: string | null
  day: string
  postings: Posting[]
}

type Dated = Pick<Voucher, 'type' | 'id' | 'number' | 'day'> & {
  amountPaise?: number | null
  /** Of a payment: no money moved. */
  isMoneyless?: boolean | number | null
}

/** What a supplier or a farmer gives back came in. What a supplier doesn't give back moved nothing. */
function kindOf({
  type,
  amountPaise,
  isMoneyless,
}: Pick<Dated, 'type' | 'amountPaise' | 'isMoneyless'>): string {
  const isPaid = type === 'supplier-payment' || type === 'expense'
  if (!isPaid || (amountPaise ?? 0) >= 0) return KINDS[type]
  return isMoneyless ? 'Journal' : 'Receipt'
}

/** What counts on another day than the document's own stands there by itself, as a journal. */
export function partOf(
  { type, id, number, day: ownDay, amountPaise, isMoneyless }: Dated,
  day: string,
): Omit<Part, 'postings'> {
  return day === ownDay
    ? { id: `${type}-${id}`, kind: kindOf({ type, amountPaise, isMoneyless }), number, day }
    : { id: `${type}-${id}-${day}`, kind: 'Journal', number, day }
}

export function partsOf(voucher: Voucher, days: Days): Part[] {
  const isMoneyless = voucher.postings.every(({ account }) => account !== 'money')
  return [
    ...Map.groupBy(
      voucher.postings.filter(({ day }) => isWithin(day, days)),
      ({ day }) => day,
    ),
  ].map(([day, postings]) => ({ ...partOf({ ...voucher, isMoneyless }, day), postings }))
}
