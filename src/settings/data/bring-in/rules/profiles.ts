import { trk } from '#/i18n/tr'
import type { ColumnField } from '#/settings/data/rules/columnNames'
import { findColumns } from '#/settings/data/rules/findColumns'

export const ITEM_COLUMNS = [
  ...(['name', 'hsn', 'price', 'gst'] as const),
  ...(['unit', 'pack', 'size', 'colour', 'stock'] as const),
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
      price: ['salerate', 'sale rate', 'rate'],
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

/** For a file that no known application has written: its columns are known by what all others call them. */
export const USUAL_GUESSES: Pick<ImportProfile, 'items' | 'customers'> = {
  items: { name: [], hsn: [], price: [], gst: [], unit: [], stock: [] },
  customers: { name: [], phone: [], gstin: [] },
}

const normal = (heading: string): string =>
  heading.trim().toLowerCase().replace(/[_-]+/g, ' ').replace(/\s+/g, ' ')

export function detectProfile(heading: readonly string[]): ImportProfile | null {
  const cells = heading.map(normal)
  const isIn = (word: string) => cells.some((cell) => cell.includes(word))
  return PROFILES.find(({ signatures }) => signatures.some((words) => words.every(isIn))) ?? null
}

/** The same fields as the data tools call them, so that both know a column by the same names. */
const ITEM_FIELDS = {
  name: 'name',
  hsn: 'hsnCode',
  price: 'sellingPriceRupees',
  gst: 'gstRatePercent',
  unit: 'unit',
  pack: 'packSize',
  size: 'size',
  colour: 'colour',
  stock: 'openingStock',
} as const satisfies Record<ItemColumn, ColumnField>
const CUSTOMER_FIELDS = {
  name: 'displayName',
  phone: 'phone',
  gstin: 'gstin',
} as const satisfies Record<CustomerColumn, ColumnField>

/** What a shop misses most, and what only the data tools bring in. */
const MISSED = {
  items: [
    'barcode',
    'mrpRupees',
    'purchasePriceRupees',
    'partNo',
    'batchNo',
    'expiryDate',
    'category',
  ],
  customers: ['openingBalanceRupees', 'receivableRupees', 'payableRupees'],
} as const satisfies Record<string, readonly ColumnField[]>
/** What stands beside it: known, it is taken for nothing else. */
const BESIDE = {
  items: ['sku', 'description', 'reorderLevel', 'priceIncludesTax'],
  customers: ['balanceSide', 'type', 'addressLine1', 'city', 'email'],
} as const satisfies Record<string, readonly ColumnField[]>

export function guessColumns<Field extends string>(
  heading: readonly string[],
  guesses: ColumnGuesses<Field>,
  rows: readonly (readonly string[])[] = [],
): ColumnMap<Field> {
  const list = 'gstin' in guesses ? 'customers' : 'items'
  const own: Partial<Record<string, ColumnField>> = list === 'items' ? ITEM_FIELDS : CUSTOMER_FIELDS
  // No application has a name of its own for packs.
  const columns = [...Object.keys(guesses), ...(list === 'items' ? ['pack'] : [])] as Field[]
  const fields = columns.flatMap((column) => own[column] ?? [])
  const surest = Object.fromEntries(columns.map((column) => [own[column], guesses[column]]))
  const found = findColumns(
    { headings: heading, rows },
    [...fields, ...MISSED[list], ...BESIDE[list]],
    surest,
  )
  const places = columns.flatMap((column) => {
    const at = found.get(own[column] ?? '')
    return at === undefined ? [] : [[column, at] as const]
  })
  return Object.fromEntries(places) as ColumnMap<Field>
}

/** The headings of a list whose columns would stay behind without a word. */
export function leftBehind(
  list: keyof typeof MISSED,
  heading: readonly string[],
  map: ColumnMap<string>,
): string[] {
  const found = findColumns({ headings: heading, rows: [] }, MISSED[list])
  return heading.filter(
    (_, at) => [...found.values()].includes(at) && !Object.values(map).includes(at),
  )
}
