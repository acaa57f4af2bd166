/*
 * Works out what buyers still owe on bills that name an agent, grouped by agent. Which bills are
 * open and how much is left on them comes from billsAsked; the query adds number, day, customer
 * and agent to those same bills. Agents' names are brought up to date before grouping, so bills
 * written under an earlier name can fall to the same agent.
 */
import type { AgentOutstanding } from '#/desks/retail/garments/types'
import type { Shop } from '../../frame/shop'
import { billsAsked } from '../figures/owedInAll'
import { namesNow, plainName } from './agents'

type OpenBill = AgentOutstanding['bills'][number] & { agentName: string }

/** The unpaid bills that name an agent, the oldest first. */
function openBills(shop: Shop): OpenBill[] {
  const open = billsAsked(shop)
  const nameNow = namesNow(shop)
  // The keys go into the query as one JSON list, and the balance is put back on each row by its
  // id.
  const balance = new Map(open.map(({ id, balanceDuePaise }) => [id, balanceDuePaise]))
  return shop
    .rows<Omit<OpenBill, 'balanceDuePaise'>>(
      `SELECT id AS invoiceId, json_extract(data, '$.invoiceNumber') AS invoiceNumber,
         json_extract(data, '$.invoiceDate') AS invoiceDate,
         json_extract(data, '$.buyerSnapshot.displayName') AS customerName,
         trim(json_extract(data, '$.tradeFields.agentName')) AS agentName
       FROM records WHERE business_id = :business AND kind = 'invoice'
         AND id IN (SELECT value FROM json_each(:ids)) AND agentName <> ''
       ORDER BY invoiceDate`,
      { ids: JSON.stringify([...balance.keys()]) },
    )
    .map((bill) => ({
      ...bill,
      agentName: nameNow(bill.agentName, bill.invoiceDate),
      balanceDuePaise: balance.get(bill.invoiceId) ?? 0,
    }))
}

const total = (bills: readonly { balanceDuePaise: number }[]): number =>
  bills.reduce((sum, { balanceDuePaise }) => sum + balanceDuePaise, 0)

/** What is still to come from the buyers of each agent, whom the shop asks for it. */
export function agentOutstanding(shop: Shop) {
  const open = openBills(shop)
  // Spelling in capitals or small letters does not split an agent. The name shown is the one on
  // his first bill, and the bills keep the query's order, the oldest first.
  const byAgent = Map.groupBy(open, ({ agentName }) => plainName(agentName))
  const items = [...byAgent.values()]
    .map((own): AgentOutstanding => ({
      name: own[0]!.agentName,
      outstandingPaise: total(own),
      openBills: own.length,
      bills: own.map(
        ({ invoiceId, invoiceNumber, invoiceDate, customerName, balanceDuePaise }) => ({
          invoiceId,
          invoiceNumber,
          invoiceDate,
          customerName,
          balanceDuePaise,
        }),
      ),
    }))
    .toSorted((a, b) => a.name.localeCompare(b.name))
  return { items, totalOutstandingPaise: total(open) }
}
