import { api, withQuery } from '../../../net/client'
import type { PurchaseBillSummary } from '../client'

export interface Supplier {
  id: string
  displayName: string
  gstin?: string | null
  phone?: string | null
}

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
  overduePaise: number
  billCount: number
  paymentTermsDays?: number | null
}

export const getPayablesBySupplier = (): Promise<{ items: readonly SupplierPayable[] }> =>
  api.get('/purchases/suppliers/payables')

export interface SupplierStatement {
  bills: readonly Pick<
    PurchaseBillSummary,
    | 'id'
    | 'billNumber'
    | 'billDate'
    | 'dueDate'
    | 'stage'
    | 'paidPaise'
    | 'payablePaise'
    | 'itemDescription'
  >[]
  lines: readonly {
    id: string
    kind: string
    date: string
    reference?: string | null
    settledPaise: number
  }[]
  dueCalendar?: readonly object[]
}

export const getSupplierStatement = (contactId: string): Promise<SupplierStatement> =>
  api.get(`/purchases/suppliers/${contactId}/statement`)

export interface BrandScheme {
  id: string
  brandName: string
  title: string
  kind: 'SCHEME' | 'CASHBACK'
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
export const createBrandScheme = (scheme: {
  brandName: string
  title: string
  kind: BrandScheme['kind']
  expectedRs: string
  fromDate?: string
  toDate?: string
}): Promise<unknown> => api.post('/brand-schemes', scheme)

export const updateBrandScheme = (
  id: string,
  changes: { receivedRs?: string; notes: string } | { status: 'CLAIMED' | 'LAPSED' },
): Promise<unknown> => api.patch(`/brand-schemes/${id}`, changes)

export const deleteBrandScheme = (id: string): Promise<unknown> => api.del(`/brand-schemes/${id}`)

export interface BrandDiscount {
  brandKey: string
  brandName: string
  discountBps: number
}

export const listBrandDiscounts = (): Promise<{ items: readonly BrandDiscount[] }> =>
  api.get('/brand-schemes/discounts')

/** 0 takes the brand's discount away. */
export const setBrandDiscount = (brandName: string, discountBps: number): Promise<unknown> =>
  api.put('/brand-schemes/discounts', { brandName, discountBps })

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
