/*
 * Turns a refused sale request back into the texts a form starts with, reading each field of the
 * body as unknown data: a missing or wrongly typed one becomes blank or a default. Bags of 0
 * become blank, an unknown rate unit becomes `LOT`, and a buyer without a `serverId` is dropped.
 */
import { todayIso } from '#/billing/calendarDay'
import { paiseToInput } from '#/billing/units'
import type { Again } from '#/net/keep/again'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import type { PartyPick } from '#/documents/parts/partyPick'
import { RATE_UNITS } from '#/desks/mandi/rules/rateUnits'
import type { SaleEntry } from '#/desks/mandi/rules/saleEntry'

/** What a sale form begins with. */
export interface SaleStart {
  entry: SaleEntry
  buyer: PartyPick | null
  saleDate: string
}

/**
 * The query is cut off first, so `/mandi/lots/7/sales?x=1` passes and `/mandi/sales/7/cancel` does
 * not. Undefined gives false.
 */
export const isSaleWrite = (again: Again | undefined): again is Again =>
  again?.write.path.split('?')[0]?.endsWith('/sales') ?? false

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

/** What was typed of a sale that the server refused. */
export async function saleAgain({ body }: Again): Promise<SaleStart> {
  const { contactId, quantity, bags, ratePaise, rateUnit, saleDate } = body
  const buyer = await findLocalCustomer(textOf(contactId))
  return {
    entry: {
      quantity: textOf(quantity),
      bags: typeof bags === 'number' && bags > 0 ? String(bags) : '',
      rate: typeof ratePaise === 'number' ? paiseToInput(ratePaise) : '',
      rateUnit: RATE_UNITS.find((unit) => unit === rateUnit) ?? 'LOT',
    },
    buyer: buyer?.serverId ? { serverId: buyer.serverId, name: buyer.name } : null,
    saleDate: textOf(saleDate) || todayIso(),
  }
}
