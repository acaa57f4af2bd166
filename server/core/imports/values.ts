import { paiseToRupeeString } from '#/settings/data/rules/csvCell'
import { importPricePaise, importStockQty, whyCut } from '#/settings/data/bring-in/rules/cells'
import { withoutUnit } from '#/settings/data/bring-in/rules/plainCells'
import type { TradeFieldDef, TradeValue } from '#/trade/rules/tradeField'
import { valueProblem } from '#/trade/rules/valueProblem'
import { refuse } from '../../frame/refusal'
import { dayIn, moneyIn } from '../banking/statementFile'

/** Says why a row stays out; whoever reads the row catches it. */
export const leave = (sentence: string): never => refuse(422, 'ROW_FAULT', sentence)

/** The text of a row's cell for a field; empty where the file has none. */
export type Cell = (field: string) => string

/** What is given, without the fields that say nothing. */
export const filled = <Fields extends object>(fields: Fields): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== null),
  ) as Partial<Fields>

export const textIn = (cell: string): string | null => cell.replace(/\s+/g, ' ') || null

/** Half of a barcode would be that of other goods. */
export function codeIn(cell: string): string | null {
  const problem = whyCut(cell)
  return problem ? leave(problem) : textIn(cell)
}

/** A price that a formula has worked out, 33.3333333, in whole paise. */
export const toPaisa = (cell: string): string =>
  cell.replace(/(\d[\d,]*)\.(\d\d)(\d)\d*/, (_, whole: string, part: string, next: string) =>
    paiseToRupeeString(Number(whole.replace(/,/g, '') + part) + (next >= '5' ? 1 : 0)),
  )

/**
 * Other applications have a nought where nobody has typed any: as an MRP it would be below each price, as a cost the
 * goods would be worth nothing, and as a credit limit it would stop every credit sale.
 */
export function priceIn(cell: string, ofPaise: string): number | null {
  if (ofPaise) return wholeIn(ofPaise) || null
  if (!cell) return null
  const paise = importPricePaise(toPaisa(withoutUnit(cell)))
  return paise === null ? leave(`Could not read the price "${cell}"`) : paise || null
}

/** "700 Cr" or "700 (Cr)": the shop owes it. */
const SIDE = /\s*\(?([dc]r)\.?\)?$/i
export const saysSide = (cell: string): boolean => SIDE.test(cell)
export const isCredit = (cell: string): boolean => SIDE.exec(cell)?.[1]?.toLowerCase() === 'cr'

/**
 * What a party owes, or is owed when they are a supplier. Printed ledgers say it on each amount: "Dr" is
 * owed to the shop, "Cr" by it.
 */
export function balanceIn(cell: string, ofPaise: string, isSupplier: boolean): number | null {
  if (ofPaise) return /^-?\d{1,13}$/.test(ofPaise) ? Number(ofPaise) : unread(ofPaise)
  if (!cell) return null
  const paise = moneyIn(withoutUnit(cell.replace(SIDE, ''))) ?? unread(cell)
  return saysSide(cell) && isCredit(cell) !== isSupplier ? 0 - paise : paise
}

const unread = (cell: string): never => leave(`Could not read the amount "${cell}"`)

export function wholeIn(cell: string): number | null {
  if (!cell) return null
  const digits = cell.replace(/,|\.0+$/g, '')
  return /^\d{1,12}$/.test(digits) ? Number(digits) : leave(`"${cell}" is not a whole number`)
}

export function quantityIn(cell: string): string | null {
  const quantity = cell ? importStockQty(cell) : null
  if (cell && (quantity === null || quantity === 'negative')) {
    return leave(`Could not read the quantity "${cell}"`)
  }
  return quantity
}

export function yesIn(cell: string): boolean | null {
  if (!cell) return null
  if (/^(y|yes|true|1|on|हाँ|हां|હા)$/i.test(cell)) return true
  return /^(n|no|false|0|off|नहीं|ના)$/i.test(cell)
    ? false
    : leave(`"${cell}" is neither yes nor no`)
}

/** Packs often name the month alone, "05/27" or "May-27": they are good until its last day. */
export function expiryIn(cell: string): string | null {
  if (!cell) return null
  const fault = () => leave(`Could not read the expiry date "${cell}"`)
  const typed = cell.replace(/^(\d{4})[-/.](\d{1,2})$/, '$2-$1')
  const [, month, year] = /^(\d{1,2}(?=\D)|[a-z]{3,9})[-/. ]*(\d{4}|\d{2})$/i.exec(typed) ?? []
  if (!month || !year) return dayIn(cell) ?? fault()
  const next = new Date(dayIn(`01-${month}-${year}`) ?? fault())
  next.setUTCMonth(next.getUTCMonth() + 1, 0)
  return next.toISOString().slice(0, 10)
}

/** One of a few words, however it is written. */
export function oneOf<Word extends string>(
  cell: string,
  words: readonly (readonly [word: Word, meant: RegExp])[],
): Word | null {
  if (!cell) return null
  const found = words.find(([, meant]) => meant.test(cell))
  return found
    ? found[0]
    : leave(`"${cell}" is none of these: ${words.map(([word]) => word).join(', ')}`)
}

function tradeValueIn({ type, options = [] }: TradeFieldDef, cell: string): TradeValue | null {
  switch (type) {
    case 'int':
      return wholeIn(cell)
    case 'bool':
      return yesIn(cell)
    case 'date':
      return dayIn(cell) ?? cell
    case 'upper':
      return cell.toUpperCase()
    case 'select': {
      const typed = cell.toLowerCase()
      const option = options.find(([code, names]) =>
        [code, ...names].some((name) => name.toLowerCase() === typed),
      )
      return option?.[0] ?? cell
    }
    default:
      return cell
  }
}

/** The value of a field that the shop's trade adds to its items. */
export function tradeFieldIn(field: TradeFieldDef, cell: string): TradeValue | null {
  const value = cell ? tradeValueIn(field, cell) : null
  const problem = value === null ? null : valueProblem(field, value)
  return problem ? leave(problem) : value
}
