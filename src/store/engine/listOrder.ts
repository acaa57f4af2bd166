import type { StoredRow, StoredValue } from '../columns'

export interface Sort {
  column: string
  descending: boolean
}

const isSurrogate = (unit: number): boolean => unit >= 0xd800 && unit <= 0xdfff

/** As SQLite compares texts: by their characters' numbers, where JavaScript takes half an emoji for one. */
function compareTexts(a: string, b: string): number {
  if (a === b) return 0
  const length = Math.min(a.length, b.length)
  let at = 0
  while (at < length && a.charCodeAt(at) === b.charCodeAt(at)) at++
  if (at === length) return a.length - b.length
  const [unitA, unitB] = [a.charCodeAt(at), b.charCodeAt(at)]
  const apart = Number(isSurrogate(unitA)) - Number(isSurrogate(unitB))
  return apart === 0 || Math.min(unitA, unitB) < 0xd800 ? unitA - unitB : apart
}

/** What is empty comes first. */
function compareValues(a: StoredValue, b: StoredValue): number {
  if (a === null || b === null) return Number(a !== null) - Number(b !== null)
  return typeof a === 'string' && typeof b === 'string' ? compareTexts(a, b) : Number(a) - Number(b)
}

/** Below zero when the first stands before the second; zero when the sorts do not tell them apart. */
export function compareRows(a: StoredRow, b: StoredRow, sorts: readonly Sort[]): number {
  for (const { column, descending } of sorts) {
    const order = compareValues(a[column] ?? null, b[column] ?? null)
    if (order !== 0) return descending ? -order : order
  }
  return 0
}
