import { trk } from '#/i18n/tr'

export const TRAVEL_KINDS = [
  ['AIR', trk('Air ticket')],
  ['BUS', trk('Bus ticket')],
  ['TRAIN', trk('Train ticket')],
  ['HOTEL', trk('Hotel')],
  ['TOUR', trk('Tour package')],
  ['VISA', trk('Visa')],
  ['PASSPORT', trk('Passport')],
  ['OTHER', trk('Other')],
] as const

export type TravelKind = (typeof TRAVEL_KINDS)[number][0]

/** In English; a kind that a newer server knows is shown as it comes. */
export const kindWord = (kind: string): string =>
  TRAVEL_KINDS.find(([one]) => one === kind)?.[1] ?? kind

export interface NewTravelBooking {
  contactId?: string
  customerName: string
  customerPhone?: string
  kind: TravelKind
  description: string
  supplier?: string
  pnr?: string
  travelOn?: string
  passengers: number
  farePaise: number
  serviceFeePaise: number
  commissionPaise: number
  /** The fare was paid for the customer, as his pure agent. */
  passThrough: boolean
  receiptNo?: string
  /** Of a tour package, as somebody chose it; none where nobody was asked. */
  gstRateBps?: TourRate
  notes?: string
}

/** The lower rate is for an operator who claims no GST on the hotel and the bus. */
export const TOUR_RATES = [500, 1800] as const
export type TourRate = (typeof TOUR_RATES)[number]

export interface TravelBooking extends Omit<NewTravelBooking, 'contactId'> {
  id: string
  contactId?: string | null
  number: string
  status: 'BOOKED' | 'CANCELLED'
  invoiceId: string | null
  /** Nobody has issued that bill yet. */
  isDraft?: boolean
  commissionInvoiceId: string | null
  /** The same of the supplier's. */
  isCommissionDraft?: boolean
}

export interface PlannedLine {
  name: string
  amountPaise: number
}

/** What the customer's bill will hold. */
export interface BillPlan {
  fare: (PlannedLine & { mode: 'PASS_THROUGH' | 'TAXED'; receiptNo: string | null }) | null
  fee: PlannedLine | null
}

export type BookingFilter = 'open' | 'commission' | 'all'

export const MOST_PASSENGERS = 10_000_000
/** A supplier's number has at least so many characters. */
export const SHORTEST_RECEIPT = 3

/** Until the bill is issued the customer owes nothing for it; of some bookings only the supplier ever does. */
export const isBillDue = ({
  status,
  invoiceId,
  isDraft = false,
  farePaise,
  serviceFeePaise,
}: Pick<
  TravelBooking,
  'status' | 'invoiceId' | 'isDraft' | 'farePaise' | 'serviceFeePaise'
>): boolean => status === 'BOOKED' && (!invoiceId || isDraft) && farePaise + serviceFeePaise > 0

export const isCommissionDue = ({
  status,
  commissionPaise,
  commissionInvoiceId,
  isCommissionDraft = false,
}: Pick<
  TravelBooking,
  'status' | 'commissionPaise' | 'commissionInvoiceId' | 'isCommissionDraft'
>): boolean =>
  status === 'BOOKED' && commissionPaise > 0 && (!commissionInvoiceId || isCommissionDraft)

const LONGEST_LINE = 200

/** What a line of a bill says of it. */
export const about = ({
  kind,
  description,
  pnr,
}: Pick<NewTravelBooking, 'kind' | 'description' | 'pnr'>): string =>
  [kindWord(kind), description, pnr].filter(Boolean).join(' · ').slice(0, LONGEST_LINE)

export function planOf(booking: NewTravelBooking): BillPlan {
  const { farePaise, serviceFeePaise, passThrough, receiptNo = null } = booking
  const mode = passThrough ? 'PASS_THROUGH' : 'TAXED'
  return {
    fare: farePaise > 0 ? { name: about(booking), amountPaise: farePaise, mode, receiptNo } : null,
    fee: serviceFeePaise > 0 ? { name: trk('Service fee'), amountPaise: serviceFeePaise } : null,
  }
}
