import { trk } from '#/i18n/tr'
import { englishHeading } from '#/settings/data/rules/englishHeading'
import { formerIn } from '#/settings/data/rules/formerIn'
import { isCostHeading } from '#/settings/data/rules/isCostHeading'
import { owedSides } from '#/settings/data/rules/owedSides'

export const ITEM_COLUMNS = [
  ...(['name', 'hsn', 'price', 'gst'] as const),
  ...(['unit', 'size', 'colour', 'stock'] as const),
] as const
export const CUSTOMER_COLUMNS = ['name', 'phone', 'gstin'] as const

export type ItemColumn = (typeof ITEM_COLUMNS)[number]
export type CustomerColumn = (typeof CUSTOMER_COLUMNS)[number]

/** Headings that stand for a field, in lower case. */
export type ColumnGuesses<Field extends string> = Readonly<
  Partial<Record<Field, readonly string[]>>
>

/** Where in a row each field stands, from 0; what the file has not is left out. */
export type ColumnMap<Field extends string> = Readonly<Partial<Record<Field, number>>>

export interface ImportProfile {
  key: string
  /** The application that writes such files. */
  label: string
  /** The heading of such a file has all the words of one of these lists. */
  signatures: readonly (readonly string[])[]
  items: ColumnGuesses<ItemColumn>
  customers: ColumnGuesses<CustomerColumn>
  /** How to get the file out of it. */
  howTo: string
}

const SHELF = ['opening stock', 'opening qty', 'current stock', 'stock quantity', 'stock']

/** In this order: a file may fit more than one. */
export const PROFILES: readonly ImportProfile[] = [
  {
    key: 'kelmora',
    label: trk('Kelmora backup'),
    signatures: [
      ['item name', 'gst %'],
      ['customer name', 'gstin'],
    ],
    items: {
      name: ['item name'],
      hsn: ['hsn'],
      price: ['price'],
      gst: ['gst'],
      unit: ['unit'],
      size: ['size'],
      colour: ['colour'],
      stock: ['stock'],
    },
    customers: { name: ['customer name'], phone: ['phone'], gstin: ['gstin'] },
    howTo: trk('Menu › Backup & restore › Send a backup file.'),
  },
  {
    key: 'vyapar',
    label: 'Vyapar',
    signatures: [
      ['item name', 'sale price'],
      ['party name', 'gstin'],
    ],
    items: {
      name: ['item name', 'item'],
      hsn: ['hsn', 'hsn code'],
      price: ['sale price', 'sale rate', 'price'],
      gst: ['tax rate', 'gst', 'tax'],
      unit: ['unit', 'base unit'],
      stock: SHELF,
    },
    customers: {
      name: ['party name', 'name'],
      phone: ['phone', 'contact', 'mobile'],
      gstin: ['gstin', 'gst no'],
    },
    howTo: trk('Vyapar → Reports → Item/Party list → Excel, then save it as CSV.'),
  },
  {
    key: 'mybillbook',
    label: 'myBillBook',
    signatures: [['product name'], ['party name', 'mobile']],
    items: {
      name: ['product name', 'item name'],
      hsn: ['hsn', 'hsn/sac'],
      price: ['selling price', 'sales price', 'rate'],
      gst: ['gst', 'gst %', 'tax'],
      unit: ['unit', 'primary unit'],
      stock: SHELF,
    },
    customers: {
      name: ['party name', 'customer name'],
      phone: ['mobile', 'phone'],
      gstin: ['gstin'],
    },
    howTo: trk('myBillBook → Items / Parties → Download → Excel, then save as CSV.'),
  },
  {
    key: 'marg',
    label: 'Marg / Busy',
    signatures: [['itemname', 'salerate'], ['partyname']],
    items: {
      name: ['itemname', 'item name', 'description'],
      hsn: ['hsncode', 'hsn'],
      price: ['salerate', 'sale rate', 'rate', 'mrp'],
      gst: ['gst', 'taxrate', 'igst'],
      unit: ['unit', 'packing'],
      stock: ['closing stock', 'stock', 'qty'],
    },
    customers: {
      name: ['partyname', 'ledgername'],
      phone: ['mobile', 'phone'],
      gstin: ['gstin', 'tin'],
    },
    howTo: trk('Marg/Busy → Export → Item Master / Ledger Master → CSV or Excel.'),
  },
  {
    key: 'tally',
    label: 'Tally',
    signatures: [['stock item'], ['ledger name']],
    items: {
      name: ['stock item', 'name of item', 'particulars'],
      hsn: ['hsn/sac', 'hsn'],
      price: ['rate', 'standard price'],
      gst: ['gst rate', 'tax rate'],
      unit: ['units', 'unit'],
      stock: ['closing quantity', 'opening quantity'],
    },
    customers: {
      name: ['ledger name', 'particulars'],
      phone: ['phone', 'mobile'],
      gstin: ['gstin/uin', 'gstin'],
    },
    howTo: trk('Tally → Display → List of Accounts → Export → CSV (not XML).'),
  },
]

/** For a file that no known application has written. */
export const USUAL_GUESSES: Pick<ImportProfile, 'items' | 'customers'> = {
  items: {
    name: ['name', 'item', 'product', 'particulars'],
    hsn: ['hsn'],
    price: ['retail', 'price', 'rate', 'mrp'],
    gst: ['gst', 'tax'],
    unit: ['unit', 'uom'],
    stock: ['total stock', 'total qty', 'stock', 'qty', 'quantity'],
  },
  customers: {
    name: ['name', 'party', 'customer', 'particulars'],
    phone: ['phone', 'mobile', 'contact'],
    gstin: ['gstin', 'gst'],
  },
}

const normal = (heading: string): string =>
  englishHeading(heading).trim().toLowerCase().replace(/[_-]+/g, ' ').replace(/\s+/g, ' ')

export function detectProfile(heading: readonly string[]): ImportProfile | null {
  const cells = heading.map(normal)
  const isIn = (word: string) => cells.some((cell) => cell.includes(word))
  return PROFILES.find(({ signatures }) => signatures.some((words) => words.every(isIn))) ?? null
}

/** "GST rate" is no price, though it is a rate, nor is that at which the stock is valued. */
export const NO_PRICE = /(gst|tax|cess) ?(rate|%)|\b(discount|old|updated)\b|balance|stock/

/** What the stock is worth, how little of it is too little, and what was sold of it are no quantities on the shelf. */
export const NO_STOCK =
  /value|amount|worth|alert|low|min|order|free|sold|purchase|pack (size|qty)|reserved/

/** "Unit price" is none. */
export const NO_UNIT = /price|rate|cost|mrp|value/

/** CGST is half of the rate. */
export const NO_GST =
  /\b(cgst|sgst|utgst|cess)\b|inclu|type|amount|amt|value|taxab|applicable|number|\bno\b/

const OTHERS: Readonly<Record<string, RegExp>> = {
  price: NO_PRICE,
  stock: NO_STOCK,
  gst: NO_GST,
  unit: NO_UNIT,
}

/** The names in their order: where a file has "MRP" and "Sale Rate", the shop sells at the second. */
function columnOf(cells: readonly string[], names: readonly string[]): number {
  for (const name of names) {
    const same = cells.indexOf(name)
    const at = same >= 0 ? same : cells.findIndex((cell) => cell.includes(name))
    if (at >= 0) return at
  }
  return -1
}

export function guessColumns<Field extends string>(
  heading: readonly string[],
  guesses: ColumnGuesses<Field>,
): ColumnMap<Field> {
  const isFormer = formerIn(heading)
  const cells = heading.map((cell) => {
    const name = normal(cell)
    return isCostHeading(name) || isFormer(cell) ? '' : name
  })
  const map: Partial<Record<Field, number>> = {}
  for (const [field, names] of Object.entries(guesses) as [Field, readonly string[]][]) {
    const own = cells.map((cell) => (OTHERS[field]?.test(cell) ? '' : cell))
    const at = columnOf(own, names)
    if (at >= 0) map[field] = at
  }
  return map
}

/** What a shop misses most, and what only the data tools bring in. */
const NOT_HERE = {
  items: /bar ?code|\bean\b|\bmrp\b|purchase|\bcost\b/,
  customers: /balance|\bdues?\b/,
}

/** The headings of a list whose columns would stay behind without a word. */
export const leftBehind = (
  list: keyof typeof NOT_HERE,
  heading: readonly string[],
  map: ColumnMap<string>,
): string[] => {
  const owed = list === 'customers' ? Object.values(owedSides(heading)) : []
  return heading.filter(
    (cell, at) =>
      (NOT_HERE[list].test(normal(cell)) || owed.includes(cell)) &&
      !Object.values(map).includes(at),
  )
}
