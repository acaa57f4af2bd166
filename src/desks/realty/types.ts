export type RealtyKind = 'FLAT' | 'HOUSE' | 'SHOP' | 'OFFICE' | 'PLOT'

/** AFFORDABLE is billed with 1 % GST, RESIDENTIAL with 5 %, OUTSIDE without, and STANDARD at the rate of the rate book. */
export type GstTreatment = 'OUTSIDE' | 'AFFORDABLE' | 'RESIDENTIAL' | 'STANDARD'

export interface RealtyUnitBody {
  projectName: string
  unitNo: string
  kind: RealtyKind
  /** All that the agreement charges for the unit, without GST. */
  agreementPaise: number
  block?: string | null
  floor?: string | null
  /** In hundredths of a square foot. */
  carpetSqftX100?: number | null
  ratePerSqftPaise?: number | null
  affordable: boolean
  metro: boolean
  /** A shop or an office in a project of homes. Older phones do not send it. */
  amongHomes?: boolean
  /** Where that is not the business's own. */
  siteStateCode?: string | null
  affordableReason?: string | null
  reraNo?: string | null
  notes?: string | null
}

/** A stage as it is sent. All shares of a unit add up to 10000. */
export interface StageBody {
  label: string
  shareBps: number
  dueOn?: string
  /** Elsewhere: it counts as billed, and has no bill here. */
  billedBefore?: boolean
}

export interface RealtyStage {
  id: string
  label: string
  shareBps: number
  amountPaise: number
  dueOn?: string | null
  overdue: boolean
  status: 'PENDING' | 'BILLED'
  /** Empty on a phone without a signal: the server decides. */
  gst: { treatment: GstTreatment | ''; review?: string | null }
  /** What the buyer keeps back of it for the income tax. */
  tdsPaise: number
  invoiceId?: string | null
  invoiceNumber?: string | null
  billedBefore?: boolean
}

export interface RealtyUnit extends RealtyUnitBody {
  id: string
  updatedAt: string
  status: 'AVAILABLE' | 'BOOKED' | 'POSSESSED'
  affordableQualifies: boolean
  /** The limits that it breaks. */
  affordableProblems: readonly string[]
  tdsApplies: boolean
  buyerName?: string | null
  bookedOn?: string | null
  billedPaise: number
  toBillPaise: number
  completionOn?: string | null
  possessionOn?: string | null
  stages: readonly RealtyStage[]
}

export interface RealtyTotals {
  available: number
  booked: number
  possessed: number
  agreedPaise: number
  billedPaise: number
  toBillPaise: number
  overdueStages: number
  overduePaise: number
}

export interface BookingBody {
  buyerContactId: string
  bookedOn: string
  stages: readonly StageBody[]
}
