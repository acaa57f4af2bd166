import type { Database } from '../../frame/database'

/** What is weighed or measured. "0 · whole" stood chosen in the form, and nothing asked for it. */
const MEASURES =
  'KG KGS GM GMS G LTR L ML MTR M CM FT SFT SQF SQFT SQM CFT CBM TON MT QTL CT CTS TOLA HR HRS'

/** Whoever sells 1.5 kg today goes on doing so. */
export function keepMeasuredUnits(db: Database): void {
  db.run(
    `UPDATE records SET data = json_set(data, '$.precision', 3)
     WHERE kind = 'unit' AND json_extract(data, '$.precision') = 0
       AND instr(' ' || :measures || ' ', ' ' || upper(json_extract(data, '$.symbol')) || ' ') > 0`,
    { measures: MEASURES },
  )
}
