import { trk } from '#/i18n/tr'

export type AppointmentStatus = 'BOOKED' | 'WAITING' | 'IN_CHAIR' | 'DONE' | 'CANCELLED' | 'NO_SHOW'

export const APPT_WORD: Readonly<Record<AppointmentStatus, string>> = {
  BOOKED: trk('Booked'),
  WAITING: trk('Waiting'),
  IN_CHAIR: trk('In the chair'),
  DONE: trk('Done'),
  CANCELLED: trk('Cancelled'),
  NO_SHOW: trk('Did not come'),
}

type Move = readonly [to: AppointmentStatus, word: string]
const CANCEL: Move = ['CANCELLED', trk('Cancel')]

/** The moves that are offered; saving a visit is what leads to "Done". */
export const APPT_NEXT: Readonly<Record<AppointmentStatus, readonly Move[]>> = {
  BOOKED: [['WAITING', trk('Arrived')], CANCEL, ['NO_SHOW', trk('Did not come')]],
  WAITING: [['IN_CHAIR', trk('Start')], CANCEL],
  IN_CHAIR: [CANCEL],
  DONE: [],
  CANCELLED: [],
  NO_SHOW: [],
}

export const canStartVisit = (status: AppointmentStatus): boolean =>
  status === 'BOOKED' || status === 'WAITING' || status === 'IN_CHAIR'

export const GENDER_VARIANTS = ['WOMEN', 'MEN', 'KIDS'] as const
export const HAIR_VARIANTS = ['SHORT', 'MEDIUM', 'LONG'] as const
export const VARIANTS = [...GENDER_VARIANTS, ...HAIR_VARIANTS] as const

export type RateGroup = (typeof GENDER_VARIANTS)[number]
export type HairLength = (typeof HAIR_VARIANTS)[number]
export type Variant = RateGroup | HairLength

export const VARIANT_WORD: Readonly<Record<Variant, string>> = {
  WOMEN: trk('Women'),
  MEN: trk('Men'),
  KIDS: trk('Kids'),
  SHORT: trk('Short hair'),
  MEDIUM: trk('Medium hair'),
  LONG: trk('Long hair'),
}

export interface SalonAppointment {
  id: string
  day: string
  /** "HH:MM"; none for a walk-in, who has a token. */
  startTime: string | null
  tokenNo: number | null
  status: AppointmentStatus
  clientName: string
  contactId: string | null
  phone: string | null
  serviceItemId: string | null
  serviceName: string | null
  stylist: string | null
}

export interface NewAppointment {
  day: string
  walkIn: boolean
  startTime?: string
  contactId?: string
  clientName?: string
  phone?: string
  serviceItemId?: string
  stylist?: string
  /** The user was told that the stylist is busy then. */
  confirmClash?: boolean
}

export interface SalonDay {
  items: SalonAppointment[]
  counts?: { booked: number; waiting: number; inChair: number; done: number }
}

export interface TouchUpDue {
  contactId: string
  serviceItemId: string
  name: string
  serviceName: string
  phone: string | null
  lastOn: string
  dueOn: string
}

export interface SalonClientRow {
  contactId: string
  name: string
  phone: string | null
  lastVisit: string | null
}

export interface MemberTier {
  id: string
  name: string
  discountBps: number
  isActive: boolean
}

export interface SalonVisit {
  id: string
  day: string
  services: readonly { name: string; stylist: string | null }[]
  note: string | null
  invoiceId: string | null
  /** Sessions have paid for all of it: it needs no bill. */
  isPaid?: boolean
}

export interface SalonClientFile {
  gender: RateGroup | null
  hairLength: HairLength | null
  tierId: string | null
  notes: string | null
}

export interface SalonClientRecord extends Omit<SalonClientFile, 'tierId'> {
  name: string
  phone: string | null
  /** Of the customer's own page; what the salon noted itself is in `notes`. */
  allergy: string | null
  tier: MemberTier | null
  lastVisit: string | null
  touchUps: TouchUpDue[]
  passes: SalonPass[]
  sittings: SalonVisit[]
}

export interface VisitLine {
  serviceItemId: string
  stylist?: string
  /** Billed although the client has a session of it left. */
  isCharged?: boolean
}

export interface TipShare {
  name: string | null
  paise: number
}

export interface NewVisit {
  contactId: string
  day?: string
  lines: readonly VisitLine[]
  note?: string
  tipPaise?: number
  tipSplit?: readonly { name: string; paise: number }[]
  appointmentId?: string
  makeBill: boolean
}

export interface VariantRate {
  variant: Variant
  /** Null where the service's own price holds. */
  pricePaise: number | null
}

export interface ProductUsage {
  productId: string
  /** Of the product's own unit, as decimal text. */
  quantity: string
}

export interface SalonServiceSetup {
  id: string
  name: string
  sellingPricePaise: number | null
  rates: readonly VariantRate[]
  touchUpDays: number | null
  usage: readonly ProductUsage[]
}

export interface SalonSetup {
  tiers: MemberTier[]
  services: SalonServiceSetup[]
  /** Those that the services use. */
  products: { id: string; name: string; unit: string | null }[]
}

export type PassKind = 'PACKAGE' | 'WALLET' | 'VOUCHER'

export interface PassUse {
  id: string
  usedOn: string
  /** 0 for a session of a package. */
  amountPaise: number
  invoiceNumber: string | null
  note: string | null
  voided: boolean
}

export interface SalonPass {
  id: string
  kind: PassKind
  name: string
  code: string | null
  holderName: string | null
  contactId: string | null
  serviceItemId?: string | null
  serviceName: string | null
  /** False as long as the bill of a package is not issued: its sessions are not given yet. */
  isPaidFor?: boolean
  sessionsTotal: number
  sessionsLeft: number | null
  balancePaise: number
  validTill: string | null
  ended: boolean
  invoiceNumber: string | null
  status: 'ACTIVE' | 'CANCELLED'
  cancelReason: string | null
  open: boolean
  uses: PassUse[]
}

export interface SalonReport {
  tipsTotalPaise: number
  tipsByPerson: TipShare[]
  costTotalPaise: number
  visits: ReportVisit[]
}

export interface ReportVisit {
  id: string
  day: string
  client: string
  services: string[]
  invoiceNumber: string | null
  earnedPaise: number | null
  costPaise: number
  marginPaise: number | null
  tipPaise: number
}

export const MOST_SESSIONS = 1000
export const MOST_DISCOUNT_BPS = 5000
export const TOUCH_UP_DAYS = { least: 7, most: 730 }

/** "00:15" reads "12:15 am". */
export function clock12(time: string | null): string {
  if (!time) return ''
  const hour = Number(time.slice(0, 2))
  return `${hour % 12 || 12}:${time.slice(3, 5)} ${hour < 12 ? 'am' : 'pm'}`
}

export const bpsToPercent = (bps: number): string => String(bps / 100)

export const touchUpMessage = (
  fill: (template: string, ...values: string[]) => string,
  shopName: string,
  clientName: string,
  serviceName: string,
): string =>
  fill(
    trk('Namaste {0}, it is time for your next {1} at {2}. Call us to book a time.'),
    clientName,
    serviceName,
    shopName,
  )

/** Those named on the lines, each once, in their order. */
export const peopleOn = (lines: readonly VisitLine[]): string[] => [
  ...new Set(lines.flatMap(({ stylist = '' }) => stylist.trim() || [])),
]

/** The package of which each service of a visit takes a session; null for what the client pays. */
export function sessionsFor(
  lines: readonly VisitLine[],
  passes: readonly SalonPass[],
): (SalonPass | null)[] {
  const taken = new Map<string, number>()
  return lines.map(({ serviceItemId }) => {
    const pass = passes.find(
      ({ id, open, isPaidFor, serviceItemId: of, sessionsLeft }) =>
        open && isPaidFor && of === serviceItemId && (sessionsLeft ?? 0) > (taken.get(id) ?? 0),
    )
    if (pass) taken.set(pass.id, (taken.get(pass.id) ?? 0) + 1)
    return pass ?? null
  })
}
