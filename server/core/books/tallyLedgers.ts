/*
 * Builds the list of ledgers for an accountant's program and the lookups that tell under which
 * ledger a posting goes. Ledger names are claimed one after another from a single TallyNames:
 * first the shop's money accounts, then its parties, then suppliers whose names were only typed,
 * then categories of expenses. Whoever claims a new name first gets it plain, so the order
 * matters. Once the names are kept, nameOf answers from the maps filled on the way, and falls back
 * on the general ledger of the account where they have nothing.
 */
import { isBankMode } from '#/books/banking/rules/depositAccount'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Shop } from '../../frame/shop'
import { type MoneyAccount, moneyAccounts } from '../banking/accounts'
import { placeAt } from '../banking/places'
import { counting, expenses } from '../expenses/entries'
import { contacts } from '../parties/parties'
import { supplierReturns } from '../purchases/returns'
import { ACCOUNTS, type Account } from './accounts'
import { PURCHASE_HEADS, SUPPLIER_PAYMENT_HEADS, valuesOf } from './heads'
import { PARTY_ACCOUNTS } from './ledger'
import { TallyNames } from './tallyNames'
import { ALL_DAYS, type Posting, type Voucher } from './voucher'

/** The groups that the accountant's program has from the start. */
const GROUPS: Record<Account, string> = {
  receivables: 'Sundry Debtors',
  money: 'Bank Accounts',
  advancesGiven: 'Loans & Advances (Asset)',
  tdsPaidForUs: 'Loans & Advances (Asset)',
  tcsPaid: 'Loans & Advances (Asset)',
  inputGst: 'Duties & Taxes',
  gstOnAdvances: 'Loans & Advances (Asset)',
  equipment: 'Fixed Assets',
  payables: 'Sundry Creditors',
  farmersProduce: 'Current Liabilities',
  gst: 'Duties & Taxes',
  tcs: 'Duties & Taxes',
  tds: 'Duties & Taxes',
  advances: 'Sundry Debtors',
  deposits: 'Current Liabilities',
  borrowings: 'Loans (Liability)',
  equity: 'Capital Account',
  sales: 'Sales Accounts',
  salesReturns: 'Sales Accounts',
  otherIncome: 'Indirect Incomes',
  roundOff: 'Indirect Incomes',
  costOfGoods: 'Purchase Accounts',
  expenses: 'Indirect Expenses',
  interest: 'Indirect Expenses',
}

const CASH_GROUP = 'Cash-in-Hand'

const MONEY_GROUPS: Record<MoneyAccount['type'], string> = {
  CASH: CASH_GROUP,
  BANK: 'Bank Accounts',
  WALLET: 'Bank Accounts',
  CREDIT_CARD: 'Bank OD A/c',
}

/** That program has this ledger by itself: money of no account counts there, and no party may be called so. */
const CASH = 'Cash'

/**
 * Tax on "gst" becomes "Output CGST", on any other account "Input CGST"; a posting without a tax
 * gets the plain name of its account.
 */
const taxLedger = ({ account, tax }: Pick<Posting, 'account' | 'tax'>): string =>
  tax ? `${account === 'gst' ? 'Output' : 'Input'} ${tax}` : ACCOUNTS[account].name

/**
 * Named by the same function that nameOf ends in, so a tax posting finds its ledger here by the
 * exact name.
 */
const TAX_LEDGERS = (['gst', 'inputGst'] as const).flatMap((account) =>
  (['CGST', 'SGST', 'UTGST', 'IGST', 'CESS'] as const).map((tax) => ({
    name: taxLedger({ account, tax }),
    parent: GROUPS[account],
    gstHead: tax,
  })),
)

interface Ledger {
  name: string
  parent: string
  gstHead?: string
  /**
   * Left out for ledgers that are no typed supplier's; null for such a supplier whose GSTIN isn't
   * known.
   */
  gstin?: string | null
}

type Named = Pick<Voucher, 'type' | 'id'>

export interface Ledgers {
  /** All but those of the parties. */
  own: Ledger[]
  /** By the party's id. */
  parties: ReadonlyMap<string, string>
  /** Of a supplier whose name was only typed. */
  supplierOf: (voucher: Named) => string | undefined
  nameOf: (posting: Posting, voucher: Named) => string
}

interface TypedSupplier {
  name: string
  gstin: string | null
  /** The bills, what was paid for them, and what went back. */
  vouchers: string[]
}

/**
 * The type is part of the key, since documents of two kinds could have the same id.
 */
const keyOf = ({ type, id }: Named): string => `${type} ${id}`

const nameKey = (name: string): string => name.trim().toLowerCase()

/** The GSTIN under which a name was typed, where there is one alone: on the next bill it may have been left out. */
function gstinOfNames(bills: readonly Supplied[]): (name: string) => string | null {
  const gstins = new Map<string, Set<string>>()
  for (const { contactId, vendorName, vendorGstin } of bills) {
    if (contactId || !vendorName || !vendorGstin) continue
    const key = nameKey(vendorName)
    gstins.set(key, (gstins.get(key) ?? new Set()).add(vendorGstin))
  }
  return (name) => {
    // Two different GSTINs under one name give null: the name alone can't tell which supplier is
    // meant.
    const [only = null, ...others] = gstins.get(nameKey(name)) ?? []
    return others.length === 0 ? only : null
  }
}

/** Suppliers who are no party of the shop, by their GSTIN, else by the name that was typed. */
function typedSuppliers(shop: Shop): TypedSupplier[] {
  const suppliers = new Map<string, TypedSupplier>()
  // Holds the same objects as the map above, so vouchers added through a bill show up in what is
  // returned.
  const ofBill = new Map<string, TypedSupplier>()
  const bills = shop.rows<Supplied>(PURCHASE_HEADS, valuesOf(ALL_DAYS))
  const gstinOf = gstinOfNames(bills)
  for (const { id, contactId, vendorName, vendorGstin } of bills) {
    const name = vendorName?.trim()
    if (contactId || !name) continue
    const gstin = vendorGstin ?? gstinOf(name)
    // With one GSTIN, "Om Traders" and "Om Traders Pvt" are one supplier, called as on the first
    // bill in the list.
    const key = gstin ?? nameKey(name)
    const supplier = suppliers.get(key) ?? { name, gstin, vouchers: [] }
    suppliers.set(key, supplier)
    ofBill.set(id, supplier)
    supplier.vouchers.push(keyOf({ type: 'purchase', id }))
  }
  if (suppliers.size === 0) return []
  const paid = shop.rows<{ id: string; billId: string }>(SUPPLIER_PAYMENT_HEADS, valuesOf(ALL_DAYS))
  for (const { id, billId } of paid) {
    // Payments for bills of the shop's own parties find nothing here and are passed over.
    ofBill.get(billId)?.vouchers.push(keyOf({ type: 'supplier-payment', id }))
  }
  for (const { id, originalPurchaseBillId } of supplierReturns(shop).list()) {
    ofBill.get(originalPurchaseBillId)?.vouchers.push(keyOf({ type: 'debit-note', id }))
  }
  return [...suppliers.values()]
}

interface Supplied {
  id: string
  contactId: string | null
  vendorName: string | null
  vendorGstin: string | null
}

/**
 * What each posting is called there. Every account of money, every category of expenses and every party has a
 * ledger of its own, and no two ledgers may have one name.
 */
export function tallyLedgers(shop: Shop): Ledgers {
  const fixed = (Object.keys(ACCOUNTS) as Account[]).map((account) => ({
    name: ACCOUNTS[account].name,
    parent: GROUPS[account],
  }))
  const own: Ledger[] = [...fixed, ...TAX_LEDGERS]
  // These are taken before anything else is named: a new party called "cash" becomes "cash (2)".
  const names = new TallyNames(shop, [...own.map(({ name }) => name), CASH])

  const accounts = new Map<string, string>()
  for (const { id, name, type } of moneyAccounts(shop).list()) {
    const isCash = type === 'CASH' && name.trim().toLowerCase() === CASH.toLowerCase()
    const key = `account ${id}`
    const ledger = isCash ? names.share(CASH, key) : names.name(name, key)
    accounts.set(id, ledger)
    // Asks for the ledger and not for isCash: an account that was kept under another name before
    // keeps it, even if it is called Cash now, and needs its own entry.
    if (ledger !== CASH) own.push({ name: ledger, parent: MONEY_GROUPS[type] })
  }
  // Added once, after the loop, even if no account uses it, because nameOf falls back on it.
  own.push({ name: CASH, parent: CASH_GROUP })
  const parties = new Map(
    contacts(shop)
      .list()
      .map(({ id, displayName }) => [id, names.name(displayName, `party ${id}`)]),
  )
  const suppliers = new Map<string, string>()
  for (const { name: typed, gstin, vouchers } of typedSuppliers(shop)) {
    // On the first bills the GSTIN may have been left out.
    const name = names.name(
      typed,
      `supplier ${gstin ?? nameKey(typed)}`,
      `supplier ${nameKey(typed)}`,
    )
    // One name can come twice: the first GSTIN seen with a typed name may take over the name kept
    // for it, and bills whose GSTIN stays unknown get it again. The ledger must still be listed
    // once.
    if (!own.some((ledger) => ledger.name === name)) {
      own.push({ name, parent: GROUPS.payables, gstin })
    }
    for (const voucher of vouchers) suppliers.set(voucher, name)
  }
  const supplierOf: Ledgers['supplierOf'] = (voucher) => suppliers.get(keyOf(voucher))
  const categories = new Map<string, string>()
  const categoryOf = new Map<string, string>()
  // Goes from the end of the list, so of several spellings with one key the last one names a new
  // ledger.
  for (const { id, category } of counting(expenses(shop)).toReversed()) {
    const key = categoryKey(category ?? '')
    if (!category || !key) continue
    if (!categories.has(key)) {
      categories.set(key, names.name(category, `category ${key}`))
      own.push({ name: categories.get(key)!, parent: GROUPS.expenses })
    }
    categoryOf.set(id, categories.get(key)!)
  }

  // Has to follow the last claim: a name given after this would not be stored, and the next file
  // could call that ledger something else.
  names.keep()

  const placeOf = placeAt(shop)
  const nameOf: Ledgers['nameOf'] = (posting, voucher) => {
    const { type, id } = voucher
    const { account, contactId, mode = '', day } = posting
    if (account === 'money') {
      const place = placeOf(posting, day)
      // Money whose place is unknown or has no ledger goes by its mode: bank modes to the general
      // money ledger, all else, an empty mode too, to Cash.
      return (place && accounts.get(place)) ?? (isBankMode(mode) ? ACCOUNTS.money.name : CASH)
    }
    // Typed suppliers are asked only when the posting names no party. A contactId that isn't among
    // the parties ends in the account's general ledger.
    const party =
      PARTY_ACCOUNTS.includes(account) && (contactId ? parties.get(contactId) : supplierOf(voucher))
    const category = account === 'expenses' && type === 'expense' && categoryOf.get(id)
    return party || category || taxLedger(posting)
  }
  return { own, parties, supplierOf, nameOf }
}
