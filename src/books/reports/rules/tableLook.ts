import { formatPaise } from '../../../billing/units'
import type { Cell, Column, ReportTable } from './reportTable'

export interface ColumnLook {
  isNumeric: boolean
  width: number
}

const FIRST = 170
const MONEY = 112
const COUNT = 76
const TEXT = 120

const isCounts = (cells: readonly (Cell | undefined)[]): boolean =>
  cells.some((cell) => typeof cell === 'number') &&
  cells.every((cell) => cell === null || cell === undefined || typeof cell === 'number')

function widthOf(at: number, isMoney: boolean, isNumeric: boolean): number {
  if (at === 0) return FIRST
  if (isMoney) return MONEY
  return isNumeric ? COUNT : TEXT
}

export const columnLooks = ({ columns, rows }: ReportTable): ColumnLook[] =>
  columns.map(({ money = false }, at) => {
    const isNumeric = money || isCounts(rows.map((row) => row[at]))
    return { isNumeric, width: widthOf(at, money, isNumeric) }
  })

/** Narrower than this, the words of the first column would fill half the screen. */
const FIRST_LEAST = 128

/** On a phone a narrower first column shows a table whole, where its last one would stand out of sight. */
export function fitted(looks: readonly ColumnLook[], room: number): readonly ColumnLook[] {
  const [first, ...others] = looks
  const left = others.reduce((rest, { width }) => rest - width, room)
  return first && left >= FIRST_LEAST && left < first.width
    ? [{ ...first, width: left }, ...others]
    : looks
}

/** Devanagari to Gujarati: they have no capitals, so that "4(A) …" would pass for a heading. */
const INDIAN_LETTER = /[\u0900-\u0aff]/

/** A heading in capitals with nothing beside it: "EXPENSES". */
export const isSectionRow = ([first, ...others]: readonly Cell[]): boolean =>
  typeof first === 'string' &&
  others.every((cell) => cell === null) &&
  first === first.toUpperCase() &&
  /[A-Z]/.test(first) &&
  !INDIAN_LETTER.test(first)

export function cellText(cell: Cell | undefined, { money }: Column): string {
  if (typeof cell !== 'number') return cell ?? ''
  return money ? formatPaise(cell) : String(cell)
}
