import type { SellerRecord } from '#/billing/sellerProfile'
import type { EinvoiceExemptClass, GstProfile } from './gstProfile'
import type { ItcScheme } from './itcScheme'

type Text = string | null

export interface BusinessAddress {
  line1?: Text
  line2?: Text
  city?: Text
  state?: Text
  phone?: Text
  email?: Text
}

/** The whole business, as its own form reads it. */
export interface BusinessProfile extends Omit<SellerRecord, 'address'> {
  id: string
  role?: Text
  address?: BusinessAddress | null
  pincode?: Text
  pan?: Text
  gstFilingFrequency?: Text
  tradeSections?: string[] | null
  itcScheme?: Text
  itcSchemeEffective?: ItcScheme | null
  roomsCount?: number | null
  ownLorries?: number | null
  gtaForwardCharge?: boolean | null
  gtaOptionDate?: Text
  /** The turnover that the shop has stated, in crore rupees. */
  aatoCrore?: number | null
  logoUrl?: Text
  gstProfile?: GstProfile | null
}

/** What the server takes; a field that is not given stays as it is. */
export interface BusinessChange {
  /** For a shop that starts with GST. */
  pricesIncludeGst?: boolean
  tradeName?: string
  gstin?: string
  stateCode?: string
  registrationType?: 'regular' | 'composition' | 'unregistered'
  pan?: string
  pincode?: string
  address?: {
    line1: string
    line2: string
    city: string
    state: string
    pincode: string
    phone?: string
    email?: string
  }
  phone?: string
  email?: string
  gstFilingFrequency?: string
  udyamNumber?: string
  drugLicenseNumber?: string
  fssaiNumber?: string
  fertiliserLicenceNo?: string
  pesticideLicenceNo?: string
  seedLicenceNo?: string
  gstRegisteredOn?: string
  tradeSections?: string[]
  itcScheme?: ItcScheme
  roomsCount?: number | null
  ownLorries?: number | null
  gtaForwardCharge?: boolean
  gtaOptionDate?: string | null
  restrictedMaker?: string | null
  aatoCrore?: number | null
  eInvoiceHighestCrore?: number | null
  eInvoiceExemptClass?: EinvoiceExemptClass | null
  annualReturnFiled?: { fy: string; date: string | null }
  ruleOverride?: { code: string; reason: string }
  /** The rule that is followed again. */
  clearRuleOverride?: string
  barMode?: boolean
}
