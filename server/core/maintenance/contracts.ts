/*
 * Keeps yearly maintenance contracts for customers' appliances, with their visits and bills. A new
 * contract is saved first and then its planned visits, which point back to it by contractId; calls
 * join them while it runs. Renewing makes a whole new contract and links the old one to it through
 * renewedAs, and cancelling the new one undoes that link. The fee is billed from the contract and
 * the parts from its visits, both through DeskBills. What is sent out is put together on reading,
 * with names, counts and lateness worked out afresh.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { dayLabel } from '#/billing/upcomingRate'
import {
  type AmcContract,
  type AmcFilter,
  type AmcSite,
  type AmcVisit,
  type ClosedVisit,
  countsOf,
  isLate,
  type NewAmcContract,
  partsPaise,
} from '#/desks/maintenance/rules/contract'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { DeskBills } from '../deskBills/DeskBills'
import { contacts } from '../parties/parties'

interface Contract extends NewAmcContract {
  number: string
  endOn: string
  /**
   * Stays ACTIVE until the contract is renewed or cancelled. Passing endOn does not change it, so
   * the lists leave out old contracts by date.
   */
  status: AmcContract['status']
  invoiceId: string | null
  /** The contract of the next year. */
  renewedAs: string | null
}

/**
 * A visit starts as DUE and becomes DONE or SKIPPED. A skipped one may still become DONE, but a
 * done one stays as it is.
 */
interface Visit extends Pick<
  AmcVisit,
  'ticketNo' | 'kind' | 'status' | 'dueOn' | 'doneOn' | 'technician' | 'notes' | 'parts'
> {
  contractId: string
  /** The bill of its parts. */
  invoiceId: string | null
}

const contracts = (shop: Shop): Records<Contract> =>
  shop.records<Contract>('amcContract', 'Contract')
const visits = (shop: Shop): Records<Visit> => shop.records<Visit>('amcVisit', 'Visit')

/** Each contract of a list asks for its own. */
export const AMC_VISIT_INDEX = `
  CREATE INDEX IF NOT EXISTS amc_visits_by_contract ON records (business_id, json_extract(data, '$.contractId'))
    WHERE kind = 'amcVisit';
`

/**
 * Shared by the fee line and every parts line: a change here alters both kinds of bill.
 */
const REPAIR = { hsnCode: '998715', gstRateBps: 1800 }

export const feeBills = new DeskBills<Contract>({
  origin: 'AMC',
  records: contracts,
  nameOf: ({ number }) => number,
  customerOf: ({ contactId }) => contactId,
  write: (_shop, [contract]) => {
    const { number, status, amountPaise, appliance, makeModel, serialNo } = contract
    // Only a cancelled contract is refused here, so the fee of one that has been renewed can still
    // be billed.
    if (status === 'CANCELLED') refuse(409, 'CONTRACT_CANCELLED', `${number} is cancelled.`)
    if (amountPaise === 0) refuse(422, 'NO_FEE', `There is no fee on ${number}.`)
    return {
      contactId: contract.contactId,
      lines: [
        {
          ...REPAIR,
          description: [
            `${number}: ${appliance}`,
            makeModel,
            serialNo && `serial no. ${serialNo}`,
            contract.siteAddress,
            `${dayLabel(contract.startOn)} to ${dayLabel(contract.endOn)}`,
          ]
            .filter(Boolean)
            .join(', ')
            .slice(0, 500),
          quantity: '1',
          unitPricePaise: amountPaise,
        },
      ],
    }
  },
})

const partsBills = new DeskBills<Visit>({
  origin: 'AMC_PARTS',
  records: visits,
  nameOf: ({ ticketNo }) => ticketNo,
  // The customer is read from the first visit alone, so all that are picked must belong to one
  // customer. billParts keeps to this by taking the visits of a single contract. The field "of"
  // ties each line to its visit.
  write: (shop, picked) => ({
    contactId: contracts(shop.whole).get(picked[0].contractId).contactId,
    lines: picked.flatMap(({ id: of, ticketNo, parts }) =>
      parts.map(({ name, quantity, ratePaise }) => ({
        ...REPAIR,
        of,
        description: `${name}, ${ticketNo}`,
        quantity: String(quantity),
        unitPricePaise: ratePaise,
      })),
    ),
  }),
})

/** The last day of the year that begins with this one. */
function yearEnd(startOn: string): string {
  const [year = 0, month = 1, day = 1] = startOn.split('-').map(Number)
  // Date.UTC carries a day of 0 back into the month before: 2025-04-01 gives day 0 of April 2026,
  // which is 2026-03-31. From 2024-02-29 it gives 2025-02-28.
  return new Date(Date.UTC(year + 1, month - 1, day - 1)).toISOString().slice(0, 10)
}

/**
 * Numbers come from the count of visits: after 12 of them the next is VT-0013. Removing a record
 * would make a later number repeat one in use. Beyond 9999 the number just grows longer.
 */
function addVisit(shop: Shop, contractId: string, visit: Pick<Visit, 'kind' | 'dueOn' | 'notes'>) {
  return visits(shop).add({
    ...visit,
    contractId,
    // None is ever removed.
    ticketNo: `VT-${String(visits(shop.whole).count() + 1).padStart(4, '0')}`,
    status: 'DUE',
    doneOn: null,
    technician: null,
    parts: [],
    invoiceId: null,
  })
}

export function makeContract(shop: Shop, sent: NewAmcContract): Saved<Contract> {
  contacts(shop).get(sent.contactId)
  const { startOn, visitsPerYear } = sent
  const endOn = yearEnd(startOn)
  const contract = contracts(shop).add({
    ...sent,
    endOn,
    number: `AMC-${String(contracts(shop.whole).count() + 1).padStart(4, '0')}`,
    status: 'ACTIVE',
    invoiceId: null,
    renewedAs: null,
  })
  // Both the first and the last day count. Four visits in the 365 days from 2025-04-01 give
  // offsets of 90, 182, 273 and 364 days: the first falls on 2025-06-30 and the last on endOn
  // itself. With no visits a year the loop adds none.
  const days = (daysBetween(startOn, endOn) ?? 0) + 1
  for (let at = 1; at <= visitsPerYear; at += 1) {
    // Each at the end of its share of the year.
    const dueOn = addDays(startOn, Math.round((at * days) / visitsPerYear) - 1) ?? endOn
    addVisit(shop, contract.id, { kind: 'PLANNED', dueOn, notes: null })
  }
  return contract
}

const checkRunning = ({ status, number }: Contract): void => {
  if (status !== 'ACTIVE') refuse(409, 'CONTRACT_ENDED', `${number} is not running any more.`)
}

export function renew(shop: Shop, id: string, amountPaise: number | undefined): Saved<Contract> {
  const contract = contracts(shop).get(id)
  // Has to come before checkRunning, which would refuse a contract that is RENEWED. Asking twice
  // thus gives the same next contract instead of a second one.
  if (contract.renewedAs) return contracts(shop).get(contract.renewedAs)
  checkRunning(contract)
  const { contactId, siteAddress, appliance, makeModel, serialNo, notes } = contract
  const renewed = makeContract(shop, {
    contactId,
    siteAddress,
    appliance,
    ...(makeModel && { makeModel }),
    ...(serialNo && { serialNo }),
    ...(notes && { notes }),
    startOn: addDays(contract.endOn, 1) ?? contract.endOn,
    visitsPerYear: contract.visitsPerYear,
    amountPaise: amountPaise ?? contract.amountPaise,
    partsIncluded: contract.partsIncluded,
  })
  // The link is written last, because the new contract's id is known only now. Both fields change
  // together: cancelContract finds this year by renewedAs and resets the two of them.
  contracts(shop).change(id, { status: 'RENEWED', renewedAs: renewed.id })
  return renewed
}

export function cancelContract(shop: Shop, id: string): Saved<Contract> {
  const contract = contracts(shop).get(id)
  if (contract.status === 'CANCELLED') return contract
  // A renewed contract is refused here. To cancel it, the one that followed must be cancelled
  // first, which makes this one ACTIVE again.
  checkRunning(contract)
  feeBills.takeOff(shop, contract, 'The contract is cancelled')
  // Renewed by mistake, or to be renewed otherwise: the year before runs on.
  const before = contracts(shop).first({ renewedAs: id })
  if (before) contracts(shop).change(before.id, { status: 'ACTIVE', renewedAs: null })
  // The visits keep their status; openVisits hides them by looking at the contract.
  return contracts(shop).change(id, { status: 'CANCELLED' })
}

export function logCall(shop: Shop, id: string, notes: string | null): Saved<Visit> {
  checkRunning(contracts(shop).get(id))
  // A call is due on the very day it is logged, unlike planned visits, whose days are set when the
  // contract is made.
  return addVisit(shop, id, { kind: 'CALL', dueOn: indiaDay(shop.madeAt()), notes })
}

export const billFee = (shop: Shop, id: string): string => feeBills.make(shop, [id]).id

const visitsOf = (shop: Shop, contractId: string): Saved<Visit>[] =>
  visits(shop.whole)
    .list({ where: { contractId } })
    .toSorted((a, b) => a.dueOn.localeCompare(b.dueOn))

/**
 * Visits count whatever their status, as long as their parts come to more than nothing and no bill
 * holds them yet. Where the contract includes parts, none is ever open.
 */
const withOpenParts = (shop: Shop, { id, partsIncluded }: Saved<Contract>): Saved<Visit>[] =>
  partsIncluded
    ? []
    : visitsOf(shop, id).filter(({ parts, invoiceId }) => partsPaise(parts) > 0 && !invoiceId)

export function billParts(shop: Shop, id: string): string {
  const open = withOpenParts(shop, contracts(shop).get(id))
  if (open.length === 0) refuse(409, 'NO_PARTS', 'No part waits for a bill.')
  const ids = open.map((visit) => visit.id)
  return partsBills.make(shop, ids).id
}

/** Somebody was there: that counts, also where another phone had skipped the visit. */
export function closeVisit(shop: Shop, id: string, done: ClosedVisit): Saved<Visit> {
  const visit = visits(shop).get(id)
  if (visit.status === 'DONE') return visit
  // The defaults step in only for what was not sent: without new notes those of the call remain,
  // while a null that was sent clears them.
  const { technician = null, notes = visit.notes ?? null, parts } = done
  const doneOn = indiaDay(shop.madeAt())
  return visits(shop).change(id, { status: 'DONE', doneOn, technician, notes, parts })
}

export function skipVisit(shop: Shop, id: string): Saved<Visit> {
  const visit = visits(shop).get(id)
  // Only a DUE visit can be skipped, so a late skip cannot undo one that was done.
  return visit.status === 'DUE' ? visits(shop).change(id, { status: 'SKIPPED' }) : visit
}

export function sentVisit(shop: Shop, visit: Saved<Visit>): AmcVisit {
  const { contactId, appliance, siteAddress } = contracts(shop.whole).get(visit.contractId)
  return {
    ...visit,
    appliance,
    siteAddress,
    clientName: contacts(shop).find(contactId)?.displayName ?? null,
    partsTotalPaise: partsPaise(visit.parts),
    overdue: isLate(visit, indiaDay(shop.db.now())),
  }
}

export function sentContract(
  shop: Shop,
  { renewedAs: _next, ...contract }: Saved<Contract>,
): AmcContract & { visits: AmcVisit[] } {
  // The same visits, sorted by due day, serve both the counts and the list. renewedAs is taken out
  // above and is not sent.
  const all = visitsOf(shop, contract.id)
  return {
    ...contract,
    clientName: contacts(shop).find(contract.contactId)?.displayName ?? null,
    ...countsOf(contract, all, indiaDay(shop.db.now())),
    visits: all.map((visit) => sentVisit(shop, visit)),
  }
}

export const contractWithId = (shop: Shop, id: string) =>
  sentContract(shop, contracts(shop).get(id))

/** From so many days before its end a contract waits to be renewed. */
const RENEWAL_DAYS = 30
/** Who has not renewed it for so long after its end does not want to. */
const LAPSED_DAYS = 90

const daysFromNow = (shop: Shop, days: number): string =>
  addDays(indiaDay(shop.db.now()), days) ?? ''

export function listed(shop: Shop, filter: AmcFilter): Saved<Contract>[] {
  const soon = daysFromNow(shop, RENEWAL_DAYS)
  const lapsed = daysFromNow(shop, -LAPSED_DAYS)
  return contracts(shop)
    .list({ newestFirst: true })
    .filter(({ status, endOn }) => {
      if (filter === 'all') return true
      // ISO days compare correctly as text. On 2025-06-30 lapsed is 2025-04-01 and soon is
      // 2025-07-30: a contract that ended on 2025-05-15 shows under both filters, one ending on
      // 2025-12-31 only as active.
      return status === 'ACTIVE' && lapsed <= endOn && (filter === 'active' || endOn <= soon)
    })
}

export function openVisits(shop: Shop): AmcVisit[] {
  const lapsed = daysFromNow(shop, -LAPSED_DAYS)
  return visits(shop)
    .list({ where: { status: 'DUE' } })
    .filter(({ contractId, kind }) => {
      const contract = contracts(shop).find(contractId)
      if (!contract || contract.status === 'CANCELLED') return false
      // A call stays open however long ago the contract ended, since a customer asked for it;
      // planned visits drop out once the contract has lapsed.
      return kind === 'CALL' || lapsed <= contract.endOn
    })
    .toSorted((a, b) => a.dueOn.localeCompare(b.dueOn))
    .map((visit) => sentVisit(shop, visit))
}

export function sitesOf(shop: Shop, contactId: string): AmcSite[] {
  // The sets drop repeats, so a contract renewed for the same appliance and address adds nothing.
  // Contracts of every status count, also cancelled ones.
  const sites = new Map<string, Set<string>>()
  for (const { siteAddress, appliance } of contracts(shop).list({ where: { contactId } })) {
    sites.set(siteAddress, (sites.get(siteAddress) ?? new Set()).add(appliance))
  }
  return [...sites].map(([siteAddress, appliances]) => ({
    siteAddress,
    appliances: [...appliances],
  }))
}
