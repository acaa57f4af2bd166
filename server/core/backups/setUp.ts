import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { COMMISSION_BEFORE } from '../commission/before'
import { withKept } from '../merging/merged'
import { isTaken } from '../onlineStore/settings'
import { notChosen } from './notChosen'
import type { KeptRecord } from './snapshots'

/**
 * What a shop has set up, and would type for a week: it comes back as it was. Each kind with the fields by which
 * the same thing is known where somebody has typed it anew; null for settings, and for what hangs on another record
 * by its id. Whatever others name stands before them.
 *
 * Money, stock and work in hand are not here: they would count twice, or for nobody.
 */
const SET_UP = {
  business: null,
  trust: null,
  preferences: null,
  unit: ['symbol'],
  unitConversion: ['fromUnitId', 'toUnitId'],
  taxRate: ['name'],
  taxGroup: ['name'],
  customField: ['entity', 'label'],
  store: ['code'],
  godown: ['name'],
  numberSeries: ['documentType', 'series', 'fiscalYear'],
  roleTemplate: ['name', 'baseRole'],
  posConfig: null,
  posStaff: ['name'],

  priceList: ['name'],
  priceListItem: ['priceListId', 'productId', 'serviceItemId', 'minQuantity'],
  productImage: null,
  stockLevels: null,
  coupon: ['code'],
  scheme: ['name'],
  loyaltySettings: null,
  schoolKit: ['name'],
  metalRate: ['metal', 'purity', 'rateDay', 'kind'],
  brandDiscount: ['brandKey'],
  looseStone: ['lab', 'certNo', 'kind', 'caratMillis', 'costPaise'],
  vehicleEntry: ['level', 'parent', 'slug'],
  clothRoll: ['productId', 'rollNo'],

  contactConsent: null,
  partyAlerts: null,
  interestTerms: null,
  measurements: ['contactId', 'name'],
  eyeVisit: ['customerId', 'visitedOn'],
  salonTier: ['name'],
  salonClient: ['contactId'],
  termPlan: ['name'],
  billTerms: null,
  prescription: null,

  printSettings: null,
  printImage: null,
  billLook: null,
  messagingSettings: null,
  messageWording: null,
  campaignTemplate: ['name'],
  reminderRules: null,
  notificationPreferences: null,
  backupSchedule: null,
  businessDocument: ['category', 'name', 'documentNumber'],
  businessDocumentScan: null,

  staffMember: ['name'],
  staffRate: ['personId', 'groupId'],
  salesmanRate: ['personId', 'groupId'],
  commissionRate: ['personId', 'groupId'],
  garmentAgent: ['name'],
  garmentAgentRate: ['personId', 'groupId'],
  commissionBefore: null,
  doctor: ['name', 'regNo'],
  fridgeReading: ['fridgeName', 'readAt'],
  trainer: ['name'],
  siteWorker: ['name', 'phone'],

  onlineStore: null,
  storeEntry: null,

  recipe: null,
  combo: null,
  bom: ['productId'],
  garmentBundle: ['name'],
  wholesaleSettings: null,
  servicePackage: ['name'],
  rentalStock: null,
  salonService: null,
  feePlan: ['section', 'name'],
  enrolmentClass: ['section', 'name'],
  classPeriod: ['className', 'weekday', 'startTime'],

  restaurantArea: ['name'],
  restaurantTable: ['areaId', 'name'],
  restaurantStation: ['name'],
  restaurantApp: null,
  restaurantFloor: null,
  room: ['number'],

  fleetVehicle: ['vehicleNo'],
  fleetDriver: ['name', 'phone'],
  lrBranch: ['code'],
  freightService: null,
  mandiVehicle: ['vehicleNo'],
  mandiSettings: null,
  contractSettings: null,
  contractRateBook: ['name'],
  contractRates: null,
  // A shop that has its own goes by them, however often they were changed before.
  careSettings: ['section'],
  courierSettings: [],
  dairySettings: [],
  labSettings: [],
  laundrySettings: [],
} as const satisfies Partial<Record<Kind, readonly string[] | null>>

/** They come along with the record that this field names: what a list or an item has here stays as it is. */
const ALONG_WITH: Partial<Record<string, string>> = {
  priceListItem: 'priceListId',
  clothRoll: 'productId',
}

/**
 * What customers pay by. In a shop that is still there somebody has ended them: a price list stays switched off,
 * where the shop looks for it next season, and an offer comes back so.
 */
const OFFERS: readonly string[] = ['priceList', 'coupon', 'scheme']

export const isSetUp = (kind: string): boolean => Object.hasOwn(SET_UP, kind)

type Values = Record<string, unknown>

/** Deleted, and kept for whatever names it. */
const isDeleted = ({ deletedAt, removedAt }: Values): boolean => Boolean(deletedAt ?? removedAt)

/** A loose stone that went with a bill; the bill would be looked for, to tell whether it came back. */
const hasLeft = (kind: Kind, { status }: Values): boolean =>
  kind === 'looseStone' && (status === 'SOLD' || status === 'RETURNED')

/** The bills of a shop that is still there earn it. */
const isEarnedHere = (kind: Kind, isOwnCopy: boolean): boolean =>
  isOwnCopy && kind === COMMISSION_BEFORE

/** Customers of another shop open their store by this link. */
const isElsewhere = (shop: Shop, kind: Kind, { slug }: Values): boolean =>
  kind === 'onlineStore' && isTaken(shop, String(slug))

function plain(value: unknown): string {
  const cell = value ?? ''
  return typeof cell === 'string' ? cell.trim().toLowerCase() : JSON.stringify(cell)
}

interface Absent {
  kind: Kind
  record: KeptRecord
  data: Values
}

export interface SetUp {
  absent: Absent[]
  /** They are in the shop, but deleted. */
  deleted: Absent[]
  /** Settings that say something here, and more in the copy. */
  partly: Absent[]
  present: number
}

/**
 * What is missing of it in this shop.
 * @param sameAs what records of the copy are called here: it learns those of the set-up, too
 * @param coming the ids of items that come back
 */
export function compareSetUp(
  shop: Shop,
  kept: ReadonlyMap<string, readonly KeptRecord[]>,
  sameAs: Map<string, string>,
  coming: ReadonlySet<string>,
): SetUp {
  const found: SetUp = { absent: [], deleted: [], partly: [], present: 0 }
  const isComing = new Set(coming)
  const isOwnCopy = kept.get('business')?.some(({ id }) => id === shop.id) ?? false
  for (const [kind, apart] of Object.entries(SET_UP) as [Kind, readonly string[] | null][]) {
    if (isEarnedHere(kind, isOwnCopy)) continue
    const records = shop.records<Values>(kind)
    const keyOf = (data: Values) => (apart ?? []).map((field) => plain(data[field])).join('|')
    const inUse = apart ? records.list().filter((record) => !isDeleted(record)) : []
    const twins = new Map(inUse.map((record) => [keyOf(record), record.id]))
    const hasUsual = inUse.some(({ isDefault }) => isDefault === true)
    for (const record of kept.get(kind) ?? []) {
      const data = withKept(fromJson(record.data), sameAs) as Values
      if (isDeleted(data) || hasLeft(kind, data) || isElsewhere(shop, kind, data)) continue
      const id = idHere(record.id, sameAs)
      const here = records.find(id)
      const isThere = here && (!isDeleted(here) || kind === 'priceList')
      const twin = isThere ? id : twins.get(keyOf(data))
      if (twin) {
        if (twin !== record.id) sameAs.set(record.id, twin)
        const more = here && !isOwnCopy ? notChosen(kind, here, data) : {}
        if (Object.keys(more).length === 0) found.present++
        else found.partly.push({ kind, record: { ...record, id }, data: more })
        continue
      }
      const parent = ALONG_WITH[kind]
      if (parent && !isComing.has(String(data[parent]))) continue
      if (!here) isComing.add(id)
      found[here ? 'deleted' : 'absent'].push({
        kind,
        record: { ...record, id },
        data: {
          ...data,
          // One of them is the usual one, and here it is another.
          ...(hasUsual && data['isDefault'] === true && { isDefault: false }),
          // Nobody orders before somebody has looked through it.
          ...(kind === 'onlineStore' && { isLive: false }),
          ...(isOwnCopy && OFFERS.includes(kind) && { isActive: false }),
        },
      })
    }
  }
  return found
}

/** Some are known by the id of a party or the shop, with more behind it, as in "id:sms". */
const idHere = (id: string, sameAs: ReadonlyMap<string, string>): string =>
  id.replace(/^[^ :]+/, (own) => sameAs.get(own) ?? own)
