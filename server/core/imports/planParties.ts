import { gstinProblem } from '#/billing/gstin'
import { STATES, stateNamed } from '#/masters/parties/rules/states'
import { isPan } from '#/settings/business/rules/panOfGstin'
import { planCustomers } from '#/settings/data/bring-in/rules/planCustomers'
import { owedSide } from '#/settings/data/rules/owedSides'
import { type Contact, contacts } from '../parties/parties'
import type { Shop } from '../../frame/shop'
import type { ImportRow } from './file'
import { namesInUse } from './namesInUse'
import { type Planned, readOr, type RowProblem } from './planned'
import { balanceIn, type Cell, filled, isCredit, leave, priceIn, textIn, wholeIn } from './values'

const TYPES = [
  ['BOTH', /both|customer.*(supplier|vendor)|(supplier|vendor).*customer/i],
  ['VENDOR', /supplier|vendor|creditor|purchase|seller/i],
  ['CUSTOMER', /customer|debtor|client|buyer|sale/i],
] as const

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

export const partyTypeIn = (cell: string): (typeof TYPES)[number][0] | undefined =>
  TYPES.find(([, meant]) => meant.test(cell))?.[0]

function typeIn(cell: string, isOwed: boolean): (typeof TYPES)[number][0] {
  // Lists that do not tell them apart have suppliers among those whom the shop owes.
  if (!cell) return isOwed ? 'VENDOR' : 'CUSTOMER'
  return partyTypeIn(cell) ?? leave(`"${cell}" is neither a customer nor a supplier`)
}

/** A state by its name or its code: "Delhi", "07-Delhi", or "7" where a spreadsheet took the zero. */
function stateIn(cell: string): string | null {
  if (!cell) return null
  const typedCode = /^(\d{1,2})(?=\s*-|$)/.exec(cell)?.[1]?.padStart(2, '0')
  const code = STATES.find(([known]) => known === typedCode)?.[0] ?? stateNamed(cell)
  return code ?? leave(`There is no state "${cell}"`)
}

/** As printed ledgers have it, "2,500 Cr", also where the side stands in a column of its own. */
function balanceCell(cell: Cell): string {
  const [amount, word] = [cell('openingBalanceRupees'), cell('balanceSide')]
  if (!word || !/[1-9]/.test(amount) || /[dc]r\.?$/i.test(amount)) return amount
  const side = owedSide(word) ?? leave(`"${word}" does not say who owes whom`)
  return `${amount.replace(/^-\s*/, '')} ${side}`
}

function newParty(cell: Cell, phone: string | null, gstin: string | null, today: string): Contact {
  // The column is the side: some write what is to be paid below zero.
  const sidePaise = (field: string) => Math.abs(balanceIn(cell(field), '', false) ?? 0)
  const owedPaise = sidePaise('receivableRupees') - sidePaise('payableRupees')
  const balance = balanceCell(cell)
  const isOwed = owedPaise ? owedPaise < 0 : isCredit(balance)
  const type = typeIn(cell('type'), isOwed)
  const typedGstin = cell('gstin').replace(/\s/g, '').toUpperCase()
  if (typedGstin && (!gstin || gstinProblem(gstin))) leave(`GSTIN "${typedGstin}" is not valid`)
  const email = textIn(cell('email'))
  if (email && !EMAIL.test(email)) leave(`"${email}" is not an e-mail address`)
  const pan = cell('pan').toUpperCase()
  if (pan && !isPan(pan)) leave(`PAN "${pan}" is not valid`)
  const named = stateIn(cell('stateCode') || cell('state'))
  const address = {
    line1: cell('addressLine1'),
    line2: cell('addressLine2'),
    city: cell('city'),
    state: STATES.find(([code]) => code === named)?.[1] ?? '',
    pincode: cell('pincode'),
  }
  const isSupplier = type === 'VENDOR'
  const openingBalancePaise =
    (isSupplier ? 0 - owedPaise : owedPaise) ||
    balanceIn(balance, cell('openingBalancePaise'), isSupplier)
  const given = filled({
    phone,
    gstin,
    email,
    pan: pan || null,
    stateCode: gstin ? gstin.slice(0, 2) : named,
    legalName: textIn(cell('legalName')),
    notes: textIn(cell('notes')),
    billingAddress: Object.values(address).some(Boolean) ? address : null,
    creditLimitPaise: priceIn(cell('creditLimitRupees'), cell('creditLimitPaise')),
    paymentTermsDays: wholeIn(cell('paymentTermsDays')),
    ...(openingBalancePaise && { openingBalancePaise, openingBalanceDate: today }),
  })
  return {
    type,
    displayName: cell('displayName').replace(/\s+/g, ' '),
    isActive: true,
    ...given,
  }
}

/** Which rows of a file become customers and suppliers, and why the others do not. */
export function planNewParties(
  shop: Shop,
  rows: readonly ImportRow[],
  cellOf: (row: ImportRow) => Cell,
  today: string,
): Planned<Contact> {
  const cells = rows.map(cellOf)
  const there = contacts(shop.whole).list()
  const ordered = cells.map((cell) => [cell('displayName'), cell('phone'), cell('gstin')])
  const plan = planCustomers(
    ordered,
    { name: 0, phone: 1, gstin: 2 },
    {
      existingNames: namesInUse(there.map((one) => ({ ...one, name: one.displayName }))),
    },
  )
  // The common rules count the heading as row 1.
  const rowOf = (counted: number): number => rows[counted - 2]?.row ?? 0
  const errors: RowProblem[] = plan.skipped.map(({ row, reason }) => ({
    row: rowOf(row),
    error: reason,
  }))
  const ready = plan.ready.flatMap(({ row, phone, gstin }) => {
    const cell = cells[row - 2]
    if (!cell) return []
    return readOr(
      () => newParty(cell, phone, gstin, today),
      (error) => errors.push({ row: rowOf(row), error }),
    )
  })
  return { ready, errors: errors.toSorted((a, b) => a.row - b.row), rateReview: null }
}
