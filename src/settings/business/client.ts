import { shopLookChanged } from '#/net/cache/deviceCache'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { BusinessChange, BusinessProfile } from './rules/businessProfile'
import type { ModuleEntry } from './rules/modules'
import type { NumberingOverview, SeriesChange } from './rules/numbering'
import type { MySignature, PrintImageKind, PrintSettings } from './rules/printSettings'
import type { Conversion, Unit } from './rules/units'

export interface TaxRate {
  id: string
  name: string
  rateBps: number
  cgstBps?: number | null
  sgstBps?: number | null
  igstBps?: number | null
  cessBps?: number | null
  isActive: boolean
  isDefault: boolean
  /** The number of tax groups that hold the rate. */
  usedOn: number
}

export type NewTaxRate = Pick<
  TaxRate,
  'name' | 'rateBps' | 'cgstBps' | 'sgstBps' | 'igstBps' | 'cessBps'
>

export interface TaxGroup {
  id: string
  name: string
  rates: Pick<TaxRate, 'name' | 'rateBps'>[]
  combinedRateBps: number
}

/** What the shop has chosen for all its counters alike; a shop that never chose has no value. */
export interface BusinessPreferences {
  partyGstinRequired?: boolean
  partyShippingAddressEnabled?: boolean
  partyGroupingEnabled?: boolean
  partyCreditLimitRequired?: boolean
  partyExtraFieldsEnabled?: boolean
  itemBarcodeEnabled?: boolean
  itemCategoryEnabled?: boolean
  itemDiscountEnabled?: boolean
  itemAllowNegativeStock?: boolean
  itemBarcodeAnswer?: boolean
  invoiceRoundOffEnabled?: boolean
  tradePrefs?: Record<string, boolean>
}

/** `authority` is the server's sentence on where its default rates come from. */
export const listTaxRates = (): Promise<{ taxRates: TaxRate[]; authority: string }> =>
  api.get('/tax-rates')

export const createTaxRate = (rate: NewTaxRate, keyed: Keyed): Promise<unknown> =>
  api.post('/tax-rates', rate, keyed)

export const updateTaxRate = (
  id: string,
  changes: { isActive?: boolean; isDefault?: true },
): Promise<unknown> => api.patch(`/tax-rates/${id}`, changes)

export const listTaxGroups = (): Promise<{ taxGroups: TaxGroup[] }> => api.get('/tax-groups')

export const createTaxGroup = (
  group: { name: string; taxRateIds: string[] },
  keyed: Keyed,
): Promise<unknown> => api.post('/tax-groups', group, keyed)

/** Screens call `listUnits`, which also keeps the symbols for offline use. */
export const getUnits = (): Promise<{ units: Unit[]; conversions: Conversion[] }> =>
  api.get('/units')

export const createUnit = (
  unit: Pick<Unit, 'name' | 'symbol' | 'precision'>,
  keyed: Keyed,
): Promise<unknown> => api.post('/units', unit, keyed)

/** So many of the one unit, times numerator, over denominator, are as many of the other. */
export const createUnitConversion = (
  conversion: {
    fromUnitId: string
    toUnitId: string
    numerator: number
    denominator: number
  },
  keyed: Keyed,
): Promise<unknown> => api.post('/units/conversions', conversion, keyed)

export const businessPreferences = (): Promise<BusinessPreferences> =>
  api.get('/business-preferences')

export const saveBusinessPreferences = (
  changes: BusinessPreferences,
): Promise<BusinessPreferences> => api.put('/business-preferences', changes)

export const numberingSeries = (): Promise<NumberingOverview> => api.get('/numbering-series')

export const saveNumberingSeries = (change: SeriesChange, keyed: Keyed): Promise<unknown> =>
  api.put('/numbering-series', change, keyed)

/** Tells the phone that what it keeps of rendered documents has the old look. */
async function changesLook<Answer>(change: Promise<Answer>): Promise<Answer> {
  const answer = await change
  void shopLookChanged()
  return answer
}

const PRINT = '/businesses/print-settings'

export const getPrintSettings = (): Promise<PrintSettings> => api.get(PRINT)

/** What was emptied is sent as an empty text: left out, it would stay on the bills. */
export const savePrintSettings = (
  changes: Partial<PrintSettings>,
  keyed?: Keyed,
): Promise<PrintSettings> => changesLook(api.patch(PRINT, changes, keyed))

export const uploadPrintImage = (
  kind: PrintImageKind,
  imageDataUrl: string,
  keyed: Keyed,
): Promise<unknown> => changesLook(api.post(`${PRINT}/image`, { kind, imageDataUrl }, keyed))

export const removePrintImage = (kind: PrintImageKind, keyed: Keyed): Promise<unknown> =>
  changesLook(api.del(`${PRINT}/image/${kind}`, keyed))

export const getMySignature = (): Promise<MySignature> => api.get(`${PRINT}/my-signature`)

export const saveMySignature = ({
  signerName,
  designation,
  imageDataUrl,
}: {
  signerName: string
  designation?: string
  imageDataUrl: string
}): Promise<unknown> =>
  changesLook(
    api.put(`${PRINT}/my-signature`, {
      signerName,
      ...(designation && { designation }),
      imageDataUrl,
    }),
  )

export const removeMySignature = (keyed: Keyed): Promise<unknown> =>
  changesLook(api.del(`${PRINT}/my-signature`, keyed))

/** The certificate that signs the shop's PDFs, and the password that opens it. */
export const uploadDsc = (p12Base64: string, password: string, keyed: Keyed): Promise<unknown> =>
  changesLook(api.post(`${PRINT}/dsc`, { p12Base64, password }, keyed))

export const removeDsc = (keyed: Keyed): Promise<unknown> =>
  changesLook(api.del(`${PRINT}/dsc`, keyed))

const MODULES = '/module-registry/business'

export const businessModules = async (): Promise<readonly ModuleEntry[]> =>
  (await api.get<{ modules: readonly ModuleEntry[] }>(MODULES)).modules

export const setBusinessModule = (key: string, isEnabled: boolean): Promise<unknown> =>
  api.patch(`${MODULES}/${encodeURIComponent(key)}`, { isEnabled })

export const getBusinessProfile = (id: string): Promise<BusinessProfile> =>
  api.get(`/businesses/${encodeURIComponent(id)}`)

export const updateBusiness = (
  id: string,
  change: BusinessChange,
  keyed?: Keyed,
): Promise<{ billsOfSupplySinceGst?: number }> =>
  changesLook(api.patch(`/businesses/${encodeURIComponent(id)}`, change, keyed))
