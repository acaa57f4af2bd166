/*
 * Holds the kinds of licence a shop can record and decides which of them it is offered. Each kind
 * names the trade settings that call for it, and `licenceKindOffered` compares these with the
 * shop's own. The ids are more than keys: their beginnings tell drug and vehicle papers apart, and
 * the licence form relies on that for names and vehicle numbers. The order of the list matters
 * too, as a new licence without a seed starts with the first kind.
 */
import { trk } from '#/i18n/tr'
import type { SettingKey } from '#/trade/rules/tradeProfile'

interface DocumentCategory {
  id: string
  /** Shown by `tr`. */
  label: string
  /** Offered only to trades that have one of these settings. */
  settings: readonly SettingKey[]
}

/**
 * No settings means offered to every trade.
 */
const plain = (id: string, label: string): DocumentCategory => ({ id, label, settings: [] })
/**
 * One of the settings is enough: the insurance agency licence goes to dealers and garages alike.
 */
const only = (id: string, label: string, ...settings: SettingKey[]): DocumentCategory => ({
  id,
  label,
  settings,
})

/** A shop's own licences and certificates, in the order in which they are offered. */
export const DOCUMENT_CATEGORIES: readonly DocumentCategory[] = [
  plain('GST_REGISTRATION', trk('GST registration')),
  plain('SHOP_ESTABLISHMENT', trk('Shop & establishment')),
  plain('TRADE_LICENSE', trk('Trade licence')),
  only('FSSAI', trk('FSSAI (food)'), 'fssai'),
  only('DRUG_LICENSE', trk('Drug licence'), 'drugLicence'),
  only('DRUG_LICENSE_20', trk('Drug licence - Form 20 (retail)'), 'drugLicence'),
  only('DRUG_LICENSE_21', trk('Drug licence - Form 21 (retail)'), 'drugLicence'),
  only('DRUG_LICENSE_20B', trk('Drug licence - Form 20B (wholesale)'), 'drugLicence'),
  only('DRUG_LICENSE_21B', trk('Drug licence - Form 21B (wholesale)'), 'drugLicence'),
  only('PHARMACIST_REGISTRATION', trk('Pharmacist registration'), 'drugLicence'),
  plain('FIRE_NOC', trk('Fire NOC')),
  only('UDYAM', trk('Udyam (MSME)'), 'udyam'),
  plain('PAN', 'PAN'),
  plain('INSURANCE', trk('Insurance')),
  plain('LEASE_AGREEMENT', trk('Lease agreement')),
  plain('WEIGHTS_MEASURES', trk('Weights & measures')),
  plain('POLLUTION_NOC', trk('Pollution NOC')),
  only('BIS_REGISTRATION', trk('BIS registration (hallmarking licence)'), 'bisLicence'),
  only('DEALER_AUTHORISATION', trk('Dealer authorisation'), 'dealerLicence'),
  only('RTO_TRADE_CERTIFICATE', trk('RTO trade certificate'), 'dealerLicence'),
  only('MV_DEALER_LICENCE', trk('Motor-vehicle dealer licence'), 'dealerLicence'),
  only(
    'INSURANCE_AGENCY',
    trk('Insurance agency (POSP) licence'),
    ...(['dealerLicence', 'garageLicence'] as const),
  ),
  only('PUC_CENTRE_LICENCE', trk('PUC centre licence'), 'garageLicence'),
  only('CONTRACTOR_LICENCE', trk('Contractor licence / enlistment'), 'contractorLicence'),
  only('LABOUR_LICENCE', trk('Labour licence'), 'contractorLicence'),
  only('PF_ESI_REGISTRATION', trk('PF / ESI registration'), 'contractorLicence'),
  only('BOCW_REGISTRATION', trk('BOCW (building workers) registration'), 'contractorLicence'),
  only('CAR_INSURANCE', trk('Contractor all-risk (CAR) insurance'), 'contractorLicence'),
  only('APMC_AGENT_LICENCE', trk('Commission agent (APMC) licence'), 'apmcLicence'),
  only('VEHICLE_RC', trk('Vehicle registration certificate (RC)'), 'vehicleDocs'),
  only('VEHICLE_FITNESS', trk('Vehicle fitness certificate'), 'vehicleDocs'),
  only('VEHICLE_PERMIT', trk('Goods-carriage permit'), 'vehicleDocs'),
  only('VEHICLE_NATIONAL_PERMIT', trk('National permit'), 'vehicleDocs'),
  only('VEHICLE_INSURANCE', trk('Vehicle insurance'), 'vehicleDocs'),
  only('VEHICLE_PUC', trk('Vehicle pollution (PUC) certificate'), 'vehicleDocs'),
  only('VEHICLE_ROAD_TAX', trk('Vehicle road tax'), 'vehicleDocs'),
  plain('OTHER', trk('Other')),
]

/**
 * Undefined for an id that is not in the list; callers must have an answer for that.
 */
const categoryOf = (id: string): DocumentCategory | undefined =>
  DOCUMENT_CATEGORIES.find((category) => category.id === id)

/** For `tr`; a kind that a newer server has is readable, too. */
export const categoryLabel = (id: string): string =>
  categoryOf(id)?.label ?? id.replaceAll('_', ' ').toLowerCase()

/**
 * The beginning covers the plain drug licence and all its forms, such as DRUG_LICENSE_20B. The
 * form fills in the name for these kinds when the user has not typed one.
 */
export const isDrugKind = (id: string): boolean =>
  id.startsWith('DRUG_LICENSE') || id === 'PHARMACIST_REGISTRATION'

/**
 * Any id that begins this way makes the form demand a vehicle number, and a change to another kind
 * empties that number. Choose the id of a new kind with this in mind.
 */
export const isVehicleKind = (id: string): boolean => id.startsWith('VEHICLE_')

/** What is chosen already is always offered: a record never loses its own kind. */
export function licenceKindOffered(
  id: string,
  current: string,
  ready: boolean,
  settings: readonly string[],
  sellsFood: boolean,
): boolean {
  // An unknown kind counts as one without settings, so it is offered rather than hidden.
  const wanted = categoryOf(id)?.settings ?? []
  // Any one reason is enough. Until the trade is `ready` all kinds pass, so that none is missing
  // only because the settings have not arrived. For a shop with just `udyam`, DRUG_LICENSE fails
  // every test unless it is the current kind, while FSSAI also passes on `sellsFood` without its
  // setting.
  return (
    !ready ||
    id === current ||
    wanted.length === 0 ||
    wanted.some((setting) => settings.includes(setting)) ||
    (id === 'FSSAI' && sellsFood)
  )
}

/**
 * Makes different spellings of one number equal: "mh 12-ab 1234" becomes "MH12AB1234". Only blanks
 * and hyphens are dropped, other signs stay. A text of nothing else becomes empty, which the form
 * treats as no number given.
 */
export const normVehicleNo = (text: string): string => text.toUpperCase().replace(/[\s-]+/g, '')

/**
 * The name a vehicle's paper gets when none was typed. Without a number it is the label alone,
 * with no dash left hanging.
 */
export function vehicleDocName(label: string, vehicleNo: string): string {
  const number = normVehicleNo(vehicleNo)
  return number ? `${label} - ${number}` : label
}
