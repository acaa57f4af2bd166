/**
 * Holds the shapes of contracts, visits and parts as they travel to and from the server, and the
 * sums drawn from them. NewAmcContract is what the form sends, and AmcContract adds what is known
 * once it is saved. A contract's counts are optional fields, and countsOf works them out from its
 * visits with the help of partsPaise and isLate. Amounts are in paise.
 */
export interface NewAmcContract {
  contactId: string
  siteAddress: string
  appliance: string
  makeModel?: string
  serialNo?: string
  startOn: string
  visitsPerYear: number
  /** For the year. */
  amountPaise: number
  /** Parts used on visits are covered by the fee. */
  partsIncluded: boolean
  notes?: string
}

export interface VisitPart {
  name: string
  quantity: number
  ratePaise: number
}

export interface ClosedVisit {
  technician?: string
  notes?: string
  parts: readonly VisitPart[]
}

export interface AmcVisit {
  id: string
  ticketNo: string
  kind: 'PLANNED' | 'CALL'
  status: 'DUE' | 'DONE' | 'SKIPPED'
  dueOn: string
  doneOn?: string | null
  technician?: string | null
  notes?: string | null
  parts: readonly VisitPart[]
  partsTotalPaise: number
  contractId: string
  clientName?: string | null
  appliance?: string
  siteAddress?: string
  overdue?: boolean
  /** The bill of its parts. */
  invoiceId?: string | null
}

export interface AmcContract extends NewAmcContract {
  id: string
  number: string
  clientName?: string | null
  endOn: string
  /**
   * There is no status for a contract that ran out; contractTag finds that by comparing endOn with
   * today.
   */
  status: 'ACTIVE' | 'RENEWED' | 'CANCELLED'
  /**
   * The bill of the yearly fee; bills for parts are noted on the visits.
   */
  invoiceId?: string | null
  /** Of parts that were used and are on no bill yet. */
  partsBillable?: number
  visitsDone?: number
  visitsTotal?: number
  visitsOverdue?: number
}

export interface AmcSite {
  siteAddress: string
  appliances: readonly string[]
}

export type AmcFilter = 'active' | 'renewal' | 'all'

export const MOST_VISITS = 60
export const MOST_PARTS = 10_000_000

/**
 * Two parts at 15000 paise and one at 40000 give 70000; an empty list gives 0.
 */
export const partsPaise = (parts: readonly VisitPart[]): number =>
  parts.reduce((sum, { quantity, ratePaise }) => sum + quantity * ratePaise, 0)

/**
 * The days are compared as text, which works only while both are written year first, like
 * 2027-03-01. A visit due today is not late yet.
 */
export const isLate = ({ status, dueOn }: Pick<AmcVisit, 'status' | 'dueOn'>, today: string) =>
  status === 'DUE' && dueOn < today

/** What a contract says of its visits. */
export const countsOf = (
  { status, partsIncluded }: Pick<AmcContract, 'status' | 'partsIncluded'>,
  visits: readonly Pick<AmcVisit, 'status' | 'dueOn' | 'parts' | 'invoiceId'>[],
  today: string,
) => ({
  partsBillable: partsIncluded
    ? 0
    : visits.reduce((sum, { parts, invoiceId }) => sum + (invoiceId ? 0 : partsPaise(parts)), 0),
  visitsDone: visits.filter((visit) => visit.status === 'DONE').length,
  visitsTotal: visits.length,
  visitsOverdue: status === 'CANCELLED' ? 0 : visits.filter((visit) => isLate(visit, today)).length,
})
