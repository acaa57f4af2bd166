/** What a bill is called on paper. Only the title changes: the stored type stays as it is. */

export const COMPOSITION_DECLARATION =
  'Composition taxable person, not eligible to collect tax on supplies'

/** From here on a tax invoice of nothing but exempt services is called a bill of supply. */
export const EXEMPT_BOS_FROM = '2026-11-03T00:00:00+05:30'
/** From here on one that mixes them with taxed lines is called both. */
export const MIXED_BOS_FROM = '2026-11-06T00:00:00+05:30'

export interface TitledLine {
  gstRateBps: number
  taxPaise: number
  /** 0 for money that was paid for the buyer, such as road tax: the shop supplies nothing for it. */
  taxablePaise?: number
  cessPaise?: number | null | undefined
  hsnCode: string
}

type BillDate = number | string | null | undefined

const SERVICE_CODE = /^99\d{4}/

const isExemptService = (line: TitledLine): boolean =>
  line.gstRateBps === 0 && line.taxPaise === 0 && !line.cessPaise && SERVICE_CODE.test(line.hsnCode)

/** A missing or unreadable date is on neither side of a rule's start: the rule does not apply. */
const isFrom = (date: BillDate, start: string): boolean =>
  (typeof date === 'number' ? date : Date.parse(date ?? '')) >= Date.parse(start)

export const documentTitle = (type: string, mixed = false): string => {
  if (type !== 'TAX_INVOICE') return 'BILL OF SUPPLY'
  return mixed ? 'TAX INVOICE CUM BILL OF SUPPLY' : 'TAX INVOICE'
}

export const isExemptServiceBill = (
  type: string,
  date: BillDate,
  lines: readonly TitledLine[],
  reverseCharge = false,
): boolean =>
  type === 'TAX_INVOICE' &&
  !reverseCharge &&
  lines.length > 0 &&
  isFrom(date, EXEMPT_BOS_FROM) &&
  lines.every(isExemptService)

export const titleTypeOf = (
  type: string,
  date: BillDate,
  lines: readonly TitledLine[],
  reverseCharge = false,
): string => (isExemptServiceBill(type, date, lines, reverseCharge) ? 'BILL_OF_SUPPLY' : type)

export const isMixedExemptBill = (
  type: string,
  date: BillDate,
  lines: readonly TitledLine[],
  reverseCharge = false,
): boolean =>
  type === 'TAX_INVOICE' &&
  !reverseCharge &&
  isFrom(date, MIXED_BOS_FROM) &&
  lines.some((line) => line.taxablePaise !== 0 && isExemptService(line)) &&
  lines.some((line) => line.taxPaise > 0)

export const showsCompositionDeclaration = (registrationType: string | null | undefined): boolean =>
  (registrationType ?? '').trim().toLowerCase() === 'composition'
