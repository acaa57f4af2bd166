import { paiseToInput } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { BoqUnit } from './measures'

export const BOQ_REPEAT_LINE = trk(
  'Line {0} repeats line {1}: the same work, unit and rate are listed twice',
)
export const BOQ_REPEAT_NOTE = trk(
  'This is only a warning: the lines are saved as you typed them. Check it is not a typing slip.',
)

interface Work {
  description: string
  unit: string
  /** Null while the rate cannot be read. */
  ratePaise: number | null
}

/** The lines that say the same as an earlier one, both counted from 1. */
export function repeatedBoqRows(rows: readonly Work[]): { line: number; sameAs: number }[] {
  const first = new Map<string, number>()
  return rows.flatMap(({ description, unit, ratePaise }, at) => {
    const work = description.trim().toLowerCase().replace(/\s+/g, ' ')
    if (!work || ratePaise === null) return []
    const key = [work, unit, ratePaise].join('|')
    const sameAs = first.get(key)
    if (sameAs !== undefined) return { line: at + 1, sameAs }
    first.set(key, at + 1)
    return []
  })
}

/** How rate books write units, without dots and blanks. */
const WRITTEN: Readonly<Record<BoqUnit, string>> = {
  SQFT: 'SQFT SQF SFT SQUAREFEET SQUAREFOOT',
  SQM: 'SQM SQMT M2 SQUAREMETRE SQUAREMETER',
  CUM: 'CUM CUMT M3 CUBICMETRE CUBICMETER',
  RMT: 'RMT RM RMTR M MTR METRE METER RUNNINGMETRE',
  NOS: 'NOS NO EACH EA',
  KG: 'KG KGS KILOGRAM',
  MT: 'MT TONNE TON TONNES',
  LTR: 'LTR L LITRE LITER',
  SET: 'SET',
  POINT: 'POINT',
  DAY: 'DAY',
  LS: 'LS LUMPSUM',
}

const UNIT_ALIASES: ReadonlyMap<string, BoqUnit> = new Map(
  Object.entries(WRITTEN).flatMap(([unit, written]) =>
    written.split(' ').map((alias) => [alias, unit as BoqUnit] as const),
  ),
)

export const boqUnitOf = (text: string): BoqUnit | null =>
  UNIT_ALIASES.get(text.toUpperCase().replace(/[^A-Z0-9]/g, '')) ?? null

export const BOQ_TEXT_MAX = 300

interface BookRate {
  code: string
  description: string
  /** As the book writes it. */
  unit: string
  ratePaise: number
}

interface RowFromRate {
  description: string
  unit: BoqUnit | null
  /** In rupees, as it is typed. */
  rate: string
  /** The book's unit, where it is none of ours. */
  unitNote: string | null
}

export function boqRowFromRate({ code, description, unit, ratePaise }: BookRate): RowFromRate {
  const known = boqUnitOf(unit)
  return {
    description: `${code.trim()} - ${description.trim()}`.slice(0, BOQ_TEXT_MAX),
    unit: known,
    rate: paiseToInput(ratePaise),
    unitNote: known ? null : unit.trim() || null,
  }
}
