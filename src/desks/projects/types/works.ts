// Government works

export interface WastageBody {
  day: string
  material: string
  unit: string
  /**
   * Quantities are strings here and in the summary, so turn them into numbers before comparing: as
   * text, "9" sorts above "10".
   */
  issuedQty: string
  wastedQty: string
  /**
   * In basis points, so 250 means 2.5%.
   */
  allowedBps?: number
  /** What one unit costs. */
  ratePaise?: number
  note?: string
}

export interface WastageEntry extends WastageBody {
  id: string
  cancelled: boolean
  cancelReason?: string | null
}

export interface WastageList {
  items: readonly WastageEntry[]
  /**
   * Rows carry no entry ids; only the material and unit lead back to the entries.
   */
  summary: readonly {
    material: string
    unit: string
    issuedQty: string
    wastedQty: string
    wastageBps: number
    allowedBps: number
    allowedQty: string
    /**
     * Null or missing is not the same as a loss of 0, so test for it before adding or showing it.
     */
    lossPaise?: number | null
    over: boolean
    overQty: string
  }[]
  totalLossPaise?: number | null
  overLossPaise?: number | null
}

export interface RateBookItem {
  id: string
  code: string
  description: string
  /** As the book writes it. */
  unit: string
  ratePaise: number
}

export interface RateBookBody {
  name: string
  kind: 'DSR' | 'SOR' | 'OTHER'
  authority?: string | null
  items: readonly Omit<RateBookItem, 'id'>[]
}

/**
 * Leaves out the items and gives only their count, so a list of books stays small.
 */
export interface RateBook extends Omit<RateBookBody, 'items'> {
  id: string
  effectiveFrom?: string | null
  itemCount: number
  isActive: boolean
}

export interface TenderBody {
  tenderNo: string
  authority: string
  workName: string
  estimatedValuePaise?: number | null
  lastDateOn?: string | null
}

/** How far off a day is. */
export type RunOut = 'EXPIRED' | 'DUE_SOON' | 'OK' | 'NO_DATE'

export type TenderStatus = 'PREPARING' | 'SUBMITTED' | 'WON' | 'LOST' | 'CANCELLED'

export interface Tender extends TenderBody {
  id: string
  /** What was written with its last step: why it was lost, say. */
  note?: string | null
  updatedAt: string
  status: TenderStatus
  lastDateState: RunOut
  /**
   * Null or missing goes with a tender that has no last date; 0 is a real value, so a truthiness
   * test would drop it.
   */
  lastDateDaysLeft?: number | null
}

export interface TenderMove {
  /**
   * A tender cannot be moved back to PREPARING: the type refuses it at compile time.
   */
  status: Exclude<TenderStatus, 'PREPARING'>
  note?: string
}

export interface SecurityBody {
  kind: 'EMD' | 'SECURITY_DEPOSIT' | 'PERFORMANCE_GUARANTEE'
  mode: 'DD' | 'BG' | 'FDR' | 'CASH' | 'ONLINE' | 'OTHER'
  amountPaise: number
  issuedOn: string
  validTill?: string
  instrumentNo?: string
  bank?: string
  projectId?: string
  tenderId?: string
}

export interface SecurityDeposit extends SecurityBody {
  id: string
  /** Why it was lost. */
  note?: string | null
  status: 'HELD' | 'RELEASED' | 'FORFEITED'
  settledOn?: string | null
  runOut: RunOut
  daysLeft?: number | null
}

export interface SecurityFilter {
  /**
   * Any string compiles here, so a misspelt value is not caught by the type.
   */
  show?: string
  projectId?: string
  tenderId?: string
}

export interface Settlement {
  /**
   * HELD is left out, since settling a deposit means it is no longer held.
   */
  status: 'RELEASED' | 'FORFEITED'
  settledOn: string
  note?: string
}

export interface GovReminders {
  items: readonly {
    kind: string
    refId: string
    title: string
    detail?: string | null
    amountPaise?: number | null
    dueOn?: string | null
    /** "ASK_BACK" for what is over and still with the client. */
    state: RunOut | 'ASK_BACK'
    daysLeft?: number | null
  }[]
}

export interface DefectLiabilityList {
  items: readonly {
    projectId: string
    code: string
    name: string
    completedOn: string
    endsOn: string
    state: RunOut
    /**
     * Required here, unlike on tenders and deposits, because each row has an end date to count
     * from.
     */
    daysLeft: number
  }[]
}

export interface ClientDeductions {
  labourCessBps: number
  gstTdsBps: number
}

export interface CompletionBody {
  completedOn: string
  defectLiabilityMonths: number
  note?: string | null
}

export interface SitePhotoBody {
  /** A data URL. */
  image: string
  takenAt: string
  caption?: string
  measurementId?: string
  /** In degrees, of six decimals. */
  latitude?: number | null
  /**
   * Check both coordinates against null: 0 is a valid degree, and the type allows one without the
   * other.
   */
  longitude?: number | null
  accuracyM?: number | null
  /** Where it was taken, of a phone that does not know. */
  placeText?: string | null
}

/**
 * Everything sent with the photo except the picture itself.
 */
export interface SitePhoto extends Omit<SitePhotoBody, 'image'> {
  id: string
  number: string
  status: string
}
