/*
 * Takes one stock entry, goods coming in or going out, and hands it to bookEntry as a whole. The
 * body is checked against the schemas first, then the godown and the project, and booking comes
 * last.
 */
import { z } from 'zod'
import { STOCK_REASONS } from '#/masters/stock/rules/stockReason'
import { bookEntry } from '../../core/stock/stockEntries'
import { godowns } from '../../core/stock/godowns'
import { area } from '../../frame/area'
import { paise, quantity, text } from '../../frame/input'
import { evenLaterTold } from '../../frame/rights'
import { checkCharged } from '../../core/projects/projects'

const entryLine = z.object({
  productId: z.string(),
  quantity,
  batchId: z.string().nullish(),
  batchNo: z.string().trim().max(60).nullish(),
  expDate: z.string().max(40).nullish(),
  mrpPaise: paise.nullish(),
  ptrPaise: paise.nullish(),
  ptsPaise: paise.nullish(),
  serials: z.array(text(60)).max(5000).optional(),
})

/**
 * The reason is optional by itself, and the refinement makes it compulsory for OUT alone.
 */
const entry = z
  .object({
    direction: z.enum(['IN', 'OUT']),
    reason: z.enum(STOCK_REASONS).nullish(),
    contractProjectId: z.string().nullish(),
    godownId: z.string().nullish(),
    notes: z.string().trim().max(500).nullish(),
    lines: z.array(entryLine).min(1).max(1000),
  })
  .refine(({ direction, reason }) => direction === 'IN' || reason, {
    message: 'Choose why the stock is going out.',
  })

export const answers = area({
  answers: {
    'POST /inventory/stock-entries': evenLaterTold('inventory.write', ({ shop, body }) => {
      const { reason, contractProjectId, godownId, notes, ...sent } = body(entry)
      // The result is not used. The lookup stands before the booking, so that if it throws,
      // nothing has been booked yet.
      if (godownId) godowns(shop).get(godownId)
      checkCharged(shop, contractProjectId)
      // A reason sent with IN is dropped and booked as null, and so are notes that are empty after
      // trimming.
      const { id, lines } = bookEntry(shop, {
        ...sent,
        reason: (sent.direction === 'OUT' && reason) || null,
        contractProjectId: contractProjectId ?? null,
        godownId: godownId ?? null,
        notes: notes || null,
      })
      return { id, lines: lines.length }
    }),
  },

  deeds: {
    'changed the stock': ['POST /inventory/stock-entries'],
  },
})
