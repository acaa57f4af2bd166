import { isValidTaxId } from '#/billing/taxId'
import { asciiDigits } from '#/i18n/asciiDigits'
import { tr } from '#/i18n/tr'
import { cellOf, isTooLong, isTotal, NAME_TOO_LONG, nameKey, rowNumber, whyCut } from './cells'
import type { SkippedRow } from './planItems'
import type { ColumnMap, CustomerColumn } from './profiles'

export interface ReadyCustomer {
  row: number
  name: string
  phone: string | null
  gstin: string | null
}

export interface CustomerPlan {
  ready: ReadyCustomer[]
  skipped: SkippedRow[]
  /** Customers who come in without the GSTIN of their row, which is none. */
  wrongGstins: { row: number; name: string; gstin: string }[]
}

const MOBILE = /^(?:\+?91|0)?([6-9]\d{9})$/
/** Of 079 2656 1234 in Ahmedabad, all but the 0 could be a mobile number. */
const AREA_CODE = /^\(?0\d{2,4}[)\s-]/
const LEAST_DIGITS = 5

/** A mobile number without its country; a landline or a foreign number as it is written. */
function phoneOf(written: string): string | null {
  const cell = asciiDigits(written)
  const mobile = AREA_CODE.test(cell) ? null : MOBILE.exec(cell.replace(/[\s()\p{Pd}]/gu, ''))?.[1]
  if (mobile) return mobile
  return cell.replace(/\D/g, '').length >= LEAST_DIGITS ? cell : null
}

/** Which rows of a file become parties of the shop, and why the others do not. */
export function planCustomers(
  rows: readonly (readonly string[])[],
  map: ColumnMap<CustomerColumn>,
  { existingNames = [] }: { existingNames?: readonly string[] },
): CustomerPlan {
  const existing = new Set(existingNames.map(nameKey))
  const taken = new Set<string>()
  const plan: CustomerPlan = { ready: [], skipped: [], wrongGstins: [] }
  rows.forEach((cells, index) => {
    const row = rowNumber(index)
    const name = cellOf(cells, map.name)
    const key = nameKey(name)
    const reason = !name
      ? tr('No customer name in this row')
      : existing.has(key)
        ? tr('Already in your customers')
        : taken.has(key)
          ? tr('Same name as an earlier row')
          : isTooLong(name)
            ? tr(NAME_TOO_LONG)
            : isTotal(name) && !cellOf(cells, map.phone) && !cellOf(cells, map.gstin)
              ? tr('This is the total of the list')
              : whyCut(cellOf(cells, map.phone))
    if (reason) {
      plan.skipped.push({ row, name: name || tr('(no name)'), reason })
      return
    }
    const typed = cellOf(cells, map.gstin).replace(/\s/g, '').toUpperCase()
    const gstin = isValidTaxId(typed) ? typed : null
    if (typed && !gstin) plan.wrongGstins.push({ row, name, gstin: typed })
    taken.add(key)
    plan.ready.push({ row, name, phone: phoneOf(cellOf(cells, map.phone)), gstin })
  })
  return plan
}
