import type { Lang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { TurnoverWarning } from '#/tax/returns/rules/limitLines'
import type { AgingBucket, PeriodPair } from './rules/aging'
import type { MONEY_SOURCES } from './rules/moneySources'

/** The shop's figures as the server works them out from its issued bills and payments. */

export interface DashboardReport {
  period: { from: string; to: string }
  sales: PeriodPair
  collected: PeriodPair
  expenses: PeriodPair
  /** What customers owed at the end of each period. */
  outstandingAsAt: PeriodPair
  returns?: { currentPaise: number }
  /** All that customers owe now. */
  receivablePaise: number
  advancesHeldPaise?: number
  gstPayable: {
    /** The tax of the days. */
    currentPaise: number
    /** What the return comes to so far, less what was paid of it. Kept answers of an earlier version have none. */
    returnPaise?: number
    returnLabel: string
    dueDate: string
    turnoverWarnings?: readonly TurnoverWarning[]
  }
  /** By month, as "2026-12". */
  monthlySeries: readonly { month: string; salesPaise: number; collectedPaise?: number }[]
  paymentStatus: {
    totalCount: number
    paidCount: number
    pendingCount: number
    overdueCount: number
  }
}

/** A missing bucket is empty. */
export type ReceivablesAging = Partial<Record<AgingBucket, number>>

export interface CustomerSummary {
  receivableCustomerCount: number
  overduePaise: number
  overdueCustomerCount: number
  newThisMonthCount: number
  advancesHeldPaise: number
  /** Of that, what pays the customers' dues already. */
  advancesTakenOffPaise: number
  /** Days from bill to payment; null when nobody has paid. */
  avgCollectionDays: number | null
  collectionSampleCount: number
  priorAvgCollectionDays: number | null
  priorCollectionSampleCount: number
}

export interface AdvancesHeld {
  count: number
  /** Without what is taken off already. */
  totalPaise: number
  items: readonly {
    paymentId: string
    customer: string | null
    /** What it was taken for; null for money paid on account. */
    source: keyof typeof MONEY_SOURCES | null
    /** It pays what the customer owes already, though no bill has used it yet. */
    isTakenOff: boolean
    /** It pays whatever they owe next. */
    isFree?: boolean
    reference: string | null
    receivedAt: string
    heldPaise: number
  }[]
}

export interface ActivityEvent {
  id: string
  kind: 'INVOICE_ISSUED' | 'PAYMENT_RECEIVED'
  at: string
  amountPaise: number
  partyName: string | null
  invoiceNumber: string | null
}

interface CashShare {
  totalPaise: number
  cashPaise: number
  /** Null when no money moved. */
  cashShareBps: number | null
  /** Cash is within 5 percent. */
  within5: boolean
}

export interface TurnoverCash {
  salesExGstPaise: number
  discountsPaise: number
  returnsPaise: number
  netTurnoverPaise: number
  receipts: CashShare
  payments: CashShare
  auditLineCrore: number
  overAuditLine: boolean
  mandi?: { grossSaleValuePaise: number; commissionPaise: number }
  jewellery?: {
    withOldGoldPaise: number
    oldGoldTakenPaise: number
    withoutOldGoldPaise: number
  }
}

const REPORTS = '/billing-reports'

/** Without both moments the server answers for its usual period. */
export const getDashboardReport = (from?: string, to?: string): Promise<DashboardReport> =>
  api.get(withQuery(`${REPORTS}/dashboard`, from && to ? { from, to } : {}))

export const getReceivablesAging = (): Promise<ReceivablesAging> =>
  api.get(`${REPORTS}/receivables-aging`)

export const getCustomerSummary = (): Promise<CustomerSummary> =>
  api.get(`${REPORTS}/customer-summary`)

export const getAdvancesHeld = (): Promise<AdvancesHeld> => api.get(`${REPORTS}/advances-held`)

/** Newest first. */
export const getActivityFeed = (limit = 25): Promise<{ events: readonly ActivityEvent[] }> =>
  api.get(`${REPORTS}/activity?limit=${limit}`)

/** Both days belong to the period. */
export const getTurnoverCash = ({
  from,
  to,
}: {
  from: string
  to: string
}): Promise<TurnoverCash> => api.get(`${REPORTS}/turnover-cash?from=${from}&to=${to}`)

/** What a customer owes in all: money that they paid on account is off it. */
export interface PartyDues {
  /** The server's id. */
  contactId: string
  name: string
  phone: string | null
  /** A server of before does not say it. */
  town?: string | null
  owedPaise: number
  /** Of the bill that is longest overdue; below zero while none is. */
  daysOverdue: number
  billCount: number
}

/** What an insurer still has to pay of the bill of a job. */
export interface InsurerDue {
  jobId: string
  jobNumber: string
  insurer: string | null
  claimNo: string | null
  duePaise: number
  /** Since the bill. */
  days: number
}

export interface ShopDues {
  /** The longest overdue first. */
  items: readonly PartyDues[]
  owedPaise: number
  overduePaise: number
  /** Beside the customers, who are not asked for it; the oldest first. */
  insurers: readonly InsurerDue[]
}

export interface DueBill {
  id: string
  invoiceNumber: string | null
  /** Who it was for, where that is a walk-in's. */
  patientName?: string | null
  /** What is still asked for it. */
  balanceDuePaise: number
  /** What a reminder asks for: not the instalments to come. */
  toRemindPaise: number
  amountPaidPaise: number
  daysOverdue: number
}

export interface PartyDuesBills {
  /** In which the customer is written to. */
  lang?: Lang
  /** What is left of it from before the shop billed here. */
  openingPaise: number
  bills: readonly DueBill[]
  /** Somebody in the shop has only to press for it: nobody is reminded. */
  isInWallet?: boolean
}

export const getShopDues = (): Promise<ShopDues> => api.get(`${REPORTS}/dues`)

export const getPartyDues = (contactId: string): Promise<PartyDuesBills> =>
  api.get(`${REPORTS}/dues/${contactId}`)
