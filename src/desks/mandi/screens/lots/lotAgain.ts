/*
 * Rebuilds the draft of a refused arrival from the body that was sent, looking up farmer and
 * produce on the device by their ids.
 */
import { findLocalCustomer, findLocalProduct } from '#/sell/bill/localFinders'
import { type LotDraft, newLot, textsOfLot } from '#/desks/mandi/rules/lotForm'

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

/** What was typed of an arrival that the server refused. */
export async function lotAgain(
  body: Readonly<Record<string, unknown>>,
  today: string,
): Promise<LotDraft> {
  const [farmer, produce] = await Promise.all([
    findLocalCustomer(textOf(body['contactId'])),
    findLocalProduct(textOf(body['productId'])),
  ])
  // Later spreads win: a new lot's defaults first, then the sent texts, then both picks, null
  // without a serverId.
  return {
    ...newLot(textOf(body['arrivalDate']) || today),
    ...textsOfLot(body),
    farmer: farmer?.serverId ? { serverId: farmer.serverId, name: farmer.name } : null,
    produce: produce?.serverId
      ? { id: produce.serverId, name: produce.name, unit: produce.unit }
      : null,
  }
}
