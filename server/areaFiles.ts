import { globSync } from 'node:fs'
import { join } from 'node:path'

/** Their demo data comes first, in this order; that of all others may build on it. */
const FIRST = ['trade', 'sell', 'masters', 'settings']

const order = (file: string): string => {
  const at = FIRST.indexOf(file.split(/[/\\.]/)[0] ?? '')
  return `${at < 0 ? FIRST.length : at} ${file}`
}

/** Every file that may have answers, from `areas/` on. */
export const areaFiles = (): string[] =>
  globSync('**/*.ts', { cwd: join(import.meta.dirname, 'areas') })
    .filter((file) => file !== 'table.ts' && !file.endsWith('.test.ts'))
    .toSorted((a, b) => (order(a) < order(b) ? -1 : 1))
