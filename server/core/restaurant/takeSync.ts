import type { z } from 'zod'
import { readInput } from '../../frame/input'
import { Refusal } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { ticketsFollow } from './closeOrder'
import { dishesOnTicket, tellPhones, tickets } from './orders'
import { noteWhoGave } from './staffDiscount'
import { dishRow, orderRow, ticketRow, type OrderRow } from './syncInput'
import { takeClosing, takeOrder } from './takeOrder'
import { takeDish, takeTicket } from './takeDish'

interface SentRow {
  id: string
}

export interface SentRows {
  orders: SentRow[]
  kots: SentRow[]
  items: SentRow[]
}

export interface Outcomes {
  applied: string[]
  /** What others have overtaken. Their state reaches the phone with its next pull. */
  ignored: SentRow[]
  rejected: { id: string; reason: string }[]
}

/**
 * Takes what one phone has changed. It may have been offline for half the evening: a table that was billed
 * stays billed, a dish that was cooked is not cooked again, and nothing is left without a bill.
 */
export function takeSync(shop: Shop, sent: SentRows, role: string): Outcomes {
  const outcomes: Outcomes = { applied: [], ignored: [], rejected: [] }
  const told = new Set<string>()
  const cooked = new Set<string>()

  /** One row that cannot be taken keeps none of the others out. */
  function each<Shape extends z.ZodType>(
    rows: readonly SentRow[],
    shape: Shape,
    take: (row: z.output<Shape>) => boolean,
  ): void {
    for (const row of rows) {
      try {
        const isApplied = take(readInput(shape, row))
        if (isApplied) outcomes.applied.push(row.id)
        else outcomes.ignored.push({ id: row.id })
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        outcomes.rejected.push({ id: row.id, reason: error.message })
      }
    }
  }

  const closings: OrderRow[] = []
  each(sent.orders, orderRow, (row) => {
    const isTaken = takeOrder(shop, row, role)
    told.add(row.id)
    closings.push(row)
    return isTaken
  })
  each(sent.kots, ticketRow, (row) => {
    const isTaken = takeTicket(shop, row)
    told.add(tickets(shop).get(row.id).orderId)
    return isTaken
  })
  each(sent.items, dishRow, (row) => {
    const { applied, orderIds, kotIds } = takeDish(shop, row, role)
    for (const id of orderIds) told.add(id)
    for (const id of kotIds) cooked.add(id)
    return applied
  })
  for (const row of closings) noteWhoGave(shop, row, role)
  for (const row of closings) takeClosing(shop, row)
  ticketsFollow(shop, cooked)
  for (const id of cooked) {
    const ticket = tickets(shop).find(id)
    // Another phone had sent all of it before.
    if (ticket?.status !== 'OPEN' || dishesOnTicket(shop, id).length > 0) continue
    tickets(shop).change(id, { status: 'READY', readyAt: new Date(shop.db.now()).toISOString() })
    told.add(ticket.orderId)
  }
  tellPhones(shop, told)
  return outcomes
}
