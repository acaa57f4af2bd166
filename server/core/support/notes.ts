import type { Database } from '../../frame/database'
import { fromJson } from '../../frame/trusted'

/** What people told the guide: that an answer did not help, or what it could not do. */
export interface GuideNote {
  at: string
  businessId: string
  message?: string | null
  note?: string | null
  helpful?: boolean
}

const MOST = 500

/** Of all shops, the newest first, for those who go on building the guide. */
export const guideNotes = (db: Database): GuideNote[] =>
  db
    .rows<{ at: string; businessId: string; data: string }>(
      `SELECT created_at AS at, business_id AS businessId, data FROM records
       WHERE kind IN ('guideUnmet', 'guideFeedback') ORDER BY created_at DESC LIMIT :most`,
      { most: MOST },
    )
    .map(({ data, ...told }) => ({ ...fromJson<GuideNote>(data), ...told }))
