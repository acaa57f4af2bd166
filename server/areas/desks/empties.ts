/*
 * Answers the requests about returnable containers: totals, who holds what, the list of moves, a
 * new move and the voiding of one. A new move is checked and brought into one shape by the schema
 * here, then handed to the core, which keeps the records. Reading needs the billing.read right,
 * writing billing.write.
 */
import { z } from 'zod'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import {
  KEEP_AS,
  MOST_CONTAINERS,
  MOST_DEPOSIT_PAISE,
  MOVE_KINDS,
} from '#/desks/empties/rules/move'
import { holdings, moves, record, summaryOf, voidMove } from '../../core/empties/moves'
import { contacts } from '../../core/parties/parties'
import { seedEmpties } from '../../demo/seedEmpties'
import { area } from '../../frame/area'
import { day, text } from '../../frame/input'
import { found, pageAt, pageOf } from '../../frame/pages'
import { evenLater, evenLaterTold, may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * The check runs before the reshaping. A quantity of 0 passes only for RETURN or KEEP with a
 * deposit above 0. Then an EXCHANGE loses its deposit, and keepAs survives on a KEEP alone: SALE
 * if none was sent, but PENALTY whenever the quantity is 0, since no container is there to be
 * sold. So KEEP of 0 with 5000 paise and SALE is recorded as a PENALTY.
 */
const moveInput = z
  .object({
    contactId: text(100),
    kind: z.enum(MOVE_KINDS.map(([kind]) => kind)),
    containerName: text(60),
    /** 0 for what is left of a deposit once all containers are back. */
    qty: z.int().min(0).max(MOST_CONTAINERS),
    depositPaise: z.int().min(0).max(MOST_DEPOSIT_PAISE),
    onDate: day,
    takenOn: day.optional(),
    keepAs: z.enum(KEEP_AS.map(([way]) => way)).optional(),
    billRef: text(40).optional(),
    note: text(120).optional(),
    source: z.enum(ADVANCE_SOURCES.map(([source]) => source)).optional(),
  })
  .refine(
    ({ qty, kind, depositPaise }) =>
      qty > 0 || (depositPaise > 0 && (kind === 'RETURN' || kind === 'KEEP')),
  )
  .transform(({ keepAs, depositPaise, ...move }) => ({
    ...move,
    depositPaise: move.kind === 'EXCHANGE' ? 0 : depositPaise,
    ...(move.kind === 'KEEP' && { keepAs: move.qty === 0 ? 'PENALTY' : (keepAs ?? 'SALE') }),
  }))

export const answers = area({
  answers: {
    'GET /empties/summary': may('billing.read', ({ shop }) => summaryOf(shop)),

    'GET /empties/holdings': may('billing.read', ({ shop, query }) =>
      pageOf(
        query,
        holdings(shop).filter(({ contactName, containerName }) =>
          found(query.search, contactName, containerName),
        ),
      ),
    ),

    'GET /empties/moves': may('billing.read', ({ shop, query }) => {
      // The same filter serves the count and the list, so the total fits the pages; without a
      // contactId it covers all moves. Voided moves stay in the list, with voidReason sent out as
      // cancelReason.
      const where = query.contactId ? { contactId: query.contactId } : {}
      return pageAt(query, (place) => ({
        total: moves(shop).count(where),
        items: moves(shop)
          .list({ where, newestFirst: true, ...place })
          .map(({ voidReason, ...move }) => ({
            ...move,
            contactName: nameOf(shop, move.contactId),
            cancelReason: voidReason,
          })),
      }))
    }),

    'POST /empties/moves': evenLater('billing.write', ({ shop, body }) =>
      record(shop, body(moveInput)),
    ),

    'POST /empties/moves/{id}/void': evenLaterTold('billing.write', ({ shop, params, body }) =>
      voidMove(shop, params.id, body(z.object({ reason: text(120) })).reason),
    ),
  },

  deeds: {
    'noted containers that went out or came back': ['POST /empties/moves'],
    'took back an entry of containers': ['POST /empties/moves/{id}/void'],
  },

  seed: seedEmpties,
})

/**
 * Null when the contact isn't found, so that a move can still be listed without its name.
 */
const nameOf = (shop: Shop, contactId: string): string | null =>
  contacts(shop).find(contactId)?.displayName ?? null
