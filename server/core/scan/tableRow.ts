import { timesOver } from '#/billing/rounding'
import { percentDiscountPaise, qtyToMillis, rupeesToPaise } from '#/billing/units'

/** What the columns of a bill hold. */
export type Column =
  | 'serial'
  | 'description'
  | 'hsn'
  | 'quantity'
  | 'unit'
  | 'rate'
  | 'discount'
  | 'gst'
  /** The centre's part of the GST, or the state's. */
  | 'halfGst'
  | 'amount'
  | 'other'

/** How columns are headed; the longer ways of one word go first. */
const HEADS: readonly (readonly [Column, string])[] = [
  ['serial', 's(?:r|l|no|\\.?\\s?no)\\b\\.?(?:\\s?no\\b\\.?)?|#'],
  ['hsn', 'hsn(?:\\s?/\\s?sac)?(?:\\s?code)?|sac\\b'],
  ['other', 'mrp|batch(?:\\s?no)?|exp(?:iry)?\\b|mfg|free|pack(?:ing)?\\b|ptr|pts'],
  ['other', '(?:cgst|sgst|igst|tax|gst)\\s?(?:amount|amt)'],
  ['halfGst', '(?:c|s|ut)gst\\s?(?:rate)?\\s?(?:%|\\(%\\))?'],
  ['amount', 'taxable(?:\\s?(?:value|amount|amt))?'],
  ['gst', '(?:gst|tax|igst)\\s?(?:rate)?\\s?(?:%|\\(%\\))?'],
  ['discount', 'disc(?:ount)?\\b\\.?\\s?%?'],
  ['rate', '(?:unit\\s?)?(?:rate|price|cost)\\b(?:\\s?/\\s?unit\\b)?'],
  ['quantity', 'qty\\b\\.?|quantity'],
  ['amount', 'amount|amt\\b|value|total'],
  ['unit', 'unit|uom|per\\b'],
  [
    'description',
    'description(?:\\s?of\\s?goods)?|particulars|(?:item|product|goods)(?:\\s?name)?',
  ],
]

const HEAD = new RegExp(`(?<![a-z])(?:${HEADS.map(([, words]) => `(${words})`).join('|')})`, 'gi')

/** More than any bill has. Words that only look like a heading could name hundreds. */
const MOST_COLUMNS = 24

/** The columns of a table, if a row names them. */
export function columnsIn(row: string): Column[] | null {
  const columns = Array.from(row.matchAll(HEAD), (found) => {
    const at = found.slice(1).findIndex((group) => group !== undefined)
    return HEADS[at]![0]
  }).flatMap((column, at, all): Column[] =>
    // "5 PCS" stands under "Quantity", whether or not the unit has a column of its own further on.
    column === 'quantity' && all[at + 1] !== 'unit' ? [column, 'unit'] : [column],
  )
  const figures = (['quantity', 'rate', 'amount'] as const).filter((one) => columns.includes(one))
  const isTable = columns.includes('description') && figures.length >= 2
  return isTable && columns.length <= MOST_COLUMNS ? columns : null
}

type Texts = Partial<Record<Column, string>>

const MONEY = /^(?:₹|rs\.?)?-?[\d,]+(?:\.\d{1,2})?$/i

const FITS: Readonly<Record<Column, RegExp>> = {
  serial: /^\d{1,3}\.?\)?$/,
  description: /./,
  hsn: /^\d{4,8}$/,
  quantity: /^\d{1,6}(?:\.\d{1,3})?$/,
  unit: /^[a-z]{2,8}\.?$/i,
  rate: MONEY,
  discount: /^[\d,]+(?:\.\d{1,2})?%?$/,
  gst: /^\d{1,2}(?:\.\d{1,2})?%?$/,
  halfGst: /^\d{1,2}(?:\.\d{1,2})?%?$/,
  amount: MONEY,
  other: /./,
}

export const paiseIn = (text: string | undefined): number | null =>
  text === undefined ? null : rupeesToPaise(text.replace(/^(?:₹|rs\.?)/i, ''))

/** A reader breaks numbers at their points and reads the lines of a table, and people write "3BOX". */
const wordsOf = (row: string): string[] =>
  row
    .replace(/[|¦]/g, ' ')
    .replace(/(\d[.,]) (?=\d)/g, '$1')
    .replace(/\b(\d+(?:\.\d+)?)([a-z]{2,8}\.?)(?=\s)/gi, (all, qty: string, unit: string) =>
      /^(?:kg|gm?s?|mc?g|ml|ltr?|[cm]m|inch|[gt]b|k?w|mah)$/i.test(unit) ? all : `${qty} ${unit}`,
    )
    .replace(/(\d) %/g, '$1%')
    // "65.66 (18%)" is one box.
    .replace(/[\d,.]+ ?\(([\d.]+%)\)/g, '$1')
    .split(/\s+/)
    .filter(Boolean)

/** Lays the words of a row into its columns, from the right; null where they do not fit. */
function laid(words: readonly string[], columns: readonly Column[]): Texts | null {
  const texts: Texts = {}
  let last = words.length - 1
  const begins = columns[0] === 'serial' && FITS.serial.test(words[0] ?? '') ? 1 : 0
  for (const column of columns.toReversed()) {
    if (column === 'serial') continue
    if (column === 'description') {
      if (last < begins) return null
      texts.description = words.slice(begins, last + 1).join(' ')
      return /\p{L}{2}/u.test(texts.description) ? texts : null
    }
    const word = words[last]
    if (last < begins || !word || !FITS[column].test(word)) return null
    texts[column] ??= word
    last--
  }
  return null
}

export interface ReadLine {
  description: string
  hsnCode: string | null
  quantity: string
  unit: string | null
  unitCostPaise: number
  discountPaise: number
  gstRateBps: number | null
  lineTotalPaise: number | null
  /** Quantity times rate makes the printed amount. */
  addsUp: boolean
}

const percentIn = (text: string | undefined): number | null =>
  text === undefined ? null : Math.round(Number(text.replace('%', '')) * 100)

function lineOf(texts: Texts): ReadLine | null {
  const { description = '', hsn = null, unit = null, quantity = '1' } = texts
  const millis = qtyToMillis(quantity)
  const amount = paiseIn(texts.amount)
  const rate = paiseIn(texts.rate) ?? (millis && amount && timesOver(amount, 1000, millis))
  if (!millis || rate === null) return null
  const gross = timesOver(rate, millis, 1000)
  const typed = texts.discount ?? '0'
  const percent = percentDiscountPaise(gross, typed.replace('%', '')) ?? 0
  const rupees = paiseIn(typed) ?? 0
  const half = percentIn(texts.halfGst)
  const gstRateBps = percentIn(texts.gst) ?? (half === null ? null : half * 2)
  const near = (discount: number): boolean => {
    if (amount === null) return false
    const net = gross - discount
    const tax = timesOver(net, gstRateBps ?? 0, 10_000)
    return [net, net + tax].some((sum) => Math.abs(sum - amount) <= 100)
  }
  // "5" under "Disc" is five rupees on one bill and five per cent on the next.
  const discountPaise = typed.endsWith('%') || near(percent) ? percent : rupees
  return {
    description,
    hsnCode: hsn,
    quantity,
    unit,
    unitCostPaise: rate,
    discountPaise,
    gstRateBps,
    lineTotalPaise: amount,
    addsUp: near(discountPaise),
  }
}

const OPTIONAL: readonly Column[] = ['other', 'discount', 'unit', 'gst', 'halfGst', 'hsn']

/** Each further column can double the ways: a heading of twenty would keep the server busy for hours. */
const MOST_WAYS = 500

/** All ways in which boxes of a row may be empty, the fewest first. */
function possible(columns: readonly Column[]): Column[][] {
  let ways: Column[][] = [[]]
  for (const column of columns) {
    const filled = ways.map((way) => [...way, column])
    // Of two alike only one is left out: a medicine's ten columns of their own are ten ways, and not a thousand.
    const empty = ways.filter((way) => way.at(-1) !== column)
    ways = OPTIONAL.includes(column) ? [...filled, ...empty] : filled
    ways = ways.toSorted((a, b) => b.length - a.length).slice(0, MOST_WAYS)
  }
  return ways
}

/**
 * Reads the rows of goods under a heading. Boxes may be empty, and a photo does not tell which: what multiplies to the
 * printed amount is taken before anything that merely fits.
 */
export function lineReader(columns: readonly Column[]): (row: string) => ReadLine | null {
  const ways = possible(columns)
  return (row) => {
    const words = wordsOf(row)
    let first: ReadLine | null = null
    for (const way of ways) {
      const texts = laid(words, way)
      const line = texts && lineOf(texts)
      if (line?.addsUp) return line
      first ??= line
    }
    return first
  }
}
