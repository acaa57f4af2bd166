import { api, withQuery } from '#/net/client'
import type { CashWarning } from '#/billing/cashLimits'
import type { Keyed } from '#/net/requestHeaders'
import type { ContactListItem } from '#/masters/parties/client'
import type { PurchaseBillSummary, SupplierPayment, SupplierPaymentBody } from '../client'
import type { DueBucket } from '../rules/dueBuckets'

export type Supplier = ContactListItem

const suppliersOf = (type: 'VENDOR' | 'BOTH', search: string, page: number) =>
  api.get<{ items: readonly Supplier[] }>(
    withQuery('/contacts', { type, limit: 50, page, isActive: true, search }),
  )

/** Up to 50 of each kind. Ask with the typed name: a supplier further down is else never found. */
export async function listSuppliers(search = '', page = 1): Promise<Supplier[]> {
  const [vendors, both] = await Promise.all([
    suppliersOf('VENDOR', search, page),
    suppliersOf('BOTH', search, page),
  ])
  return [...vendors.items, ...both.items].sort((a, b) =>
    a.displayName.localeCompare(b.displayName),
  )
}

export const listRecentPurchaseBills = (): Promise<{ items: readonly PurchaseBillSummary[] }> =>
  api.get('/purchases/bills?limit=100')

export interface PayablesAging {
  totalPayablePaise: number
  billCount: number
  vendorCount: number
  current: number
  days1To30: number
  days31To60: number
  days61To90: number
  days90Plus: number
}

export const getPayablesAging = (): Promise<PayablesAging> =>
  api.get('/billing-reports/payables-aging')

export interface SupplierPayable {
  /** None for bills that were typed without a linked supplier. */
  contactId?: string | null
  vendorName: string
  payablePaise: number
  /** What they owe the shop, beyond all that it owes them. */
  owesPaise?: number
  overduePaise: number
  billCount: number
  paymentTermsDays?: number | null
}

export interface PayablesBySupplier {
  items: readonly SupplierPayable[]
  totalPayablePaise: number
}

export const getPayablesBySupplier = (): Promise<PayablesBySupplier> =>
  api.get('/purchases/suppliers/payables')

/** A day on which something is due, or was. */
export interface DueDay {
  day: string
  /** Below 0 once it has passed. */
  daysFromToday: number
  /** Its bills name no day to be paid by: they are due on none, and it is their own. */
  isUndated?: boolean
  totalPaise: number
  bills: readonly {
    billNumber?: string | null
    /** What was owed before the shop kept its books here. */
    isOpening?: boolean
  }[]
}

/** What the shop owed them before it kept its books here. */
export interface OldBalance {
  day: string
  /** Nothing was owed then: what was paid is for a bill that is still to come, or came since. */
  isAdvance: boolean
  payablePaise: number
  /** With what they owe the shop, which would pay a part of it. */
  openPaise: number
  paidPaise: number
  /** Farmers are paid on the mandi desk. */
  canPay: boolean
  payments: readonly SupplierPayment[]
}

export interface SupplierStatement {
  /** None where nothing was owed, or all of it was paid elsewhere. */
  oldBalance: OldBalance | null
  /** Of a farmer alone, who is paid on the mandi desk: their ids. */
  unpaidPattis?: readonly string[]
  /** Nothing is owed, and their next bill takes off what they get before it. */
  canPayAhead?: boolean
  bills: readonly (Pick<
    PurchaseBillSummary,
    | 'id'
    | 'billNumber'
    | 'billDate'
    | 'dueDate'
    | 'stage'
    | 'paidPaise'
    | 'payablePaise'
    | 'itemDescription'
  > & { cashDiscountBps?: number })[]
  /** The oldest first. */
  lines: readonly {
    id: string
    /** "bill", "payment", "not-allowed" of a return, or another for goods that went back. */
    kind: string
    date: string
    reference?: string | null
    settledPaise: number
  }[]
  totals: {
    payablePaise: number
    /** What they owe the shop, beyond all that it owes them. */
    owesPaise?: number
    /** Of that, what they can give back here: farmers settle theirs on the mandi desk. */
    cashBackPaise?: number
    overduePayablePaise: number
    billedPaise: number
    paidPaise: number
    debitNotePaise: number
  }
  /** 0 where none are set. */
  creditDays?: number
  dueCalendar?: {
    days: readonly DueDay[]
    buckets: Readonly<Record<DueBucket, number>>
  }
}

export const getSupplierStatement = (contactId: string): Promise<SupplierStatement> =>
  api.get(`/purchases/suppliers/${contactId}/statement`)

export const payOldBalance = (
  contactId: string,
  payment: SupplierPaymentBody & { isAhead?: boolean },
  keyed: Keyed,
): Promise<{ payment: SupplierPayment; cashWarning?: CashWarning | null }> =>
  api.post(`/purchases/suppliers/${contactId}/payments`, payment, keyed)

/** Pays their open bills, the oldest first: all of it, or nothing. */
export const payOpenBills = (
  contactId: string,
  payment: SupplierPaymentBody,
  keyed: Keyed,
): Promise<{ amountPaise: number; cashWarning?: CashWarning | null }> =>
  api.post(`/purchases/suppliers/${contactId}/payments`, { ...payment, onBills: true }, keyed)

export const takeCashBack = (
  contactId: string,
  given: Pick<SupplierPaymentBody, 'amountPaise' | 'mode' | 'bankAccountId' | 'reference'>,
  keyed: Keyed,
): Promise<{ amountPaise: number }> =>
  api.post(`/purchases/suppliers/${contactId}/cash-back`, given, keyed)

export interface BrandScheme {
  id: string
  updatedAt?: string
  brandName: string
  title: string
  kind: 'SCHEME' | 'CASHBACK'
  fromDate?: string | null
  toDate?: string | null
  status: 'OPEN' | 'CLAIMED' | 'RECEIVED' | 'LAPSED'
  overdue: boolean
  expectedPaise: number
  receivedPaise: number
  owedPaise: number
  notes?: string | null
}

export interface BrandSchemes {
  items: readonly BrandScheme[]
  summary: {
    owedPaise: number
    receivedPaise: number
    overdueCount: number
    brands: readonly { brandName: string; owedPaise: number }[]
  }
}

export const listBrandSchemes = (status?: BrandScheme['status']): Promise<BrandSchemes> =>
  api.get(withQuery('/brand-schemes', { status }))

/** Rupees and days as they were typed. */
export const createBrandScheme = (
  scheme: {
    brandName: string
    title: string
    kind: BrandScheme['kind']
    expectedRs: string
    fromDate?: string
    toDate?: string
  },
  keyed: Keyed,
): Promise<BrandScheme> => api.post('/brand-schemes', scheme, keyed)

export const updateBrandScheme = (
  id: string,
  changes: { receivedRs?: string | null; notes?: string | null; status?: 'CLAIMED' | 'LAPSED' },
  keyed: Keyed,
): Promise<BrandScheme> => api.patch(`/brand-schemes/${id}`, changes, keyed)

export const deleteBrandScheme = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/brand-schemes/${id}`, keyed)

export interface BrandDiscount {
  brandKey: string
  brandName: string
  discountBps: number
}

export const listBrandDiscounts = (): Promise<{ items: readonly BrandDiscount[] }> =>
  api.get('/brand-schemes/discounts')

/** 0 takes the brand's discount away. */
export const setBrandDiscount = (
  brandName: string,
  discountBps: number,
  keyed: Keyed,
): Promise<unknown> => api.put('/brand-schemes/discounts', { brandName, discountBps }, keyed)

/** What a distributor gave on an item the last time. */
export interface DistributorTerms {
  fromDate?: string | null
  schemeText?: string | null
  discountBps?: number | null
  ptrPaise?: number | null
  ptsPaise?: number | null
  cashDiscountBps?: number | null
}

export const getDistributorTerms = (
  contactId: string,
  productId: string,
): Promise<{ terms: DistributorTerms | null }> =>
  api.get(withQuery('/pharmacy/distributor-terms', { contactId, productId }))
