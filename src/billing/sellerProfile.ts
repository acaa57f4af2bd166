import { indiaDay } from './indiaDay'
import { shopRegistrations, tellsRegistrations } from './shopRegistrations'

type Text = string | null

/** How the shop was registered before, each with its last day, the earliest first. */
interface FormerScheme {
  registrationType: Text
  until: string
  /** Under which number, where the shop gave GST up then. */
  gstin?: Text
  gstRegisteredOn?: Text
}

/** What the server's business record says of the seller; an older server leaves out what it lacks. */
export interface SellerRecord {
  tradeName?: Text
  legalName?: Text
  gstin?: Text
  stateCode?: Text
  address?: unknown
  phone?: Text
  registrationType?: Text
  industryType?: Text
  tradeSections?: string[] | null
  udyamNumber?: Text
  drugLicenseNumber?: Text
  fssaiNumber?: Text
  fertiliserLicenceNo?: Text
  pesticideLicenceNo?: Text
  seedLicenceNo?: Text
  /** Codes of the rules that the owner stepped outside of. */
  ruleOverrides?: unknown
  barMode?: unknown
  gstRegisteredOn?: Text
  itcScheme?: Text
  formerSchemes?: readonly FormerScheme[] | null
}

/** The phone's own copy of who sells, by which bills are made without a connection. */
export interface SellerProfile {
  tradeName: Text
  legalName: Text
  gstin: Text
  stateCode: Text
  address: Text
  /** Missing in a copy from before it was printed. */
  phone?: Text
  registrationType: Text
  /** Printed on bills: label and number. */
  registrations?: [string, string][]
  /** Missing, not null, until the business was read once. */
  industryType?: Text
  tradeSections?: string[] | null
  fssaiNumber?: Text
  fssaiOverridden?: boolean
  tableRateOverridden?: boolean
  barMode?: boolean
  gstRegisteredOn?: Text
  /** With or without credit on purchases, as far as the shop has chosen: a restaurant's rate goes by it. */
  itcScheme?: Text
  formerSchemes?: readonly FormerScheme[]
}

export const NO_SELLER: SellerProfile = {
  tradeName: null,
  legalName: null,
  gstin: null,
  stateCode: null,
  address: null,
  registrationType: null,
}

/** The profile that a business record gives; what it does not speak of stays as it was kept. */
export function sellerOf(business: SellerRecord, kept: SellerProfile): SellerProfile {
  const overrides = Array.isArray(business.ruleOverrides) ? business.ruleOverrides : null
  return {
    tradeName: business.tradeName ?? null,
    legalName: business.legalName ?? null,
    gstin: business.gstin ?? null,
    stateCode: business.stateCode ?? null,
    address: typeof business.address === 'string' ? business.address : null,
    phone: ('phone' in business ? business : kept).phone ?? null,
    registrationType: business.registrationType ?? null,
    registrations: tellsRegistrations(business)
      ? shopRegistrations(business)
      : (kept.registrations ?? []),
    industryType: business.industryType ?? kept.industryType ?? null,
    tradeSections: business.tradeSections ?? kept.tradeSections ?? null,
    fssaiNumber: ('fssaiNumber' in business ? business : kept).fssaiNumber ?? null,
    fssaiOverridden: overrides?.includes('FSSAI_MISSING') ?? kept.fssaiOverridden ?? false,
    tableRateOverridden:
      overrides?.includes('TABLE_GOODS_RATE') ?? kept.tableRateOverridden ?? false,
    barMode: typeof business.barMode === 'boolean' ? business.barMode : (kept.barMode ?? false),
    gstRegisteredOn: ('gstRegisteredOn' in business ? business : kept).gstRegisteredOn ?? null,
    itcScheme: ('itcScheme' in business ? business : kept).itcScheme ?? null,
    ...(business.formerSchemes && { formerSchemes: business.formerSchemes }),
  }
}

export const sellerName = ({ tradeName, legalName }: SellerProfile): string | null =>
  tradeName || legalName || null

export function gstStartDay(seller: SellerProfile | null | undefined): string | null {
  const day = (seller?.gstRegisteredOn ?? '').trim().slice(0, 10)
  return /^\d{4}-\d{2}-\d{2}$/.test(day) ? day : null
}

export interface Registration {
  registrationType: string | null
  gstin: string | null
  /** The day comes before the shop's registration began. */
  beforeGst: boolean
}

type Registered = Pick<SellerRecord, 'gstin' | 'registrationType' | 'formerSchemes'>

/**
 * Whether a shop that has a GSTIN was in the composition scheme on a day: a sale that is entered late is taxed as
 * those of its day. When it had none yet, its first day of GST says.
 */
export function schemeThen(seller: Registered, day: string): Text {
  const former = seller.gstin ? seller.formerSchemes?.find(({ until }) => day <= until) : null
  const isKnown = former && former.registrationType !== 'unregistered'
  return (isKnown ? former : seller).registrationType ?? null
}

/** A sale of before the shop gave GST up bears it, and the number of then, also once GST has begun anew. */
export function sellerOn<Seller extends SellerProfile>(seller: Seller, day: string): Seller {
  const later = seller.formerSchemes?.filter(({ until }) => day <= until) ?? []
  const [then, last] = [later[0], later.find(({ gstin }) => gstin)]
  if (!then || !last || then.registrationType === 'unregistered') return seller
  const { gstin, gstRegisteredOn = null } = last
  return { ...seller, registrationType: then.registrationType, gstin, gstRegisteredOn }
}

/** The registration in force on a day: before it began, the shop sold as an unregistered one. */
export function registrationOn(now: SellerProfile | null | undefined, day: string): Registration {
  const seller = now && sellerOn(now, day)
  const start = gstStartDay(seller)
  return start !== null && day < start
    ? { registrationType: 'unregistered', gstin: null, beforeGst: true }
    : {
        registrationType: seller ? schemeThen(seller, day) : null,
        gstin: seller?.gstin ?? null,
        beforeGst: false,
      }
}

export const indiaDayOf = (moment: Date): string => indiaDay(moment)
