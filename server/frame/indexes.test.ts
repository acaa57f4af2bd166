import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { AREAS } from '../areas/table'
import { createApp } from './app'
import { Database, type Values } from './database'

/** As data folders had them before. */
const BEFORE = `
  DROP INDEX records_of_kind;
  DROP INDEX records_by_age;
  DROP INDEX records_of_document;
  CREATE INDEX records_by_kind ON records (business_id, kind, updated_at);
`

const OF = `SELECT * FROM records WHERE business_id = 'b' AND`

/** What every sale or balance asks: read from all records of the kind, each takes seconds in a shop of five years. */
const ASKED = [
  [`${OF} kind = :kind AND json_extract(data, '$.documentId') = 'd'`, 'records_of_document'],
  [`${OF} kind = :kind ORDER BY created_at DESC, rowid DESC LIMIT 50`, 'records_by_age'],
  [`${OF} kind = 'payment' AND instr(data, '"isEarned":true')`, 'payments_earned'],
  [`SELECT id FROM records WHERE kind = 'business'`, 'businesses'],
] as const

test('new and older files find few records among many', () => {
  const folder = mkdtempSync(join(tmpdir(), 'indexes-'))
  try {
    for (const age of ['new', 'older']) {
      const database = new Database(join(folder, 'shop.db'))
      createApp({ areas: AREAS, secret: 'for tests', database })
      for (const [sql, index] of ASKED) {
        const values: Values = sql.includes(':kind') ? { kind: 'payment' } : {}
        const plan = database.rows<{ detail: string }>(`EXPLAIN QUERY PLAN ${sql}`, values)
        expect(plan.map(({ detail }) => detail).join(), age).toContain(`INDEX ${index}`)
      }
      database.script(BEFORE)
      database.close()
    }
  } finally {
    rmSync(folder, { recursive: true })
  }
})
