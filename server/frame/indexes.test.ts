import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { AREAS } from '../areas/table'
import { ALL_DAYS } from '../core/books/voucher'
import { cansWith } from '../core/delivery/markRecords'
import { withAdvances } from '../core/figures/freeAdvances'
import { heldOn } from '../core/held/heldMoney'
import { salesOfLots } from '../core/mandi/sales'
import { collectorDay } from '../core/memberships/doorMoney'
import { waitingMessages } from '../core/messages/queue'
import { advanceTaxes } from '../core/orders/advanceTax'
import { sentPlans } from '../core/orders/plans'
import { timesUsed } from '../core/prices/offers'
import { exchangedOn } from '../core/registers/exchanged'
import { createApp } from './app'
import { Database, type Values } from './database'
import type { Kind } from './kinds'
import { Shop } from './shop'

/** As data folders had them before. */
const BEFORE = `
  DROP INDEX records_of_kind;
  DROP INDEX records_by_age;
  DROP INDEX records_of_document;
  CREATE INDEX records_by_kind ON records (business_id, kind, updated_at);
`

/** What every sale or balance asks in words of its own. */
const ASKED = {
  records_of_document: `kind = :kind AND json_extract(data, '$.documentId') = 'd'`,
  records_by_age: `kind = :kind ORDER BY created_at DESC, rowid DESC LIMIT 50`,
  payments_earned: `kind = 'payment' AND instr(data, '"isEarned":true')`,
}

const BY_ID = 'sqlite_autoindex_records_1 (business_id=? AND kind=? AND id=?)'

/** Those made for one field of one kind, whatever else they hold of it. */
const OF_ONE_FIELD =
  /\(business_id, (?:kind, )?json_extract\(data, '\$\.(\w+)'\)[^;]*\) WHERE kind = '(\w+)'$/

/** How the database finds whatever the code asks of it. */
function planOf(database: Database, ask: () => unknown): string {
  const spies = [vi.spyOn(database, 'rows'), vi.spyOn(database, 'row')]
  ask()
  const asked = spies.flatMap((spy) => spy.mock.calls)
  for (const spy of spies) spy.mockRestore()
  return asked
    .flatMap(([sql, values]) =>
      database.rows<{ detail: string }>(`EXPLAIN QUERY PLAN ${sql}`, values),
    )
    .map(({ detail }) => detail)
    .join()
}

test('new and older files find few records among many', () => {
  const folder = mkdtempSync(join(tmpdir(), 'indexes-'))
  try {
    for (const age of ['new', 'older']) {
      const database = new Database(join(folder, 'shop.db'))
      createApp({ areas: AREAS, secret: 'for tests', database })
      const shop = new Shop(database, 'b')
      shop.records('business').put('b', {}, {})
      const found = new Map<string, () => unknown>([
        ['businesses', () => database.rows(`SELECT id FROM records WHERE kind = 'business'`)],
        ['payments_held_for', () => heldOn(shop, { kind: 'rental-deposit', sourceId: 'r' })],
        ['mandi_sales_by_lotId', () => salesOfLots(shop, ['l'])],
        ['messages_waiting', () => waitingMessages(shop)],
        ['payments_by_exchange', () => exchangedOn(shop, ['i'])],
        ['advances_with_tax', () => advanceTaxes(shop, ALL_DAYS)],
        ['payments_ahead', () => withAdvances(shop)],
        ['bills_with_coupon', () => timesUsed(shop, 'DIWALI')],
        // Each run of a plan looks for its own bill.
        [BY_ID, () => sentPlans(shop)],
      ])
      for (const [index, sql] of Object.entries(ASKED)) {
        const values = { business: 'b', ...(sql.includes(':kind') && { kind: 'payment' }) }
        const asked = `SELECT * FROM records WHERE business_id = :business AND ${sql}`
        found.set(index, () => database.rows(asked, values))
      }
      const made = database.rows<{ name: string; sql: string }>(
        `SELECT name, sql FROM sqlite_schema WHERE tbl_name = 'records' AND sql LIKE 'CREATE INDEX%'`,
      )
      for (const { name, sql } of made) {
        const [, field, kind] = OF_ONE_FIELD.exec(sql.replaceAll(/\s+/g, ' ')) ?? []
        const asked = { where: { [field!]: 'x' }, limit: 1 }
        if (kind) found.set(name, () => shop.records<Values>(kind as Kind).list(asked))
      }
      expect(found.size).toBeGreaterThan(50)
      for (const [index, ask] of found) {
        expect(planOf(database, ask), age).toContain(`INDEX ${index}`)
      }
      // A dairy writes down 80 doors a day, and each boy's sheet asks for the cans of all years.
      expect(planOf(database, () => cansWith(shop))).toContain('INDEX delivery_cans')
      // A cable operator has 800 fees a month, and looks all evening at who took how much.
      const collected = () => collectorDay(shop, '2026-12-22')
      expect(planOf(database, collected)).toContain('fee USING INDEX fees_by_bill')
      // For a member who sees only their own each question would read every record.
      const viewer = { userId: 'u', billAnyCustomer: true }
      const { seen } = new Shop(database, 'b', { device: null, viewer })
      const ask = () => seen.records<Values>('payment').list({ where: { reference: 'x' } })
      expect(planOf(database, ask), age).toContain('INDEX payments_by_reference')
      database.script(BEFORE)
      database.close()
    }
  } finally {
    rmSync(folder, { recursive: true })
  }
})
