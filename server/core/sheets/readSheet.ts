import { type CellObject, read, utils, type WorkBook, type WorkSheet } from '@e965/xlsx'
import { plainTyping } from '#/billing/plainTyping'
import { isInOldLetters, textOfBytes } from '#/settings/data/bring-in/rules/textOfBytes'
import { refuse } from '../../frame/refusal'

/** A year's statement has a few thousand lines; a file of more is no list that anybody typed. */
const MOST_ROWS = 50_000

/** Excel files begin with one of these; all others are text, whatever their name says. */
const EXCEL_STARTS = [
  [0x50, 0x4b],
  [0xd0, 0xcf, 0x11, 0xe0],
]

export interface ReadSheet {
  rows: string[][]
  /** What the sheet is called that was read, and the others with a list of their own. */
  name: string
  others: string[]
}

/**
 * The first sheet of a CSV or Excel file, each cell as a person sees it: 007 keeps its zeros, and a day is
 * never turned round. Short rows are as long as they are; empty rows stay, so that rows can be counted.
 */
export const readSheet = (bytes: Uint8Array): string[][] => readOneSheet(bytes).rows

/** Of several lists the first that is the wanted one, else the first of all. */
export function readOneSheet(
  bytes: Uint8Array,
  isWanted: (rows: string[][]) => boolean = () => true,
): ReadSheet {
  const book = opened(bytes)
  const names = isExcel(bytes) ? listsIn(book) : longestIn(book)
  const [first = '', ...later] = names
  const wanted = later.length > 0 && names.find((name) => isWanted(textsOf(book.Sheets[name])))
  const name = wanted || first
  const rows = textsOf(book.Sheets[name])
  if (rows.length === 0) notASheet()
  return { rows, name, others: names.filter((other) => other !== name) }
}

function textsOf(sheet: WorkSheet = notASheet()): string[][] {
  const cells: CellObject[][] = sheet['!data'] ?? []
  cells.forEach((row) => row.forEach(showWhole))
  const rows = utils.sheet_to_json<(string | null | undefined)[]>(sheet, {
    header: 1,
    raw: false,
    blankrows: true,
  })
  if (rows.length > MOST_ROWS) tooLong(MOST_ROWS)
  const texts = rows.map((row) =>
    Array.from(row, (cell) => unquoted(plainTyping(cell ?? '', false).trim())),
  )
  while (texts.length > 0 && !texts.at(-1)?.some(Boolean)) texts.pop()
  return texts
}

/** Banks write ="00123" into a CSV, so that Excel leaves its zeros alone. */
const unquoted = (cell: string): string => /^="(.*)"$/s.exec(cell)?.[1]?.trim() ?? cell

const isExcel = (bytes: Uint8Array): boolean =>
  EXCEL_STARTS.some((start) => start.every((byte, at) => bytes[at] === byte))

/** Many a bank's "Excel" file is a web page, with a table for its letterhead before the list itself. */
function longestIn({ Sheets, SheetNames }: WorkBook): string[] {
  const lengthOf = (name: string) => utils.decode_range(Sheets[name]?.['!ref'] ?? 'A1').e.r
  return SheetNames.toSorted((a, b) => lengthOf(b) - lengthOf(a)).slice(0, 1)
}

/** Before the list may stand a sheet of instructions, or a hidden one of what may be chosen. */
function listsIn({ Sheets, SheetNames, Workbook }: WorkBook): string[] {
  const shown = SheetNames.filter((_, at) => !Workbook?.Sheets?.[at]?.Hidden)
  const lists = shown.filter((name) => isTable(Sheets[name]))
  return lists.length > 0 ? lists : shown.slice(0, 1)
}

function isTable(sheet: WorkSheet | undefined): boolean {
  const { s, e } = utils.decode_range(sheet?.['!ref'] ?? 'A1')
  return e.c > s.c && e.r > s.r
}

/**
 * A barcode that was typed as a number is shown as 8.90123E+12, like every other one of the list, and an amount below zero
 * may be shown in red alone.
 */
function showWhole(cell: CellObject): void {
  if (cell.t !== 'n') return
  const shown = cell.w ?? ''
  if (/e\+/i.test(shown) && Number.isSafeInteger(cell.v)) cell.w = String(cell.v)
  else if (Number(cell.v) < 0 && /^[₹\s\d,.]*[1-9][\d,.]*$/.test(shown)) cell.w = `-${shown.trim()}`
}

function opened(bytes: Uint8Array): WorkBook {
  const text = isExcel(bytes) ? null : listIn(textOfBytes(bytes))
  const options = { sheetRows: MOST_ROWS + 1, dense: true }
  try {
    return text === null
      ? // A day without a form of its own is shown as the country writes it.
        read(bytes, { ...options, type: 'array', dateNF: 'dd-mm-yyyy' })
      : read(text, { ...options, type: 'string', raw: true })
  } catch (failure) {
    const isLocked = failure instanceof Error && /password/i.test(failure.message)
    return isLocked
      ? refuse(422, 'SHEET_LOCKED', 'This file has a password. Save it without one and try again.')
      : notASheet()
  }
}

/** People choose the PDF or a photo of their list first: its letters would be shown as columns. */
function listIn(text: string): string {
  if (text.startsWith('%PDF') || text.includes('\0')) notASheet()
  if (isInOldLetters(text)) {
    refuse(
      422,
      'OLD_LETTERS',
      'The Hindi or Gujarati letters of this file are of an old kind. Save it with Unicode letters (UTF-8) and choose it again.',
    )
  }
  return text
}

export const tooLong = (most: number): never =>
  refuse(413, 'TOO_MANY_ROWS', `This file has more than ${most} rows. Split it into shorter files.`)

const notASheet = (): never =>
  refuse(422, 'NOT_A_SHEET', 'This file cannot be read. Choose a CSV or an Excel file.')
