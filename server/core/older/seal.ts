import type { Database, Values } from '../../frame/database'
import { isSealed, sealText } from '../../frame/sealed'
import { fromJson } from '../../frame/trusted'

/** What lay open in columns of an earlier version, and by what its rows are found. */
const COLUMNS = [
  { table: 'app_pins', column: 'hash', key: ['user_id'] },
  { table: 'authenticators', column: 'secret', key: ['user_id'] },
  { table: 'kept_answers', column: 'body', key: ['business_id', 'user_id', 'route', 'key'] },
]

/** Seals in a data folder of an earlier version what lies sealed now. No phone reads anything anew for it. */
export function sealOlder(db: Database): void {
  // From the plain hash of what was sent with it, a new PIN could be found again.
  db.run('UPDATE kept_answers SET contents = NULL')
  for (const { table, column, key } of COLUMNS) {
    const isRow = key.map((name) => `${name} = :${name}`).join(' AND ')
    for (const { text, ...row } of db.rows<Values & { text: string }>(
      `SELECT ${key.join(', ')}, ${column} AS text FROM ${table}`,
    )) {
      if (isSealed(text)) continue
      const sealed = { ...row, sealed: sealText(text) }
      db.run(`UPDATE ${table} SET ${column} = :sealed WHERE ${isRow}`, sealed)
    }
  }
  const records = db.rows<{ rowid: number; data: string }>(
    `SELECT rowid, data FROM records
     WHERE json_type(data, '$.secret') = 'text' OR (kind = 'posStaff' AND json_type(data, '$.pin') = 'object')`,
  )
  for (const { rowid, data } of records) {
    const record = fromJson<{ secret?: string; pin?: object | string }>(data)
    const { secret, pin } = record
    if (secret !== undefined && !isSealed(secret)) record.secret = sealText(secret)
    if (typeof pin === 'object') record.pin = sealText(JSON.stringify(pin))
    db.run('UPDATE records SET data = :data WHERE rowid = :rowid', {
      rowid,
      data: JSON.stringify(record),
    })
  }
}
