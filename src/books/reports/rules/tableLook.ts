import { isIsoDate } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { dayDigits } from '#/billing/dayDigits'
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

// The letters of the cells and of the headings, and what stays free beside them.
const LETTER = 6.7
const CAPITAL = 8
const FREE = 14

/** Narrower than this, names would stand one word to a line. */
const TEXT_LEAST = 90

const longest = (texts: readonly string[]): number =>
  texts.reduce((most, text) => Math.max(most, text.length), 0)

const wordsOf = (texts: readonly string[]): string[] => texts.flatMap((text) => text.split(' '))

interface Need {
  look: ColumnLook
  /** What it cannot do without: names go on in the next line, figures never. */
  least: number
  /** With each cell in one line. */
  whole: number
}

function needOf(look: ColumnLook, label: string, cells: readonly string[]): Need {
  const heading = FREE + longest(wordsOf([label])) * CAPITAL
  const whole = Math.max(heading, FREE + longest(cells) * LETTER)
  const words = Math.max(heading, FREE + longest(wordsOf(cells)) * LETTER, TEXT_LEAST)
  return { look, whole, least: look.isNumeric ? whole : Math.min(whole, words) }
}

/** What is left over goes to those that would have the most lines, and then to the first one. */
function spread(needs: readonly Need[], room: number): ColumnLook[] {
  const widths = needs.map(({ least }) => least)
  let left = room - widths.reduce((sum, width) => sum + width, 0)
  const lacking = needs.map(({ whole, least }, at) => ({ at, lack: whole - least }))
  for (const { at, lack } of [...lacking].sort((a, b) => b.lack - a.lack)) {
    const more = Math.min(left, lack)
    widths[at] = (widths[at] ?? 0) + more
    left -= more
  }
  return needs.map(({ look }, at) => ({
    ...look,
    width: (widths[at] ?? 0) + (at === 0 ? left : 0),
  }))
}

/**
 * The columns as wide as there is room for. Null where they do not stand side by side: what matters most
 * in a row is at its end, and nobody would see that it is there.
 */
export function fitted(table: ReportTable, room: number): readonly ColumnLook[] | null {
  const looks = columnLooks(table)
  if (looks.reduce((sum, { width }) => sum + width, 0) <= room) return looks
  const rows = table.totals ? [...table.rows, table.totals] : table.rows
  const needs = looks.map((look, at) => {
    const column = table.columns[at] ?? { label: '' }
    return needOf(
      look,
      column.label,
      rows.map((row) => cellText(row[at], column)),
    )
  })
  return needs.reduce((sum, { least }) => sum + least, 0) <= room ? spread(needs, room) : null
}

/** A row on its own, where a table is too wide for a phone. */
export interface Entry {
  title: string
  note: string
  amount: string
  amountLabel: string
}

/** Dates, rates and quantities say nothing without the name of their column; names and numbers of bills do. */
const speaksForItself = (text: string): boolean =>
  (/[^\d\s.,:%+-]/.test(text) && !QUANTITY.test(text)) || /^\+?\d{10,}$/.test(text)

/** "1500 KGS": of several in a row nobody could say which is which. */
const QUANTITY = /^-?[\d,]+(\.\d+)? [A-Z]{2,4}$/

/**
 * The amount beside a row is the one that the report is about, else one that it adds up: the value of the
 * goods, not the price of one. What is zero is left out, unless there is nothing else.
 */
export function entryOf({ columns, totals }: ReportTable, cells: readonly Cell[]): Entry {
  const there = columns.flatMap((column, at) => {
    const cell = cells[at] ?? null
    const isSummed = typeof totals?.[at] === 'number'
    const is = { column, isSummed, isZero: column.money && cell === 0 }
    return cell === null || cell === '' ? [] : { ...is, text: cellText(cell, column) }
  })
  const names = there.filter(({ column }) => !column.money)
  const title = names.find(({ column }) => column.main) ?? names[0]
  const amounts = there.filter(({ column }) => column.money)
  const amount =
    amounts.find(({ column }) => column.main) ??
    amounts.find(({ isSummed, isZero }) => isSummed && !isZero) ??
    amounts.find(({ isZero }) => !isZero) ??
    amounts[0]
  return {
    title: title?.text ?? '',
    note: there
      .filter((one) => one !== title && one !== amount && !one.isZero)
      .map(({ column, text }) =>
        speaksForItself(text) && !column.money ? text : `${column.label} ${text}`,
      )
      .join(' · '),
    amount: amount?.text ?? '',
    amountLabel: amount?.column.label ?? '',
  }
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
  // Files keep the day as spreadsheets sort it; people read it as they write it.
  if (typeof cell === 'string') return isIsoDate(cell) ? dayDigits(cell) : cell
  if (typeof cell !== 'number') return ''
  return money ? formatPaise(cell) : String(cell)
}
