import { csvCell, paiseToRupeeString } from './csvCell'

export interface BackupItem {
  name: string
  hsnCode: string
  unit: string
  sellingPricePaise: number
  /** What the price means: the next shop's own rule may be the other one. Null where a shop without GST never said. */
  priceIncludesTax: boolean | null
  /** Null for an item that has no rate. */
  gstRateBps: number | null
  variantSize: string | null
  variantColour: string | null
  tracksBatches: boolean
  /** It has no code, and is outside GST. */
  isLiquor: boolean
  /** What only some trades ask, such as the metal of an ornament. */
  tradeFields: Readonly<Record<string, unknown>> | null
}

export interface BackupParty {
  name: string
  phone: string | null
  gstin: string | null
  type: PartyType
}

export type PartyType = 'CUSTOMER' | 'VENDOR' | 'BOTH'

export interface BackupBill {
  number: string
  dateIso: string
  customerName: string | null
  totalPaise: number
  status: string
  lines: readonly {
    description: string
    hsnCode: string
    qty: string | number
    unitPricePaise: number
    gstRateBps: number
  }[]
}

/** A list as people see it in a spreadsheet, its headings first. */
export type Table = readonly (readonly string[])[]

export const ITEM_HEADERS = [
  'Item Name',
  'HSN',
  'Price',
  'GST %',
  'Unit',
  'Size',
  'Colour',
] as const
export const CUSTOMER_HEADERS = ['Customer Name', 'Phone', 'GSTIN'] as const

const BILL_HEADERS = [
  'Invoice No',
  'Date',
  'Customer',
  'Item',
  'HSN',
  'Qty',
  'Rate',
  'GST %',
  'Invoice Total',
  'Status',
]

const percentText = (bps: number | null): string => (bps === null ? '' : String(bps / 100))

type ItemCells = Omit<BackupItem, 'priceIncludesTax' | 'tracksBatches' | 'isLiquor' | 'tradeFields'>

export const itemRow = (item: ItemCells): string[] => [
  item.name,
  item.hsnCode,
  paiseToRupeeString(item.sellingPricePaise),
  percentText(item.gstRateBps),
  item.unit,
  item.variantSize ?? '',
  item.variantColour ?? '',
]

const csvOf = (table: Table): string =>
  table.map((row) => row.map((cell) => csvCell(cell)).join(',')).join('\n')

/** Without the mark at its start a spreadsheet shows Hindi and Gujarati as rubbish. */
export const forSpreadsheet = (csv: string): string =>
  csv.startsWith('\uFEFF') ? csv : `\uFEFF${csv}`

export const itemsToCsv = (items: readonly ItemCells[]): string =>
  csvOf([ITEM_HEADERS, ...items.map(itemRow)])

export const customersToCsv = (parties: readonly Omit<BackupParty, 'type'>[]): string =>
  csvOf([
    CUSTOMER_HEADERS,
    ...parties.map(({ name, phone, gstin }) => [name, phone ?? '', gstin ?? '']),
  ])

/** One row for each line of a bill. */
export const invoicesToCsv = (bills: readonly BackupBill[]): string =>
  csvOf([
    BILL_HEADERS,
    ...bills.flatMap(({ number, dateIso, customerName, totalPaise, status, lines }) =>
      lines.map((line) => [
        number,
        dateIso.slice(0, 10),
        customerName ?? '',
        line.description,
        line.hsnCode,
        String(line.qty),
        paiseToRupeeString(line.unitPricePaise),
        percentText(line.gstRateBps),
        paiseToRupeeString(totalPaise),
        status,
      ]),
    ),
  ])
