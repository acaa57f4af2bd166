import type { WALLET_SOURCES } from '../rules/walletSources'

export type WalletSource = (typeof WALLET_SOURCES)[number]

/** "billing" while a server takes its time over it. */
export type MonthBillState = 'none' | 'billing' | 'draft' | 'issued'

export interface MonthBillLine {
  productId: string
  productName: string | null
  quantity: string
  unit: string | null
  days: number
  /** An item whose price changed within the month has a line for each. */
  ratePaise: number | null
}

export interface MonthBillRow {
  contactId: string
  customerName: string | null
  customerPhone: string | null
  lines: MonthBillLine[]
  walletPaise: number | null
  /** All that they owe, also from the old paper book. Older servers do not say. */
  owedPaise?: number
  /** Set where the bill takes the customer past their credit limit. */
  overLimit: { blocked: boolean; afterBillPaise: number; limitPaise: number } | null
  bill: {
    state: MonthBillState
    invoiceId: string | null
    invoiceNumber: string | null
    totalPaise: number | null
    balanceDuePaise: number | null
  }
  payLink: string | null
}

export interface DeliveryMonthBills {
  billDate: string
  billableProblem: string | null
  counts: { toBill: number }
  /** Days with deliveries that nobody marked, and of how many households: they are on no bill. */
  unmarked?: { day: string; count: number }[]
  /** Who had no day marked at all. */
  missing?: string[]
  items: MonthBillRow[]
}

export interface Skipped {
  contactId: string
  reason: string
}

interface Done {
  contactId: string
  invoiceId: string
}

export interface MadeMonthBills {
  made: Done[]
  skipped: Skipped[]
}

export interface IssuedMonthBills {
  issued: Done[]
  skipped: Skipped[]
}

export interface AppliedWallets {
  applied: (Done & { amountPaise: number })[]
}

export interface DeliveryRate {
  id: string
  productName: string | null
  unit: string | null
  fromDay: string
  ratePaise: number
  note: string | null
  state: 'past' | 'current' | 'upcoming'
}

export interface DeliveryRateBody {
  productId: string
  fromDay: string
  ratePaise: number
  note?: string
}

export interface DeliveryWallets {
  totalPaise: number
  items: { contactId: string; customerName: string | null; walletPaise: number }[]
}

export interface DeliveryWallet {
  walletPaise: number
  /** What this month's deliveries come to by now, priced as the bill will be. */
  monthSoFarPaise: number | null
  /** What last month's come to, while its bill is not issued: the wallet pays that first. */
  lastMonthPaise: number | null
  /** Why that is not known. */
  monthSoFarNote: string | null
  leftPaise: number | null
  shortPaise: number | null
}

export interface CollectionRow {
  contactId: string
  customerName: string | null
  customerPhone: string | null
  /** What they get. */
  planName: string | null
  billState: 'none' | 'draft' | 'due' | 'paid'
  balanceDuePaise: number
  /** Who owes all of it, and on which bills. Older servers do not say. */
  payer?: {
    contactId: string
    name: string | null
    /** Where it is one alone: older phones know no other. */
    invoiceId: string | null
    invoiceIds?: readonly string[]
  } | null
  tradeFields: Record<string, unknown> | null
}

/** What the households owe, route by route. */
export interface CollectionSheet {
  month: string
  routes: string[]
  total: number
  unpaid: number
  dueTotalPaise?: number
  areas: {
    area: string | null
    count: number
    unpaid: number
    dueTotalPaise?: number
    rows: CollectionRow[]
  }[]
}
