import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'

export interface Business {
  legalName: string
  tradeName: string | null
  gstin: string | null
  stateCode: string
  countryCode: string
  address: string | null
  registrationType: 'regular' | 'composition' | 'unregistered' | 'sez' | 'government'
  gstRegisteredOn: string | null
  industryType: string
  tradeSections: string[]
  /** From 1 on the application sends the fields of its trade. */
  tradeFieldsVersion: number
  barMode: boolean
  fssaiNumber: string | null
  drugLicenseNumber: string | null
  udyamNumber: string | null
  /** Codes of the rules that the owner has knowingly set aside. */
  ruleOverrides: string[]
  /** Modules that the shop has switched off, and their rows of the menu; without it the trade's own. */
  hiddenModules?: string[]
  phone?: string
  email?: string
  roomsCount?: number
  ownLorries?: number
  gtaForwardCharge?: boolean
  itcScheme?: 'WITH_ITC' | 'NO_ITC'
}

export function businessOf(shop: Shop): Saved<Business> {
  return shop.records<Business>('business', 'Business').get(shop.id)
}
