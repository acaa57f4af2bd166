import { measureMilli, raLabel } from '#/desks/projects/rules/measures'
import type { EscalationFormula, EscalationNow } from '#/desks/projects/rules/escalation'
import type { RetentionBase } from '#/desks/projects/types/project'
import type { RaFigures } from '#/desks/projects/types/raBills'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { takenBackOf } from '../bills/takenBack'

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
  /**
   * As it was on each bill that was credited in full, by the bill's id: measured anew since, it would belie that bill
   * once its credit note is lowered.
   */
  asBilled?: Readonly<Record<string, OnBill>>
}

type OnBill = Pick<
  RaBillRecord,
  | 'lines'
  | 'escalation'
  | 'escalatedPaise'
  | 'advanceRecoveredPaise'
  | 'liquidatedDamagesPaise'
  | 'figures'
>

export const onBillOf = ({
  lines,
  escalation,
  escalatedPaise,
  advanceRecoveredPaise,
  liquidatedDamagesPaise,
  figures,
}: RaBillRecord): OnBill => ({
  lines,
  escalation,
  escalatedPaise,
  advanceRecoveredPaise,
  liquidatedDamagesPaise,
  figures,
})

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

/** What an RA bill has measured of a line since the one before. */
const newMilli = ({ cumulativeQty, previousQty }: MeasuredLine): number =>
  (measureMilli(cumulativeQty) ?? 0) - (measureMilli(previousQty) ?? 0)

/** The BOQ lines of which something was measured: they keep their rate, also where it was all credited since. */
export const linesMeasured = (all: readonly SavedRaBill[]): ReadonlySet<string> =>
  new Set(
    all
      .filter(isLive)
      .flatMap(({ lines }) => lines.filter((line) => newMilli(line) > 0))
      .map(({ boqLineId }) => boqLineId),
  )

/**
 * What of each BOQ line is billed, in thousandths. Work that was measured again and found to be less comes off its bill
 * by a credit note: the next RA bill goes on from what is left, or it would take the same off once more.
 */
export function billedOn(
  { whole }: Shop,
  all: readonly SavedRaBill[],
): ReadonlyMap<string, number> {
  const milli = new Map<string, number>()
  for (const { lines, invoiceId } of all.filter(isLive)) {
    const bill = invoiceId === null ? null : bills(whole).find(invoiceId)
    const takenBack = bill?.creditedPaise ? takenBackOf(whole, bill) : null
    // The bill has a line for each of them, in the same order.
    for (const [at, line] of lines.filter((one) => newMilli(one) > 0).entries()) {
      const billLine = bill?.lines[at]
      const back = takenBack && billLine ? takenBack([billLine.id]).millis : 0
      const { boqLineId } = line
      milli.set(boqLineId, (milli.get(boqLineId) ?? 0) + newMilli(line) - back)
    }
  }
  return milli
}
