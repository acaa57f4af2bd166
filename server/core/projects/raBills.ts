import { measureMilli, raLabel } from '#/desks/projects/rules/measures'
import type { EscalationFormula, EscalationNow } from '#/desks/projects/rules/escalation'
import type { RetentionBase } from '#/desks/projects/types/project'
import type { RaFigures } from '#/desks/projects/types/raBills'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface MeasuredLine {
  boqLineId: string
  /** Measured to date, and what of it the RA bill before had. */
  cumulativeQty: string
  previousQty: string
}

/** What a client keeps of one RA bill: the shares are those that the project had when it was measured. */
export interface RaTerms {
  retentionBps: number
  retentionBase: RetentionBase
  labourCessBps: number
  gstTdsBps: number
  advanceRecoveredPaise: number
  liquidatedDamagesPaise: number
  /** What dearer material and labour add, as a line of the bill; nothing where they became cheaper. */
  escalatedPaise: number
}

/** The work that was done to date, as it was measured once. `DeskBills` writes its `invoiceId`. */
export interface RaBillRecord extends RaTerms {
  projectId: string
  /** Of its project: 3 is RA-3. One that is cancelled keeps its own. */
  no: number
  /** Of the shop. */
  number: string
  status: 'MEASURED' | 'CANCELLED'
  cancelReason: string | null
  measuredOn: string
  certifiedOn: string | null
  isFinal: boolean
  notes: string | null
  lines: readonly MeasuredLine[]
  escalation: readonly EscalationNow[]
  /** A new formula of the project is for the bills after this one. */
  escalationFormula: EscalationFormula | null
  /** As its bill would have it. Once there is a bill, that says it. */
  figures: RaFigures
  invoiceId: string | null
  /** The payments by which its issued bill has what the client keeps for good. */
  keptIds: readonly string[]
}

export type SavedRaBill = Saved<RaBillRecord>

export const raBills = (shop: Shop): Records<RaBillRecord> =>
  shop.records<RaBillRecord>('raBill', 'RA bill')

export const RA_BILL_INDEX = `
  CREATE INDEX IF NOT EXISTS ra_bills_by_project ON records (business_id, json_extract(data, '$.projectId'))
    WHERE kind = 'raBill';
  CREATE INDEX IF NOT EXISTS ra_bills_by_invoice ON records (business_id, json_extract(data, '$.invoiceId'))
    WHERE kind = 'raBill';
`

export const labelOf = ({ no }: Pick<RaBillRecord, 'no'>): string => raLabel(no)

/** All of a project, the cancelled ones too: the first measured comes first. */
export const raBillsOf = (shop: Shop, projectId: string): SavedRaBill[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'raBill'
         AND json_extract(data, '$.projectId') = :projectId ORDER BY json_extract(data, '$.no')`,
      { projectId },
    )
    .map((row) => saved<RaBillRecord>(row))

export const isLive = ({ status }: Pick<RaBillRecord, 'status'>): boolean => status !== 'CANCELLED'

/** What was measured to date on each BOQ line, in thousandths. A bill may leave out a line that rests. */
export function measuredOn(bills: readonly SavedRaBill[]): ReadonlyMap<string, number> {
  const milli = new Map<string, number>()
  for (const { lines } of bills.filter(isLive)) {
    for (const { boqLineId, cumulativeQty } of lines) {
      milli.set(boqLineId, Math.max(milli.get(boqLineId) ?? 0, measureMilli(cumulativeQty) ?? 0))
    }
  }
  return milli
}
