import { indiaDay, startOfDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'

const FEE_DRAFT = `kind = 'invoice' AND json_extract(data, '$.status') = 'DRAFT'
  AND json_extract(data, '$.origin') IN ('ENROLMENT_FEE', 'ENROLMENT_PERIOD')`

/** Home asks for them each time that it opens: without it every bill would be read. */
export const FEE_DRAFT_INDEX = `
  CREATE INDEX IF NOT EXISTS fee_drafts ON records (business_id, kind) WHERE ${FEE_DRAFT};
`

interface FeeToIssue {
  id: string
  createdAt: string
  totalPaise: number
}

/**
 * The fee bills that wait as drafts, the newest first. Those of a new period made themselves. Any other one is issued
 * on the spot by whoever enrols somebody, so it counts from the next day on: by then it was forgotten.
 */
export const feesToIssue = (shop: Shop): FeeToIssue[] =>
  shop.rows<FeeToIssue>(
    `SELECT id, created_at AS createdAt, json_extract(data, '$.totalPaise') AS totalPaise
     FROM records WHERE business_id = :business AND ${FEE_DRAFT}
       AND (json_extract(data, '$.origin') = 'ENROLMENT_PERIOD' OR created_at < :today)
     ORDER BY +created_at DESC`,
    { today: new Date(startOfDay(indiaDay(shop.db.now()))).toISOString() },
  )
