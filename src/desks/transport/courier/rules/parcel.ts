import { roundOffPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { CourierZone } from '#/trade/rules/courierZones'
import type { PayMode } from '../../fleet/records'
import { freightGstPaise } from '../../rules/freightGst'

export interface CourierSettings {
  chart: { zones: readonly CourierZone[] }
  /** The shop's share of the freight. */
  commissionBps: number
  /** Of the cash that is collected. */
  codFeeBps: number
  codFeeMinPaise: number
}

export interface QuoteRequest {
  zone: string
  weightGrams: number
  codPaise: number
}

export interface CourierQuote {
  /** Null when the chart has no price. */
  freightPaise: number | null
  codFeePaise: number
  problem?: string | null
}

export interface NewParcel {
  consignorName: string
  consignorContactId?: string
  consignorPhone?: string
  consigneeName: string
  consigneePhone?: string
  consigneeAddress?: string
  consigneePincode?: string
  zone: string
  weightGrams: number
  pieces: number
  contents?: string
  /** The courier company's own number. */
  partnerAwb?: string
  codPaise?: number
  /** Typed, where the chart has no price. */
  freightPaise?: number
}

export type ParcelStatus = 'BOOKED' | 'IN_TRANSIT' | 'DELIVERED' | 'RETURNED' | 'CANCELLED'

export interface CourierParcel extends Omit<
  NewParcel,
  'consignorContactId' | 'codPaise' | 'freightPaise'
> {
  id: string
  number: string
  status: ParcelStatus
  bookedOn: string
  consignorContactId?: string | null
  freightPaise: number
  freightTyped: boolean
  codPaise: number
  codFeePaise: number
  codCollectedPaise: number
  commissionPaise: number
  deliveredAt?: string | null
  receiverName?: string | null
  returnReason?: string | null
  remittance?: { toName: string; remittedOn: string } | null
  invoiceId?: string | null
  invoice?: { id: string; invoiceNumber: string | null } | null
}

export interface ParcelMove {
  status: ParcelStatus
  receiverName?: string
  reason?: string
  /** How the receiver paid; in cash, if nothing is said. */
  mode?: PayMode
}

export interface CourierRemittance {
  id: string
  remittedOn: string
  toName: string
  amountPaise: number
  parcels: readonly string[]
  reference?: string | null
}

export interface CourierReport {
  parcels: number
  delivered: number
  booked: number
  inTransit: number
  returned: number
  unbilledParcels: number
  freightPaise: number
  codFeePaise: number
  commissionPaise: number
  codCollectedPaise: number
  codWaitingPaise: number
  codRemittedPaise: number
}

export type ParcelFilter = 'open' | 'DELIVERED' | 'RETURNED' | 'unbilled' | 'all' | 'cod'

type Filtered = Pick<
  CourierParcel,
  'status' | 'codCollectedPaise' | 'remittance' | 'invoiceId' | 'invoice'
>

const FILTERS: Readonly<Record<string, (parcel: Filtered) => boolean>> = {
  open: ({ status }) => status === 'BOOKED' || status === 'IN_TRANSIT',
  // A bill without a number is a draft: until it is issued, nobody owes anything.
  unbilled: ({ status, invoiceId, invoice }) =>
    status !== 'CANCELLED' && (!invoiceId || invoice?.invoiceNumber === null),
  cod: ({ codCollectedPaise, remittance }) => codCollectedPaise > 0 && !remittance,
  all: () => true,
}

export const isListed = (parcel: Filtered, filter = 'all'): boolean =>
  FILTERS[filter]?.(parcel) ?? parcel.status === filter

export const isOnItsWay = ({ status }: Pick<CourierParcel, 'status'>): boolean =>
  status === 'BOOKED' || status === 'IN_TRANSIT'

/** Its sender may still stand at the counter, to pay and to take the slip. */
export const isJustBooked = (
  { status, bookedOn }: Pick<CourierParcel, 'status' | 'bookedOn'>,
  today: string,
): boolean => status === 'BOOKED' && bookedOn === today

/** Nobody pays for handling cash that never came. */
export const codFeeOf = ({
  status,
  codFeePaise,
}: Pick<CourierParcel, 'status' | 'codFeePaise'>): number =>
  status === 'RETURNED' || status === 'CANCELLED' ? 0 : codFeePaise

export const COURIER_GST_BPS = 1800

/** What decides how a bill of the shop comes about. */
export interface PriceTerms {
  chargesGst: boolean
  /** The shop's prices hold it. */
  includesGst: boolean
  roundsOff: boolean
}

/** What the sender pays for freight and fee, and the GST on top of them: the bill comes to the same. */
export function payWithGst(
  amounts: readonly number[],
  { chargesGst, includesGst, roundsOff }: PriceTerms,
): { gstPaise: number; totalPaise: number } {
  const gstPaise = chargesGst && !includesGst ? freightGstPaise(amounts, COURIER_GST_BPS) : 0
  const paise = amounts.reduce((sum, one) => sum + one, gstPaise)
  return { gstPaise, totalPaise: paise + (roundsOff ? roundOffPaise(paise) : 0) }
}

const share = (paise: number, bps: number): number => Math.round((paise * bps) / 10_000)

/** The lightest slab that it fits, in whatever order they were typed; above all of them, a begun step is whole. */
function freightOf(zone: CourierZone, grams: number): number | null {
  const slabs = [...zone.slabs].sort((a, b) => a.upToGrams - b.upToGrams)
  const fits = slabs.find(({ upToGrams }) => grams <= upToGrams)
  if (fits) return fits.ratePaise
  const heaviest = slabs.at(-1)
  const { extraStepGrams, extraStepPaise } = zone
  if (!heaviest || !extraStepGrams || extraStepPaise === null) return null
  const steps = Math.ceil((grams - heaviest.upToGrams) / extraStepGrams)
  return heaviest.ratePaise + steps * extraStepPaise
}

const NO_ZONE = trk('The rate chart has no such zone.')
const TOO_HEAVY = trk('The rate chart has no price for this weight.')

export function quoteFor(
  { chart, codFeeBps, codFeeMinPaise }: CourierSettings,
  { zone, weightGrams, codPaise }: QuoteRequest,
): CourierQuote {
  const found = chart.zones.find(({ name }) => name.toLowerCase() === zone.trim().toLowerCase())
  const freightPaise = found ? freightOf(found, weightGrams) : null
  const problem = freightPaise !== null ? null : found ? TOO_HEAVY : NO_ZONE
  const codFeePaise = codPaise > 0 ? Math.max(share(codPaise, codFeeBps), codFeeMinPaise) : 0
  return { freightPaise, codFeePaise, problem }
}

export const commissionOf = ({ commissionBps }: CourierSettings, freightPaise: number): number =>
  share(freightPaise, commissionBps)

export const MOST_GRAMS = 1_000_000
