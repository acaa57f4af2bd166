import { indiaDay } from '#/billing/indiaDay'
import { NOT_RESTORED } from '#/settings/data/backup/rules/notRestored'
import type { BillSums } from '#/settings/data/backup/rules/restoreWords'
import type { Allocation, Payment } from '../payments/payments'
import type { Bill } from '../bills/bills'
import { KINDS } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import { binEntity } from '../bin/kinds'
import { staysInBin, takeFromBin } from '../bin/move'
import { merged } from '../merging/merged'
import type { Expense } from '../expenses/entries'
import type { Contact } from '../parties/parties'
import type { SupplierPayment } from '../purchases/payments'
import { fromJson } from '../../frame/trusted'
import { takeOverNumbers } from './numbersGiven'
import { fillShelves } from './shelves'
import { ENTITIES, type KeptRecord } from './snapshots'

export interface RestorePlan {
  totalToCreate: number
  entities: { entity: string; toCreate: number; alreadyPresent: number }[]
  notRestorable: { entity: string; rows: number; reason: string }[]
  /** Null when no bill is missing. */
  bills: BillSums | null
}

/** Bookings, job cards and whatever else names a customer. What the assistant had drafted nobody misses. */
const OF_CUSTOMERS = Object.entries(KINDS).flatMap(([kind, whose]) =>
  whose === 'own' && kind !== 'agentProposal' ? kind : [],
)

/** What comes back as it was, in an order in which each finds what it names. */
const WHOLE = ['itemCategory', 'contact', 'product', 'serviceItem'] as const

interface Named {
  name?: string
  displayName?: string
  phone?: string | null
  isActive?: boolean
  deletedAt?: string | null
}

interface Missing<Data> {
  record: KeptRecord
  data: Data
}

interface OfKind {
  /** They are in the shop, but deleted. */
  deleted: KeptRecord[]
  absent: Missing<Named>[]
  present: number
}

interface Compared {
  whole: Record<(typeof WHOLE)[number], OfKind>
  /** Deleted there, and named by bills that come back: they come along, and stay deleted. */
  along: Missing<Named>[]
  /** Money that customers had paid, and no bill had used. */
  heldPaise: ReadonlyMap<string, number>
  /** What parties were paid of what the shop owed them from before. */
  settledPaise: ReadonlyMap<string, number>
  bills: Missing<Bill>[]
  billsPresent: number
  payments: Missing<Payment>[]
  /** What another shop's records are called here. */
  sameAs: ReadonlyMap<string, string>
  notRestorable: RestorePlan['notRestorable']
}

const isGone = ({ isActive, deletedAt }: Named): boolean => isActive === false || Boolean(deletedAt)

/** By which a record of another shop is known: two customers may share a name, but not the phone too. */
const nameOf = (kind: string, { name, displayName, phone }: Named): string =>
  [kind, (displayName ?? name ?? '').trim().toLowerCase(), phone ?? ''].join('|')

/** What was merged is in the shop under the name of the record that was kept. */
const keptFor = (shop: Shop, id: string): string | null => merged(shop).find(id)?.keptId ?? null

const idOf = ({ kind, id }: Pick<KeptRecord, 'kind' | 'id'>): string => `${kind} ${id}`

function compare(shop: Shop, kept: readonly KeptRecord[]): Compared {
  const here = new Set(
    shop
      .rows<KeptRecord>('SELECT kind, id FROM records WHERE business_id = :business')
      .map((record) => idOf(record)),
  )
  const isAbsent = (record: KeptRecord) => !here.has(idOf(record))
  const ofKind = Map.groupBy(kept, ({ kind }) => kind)
  const all = (...kinds: string[]) => kinds.flatMap((kind) => ofKind.get(kind) ?? [])

  const sameAs = new Map<string, string>()
  const gone: Missing<Named>[] = []
  let ofClosedYears = 0
  const compareKind = (kind: (typeof WHOLE)[number]): OfKind => {
    const now = new Map(
      shop
        .records<Named>(kind)
        .list()
        .map((record) => [record.id, record]),
    )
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
      const twin = same ? keptFor(shop, record.id) : byName.get(nameOf(kind, data))
      if (twin) {
        sameAs.set(record.id, twin)
        found.present++
      } else if (same && staysInBin(shop, record.id)) ofClosedYears++
      else if (same) found.deleted.push(record)
      else found.absent.push({ record, data })
    }
    return found
  }
  const whole = {
    itemCategory: compareKind('itemCategory'),
    contact: compareKind('contact'),
    product: compareKind('product'),
    serviceItem: compareKind('serviceItem'),
  }

  const absentBills = all('invoice').filter(isAbsent)
  const bills = absentBills
    .map((record) => ({ record, data: fromJson<Bill>(record.data) }))
    .filter(({ data: { status } }) => status === 'ISSUED' || status === 'OLD')
  const absentPayments = all('payment', 'oldPayment').filter(isAbsent)
  const named = new Set(
    bills.flatMap(({ data: { contactId, lines } }) => [
      contactId,
      ...lines.flatMap(({ productId, serviceItemId }) => [productId, serviceItemId]),
    ]),
  )
  const payments = paymentsOn(new Set(bills.map(({ record }) => record.id)), absentPayments)
  const others = [...new Set([...Object.keys(ENTITIES), ...OF_CUSTOMERS])].filter(
    (kind) => !['invoice', 'payment', 'oldPayment'].includes(kind) && !(kind in whole),
  )
  const left: [keyof typeof NOT_RESTORED, number][] = [
    ['payments', absentPayments.length - payments.length],
    ['draft and cancelled bills', absentBills.length - bills.length],
    ['records of a closed year', ofClosedYears],
    ['other records', all(...others).filter(isAbsent).length],
  ]
  return {
    whole,
    bills,
    payments,
    sameAs,
    heldPaise: heldFor(all('payment')),
    settledPaise: settledWith(all('supplierPayment', 'expense')),
    along: gone.filter(({ record }) => named.has(record.id)),
    billsPresent: all('invoice').length - absentBills.length,
    notRestorable: left.flatMap(([entity, rows]) =>
      rows > 0 ? [{ entity, rows, reason: NOT_RESTORED[entity] }] : [],
    ),
  }
}

/** The money that those bills were paid with, and no more of it. */
function paymentsOn(billIds: ReadonlySet<string>, kept: readonly KeptRecord[]): Missing<Payment>[] {
  return kept.flatMap((record) => {
    const payment = fromJson<Payment>(record.data)
    const isOn = ({ invoiceId }: Allocation) => billIds.has(invoiceId)
    const allocations = payment.status === 'CANCELLED' ? [] : payment.allocations.filter(isOn)
    if (allocations.length === 0) return []
    const amountPaise = allocations.reduce((sum, part) => sum + part.amountPaise, 0)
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

function heldFor(kept: readonly KeptRecord[]): Map<string, number> {
  const held = new Map<string, number>()
  for (const { data } of kept) {
    const { contactId, unappliedAmountPaise: paise } = fromJson<Payment>(data)
    if (contactId && paise > 0) held.set(contactId, (held.get(contactId) ?? 0) + paise)
  }
  return held
}

function settledWith(kept: readonly KeptRecord[]): Map<string, number> {
  const settled = new Map<string, number>()
  const add = (id: string | null | undefined, paise: number) =>
    id && settled.set(id, (settled.get(id) ?? 0) + paise)
  for (const { kind, data } of kept) {
    if (kind === 'supplierPayment') {
      const { billId, contactId, voidedAt, amountPaise } = fromJson<SupplierPayment>(data)
      if (!billId && !voidedAt) add(contactId, amountPaise)
    } else {
      const { farmerId, farmerPays, voidedAt, totalPaise } = fromJson<Expense>(data)
      if (farmerPays === 'EARLIER' && !voidedAt) add(farmerId, totalPaise)
    }
  }
  return settled
}

/**
 * What stands between the shop and a party from before, less what was paid of it since: those payments stay behind. It
 * counts from today on, since the years of this shop may be closed.
 */
function openingNow(
  party: Contact,
  { heldPaise, settledPaise }: { heldPaise: number; settledPaise: number },
  today: string,
): Contact {
  const sincePaise = party.type === 'VENDOR' ? -settledPaise : settledPaise - heldPaise
  const paise = (party.openingBalancePaise ?? 0) + sincePaise
  return paise === 0 && !party.openingBalancePaise
    ? party
    : { ...party, openingBalancePaise: paise, openingBalanceDate: today }
}

const sumsOf = (bills: Compared['bills']): BillSums => ({
  count: bills.length,
  totalPaise: bills.reduce((sum, { data }) => sum + data.totalPaise, 0),
  stillOwedPaise: bills.reduce((sum, { data }) => sum + data.balanceDuePaise, 0),
})

const entityOf = (kind: string): string => ENTITIES[kind] ?? kind

/** What is missing in the shop of what was kept. Nothing is changed by asking. */
export function planRestore(shop: Shop, kept: readonly KeptRecord[]): RestorePlan {
  const { whole, bills, billsPresent, notRestorable } = compare(shop, kept)
  const entities = [
    ...Object.entries(whole).map(([kind, { deleted, absent, present }]) => ({
      entity: entityOf(kind),
      toCreate: deleted.length + absent.length,
      alreadyPresent: present,
    })),
    { entity: 'invoices', toCreate: bills.length, alreadyPresent: billsPresent },
  ].filter(({ toCreate, alreadyPresent }) => toCreate + alreadyPresent > 0)
  return {
    totalToCreate: entities.reduce((sum, { toCreate }) => sum + toCreate, 0),
    entities,
    notRestorable,
    bills: bills.length > 0 ? sumsOf(bills) : null,
  }
}

export interface Restored {
  created: Record<string, number>
  plan: Pick<RestorePlan, 'notRestorable'>
  bills: { created: number; totalPaise: number; stillOwedPaise: number } | null
}

/** Adds what is missing and leaves everything else as it is. */
export function restore(shop: Shop, kept: readonly KeptRecord[]): Restored {
  const { whole, along, bills, payments, sameAs, notRestorable, ...money } = compare(shop, kept)
  const today = indiaDay(shop.db.now())
  const asHere = (_: string, value: unknown) =>
    typeof value === 'string' ? (sameAs.get(value) ?? value) : value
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
        data: JSON.stringify(JSON.parse(JSON.stringify(data), asHere)),
      },
    )

  const created: Record<string, number> = {}
  const count = (entity: string, rows: number) => {
    if (rows > 0) created[entity] = rows
  }
  for (const [kind, { deleted, absent }] of Object.entries(whole)) {
    for (const { id } of deleted) {
      if (kind === 'itemCategory') shop.records<Named>(kind).change(id, { deletedAt: null })
      else takeFromBin(shop, binEntity(entityOf(kind)), id)
    }
    for (const { record, data } of absent) {
      const isParty = kind === 'contact'
      const paid = {
        heldPaise: money.heldPaise.get(record.id) ?? 0,
        settledPaise: money.settledPaise.get(record.id) ?? 0,
      }
      add(kind, { record, data: isParty ? openingNow(data as Contact, paid, today) : data })
    }
    count(entityOf(kind), deleted.length + absent.length)
  }
  for (const missing of along) add(missing.record.kind, missing)
  fillShelves(shop, kept, new Set(whole.product.absent.map(({ record }) => record.id)))
  for (const { record, data } of bills) {
    const back = { owedWhenBackPaise: data.balanceDuePaise, backOn: today }
    add('invoice', { record, data: { ...data, ...back, status: 'OLD' } })
  }
  for (const payment of payments) add('oldPayment', payment)
  takeOverNumbers(shop, kept)
  count('invoices', bills.length)
  const { totalPaise, stillOwedPaise } = sumsOf(bills)
  return {
    created,
    plan: { notRestorable },
    bills: bills.length > 0 ? { created: bills.length, totalPaise, stillOwedPaise } : null,
  }
}
