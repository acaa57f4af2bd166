import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import type { Account } from './accounts'
import type { Booked } from './closedYears'

/** Days in India, "YYYY-MM-DD"; both belong to the period. */
export interface Days {
  from: string
  to: string
}

export const FIRST_DAY = '0000-01-01'
export const LAST_DAY = '9999-12-31'
export const ALL_DAYS: Days = { from: FIRST_DAY, to: LAST_DAY }

/** What is asked of the books: some days, and of one party alone if it is named. */
export interface Asked extends Days {
  contactId?: string
  /**
   * By the days that stand on the documents, as returns and customers have them. The books have what came after its
   * year was closed on a later one.
   */
  asDated?: boolean
}

/** Such a document, on the day that is asked for. */
export const asAsked = <Document extends Booked>(
  document: Document,
  { asDated }: Asked,
): Document => (asDated && document.bookedOn ? { ...document, bookedOn: null } : document)

export const isWithin = (day: string, { from, to }: Days): boolean => from <= day && day <= to

/** The kinds as the application names them. */
export type VoucherType =
  | 'opening-balance'
  | 'old-bill'
  | 'invoice'
  | 'credit-note'
  | 'sales-debit-note'
  | 'payment'
  | 'refund'
  | 'purchase'
  | 'debit-note'
  | 'supplier-payment'
  | 'expense'
  | 'patti'
  | 'farmer-produce'
  | 'driver-advance'
  | 'recharge'
  | 'storage-loan'
  | 'milk'
  | 'other-income'
  | 'advance-tax'
  | 'credit-used'
  | 'loan-drawdown'
  | 'loan-repayment'
  | 'girvi'
  | 'transfer'
  | 'second-hand'
  | 'journal'

export type TaxHead = 'CGST' | 'SGST' | 'UTGST' | 'IGST' | 'CESS'

export interface Amount {
  account: Account
  /** A debit is above zero, a credit below. */
  paise: number
  /** Of GST: which of its taxes. */
  tax?: TaxHead
  /** Of money: how it came or went. */
  mode?: string
  /** Of money: the shop's account that it was said to be in. */
  bankAccountId?: string | null
  /** Of money: a cheque that the bank has not paid yet. */
  isUncleared?: boolean
}

export interface Posting extends Amount {
  day: string
  contactId: string | null
}

/** A document as it stands in the books. Its postings come to zero on each of their days. */
export interface Voucher {
  type: VoucherType
  id: string
  number: string | null
  day: string
  /** The moment, where the document knows it. */
  at?: string
  contactId: string | null
  partyName: string | null
  narration: string | null
  /** What people know the document by: its total. */
  amountPaise: number
  /** Of one that stands for several in a sum. */
  count?: number
  /** Nothing changed hands: the money stays as store credit. */
  isKept?: boolean
  /** The same on the refund that leaves a bill, and on the payment that it is held as from then on. */
  keptFor?: string
  postings: Posting[]
}

export const GROUPS = ['all', 'day', 'month', 'contact'] as const
export type GroupBy = (typeof GROUPS)[number]

/** What the documents of one kind come to in a group: a day, a month "2026-12", a party's id, or "" for all. */
export interface Sum {
  type: VoucherType
  group: string
  count: number
  /** What they post on each side. */
  debitPaise: number
  /** How many of them move an account. */
  entries: Partial<Record<Account, number>>
  amounts: Amount[]
}

/** One line of what was sold, or below zero of what came back: for profit, HSN codes and returns. */
export interface Sold {
  type: VoucherType
  documentId: string
  number: string | null
  day: string
  contactId: string
  partyName: string
  /** Of the buyer, as the document names it. */
  gstin: string | null
  /** The state where it was supplied, by its code. */
  place: string
  interState: boolean
  reverseCharge: boolean
  /** Of the app that pays its tax. */
  ecoGstin?: string
  supplyType: 'EXPORT' | 'SEZ' | null
  productId: string | null
  serviceItemId: string | null
  isCharge: boolean
  name: string
  hsnCode: string
  unit: string | null
  /** How many of the item's own units a pack holds that was sold as one. */
  packFactor?: string
  /** In thousandths of the item's own unit, free pieces too. */
  millis: number
  /** Of ornaments: the metal in all pieces of the line. */
  netMg?: number
  /** Of pieces that have one each: chassis, IMEI or serial numbers. */
  numbers?: readonly string[]
  /** Before GST. Land, and what was paid for the buyer, are in it and not in the taxable value. */
  netPaise: number
  taxablePaise: number
  discountPaise: number
  gstRateBps: number
  taxes: Record<TaxHead, number>
  /** The day of a bill without GST. Whatever comes back of it has that day, too. */
  withoutGstOn?: string
  /** It came back too late to lower the tax: no return tells of it. */
  taxStays?: true
  /** What was paid for the buyer earns the shop nothing. */
  onBehalf: boolean
  /** Produce that a commission agent has sold for a farmer: taxed on his bill, and no earning of his. */
  isFarmers?: true
  /** Outside GST. */
  isLiquor: boolean
  /** On a bill without GST: whether the item bears none by itself. Older lines do not say it. */
  isExempt?: boolean
  /** What the whole bill comes to; of a note, the bill that it belongs to. */
  billTotalPaise: number
  /** What a note comes to, as its buyer has it on paper; below zero what came back. */
  notePaise?: number
}

/** Why the tax on something bought is not claimed back. */
export type Unclaimed = 'NO_GSTIN' | 'LAW' | 'OWNER' | 'SCHEME' | 'TOO_LATE'

/** What was bought at one rate on one document, or below zero what went back: for input credit. */
export interface Bought {
  type: VoucherType
  documentId: string
  number: string | null
  day: string
  contactId: string | null
  partyName: string
  /** Of the supplier. */
  gstin: string | null
  /** The shop pays the tax itself. */
  reverseCharge: boolean
  taxablePaise: number
  taxes: Record<TaxHead, number>
  unclaimed: Unclaimed | null
}

/** Tax on money that came in without being a sale: returns tell of it, and no list of what was sold. */
export type TaxedIncome = Pick<
  Sold,
  'documentId' | 'day' | 'partyName' | 'name' | 'gstRateBps' | 'taxablePaise' | 'taxes'
> & {
  /** When it was entered. */
  cameAt: string
}

/** Records of a desk that hold money from customers, where that is no payment. */
export interface Received {
  kind: Kind
  /** How much one of them says was received. Less of it is for whoever may refund. */
  paiseIn: (record: never) => number
}

/** How the books read one kind of document. Whoever adds a kind writes one of these. */
export interface Source {
  type: VoucherType
  /** Every document that counts and has such postings; what else is found among them is left out. */
  vouchers: (shop: Shop, asked: Asked) => Voucher[]
  /** The same, added up by the database: for kinds of which a shop has tens of thousands. */
  sums?: (shop: Shop, asked: Asked, by: GroupBy) => Sum[]
  /** The lines of what was sold or came back, for kinds that have them. */
  sold?: (shop: Shop, asked: Asked) => Iterable<Sold>
  bought?: (shop: Shop, days: Days) => Iterable<Bought>
  /** Says in which of the shop's accounts its money is, for documents that can keep that. */
  place?: (shop: Shop, id: string, bankAccountId: string | null) => void
  /** Where only some of them can: a day's sum has no place of its own. */
  canPlace?: (id: string) => boolean
  taxedIncome?: (shop: Shop, days: Days) => Iterable<TaxedIncome>
  received?: Received
}

/** Amounts of nothing say nothing. */
export const amounts = (...all: Amount[]): Amount[] => all.filter(({ paise }) => paise !== 0)
