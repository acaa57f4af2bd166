/*
 * Keeps a wholesaler's list of agents, reports what they earned, and records what they are paid.
 * The commission report, its export, the payouts and the payment itself first pass the shop
 * through everybodys, which refuses with 403 when the user sees only their own bills, since a sum
 * over some of the bills would be too low.
 */
import { z } from 'zod'
import { payCommission } from '#server/core/commission/pay'
import { daysAsked } from '#server/core/figures/periods'
import { agentOutstanding } from '#server/core/garments/agentDues'
import { agentCommissionFile, agentOutstandingFile } from '#server/core/garments/agentFiles'
import {
  agentNamed,
  agentPayouts,
  AGENTS,
  agentSheet,
  agentsNow,
  removeAgent,
  saveAgent,
} from '#server/core/garments/agents'
import { fileAsked } from '#server/core/reports/askedFile'
import { area } from '#server/frame/area'
import { bps, paise, text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * New and changed agents share this shape, so a change must send name and rate again, not just the
 * field that differs. The rate is in basis points: 250 means 2.5 percent.
 */
const agentInput = z.object({ name: text(80), phone: text(20).nullish(), rateBps: bps })

const settlement = z.object({
  agentId: z.string(),
  amountPaise: paise.min(1),
  paymentSource: z.enum(['CASH', 'UPI', 'BANK']),
})

/** What an agent earns is the sum of everybody's bills. */
const everybodys = (shop: Shop): Shop =>
  shop.isLimited
    ? refuse(
        403,
        'OWN_BILLS_ONLY',
        'An agent’s commission needs all bills of the shop, and you see only your own. Ask the shop owner.',
      )
    : shop

/** Who brings buyers, and what is due to them for it. */
export const answers = area({
  answers: {
    'GET /garments/wholesale/agents': may('finance.read', ({ shop }) => agentsNow(shop)),
    'POST /garments/wholesale/agents': may('finance.write', ({ shop, body }) =>
      saveAgent(shop, null, body(agentInput)),
    ),
    'PUT /garments/wholesale/agents/{id}': may('finance.write', ({ shop, params, body }) =>
      saveAgent(shop, params.id, body(agentInput)),
    ),
    'DELETE /garments/wholesale/agents/{id}': may('finance.write', ({ shop, params }) =>
      removeAgent(shop, params.id),
    ),

    'GET /garments/wholesale/agents/report': may('finance.read', ({ shop, query }) =>
      agentSheet(everybodys(shop), daysAsked(query, shop.db.now())),
    ),
    'GET /garments/wholesale/agents/outstanding': may('finance.read', ({ shop }) =>
      agentOutstanding(shop),
    ),
    'GET /garments/wholesale/agents/export': may(
      'finance.read',
      async ({ shop, query }) => {
        // Only the exact view 'outstanding' gives the file of open dues. Any other value, or none,
        // gives the commission file and therefore needs sight of all bills.
        const asked = await fileAsked(shop, query)
        return query.view === 'outstanding'
          ? agentOutstandingFile(shop, asked)
          : agentCommissionFile(everybodys(shop), asked)
      },
      (_, file) => file,
    ),

    'GET /garments/wholesale/agents/payouts': may('finance.read', ({ shop }) => ({
      items: agentPayouts(everybodys(shop)),
    })),
    'POST /garments/wholesale/agents/pay': may('finance.write', ({ shop, body, log }) => {
      // The request says agentId, while payCommission takes a personId; AGENTS is passed along
      // with it.
      const { agentId: personId, ...paid } = body(settlement)
      const subject = agentNamed(shop, personId)
      // The check in everybodys runs before payCommission is entered, so a limited user causes no
      // payout. The log comes after it, so a payment that throws here is not logged as paid.
      const payout = payCommission(everybodys(shop), AGENTS, { personId, ...paid })
      log({ summary: 'paid a commission', amountPaise: paid.amountPaise, subject })
      return payout
    }),
  },

  deeds: {
    'paid an agent': ['POST /garments/wholesale/agents/pay'],
    'changed the agent list': [
      'POST /garments/wholesale/agents',
      'PUT /garments/wholesale/agents/{id}',
      'DELETE /garments/wholesale/agents/{id}',
    ],
  },
})
