import { globSync } from 'node:fs'
import { join } from 'node:path'
import type { Area } from '../frame/area'

/** Their demo data comes first, in this order; that of all others may build on it. */
const FIRST = ['trade', 'sell', 'masters', 'settings']

const order = (file: string): string => {
  const at = FIRST.indexOf(file.split(/[/\\.]/)[0] ?? '')
  return `${at < 0 ? FIRST.length : at} ${file}`
}

/**
 * What the server answers. Every file below this folder that exports `answers` is part of it, so that
 * whoever adds one edits nothing here: `documents/purchases/orders.ts` with its
 * `export const answers = area({ … })` is there with the next start.
 */
async function gather(): Promise<Area[]> {
  const files = globSync('**/*.ts', { cwd: import.meta.dirname })
    .filter((file) => file !== 'table.ts' && !file.endsWith('.test.ts'))
    .toSorted((a, b) => (order(a) < order(b) ? -1 : 1))
  const modules = await Promise.all(
    files.map((file): Promise<{ answers?: Area }> => import(join(import.meta.dirname, file))),
  )
  return modules.flatMap(({ answers }) => answers ?? [])
}

export const AREAS: readonly Area[] = await gather()
