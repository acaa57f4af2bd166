export const DEAL_STAGES = ['BOOKED', 'ALLOTTED', 'PDI', 'DELIVERED', 'CANCELLED'] as const
export type DealStage = (typeof DEAL_STAGES)[number]

/** What is looked at before a new vehicle is handed over. */
export const PDI_CHECKS = [
  ...(['battery', 'tyres', 'fuel', 'toolkit'] as const),
  ...(['keys', 'manual', 'plate', 'clean'] as const),
] as const
export type PdiCheck = (typeof PDI_CHECKS)[number]

/** The way of a registration through the transport office. */
export const RTO_STEPS = [
  ...(['NOT_STARTED', 'APPLIED', 'TEMP_NO'] as const),
  ...(['REGISTERED', 'RC_RECEIVED', 'HANDED_OVER'] as const),
] as const
export type RtoStep = (typeof RTO_STEPS)[number]

export const DEAL_PAPERS = ['booking-slip', 'inspection', 'delivery-note'] as const
export type DealPaper = (typeof DEAL_PAPERS)[number]

/** How the booking amount came. */
export const BOOKING_MODES = ['CASH', 'UPI', 'BANK'] as const
export type BookingMode = (typeof BOOKING_MODES)[number]

/** Why a booking amount is higher than it was: money came, or somebody had typed too little. */
export const BOOKING_WHYS = ['MORE_CAME', 'TYPED_WRONG'] as const
export type BookingWhy = (typeof BOOKING_WHYS)[number]

export const ENQUIRY_SOURCES = ['WALK_IN', 'PHONE', 'REFERRAL', 'ONLINE', 'OTHER'] as const
export type EnquirySource = (typeof ENQUIRY_SOURCES)[number]
export type EnquiryStatus = 'OPEN' | 'TEST_DRIVE' | 'BOOKED' | 'LOST'

interface Vehicle {
  make: string | null
  model: string | null
  variant: string | null
  colour: string | null
}

export const vehicleName = ({ make, model, variant, colour }: Vehicle): string =>
  [make, model, variant, colour].filter(Boolean).join(' ')
