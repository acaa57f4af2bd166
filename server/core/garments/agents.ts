/*
 * Ties the agents named on wholesale bills to the shared commission code: who they are, their
 * rates, what they earned and what they were paid. AGENTS tells that code where the records lie
 * and to whom a bill's work belongs. Bills carry a typed name, not an id, so names are matched to
 * people as of the bill's day, and a name that matches nobody goes on under a made-up id. The
 * sheet then joins rows that share a name.
 */
import type { AgentCommissionRow, AgentPayout, GarmentAgent } from '#/desks/retail/garments/types'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import type { CommissionBook } from '../commission/books'
import { earningsOf } from '../commission/earnings'
import { payoutsOf } from '../commission/paid'
import {
  addPerson,
  changePerson,
  namesEver,
  people,
  peopleNow,
  type Person,
  removePerson,
  whoIs,
} from '../commission/people'
import { ratesNow, setRate } from '../commission/rates'
import { workOn } from '../commission/workOn'
import { billsHaving, fieldOf } from '../reports/trade/billFacts'
import { wholesaleSettings } from './wholesaleSettings'

const AGENT = 'garmentAgent'

/** Before a name that stands on bills and not on the list: who is called so earns nothing. */
const UNLISTED = 'name:'

/** Who brings buyers to a wholesaler: bills name them in the box "Agent". */
export const AGENTS: CommissionBook = {
  rates: 'garmentAgentRate',
  payouts: 'garmentAgentPayout',
  category: 'Agent commission',
  // Undoes the made-up id: name:Ravi gives back Ravi without a search. An id that finds nobody
  // gives an empty name.
  nameOf: (shop, id) =>
    id.startsWith(UNLISTED)
      ? id.slice(UNLISTED.length)
      : (people(shop, AGENT).find(id)?.name ?? ''),
  names: (shop) => namesEver(shop, AGENT),
  work(shop) {
    const who = whoIs(shop, AGENT)
    return workOn(shop, billsHaving(shop, 'agentName'), (bill, { isCharge }) => {
      // Freight and packing are nobody's sale.
      const name = isCharge ? '' : fieldOf(bill, 'agentName')
      // Work that is a charge or names no agent is nobody's and gives null. A name that whoIs
      // cannot place is kept under the prefix, so its sales still show in the sheet.
      return name ? { personId: who(name, bill.invoiceDate) ?? `${UNLISTED}${name}` } : null
    })
  },
}

/**
 * The form in which names are compared and grouped, never the one shown.
 */
export const plainName = (name: string): string => name.trim().toLowerCase()

const sent = ({ id, name, phone }: Saved<Person>, rateBps: number): GarmentAgent => ({
  id,
  name,
  phone,
  rateBps,
})

/** Tells what somebody earns now. */
function rateFinder(shop: Shop): (personId: string) => number {
  // A rate record without rateBps counts as 0, as does a person who has no record.
  const rates = new Map(
    ratesNow(shop, AGENTS).map((rate) => [rate.personId, 'rateBps' in rate ? rate.rateBps : 0]),
  )
  return (personId) => rates.get(personId) ?? 0
}

export function agentsNow(shop: Shop) {
  const rateOf = rateFinder(shop)
  return {
    items: peopleNow(shop, AGENT).map((agent) => sent(agent, rateOf(agent.id))),
    defaultRateBps: wholesaleSettings(shop).agentRateBps,
  }
}

type AgentBody = Omit<GarmentAgent, 'id'>

/** Whoever was removed and comes back is the same person, with what is due to him. */
function add(shop: Shop, { name, phone }: AgentBody): Saved<Person> {
  // Just the present agents are compared, so the name of somebody removed is free to be used
  // again.
  if (peopleNow(shop, AGENT).some((agent) => plainName(agent.name) === plainName(name))) {
    refuse(409, 'NAME_TAKEN', 'There is somebody of this name already.')
  }
  return addPerson(shop, AGENT, { name, phone })
}

/**
 * The person is saved first, because a new one has no id to set a rate for until then. On a
 * change, a body without a phone clears the phone.
 */
export function saveAgent(shop: Shop, id: string | null, body: AgentBody): GarmentAgent {
  const agent =
    id === null
      ? add(shop, body)
      : changePerson(shop, AGENT, id, { name: body.name, phone: body.phone ?? null })
  const { rateBps } = body
  // Saving an agent with the rate he already has writes no new rate. Somebody without a rate
  // record gets one even for 0.
  const isKnown = ratesNow(shop, AGENTS).some(
    (rate) => rate.personId === agent.id && 'rateBps' in rate && rate.rateBps === rateBps,
  )
  if (!isKnown) setRate(shop, AGENTS, { personId: agent.id, rateBps })
  return sent(agent, rateBps)
}

export const removeAgent = (shop: Shop, id: string): void => removePerson(shop, AGENT, id)

/** What agents are called now whom bills name, in whatever spelling. */
export function namesNow(shop: Shop): (name: string, at: string) => string {
  // The day matters because a name is looked up as of the bill's date. A name that leads to nobody
  // is given back as it was written.
  const who = whoIs(shop, AGENT)
  const names = new Map(
    people(shop, AGENT)
      .list()
      .map(({ id, name }) => [id, name]),
  )
  return (name, at) => names.get(who(name, at) ?? '') ?? name
}

export const agentNamed = (shop: Shop, id: string): string => people(shop, AGENT).get(id).name

/** Somebody who was removed, and his bills since, are one row. */
function together(rows: readonly AgentCommissionRow[]): AgentCommissionRow[] {
  // A person's own row and a row under the made-up id can carry the same name. Their four figures
  // are added, so sales of 50,000 and 20,000 paise become one row of 70,000; everything else,
  // agentId and inList included, comes from the first row.
  const byName = Map.groupBy(rows, ({ name }) => plainName(name))
  const total = (same: readonly AgentCommissionRow[], of: Figure) =>
    same.reduce((sum, row) => sum + row[of], 0)
  return [...byName.values()].map((same) => ({
    ...same[0]!,
    salesPaise: total(same, 'salesPaise'),
    returnsPaise: total(same, 'returnsPaise'),
    commissionPaise: total(same, 'commissionPaise'),
    duePaise: total(same, 'duePaise'),
  }))
}

type Figure = 'salesPaise' | 'returnsPaise' | 'commissionPaise' | 'duePaise'

export interface AgentSheet {
  items: AgentCommissionRow[]
  totalCommissionPaise: number
  totalDuePaise: number
}

/** What agents brought on some days, and what is due to them of all days. */
export function agentSheet(shop: Shop, days: Days): AgentSheet {
  const rows = earningsOf(shop, AGENTS, days).map((row): AgentCommissionRow => {
    // A made-up id finds no person, which leaves undefined rather than null, so it counts as not
    // in the list, like somebody removed. Neither gets an agentId.
    const inList = people(shop, AGENT).find(row.personId)?.removedAt === null
    return {
      ...(inList && { agentId: row.personId }),
      name: row.name,
      inList,
      salesPaise: row.salesPaise,
      returnsPaise: row.returnsPaise,
      commissionPaise: row.commissionPaise,
      duePaise: row.duePaise,
    }
  })
  const items = together(rows).toSorted((a, b) => a.name.localeCompare(b.name))
  // Summed over the joined rows, so the totals agree with the rows shown.
  const total = (of: Figure) => items.reduce((sum, row) => sum + row[of], 0)
  return {
    items,
    totalCommissionPaise: total('commissionPaise'),
    totalDuePaise: total('duePaise'),
  }
}

export const agentPayouts = (shop: Shop): AgentPayout[] =>
  payoutsOf(shop, AGENTS).map(({ id, personId, paidAt, amountPaise }) => ({
    id,
    agent: { name: AGENTS.nameOf(shop, personId) },
    settledAt: paidAt,
    amountPaise,
  }))
