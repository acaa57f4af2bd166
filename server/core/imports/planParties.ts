import { gstinProblem } from '#/billing/gstin'
import { formatPaise } from '#/billing/units'
import { STATES, stateNamed } from '#/masters/parties/rules/states'
import { isPan } from '#/settings/business/rules/panOfGstin'
import type { SheetRow } from '#/settings/data/bring-in/rules/listIn'
import { nameKey } from '#/settings/data/bring-in/rules/cells'
import { planCustomers, type ReadyCustomer } from '#/settings/data/bring-in/rules/planCustomers'
import { owedSide } from '#/settings/data/rules/owedSides'
import { type PartyKind, partyTypeIn } from '#/settings/data/rules/partyType'
import { type Contact, contacts, seesParty } from '../parties/parties'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { namesInUse } from './namesInUse'
import { type Planned, readOr, type RowProblem } from './planned'
import { madeByLists } from './records'
import {
  balanceIn,
  type Cell,
  filled,
  isCredit,
  leave,
  priceIn,
  saysSide,
  textIn,
  wholeIn,
} from './values'

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

/** Other ledgers of the books stand beside those of customers: taken for one, the bank would owe its balance. */
const NOBODY = [
  /^(bank (accounts|od|occ)|(cash|stock).in.hand|(sales|purchase|capital) accounts?|suspense|primary)\b/i,
  /^((current|fixed) assets|current liabilities|investments|deposits|((un)?secured )?loans|reserves)\b/i,
  /^((in)?direct (incomes?|expenses)|misc\. expenses|duties|provisions)\b/i,
]

function typeIn(cell: string, isGroup: boolean): PartyKind | undefined {
  const isNobody = isGroup && NOBODY.some((group) => group.test(cell))
  const type = isNobody ? undefined : partyTypeIn(cell)
  if (isNobody || (cell && !type && !isGroup)) {
    leave(`"${cell}" is neither a customer nor a supplier`)
  }
  return type
}

/** A state by its name or its code: "Delhi", "07-Delhi", or "7" where a spreadsheet took the zero. */
function stateIn(cell: string): string | null {
  if (!cell) return null
  const typedCode = /^(\d{1,2})(?=\s*-|$)/.exec(cell)?.[1]?.padStart(2, '0')
  const code = STATES.find(([known]) => known === typedCode)?.[0] ?? stateNamed(cell)
  return code ?? leave(`There is no state "${cell}"`)
}

/** "Cr 800", "(-)800", "800 to pay" and "200 advance", as printed ledgers would have them. */
function plainBalance(typed: string): string {
  const signed = typed.replace(/^nil$/i, '').replace(/^\(-\)/, '-')
  const amount = signed.replace(/^([dc]r)\.?\s*(?=.*\d)(.*)$/i, '$2 $1')
  const [, figure, words = ''] = /^(.*\d)[/-]*\s*\(?([\p{L}\p{M}’' ]+)\.?\)?$/u.exec(amount) ?? []
  if (!figure) return amount
  if (/^adv/i.test(words)) return `-${figure}`
  const side = owedSide(words)
  if (side) return `${figure} ${side}`
  return /^(due|baki|bakaya|pending|only)$/i.test(words) ? figure : amount
}

/** As printed ledgers have it, "2,500 Cr", also where the side stands in a column of its own. */
function balanceCell(cell: Cell): string {
  const word = cell('balanceSide')
  const amount = plainBalance(cell('openingBalanceRupees'))
  if (!word || !/[1-9]/.test(amount) || saysSide(amount)) return amount
  const side = owedSide(word) ?? leave(`"${word}" does not say who owes whom`)
  return `${amount.replace(/^-\s*/, '')} ${side}`
}

const paiseIn = (amount: string): number => balanceIn(amount, '', false) ?? 0

/**
 * The column is the side: some write what is to be paid below zero. Only "200 Dr" is the other one, and an advance that a
 * supplier has got: that of a customer is to be paid back.
 */
function payableIn(typed: string, isToSupplier: boolean): number {
  const amount = plainBalance(typed)
  const isAhead = isToSupplier && /\badv/i.test(typed)
  const isOwedToShop = isAhead || (saysSide(amount) && !isCredit(amount))
  return Math.abs(paiseIn(amount)) * (isOwedToShop ? -1 : 1)
}

/**
 * What kind of party a row is, and what it owes, or is owed when it is a supplier. Where a list does not tell them apart,
 * whoever the shop owes may be a customer who has paid ahead: as both, he is found at the till, and what he is owed among
 * what the shop has to pay.
 */
function accountOf(cell: Cell) {
  const payPaise = payableIn(cell('payableRupees'), partyTypeIn(cell('type')) === 'VENDOR')
  const owedPaise = paiseIn(plainBalance(cell('receivableRupees'))) - payPaise
  const balance = balanceCell(cell)
  const said = typeIn(cell('type'), cell('typeIsGroup') !== '')
  const isSupplier = said === 'VENDOR'
  const openingBalancePaise =
    (isSupplier ? 0 - owedPaise : owedPaise) ||
    balanceIn(balance, cell('openingBalancePaise'), isSupplier)
  const isCustomer = (openingBalancePaise ?? 0) >= 0 || /\badv/i.test(cell('openingBalanceRupees'))
  return { type: said ?? (isCustomer ? 'CUSTOMER' : 'BOTH'), openingBalancePaise }
}

function newParty(
  cell: Cell,
  { name, phone, otherPhones, gstin }: ReadyCustomer,
  today: string,
): Contact {
  const { type, openingBalancePaise } = accountOf(cell)
  const typedGstin = cell('gstin').replace(/\s/g, '').toUpperCase()
  // "URP" and "Unregistered" say that there is none.
  if (/\d/.test(typedGstin) && (!gstin || gstinProblem(gstin)))
    leave(`GSTIN "${typedGstin}" is not valid`)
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
  const contactPersons = otherPhones.map((other) => ({ name, phone: other }))
  const given = filled({
    phone,
    contactPersons: contactPersons.length > 0 ? contactPersons : null,
    gstin,
    email,
    pan: pan || null,
    stateCode: gstin ? gstin.slice(0, 2) : named,
    legalName: textIn(cell('legalName')),
    notes: textIn(cell('notes')),
    billingAddress: Object.values(address).some(Boolean) ? address : null,
    creditLimitPaise: priceIn(cell('creditLimitRupees'), cell('creditLimitPaise')),
    paymentTermsDays: wholeIn(cell('paymentTermsDays')) || null,
    ...(openingBalancePaise && { openingBalancePaise, openingBalanceDate: today }),
  })
  return {
    type,
    displayName: name,
    isActive: true,
    ...given,
  }
}

function addBill(first: Contact, cell: Cell, today: string): void {
  const { type, openingBalancePaise } = accountOf(cell)
  const isSameSide = (type === 'VENDOR') === (first.type === 'VENDOR')
  const paise = (isSameSide ? 1 : -1) * (openingBalancePaise ?? 0)
  first.openingBalancePaise = (first.openingBalancePaise ?? 0) + paise
  first.openingBalanceDate = today
  // An advance may have been the first of his bills.
  if (type === 'BOTH' && first.type === 'CUSTOMER' && first.openingBalancePaise < 0)
    first.type = type
}

/**
 * Whoever was billed before the list came is there without what the list says of old dues: left out as "already there",
 * nobody would ever ask for them.
 */
function otherBalance({ openingBalancePaise }: Contact, cell: Cell): string | null {
  const [listed] = readOr(
    () => Math.abs(accountOf(cell).openingBalancePaise ?? 0),
    () => undefined,
  )
  const kept = Math.abs(openingBalancePaise ?? 0)
  // One bill is not all that somebody owed.
  if (!listed || listed === kept || (kept && cell('entry'))) return null
  return `Already in your customers, with an opening balance of ${formatPaise(kept)}. This row says ${formatPaise(listed)}.`
}

/** Whose name was put right in the list still has the number and the debt of before. */
function sameDebtor<One extends Contact>(there: Iterable<One>): (party: Contact) => One | null {
  const byPhone = Map.groupBy(new Set(there), ({ phone }) => phone)
  return ({ phone, openingBalancePaise: paise }) => {
    // Some write one number for all whose own they do not know.
    const [known, ...others] = (phone && byPhone.get(phone)) || []
    if (!known || !paise || others.length > 0) return null
    return Math.abs(known.openingBalancePaise ?? 0) === Math.abs(paise) ? known : null
  }
}

/** Reports of bills name a party on the first of its rows alone, and may have its address below its name. */
function withNames(cells: readonly Cell[]): Cell[] {
  const names = cells.map((cell) => cell('displayName'))
  // Where each row has its name, one without is nobody's.
  const isNamedOnce = !names.some((name, at) => name && name === names[at - 1])
  let last = ''
  return cells.map((cell) => {
    const [typed = '', ...address] = cell('displayName').split('\n')
    const isNext = isNamedOnce && !typed && /\d/.test(cell('entry'))
    const displayName = isNext ? last : typed.replace(/\s+/g, ' ').trim()
    last = displayName
    return (field) =>
      field === 'displayName'
        ? displayName
        : cell(field) || (field === 'addressLine1' ? address.join(', ') : '')
  })
}

const saysWhose = (cell: Cell): boolean =>
  ['balanceSide', 'receivableRupees', 'payableRupees'].some((field) => cell(field) !== '') ||
  saysSide(balanceCell(cell))

/**
 * A shop owes its suppliers: where most of them stand below zero, the list has a minus for all that the shop owes.
 */
function turnSuppliers(ready: readonly Contact[]): void {
  const suppliers = ready.filter(({ type }) => type === 'VENDOR')
  const signs = suppliers.map(({ openingBalancePaise = 0 }) => Math.sign(openingBalancePaise ?? 0))
  if (signs.reduce((sum, sign) => sum + sign, 0) >= 0) return
  for (const one of suppliers) {
    if (one.openingBalancePaise) one.openingBalancePaise = 0 - one.openingBalancePaise
  }
}

export interface PartyPlan extends Planned<Contact> {
  /** Those of whom the file has nothing else, where it has more of most. */
  namesAlone: string[]
}

/** Which rows of a file become customers and suppliers, and why the others do not. */
export function planNewParties(
  shop: Shop,
  rows: readonly SheetRow[],
  cellOf: (row: SheetRow) => Cell,
  today: string,
): PartyPlan {
  const cells = withNames(rows.map(cellOf))
  const there = namesInUse(
    contacts(shop.whole)
      .list()
      .map((one) => ({ ...one, name: one.displayName })),
    madeByLists(shop),
  )
  const ordered = cells.map((cell) => [cell('displayName'), cell('phone'), cell('gstin')])
  const plan = planCustomers(
    ordered,
    { name: 0, phone: 1, gstin: 2 },
    { existingNames: [...there.keys()] },
  )
  // The common rules count the heading as row 1.
  const rowOf = (counted: number): number => rows[counted - 2]?.row ?? 0
  const errors: RowProblem[] = []
  const read = plan.ready.flatMap((one) => {
    const { row } = one
    const cell = cells[row - 2]
    if (!cell) return []
    return readOr(
      () => newParty(cell, one, today),
      (error) => errors.push({ row: rowOf(row), error }),
    )
  })
  const sees = seesParty(shop)
  // Lists of bills have a row for each, and a party owes them all.
  const byName = new Map(read.map((one) => [nameKey(one.displayName), one]))
  const asWhom = ({ id, displayName }: Saved<Contact>) =>
    sees(id) ? `Already in your customers, as ${displayName}.` : 'Already in your customers'
  for (const { row, name, reason } of plan.skipped) {
    const leaveOut = (error: string) => errors.push({ row: rowOf(row), error })
    const [first, cell] = [byName.get(nameKey(name)), cells[row - 2]]
    const known = there.get(nameKey(name))
    if (known && cell) {
      const isNamedSo = nameKey(known.displayName) === nameKey(name)
      const other = sees(known.id) ? otherBalance(known, cell) : null
      leaveOut(other ?? (isNamedSo ? reason : asWhom(known)))
    } else if (!first || !cell?.('entry')) leaveOut(reason)
    else readOr(() => addBill(first, cell, today), leaveOut)
  }
  const knownAs = sameDebtor(there.values())
  const rowByName = new Map(plan.ready.map(({ name, row }) => [name, rowOf(row)]))
  const ready = read.filter((one) => {
    const known = knownAs(one)
    if (known) errors.push({ row: rowByName.get(one.displayName) ?? 0, error: asWhom(known) })
    return !known
  })
  if (!cells.some(saysWhose)) turnSuppliers(ready)
  const alone = plan.ready.filter(
    ({ row }) => rows[row - 2]?.cells.filter((cell) => cell.trim() !== '').length === 1,
  )
  return {
    ready,
    errors: errors.toSorted((a, b) => a.row - b.row),
    rateReview: null,
    namesAlone: alone.length * 2 < ready.length ? alone.map(({ name }) => name) : [],
  }
}
