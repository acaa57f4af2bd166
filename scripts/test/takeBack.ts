import type { Driver } from '#/store/engine/driver'
import { migrations } from '#/store/migrations'

/** Leaves a phone's file as code of an older version has it, which knows nothing of what came since. */
export async function takeBack(driver: Driver, version: number): Promise<void> {
  for (const { to, steps } of migrations.toReversed()) {
    if (to <= version) break
    for (const { table, isNew, columns } of steps) {
      if (isNew) await driver.run(`DROP TABLE ${table}`)
      else {
        for (const column of columns) {
          await driver.run(`DROP INDEX IF EXISTS "${table}_${column}"`)
          await driver.run(`ALTER TABLE ${table} DROP COLUMN ${column}`)
        }
      }
    }
  }
  await driver.run(`PRAGMA user_version = ${version}`)
}
