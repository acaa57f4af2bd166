import { trk } from '../i18n/tr'
import { CannotOpen } from './CannotOpen'
import { emptyValue, isIndexed, isOptional, type Column } from './columns'
import type { Driver } from './engine/driver'
import { migrations, type Step } from './migrations'
import { columnsOf, schema, tableNames, type TableName } from './schema'

function declared(name: string, column: Column): string {
  const type = column.startsWith('text') ? 'TEXT' : 'INTEGER'
  if (isOptional(column)) return `"${name}" ${type}`
  return `"${name}" ${type} NOT NULL DEFAULT ${emptyValue(column) === '' ? "''" : 0}`
}

function* statements({ table, isNew, columns }: Step): Generator<string> {
  const known = columnsOf(table)
  const added = columns.map((name) => [name, known[name] ?? 'text?'] as const)
  const texts = added.map(([name, column]) => declared(name, column))
  if (isNew) {
    yield `CREATE TABLE "${table}" (id TEXT PRIMARY KEY NOT NULL, ${texts.join(', ')})`
  } else {
    for (const text of texts) yield `ALTER TABLE "${table}" ADD COLUMN ${text}`
  }
}

/** All of them, since a column of an older version may have no index yet. */
function* indexes(): Generator<string> {
  for (const table of tableNames) {
    for (const [name, column] of Object.entries(columnsOf(table))) {
      if (!isIndexed(column)) continue
      yield `CREATE INDEX IF NOT EXISTS "${table}_${name}" ON "${table}" ("${name}")`
    }
  }
}

/**
 * The home screen asks for a day's sales out of fifty thousand, a kitchen ticket for the day's numbers. No version of the file depends on these, so
 * a file that has been up to date for long gets them, too.
 */
const BY_DAY = [
  'CREATE INDEX IF NOT EXISTS invoices_invoice_date ON invoices (invoice_date)',
  'CREATE INDEX IF NOT EXISTS payments_received_at ON payments (received_at)',
  'CREATE INDEX IF NOT EXISTS rest_orders_opened_at ON rest_orders (opened_at)',
  'CREATE INDEX IF NOT EXISTS rest_kots_created_at ON rest_kots (created_at)',
]

const whole = (table: TableName): Step => ({
  table,
  isNew: true,
  columns: Object.keys(columnsOf(table)),
})

const laterThan = (version: number) =>
  migrations.filter(({ to }) => to > version).sort((a, b) => a.to - b.to)

const stepsFrom = (version: number): Step[] =>
  version === 0
    ? tableNames.map((table) => whole(table))
    : laterThan(version).flatMap(({ steps }) => steps)

/** Brings a new or an older file to the present version, or leaves it exactly as it was. */
export async function bringUpToDate(driver: Driver): Promise<void> {
  const version = Number((await driver.all('PRAGMA user_version'))[0]?.['user_version'])
  if (version === schema.version) {
    for (const statement of BY_DAY) await driver.run(statement)
    return
  }
  if (version > schema.version) {
    throw new CannotOpen(
      trk(
        'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.',
      ),
    )
  }
  await driver.run('BEGIN IMMEDIATE')
  try {
    for (const step of stepsFrom(version)) {
      for (const statement of statements(step)) await driver.run(statement)
    }
    for (const statement of [...indexes(), ...BY_DAY]) await driver.run(statement)
    await driver.run(
      'CREATE TABLE IF NOT EXISTS key_values (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL)',
    )
    for (const { after } of laterThan(version)) if (after) await driver.run(after)
    await driver.run(`PRAGMA user_version = ${schema.version}`)
    await driver.run('COMMIT')
  } catch (error) {
    await driver.run('ROLLBACK').catch(() => undefined)
    throw error
  }
}
