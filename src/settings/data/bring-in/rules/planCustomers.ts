import { isValidTaxId } from '#/billing/taxId'
import { asciiDigits } from '#/billing/asciiDigits'
import { tr } from '#/i18n/tr'
import { cellOf, isTotal, nameKey, nameProblem, rowNumber, whyCut } from './cells'
import type { SkippedRow } from './planItems'
import type { ColumnMap, CustomerColumn } from './profiles'

export interface ReadyCustomer {
  row: number
  name: string
  phone: string | null
  /** Further numbers of the same cell. */
  otherPhones: string[]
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

const isPhone = (text: string): boolean => text.replace(/\D/g, '').length >= LEAST_DIGITS

export const mobileIn = (text: string): string | undefined =>
  AREA_CODE.test(text) ? undefined : MOBILE.exec(text.replace(/[\s(),\p{Pd}]|\.0+$/gu, ''))?.[1]

/**
 * The numbers of a cell, the first mobile one before the others: nobody can ring two at once. Mobile numbers stand
 * without their country; a landline or a foreign number as it is written.
 */
function phonesOf(written: string): string[] {
  const cell = asciiDigits(written)
  const parts = cell.split(/[,;/\n]|:::/).map((part) => part.trim())
  const numbers = parts.length > 1 && parts.every(isPhone) ? parts : [cell].filter(isPhone)
  const first = numbers.find(mobileIn) ?? numbers[0]
  return [...new Set([first, ...numbers])].flatMap((number) =>
    number === undefined ? [] : (mobileIn(number) ?? number),
  )
}

/** Which rows of a file become parties of the shop, and why the others do not. */
export function planCustomers(
  rows: readonly (readonly string[])[],
  map: ColumnMap<CustomerColumn>,
  { existingNames = [] }: { existingNames?: readonly string[] },
): CustomerPlan {
  const existing = new Set(existingNames.map(nameKey))
  const taken = new Set<string>()
  /** With those of the list that are left out. */
  const named = new Set(existing)
  const plan: CustomerPlan = { ready: [], skipped: [], wrongGstins: [] }
  rows.forEach((cells, index) => {
    const row = rowNumber(index)
    // Some have the address below the name, in one cell.
    const name = cellOf(cells, map.name).split('\n')[0]?.trim() ?? ''
    const key = nameKey(name)
    // Excel puts an "Asha Total" below the bills of Asha: it would owe all of them once more.
    const isSum = isTotal(name) || (key.endsWith(' total') && named.has(key.replace(/ total$/, '')))
    named.add(key)
    const reason = !name
      ? tr('No customer name in this row')
      : existing.has(key)
        ? tr('Already in your customers')
        : taken.has(key)
          ? tr('Same name as an earlier row')
          : isSum && !cellOf(cells, map.phone) && !cellOf(cells, map.gstin)
            ? tr('This is the total of the list')
            : (nameProblem(name) ?? whyCut(cellOf(cells, map.phone)))
    if (reason) {
      plan.skipped.push({ row, name: name || tr('(no name)'), reason })
      return
    }
    const typed = cellOf(cells, map.gstin).replace(/\s/g, '').toUpperCase()
    const gstin = isValidTaxId(typed) ? typed : null
    if (typed && !gstin) plan.wrongGstins.push({ row, name, gstin: typed })
    taken.add(key)
    const [phone = null, ...otherPhones] = phonesOf(cellOf(cells, map.phone))
    plan.ready.push({ row, name, phone, otherPhones, gstin })
  })
  return plan
}
