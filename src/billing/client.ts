import { api } from '../net/client'
import type { Keyed } from '../net/requestHeaders'
import { present, typed } from './present'
import type { PricedPreview } from './pricedPreview'

/** The shop's choices that the server keeps; each area reads its own fields. */
export interface BusinessPreferences {
  /** Only false switches rounding off. */
  invoiceRoundOffEnabled?: boolean | null
  tradePrefs?: Record<string, unknown> | null
  [field: string]: unknown
}

const PREFERENCES = '/business-preferences'

export const getBusinessPreferences = (): Promise<BusinessPreferences> => api.get(PREFERENCES)

export const updateBusinessPreferences = (
  changes: Partial<BusinessPreferences>,
): Promise<BusinessPreferences> => api.put(PREFERENCES, changes)

export async function saveTradePrefs(
  tradePrefs: Record<string, unknown>,
): Promise<Record<string, unknown>> {
  return (await updateBusinessPreferences({ tradePrefs })).tradePrefs ?? {}
}

export const getNumberingSeries = (): Promise<unknown> => api.get('/numbering-series')

/** A `warning` says that the day may fall in a period whose return is filed. */
export const invoiceDateCheck = (day: string): Promise<{ warning?: string | null }> =>
  api.get(`/invoices/date-check?date=${encodeURIComponent(day)}`)

/** Prices a bill on the server without saving it. */
export const previewInvoice = (body: object): Promise<PricedPreview> =>
  api.ask('/invoices/preview', body)

/** The second reason is the owner's, for a bill that the customer already has. */
export const cancelInvoice = (
  serverId: string,
  reason: string | null | undefined,
  overrideReason: string | null | undefined,
  keyed: Keyed,
): Promise<unknown> =>
  api.post(
    `/invoices/${serverId}/cancel`,
    present({ reason: typed(reason), sentOverrideReason: typed(overrideReason) }),
    keyed,
  )
