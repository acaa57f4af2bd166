/*
 * Turns the typed measurement rows of a garment into the record that is kept, and a record back
 * into rows. presetRows starts a known garment with empty values, and recordOfRows later leaves
 * out those still empty. Its result carries a problem code when a row cannot be kept, and
 * MEASURE_PROBLEMS has the sentence for that code.
 */
import { trk } from '#/i18n/tr'

/** The most measures of one garment, and the longest name or value of one. */
export const MEASURE_MAX = 30
export const MEASURE_TEXT_MAX = 40

export type MeasurementRecord = Readonly<Record<string, string>>

export interface MeasureRow {
  label: string
  value: string
}

/**
 * Garment and measure names are translation keys. presetRows finds a garment by this exact
 * untranslated name, and a name that is not in the table gives no rows.
 */
export const MEASURE_SETS = [
  [
    trk('Shirt'),
    [
      trk('Neck'),
      trk('Chest'),
      trk('Waist'),
      trk('Shoulder'),
      trk('Sleeve length'),
      trk('Shirt length'),
      trk('Cuff'),
    ],
  ],
  [
    trk('Trouser'),
    [
      trk('Waist'),
      trk('Hip'),
      trk('Thigh'),
      trk('Knee'),
      trk('Bottom'),
      trk('Trouser length'),
      trk('Inseam'),
    ],
  ],
  [
    trk('Kurta'),
    [
      trk('Chest'),
      trk('Waist'),
      trk('Hip'),
      trk('Shoulder'),
      trk('Sleeve length'),
      trk('Kurta length'),
      trk('Neck'),
    ],
  ],
  [
    trk('Blouse'),
    [
      trk('Bust'),
      trk('Waist'),
      trk('Shoulder'),
      trk('Armhole'),
      trk('Sleeve length'),
      trk('Blouse length'),
      trk('Front neck depth'),
      trk('Back neck depth'),
    ],
  ],
  [
    trk('Salwar'),
    [trk('Waist'), trk('Hip'), trk('Thigh'), trk('Knee'), trk('Bottom'), trk('Salwar length')],
  ],
  [
    trk('Suit / blazer'),
    [
      trk('Chest'),
      trk('Waist'),
      trk('Shoulder'),
      trk('Sleeve length'),
      trk('Jacket length'),
      trk('Back width'),
    ],
  ],
] as const

/** The measures of a garment, still to be taken. */
export const presetRows = (
  name: string,
  translate: (text: string) => string = (text) => text,
): MeasureRow[] =>
  (MEASURE_SETS.find(([garment]) => garment === name)?.[1] ?? []).map((label) => ({
    label: translate(label),
    value: '',
  }))

/**
 * A missing record gives no rows. Values are made into text for the boxes, so a number 32 becomes
 * '32'.
 */
export const rowsOfRecord = (
  record: Readonly<Record<string, unknown>> | null | undefined,
): MeasureRow[] =>
  Object.entries(record ?? {}).map(([label, value]) => ({ label, value: String(value) }))

type Problem = 'name' | 'long' | 'many'

/** What is kept of the rows: a measure that was not taken is left out, one taken twice has its last value. */
export function recordOfRows(rows: readonly MeasureRow[]): {
  value: MeasurementRecord | null
  problem: Problem | null
} {
  const taken = new Map<string, readonly [label: string, value: string]>()
  for (const row of rows) {
    const [label, value] = [row.label.trim(), row.value.trim()]
    // Skipping comes before the checks below, so an untouched preset row can never be a problem.
    if (!value) continue
    if (!label) return { value: null, problem: 'name' }
    if (Math.max(label.length, value.length) > MEASURE_TEXT_MAX) {
      return { value: null, problem: 'long' }
    }
    // Names that differ only in case are one measure: 'Waist' 32 followed by 'waist' 34 is kept as
    // { Waist: '34' }, with the first spelling and the last value.
    const key = label.toLowerCase()
    taken.set(key, [taken.get(key)?.[0] ?? label, value])
  }
  // Counted after merging, so 31 filled rows with one name repeated still pass.
  if (taken.size > MEASURE_MAX) return { value: null, problem: 'many' }
  return { value: taken.size > 0 ? Object.fromEntries(taken.values()) : null, problem: null }
}

/**
 * A code added to Problem needs its sentence here, or the table no longer compiles.
 */
export const MEASURE_PROBLEMS: Readonly<Record<Problem, string>> = {
  name: trk('Every measurement needs a name'),
  long: trk('A measurement name or value is too long'),
  many: trk('Too many measurements'),
}
