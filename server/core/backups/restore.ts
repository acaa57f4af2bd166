/*
 * Compares the records of a copy with those of the shop and adds what is missing. Both planRestore
 * and restore start from compare, which sorts the records into missing, deleted, present and left
 * behind; the first only counts them, the second writes them. Ids that go by another name here are
 * gathered in sameAs and handed to withKept on each insert. Purchases and unused payments do not
 * come back themselves, but their effect does, as the opening balance of a contact. Contacts and
 * items are written before the prices, shelves and bills that name them.
 */
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { NOT_RESTORED } from '#/settings/data/backup/rules/notRestored'
import type { BillSums } from '#/settings/data/backup/rules/restoreWords'
import type { Allocation, Payment } from '../payments/payments'
import type { Bill } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import type { Shop } from '../../frame/shop'
import { binEntity } from '../bin/kinds'
import { staysInBin, takeFromBin } from '../bin/move'
import { businessOf } from '../business/business'
import { replaceBusiness } from '../business/businessProfile'
import { openingOf } from '../books/openings'
import { merged, withKept } from '../merging/merged'
import { leftOf, type OldItem } from '../registers/oldItems'
import { type Contact, contacts } from '../parties/parties'
import { fromJson } from '../../frame/trusted'
import { onHand } from '../stock/stock'
import { LAST_NUMBER, takeOverNumbers } from './numbersGiven'
import { OWED, owedIn } from './owedToParties'
import { keepTaxInPrices } from './notChosen'
import { compareSetUp, isSetUp, type SetUp } from './setUp'
import { fillShelves, SHELF } from './shelves'
import { ENTITIES, type KeptRecord } from './snapshots'
import { LEFT_AS, UNSEEN } from './unseen'

export interface RestorePlan {
  /**
   * Deleted records that merely come along are not counted in it.
   */
  totalToCreate: number
  entities: { entity: string; toCreate: number; alreadyPresent: number }[]
  notRestorable: { entity: string; rows: number; reason: string }[]
  /** Null when no bill is missing. */
  bills: BillSums | null
}

/** What comes back as it was, in an order in which each finds what it names. */
const WHOLE = ['itemCategory', 'contact', 'contactGroup', 'product', 'serviceItem'] as const

interface Named {
  name?: string
  displayName?: string
  phone?: string | null
  isActive?: boolean
  deletedAt?: string | null
}

/**
 * Data may be changed on its way into the shop, while id, time of creation and maker are taken
 * from the record.
 */
interface Missing<Data> {
  record: KeptRecord
  data: Data
}

interface OfKind {
  /** They are in the shop, but deleted. */
  deleted: KeptRecord[]
  /**
   * Neither their id nor a twin of the same name is in the shop.
   */
  absent: Missing<Named>[]
  /**
   * Counts twins under another id, too.
   */
  present: number
}

interface Balances {
  /** Money that customers had paid, and no bill had used, and what they were still to get for an old item. */
  heldPaise: ReadonlyMap<string, number>
  /** What the shop owed to parties. */
  owedPaise: ReadonlyMap<string, number>
}

interface Compared {
  whole: Record<(typeof WHOLE)[number], OfKind>
  setUp: SetUp
  /** Deleted there, but named by what comes back, or still owing or owed money: they come along, and stay deleted. */
  along: Missing<Named>[]
  balances: Balances
  bills: Missing<Bill>[]
  /** On these bills, by whom they are of. */
  stillOwedPaise: number
  billsPresent: number
  payments: Missing<Payment>[]
  /** What another shop's records are called here. */
  sameAs: ReadonlyMap<string, string>
  notRestorable: RestorePlan['notRestorable']
}

/**
 * A record that says nothing of isActive is in use: only an explicit false counts.
 */
const isGone = ({ isActive, deletedAt }: Named): boolean => isActive === false || Boolean(deletedAt)

/** By which a record of another shop is known: two customers may share a name, but not the phone too. */
const nameOf = (kind: string, { name, displayName, phone }: Named): string =>
  [kind, (displayName ?? name ?? '').trim().toLowerCase(), phone ?? ''].join('|')

/** What was merged is in the shop under the name of the record that was kept. */
const keptFor = (shop: Shop, id: string): string | null => merged(shop).find(id)?.keptId ?? null

/** What a record may name, as it stands in its text. */
const IDS = /(?<=")[\w-]{6,64}(?=")/g

const idOf = ({ kind, id }: Pick<KeptRecord, 'kind' | 'id'>): string => `${kind} ${id}`

/**
 * The order of steps matters: compareKind fills sameAs, typedAnew and gone as it goes, and
 * compareSetUp and the counts further down read them.
 */
function compare(shop: Shop, kept: readonly KeptRecord[]): Compared {
  // The query asks for no status, so a row that is merely marked as deleted or cancelled counts as
  // being here.
  const here = new Set(
    shop
      .rows<KeptRecord>('SELECT kind, id FROM records WHERE business_id = :business')
      .map((record) => idOf(record)),
  )
  const isAbsent = (record: KeptRecord) => !here.has(idOf(record))
  const ofKind = Map.groupBy(kept, ({ kind }) => kind)
  // A kind that the copy lacks gives an empty list.
  const all = (...kinds: string[]) => kinds.flatMap((kind) => ofKind.get(kind) ?? [])

  const sameAs = new Map<string, string>()
  const typedAnew: Missing<Named>[] = []
  const gone: Missing<Named>[] = []
  let ofClosedYears = 0
  // Each record ends in one place, tried in this order: deleted in the copy, in use here under its
  // id, here as a twin, held in the bin by a closed year, deleted here, absent.
  const compareKind = (kind: (typeof WHOLE)[number]): OfKind => {
    const now = new Map(
      shop
        .records<Named>(kind)
        .list()
        .map((record) => [record.id, record]),
    )
    // Only records in use can be twins. Where two share a key, the later one in the list wins.
    const byName = new Map(
      [...now.values()]
        .filter((record) => !isGone(record))
        .map((record) => [nameOf(kind, record), record.id]),
    )
    const found: OfKind = { deleted: [], absent: [], present: 0 }
    for (const record of all(kind)) {
      const data = fromJson<Named>(record.data)
      const same = now.get(record.id)
      // What was deleted when the copy was made is not missed.
      if (isGone(data)) {
        if (!same) gone.push({ record, data })
        continue
      }
      if (same && !isGone(same)) {
        found.present++
        continue
      }
      // A list that was taken out and brought in again, corrected, would be there twice, and owed twice.
      const twin = (same && keptFor(shop, record.id)) ?? byName.get(nameOf(kind, data))
      // A product p1 called "Tea " in the copy and p9 called "tea" here give the same key, so p1
      // is not added and sameAs leads from p1 to p9. Those with no record under their own id are
      // also noted in typedAnew, since their balance or stock may get lost.
      if (twin) {
        sameAs.set(record.id, twin)
        found.present++
        if (!same) typedAnew.push({ record, data })
      } else if (same && staysInBin(shop, record.id)) ofClosedYears++
      else if (same) found.deleted.push(record)
      else found.absent.push({ record, data })
    }
    return found
  }
  const whole = {
    itemCategory: compareKind('itemCategory'),
    contact: compareKind('contact'),
    contactGroup: compareKind('contactGroup'),
    product: compareKind('product'),
    serviceItem: compareKind('serviceItem'),
  }
  // Some settings are known by the shop's own id.
  for (const { id } of all('business')) if (id !== shop.id) sameAs.set(id, shop.id)
  // Set-up records may name products that are not in the shop yet but will be added by the same
  // restore.
  const coming = whole.product.absent.map(({ record }) => record.id)
  const setUp = compareSetUp(shop, ofKind, sameAs, new Set(coming))

  const absentBills = all('invoice').filter(isAbsent)
  // The absent bills left out here are counted below as drafts and cancelled ones.
  const bills = absentBills
    .map((record) => ({ record, data: fromJson<Bill>(record.data) }))
    .filter(({ data: { status } }) => status === 'ISSUED' || status === 'OLD')
  // Those that came with a bill are called otherwise here.
  const isPaid = ({ id }: KeptRecord) => here.has(`payment ${id}`) || here.has(`oldPayment ${id}`)
  // A payment is written back under the kind oldPayment, so both kinds are looked up. Otherwise a
  // second restore would take it for missing.
  const absentPayments = all('payment', 'oldPayment').filter((record) => !isPaid(record))
  // Gathers the ids which the coming bills and set-up records mention. The pattern also catches
  // ordinary words such as "regular", but the set is only asked for ids of deleted records.
  const named = new Set([
    ...bills.flatMap(({ data: { contactId, lines } }) => [
      contactId,
      ...lines.flatMap(({ productId, serviceItemId }) => [productId, serviceItemId]),
    ]),
    ...setUp.absent.flatMap(({ record }) => [record.id, ...(record.data.match(IDS) ?? [])]),
  ])
  const payments = paymentsOn(new Set(bills.map(({ record }) => record.id)), absentPayments)
  // What has its own treatment elsewhere, or is not to be mentioned, is kept out of the counts of
  // what stays behind.
  const isOther = (kind: string) =>
    !['invoice', 'payment', 'oldPayment', SHELF, LAST_NUMBER, OWED, ...UNSEEN].includes(kind) &&
    !(kind in whole) &&
    !isSetUp(kind)
  const others = Map.groupBy(
    [...ofKind.keys()].filter(isOther),
    (kind) => LEFT_AS.get(kind) ?? 'other records',
  )
  // Counts only what is absent here, and gives 0 for a group of which the copy has nothing.
  const countOf = (left: keyof typeof NOT_RESTORED): [typeof left, number] => [
    left,
    all(...(others.get(left) ?? [])).filter(isAbsent).length,
  ]
  const balances = {
    heldPaise: heldFor(all('payment'), all('oldItem'), all('invoice')),
    owedPaise: owedIn(all(OWED)),
  }
  const balanceOf = ({ record, data }: Missing<Named>): number =>
    record.kind === 'contact' ? balanceNow(record.id, data as Contact, balances) : 0
  const stocked = new Set(all(SHELF).map(({ id }) => id))
  const stock = onHand(shop)
  /** What was typed anew is left alone: nobody knows whether its balance or its stock was typed, too. */
  const isLeftBehind = (one: Missing<Named>): boolean => {
    const twin = sameAs.get(one.record.id) ?? ''
    // A contact is reported if the copy has a balance for it and its twin has no opening balance.
    // An item is reported if the copy has stock of it and its twin has none left.
    return one.record.kind === 'contact'
      ? balanceOf(one) !== 0 && !contacts(shop).find(twin)?.openingBalancePaise
      : stocked.has(one.record.id) && (stock.get(twin) ?? 0) <= 0
  }
  const left: [keyof typeof NOT_RESTORED, number][] = [
    ['payments', absentPayments.length - payments.length],
    ['draft and cancelled bills', absentBills.length - bills.length],
    ['records of a closed year', ofClosedYears],
    ['balances and stock of what is already here', typedAnew.filter(isLeftBehind).length],
    countOf('quotations, orders and notes'),
    countOf('purchases, expenses and bank'),
    countOf('other records'),
  ]
  // A deleted product on a returning bill is needed so that the bill finds it; a deleted customer
  // with an advance is needed for the money.
  const along = gone.filter((one) => named.has(one.record.id) || balanceOf(one) !== 0)
  // Bills present are worked out by subtraction: of 120 in the copy with 30 absent, 90 are here.
  return {
    whole,
    setUp,
    bills,
    payments,
    sameAs,
    balances,
    stillOwedPaise: stillOwedOn(bills, [...whole.contact.absent, ...along], balances),
    along,
    billsPresent: all('invoice').length - absentBills.length,
    notRestorable: left.flatMap(([entity, rows]) =>
      rows > 0 ? [{ entity, rows, reason: NOT_RESTORED[entity] }] : [],
    ),
  }
}

/** The money that those bills were paid with, and no more of it. */
function paymentsOn(billIds: ReadonlySet<string>, kept: readonly KeptRecord[]): Missing<Payment>[] {
  // A payment of 100000 paise, with 60000 on a missing bill and 40000 on one that is here, comes
  // back as 60000 on the missing bill alone. Cancelled payments, and those on none of these bills,
  // give nothing.
  return kept.flatMap((record) => {
    const payment = fromJson<Payment>(record.data)
    const isOn = ({ invoiceId }: Allocation) => billIds.has(invoiceId)
    const allocations = payment.status === 'CANCELLED' ? [] : payment.allocations.filter(isOn)
    if (allocations.length === 0) return []
    const amountPaise = allocations.reduce((sum, part) => sum + part.amountPaise, 0)
    // The unapplied part is set to 0 because heldFor already moves it into the customer's balance:
    // kept here as well, it would count twice.
    const data: Payment = {
      ...payment,
      allocations,
      amountPaise,
      status: 'MATCHED',
      unappliedAmountPaise: 0,
      refunds: [],
      suggestions: [],
      receipts: [],
      countsElsewhere: false,
    }
    return { record, data }
  })
}

/**
 * Adds up by contact what the shop still holds for them. Several payments and old items of one
 * customer are summed.
 */
function heldFor(
  payments: readonly KeptRecord[],
  items: readonly KeptRecord[],
  invoices: readonly KeptRecord[],
): Map<string, number> {
  const held = new Map<string, number>()
  const add = (contactId: string | null | undefined, paise: number) => {
    // Money without a contact has no balance to go to and is passed over, as are zero and negative
    // amounts.
    if (contactId && paise > 0) held.set(contactId, (held.get(contactId) ?? 0) + paise)
  }
  for (const { data } of payments) {
    const { contactId, unappliedAmountPaise } = fromJson<Payment>(data)
    add(contactId, unappliedAmountPaise)
  }
  // The register stays behind.
  const owed = new Map(
    items.map(({ data }) => fromJson<OldItem>(data)).map((item) => [item.invoiceId, leftOf(item)]),
  )
  // An old item names only its bill, so the contact is taken from there.
  for (const { id, data } of invoices) {
    const paise = owed.get(id) ?? 0
    if (paise > 0) add(fromJson<Bill>(data).contactId, paise)
  }
  return held
}

/**
 * What a customer owes from before, less what they have paid on it since, and what the shop owes a supplier: the
 * payments and purchases stay behind.
 */
function balanceNow(id: string, party: Contact, { heldPaise, owedPaise }: Balances): number {
  // A recorded debt of 0 counts as an answer; only a party without an entry falls back on its
  // opening. For a vendor the result is positive when the shop owes. For others the sign is
  // turned, so positive means they owe: an openingOf of -50000 with 20000 held gives 30000, and an
  // openingOf of 0 with 20000 held gives -20000, an advance.
  const paise = owedPaise.get(id) ?? openingOf(party)
  return party.type === 'VENDOR' ? paise : 0 - paise - (heldPaise.get(id) ?? 0)
}

/** It counts from today on, since the years of this shop may be closed. */
function openingNow(id: string, party: Contact, balances: Balances, today: string): Contact {
  // A result of 0 is still written if the contact had an opening balance. A customer who owed
  // 50000 and has 50000 held must come back with 0, or the old debt would stand again.
  const paise = balanceNow(id, party, balances)
  return paise === 0 && !party.openingBalancePaise
    ? party
    : { ...party, openingBalancePaise: paise, openingBalanceDate: today }
}

/** What customers had paid on account comes with them as their balance, and pays these bills. */
function stillOwedOn(
  bills: Compared['bills'],
  coming: readonly Missing<Named>[],
  balances: Balances,
): number {
  // Holds only contacts that come with this restore. The balance of one already here is left
  // alone, so no advance from the copy can pay its bills.
  const known = new Map(
    coming.flatMap(({ record, data }) =>
      record.kind === 'contact' ? [[record.id, data as Contact]] : [],
    ),
  )
  // Bills are taken together by customer, since an advance is spread over them and not tied to
  // one.
  return sumOf([...Map.groupBy(bills, ({ data }) => data.contactId)], ([id, own]) => {
    const party = known.get(id)
    // Without such a contact, or for a walk-in, each bill stands alone and counts at least 0, so
    // that one bill cannot lower another.
    if (!party || isWalkInParty({ name: party.displayName, gstin: party.gstin ?? null })) {
      return sumOf(own, ({ data }) => Math.max(0, fitsOn(data)))
    }
    // A negative balance is an advance. Bills with 30000 and 20000 open and a balance of -15000
    // leave 35000 owed; an advance of 60000 would leave 0, not less.
    const paidPaise = party.type === 'VENDOR' ? 0 : Math.max(0, -balanceNow(id, party, balances))
    return Math.max(0, sumOf(own, ({ data }) => fitsOn(data)) - paidPaise)
  })
}

const sumsOf = ({ bills, stillOwedPaise }: Compared): BillSums => ({
  count: bills.length,
  totalPaise: sumOf(bills, ({ data }) => data.totalPaise),
  stillOwedPaise,
})

const entityOf = (kind: string): string => ENTITIES[kind] ?? kind

/** What is missing in the shop of what was kept. Nothing is changed by asking. */
export function planRestore(shop: Shop, kept: readonly KeptRecord[]): RestorePlan {
  const compared = compare(shop, kept)
  const { whole, setUp, bills, billsPresent, notRestorable } = compared
  // Kinds of which nothing is missing and nothing is present are dropped from the list.
  const entities = [
    ...Object.entries(whole).map(([kind, { deleted, absent, present }]) => ({
      entity: entityOf(kind),
      toCreate: deleted.length + absent.length,
      alreadyPresent: present,
    })),
    {
      entity: 'set_up',
      toCreate: setUp.deleted.length + setUp.absent.length + setUp.partly.length,
      alreadyPresent: setUp.present,
    },
    { entity: 'invoices', toCreate: bills.length, alreadyPresent: billsPresent },
  ].filter(({ toCreate, alreadyPresent }) => toCreate + alreadyPresent > 0)
  return {
    totalToCreate: entities.reduce((sum, { toCreate }) => sum + toCreate, 0),
    entities,
    notRestorable,
    bills: bills.length > 0 ? sumsOf(compared) : null,
  }
}

export interface Restored {
  /**
   * Has no entry for an entity of which nothing was added.
   */
  created: Record<string, number>
  plan: Pick<RestorePlan, 'notRestorable'>
  bills: { created: number; totalPaise: number; stillOwedPaise: number } | null
}

/** Adds what is missing and leaves everything else as it is. */
export function restore(shop: Shop, kept: readonly KeptRecord[]): Restored {
  // Compared afresh and not taken from an earlier plan, since the shop may have changed in
  // between.
  const compared = compare(shop, kept)
  const { whole, setUp, along, balances, bills, payments, sameAs, notRestorable } = compared
  const today = indiaDay(shop.db.now())
  // Id, time of creation and maker stay as in the copy, so that other records still find this one;
  // only the time of change is new.
  const add = (kind: string, { record, data }: Missing<object>) =>
    shop.run(
      `INSERT INTO records (business_id, kind, id, created_at, updated_at, made_by, data)
       VALUES (:business, :kind, :id, :createdAt, :now, :madeBy, :data)`,
      {
        kind,
        id: record.id,
        createdAt: record.created_at,
        madeBy: record.made_by,
        now: shop.db.stamp(),
        data: JSON.stringify(withKept(data, sameAs)),
      },
    )

  // Contacts alone get a new opening balance on their way in; other kinds pass through unchanged.
  const withBalance = (kind: string, { record, data }: Missing<object>): Missing<object> =>
    kind === 'contact'
      ? { record, data: openingNow(record.id, data as Contact, balances, today) }
      : { record, data }

  const created: Record<string, number> = {}
  const count = (entity: string, rows: number) => {
    if (rows > 0) created[entity] = rows
  }
  // The kinds run in the order in which compare lists them, so contacts are there before contact
  // groups.
  for (const [kind, { deleted, absent }] of Object.entries(whole)) {
    for (const { id } of deleted) {
      // Categories are brought back by clearing their mark; the other kinds go through the bin.
      if (kind === 'itemCategory') shop.records<Named>(kind).change(id, { deletedAt: null })
      else takeFromBin(shop, binEntity(entityOf(kind)), id)
    }
    for (const missing of absent) add(kind, withBalance(kind, missing))
    count(entityOf(kind), deleted.length + absent.length)
  }
  // Inserted with their marks of deletion untouched, and not counted in what was created.
  for (const missing of along) {
    const { kind } = missing.record
    add(kind, withBalance(kind, missing))
  }
  for (const { kind, record, data } of setUp.deleted) {
    const inUse = { deletedAt: null, removedAt: null, isActive: data['isActive'] }
    shop.records<Record<string, unknown>>(kind).change(record.id, inUse)
  }
  for (const missing of setUp.absent) add(missing.kind, missing)
  // The business goes through replaceBusiness as a whole profile, with the details from the copy
  // laid over the present ones; other settings only have the named fields changed.
  for (const { kind, record, data } of setUp.partly) {
    if (kind === 'business') replaceBusiness(shop, { ...businessOf(shop), ...data })
    else shop.records<Record<string, unknown>>(kind).change(record.id, data)
  }
  count('set_up', setUp.deleted.length + setUp.absent.length + setUp.partly.length)
  // Products taken from the bin are not among them: tax in prices and shelves are settled for
  // newly added ones only.
  const productIds = whole.product.absent.map(({ record }) => record.id)
  const setUpIds = (wanted: string) =>
    setUp.absent.flatMap(({ kind, record }) => (kind === wanted ? record.id : []))
  // Must follow the inserts above, because it looks up these products, listed prices and plans in
  // the shop by their ids.
  keepTaxInPrices(shop, kept, {
    productIds,
    listedIds: setUpIds('priceListItem'),
    planIds: setUpIds('feePlan'),
  })
  fillShelves(shop, kept, new Set(productIds), sameAs)
  // Bills come back as OLD, with what was due on them in the copy and the day of return noted
  // beside it. Since compare accepts OLD as well as ISSUED, they can move on to a further shop.
  for (const { record, data } of bills) {
    const back = { owedWhenBackPaise: data.balanceDuePaise, backOn: today }
    add('invoice', { record, data: { ...data, ...back, status: 'OLD' } })
  }
  for (const payment of payments) add('oldPayment', payment)
  // Gets the whole copy and not just the missing bills, so that numbers of cancelled bills and
  // other papers are not given out again.
  takeOverNumbers(shop, kept)
  count('invoices', bills.length)
  // Worked out from the comparison made before anything was written, so the figures follow the
  // same sums as the plan.
  const { totalPaise, stillOwedPaise } = sumsOf(compared)
  return {
    created,
    plan: { notRestorable },
    bills: bills.length > 0 ? { created: bills.length, totalPaise, stillOwedPaise } : null,
  }
}
