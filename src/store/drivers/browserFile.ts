import type { Driver } from '../engine/driver'

const PRAGMAS = [
  // Browsers share no memory between SQLite's connections: with one alone the quick journal works too.
  'locking_mode = EXCLUSIVE',
  'journal_mode = WAL',
  'synchronous = FULL',
  // Nothing is written before a block ends. One that broke off for somebody's read would end the block, and what
  // is left of it would be saved by itself.
  'cache_spill = OFF',
]

/** SQLite on a file of the browser, where any write may break off: what was refused is not there after a restart. */
export async function browserFile(file: Driver): Promise<Driver> {
  await file.run(PRAGMAS.map((pragma) => `PRAGMA ${pragma}`).join(';'))
  return {
    ...file,
    async run(sql, values) {
      try {
        await file.run(sql, values)
      } catch (error) {
        // Where only the last flush broke off, all of it stands in the journal until something is written over it.
        await file.run('PRAGMA application_id = 0').catch(() => undefined)
        throw error
      }
    },
  }
}
