import type { Database } from '../../frame/database'
import { fromJson } from '../../frame/trusted'

interface Told {
  id: string
  business: string
  data: string
}

const DEED = /(?<= )(changed |cancelled |gave back |used a |paid out |sent a change |took ₹).*$/s

/** The owner's alerts kept the name of who had changed something, also of people who had deleted their account. */
export function forgetToldNames(db: Database): void {
  const rows = db.rows<Told>(
    `SELECT id, business_id AS business, data FROM records
     WHERE kind = 'toldChange' AND json_extract(data, '$.title') IS NOT NULL`,
  )
  for (const { id, business, data } of rows) {
    const { title, ...told } = fromJson<{ title: string }>(data)
    const did = DEED.exec(title)?.[0] ?? 'changed something'
    db.run(
      `UPDATE records SET data = :data
       WHERE business_id = :business AND kind = 'toldChange' AND id = :id`,
      { id, business, data: JSON.stringify({ ...told, did }) },
    )
  }
}
