import type { Database } from '../../frame/database'

/**
 * A return that was prepared, and not filed yet, was shown by the books of the day, and so was its file. What it had
 * kept nobody has seen: without it, it is prepared anew at the moment when it is recorded as filed.
 */
export function forgetPreparedReturns(db: Database): void {
  db.run(
    `UPDATE records SET data = json_remove(data, '$.told', '$.cash')
     WHERE kind = 'gstFiling' AND json_extract(data, '$.status') = 'REVIEWED'`,
  )
}
