import { serviceKey } from '#/billing/serviceItem'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import type { VoiceHandoff } from '#/sell/bill/rules/handOver'
import { findLocalCustomer, findLocalProduct } from '#/sell/bill/localFinders'
import { inBoxes } from '../actions/money/rules/billBody'
import { inItemsUnit } from '../rules/inItemsUnit'
import type { ItemMatch, PreparedOf } from '../rules/preparedAction'

type SaidBill = PreparedOf<'sale'>['draft']

/** The item as a line of the editor names it. */
async function soldHere({ productId, unit, isService }: ItemMatch) {
  if (isService) return { key: serviceKey(productId), unit }
  const item = await findLocalProduct(productId)
  return item && { key: item.id, unit: item.unit, unitRates: item.unitRates }
}

/** With its price, and by the box where that is the price of a box. */
function pricedLine(productId: string, qty: string, price: string, unitRates?: unknown[]) {
  const box = unitRates && inBoxes({ unitRates }, qty, rupeesToPaise(price) ?? 0)
  if (!box?.quantity) return { productId, qty, price }
  const { quantity, unit, unitFactor, unitPricePaise } = box
  return { productId, qty: quantity, price: paiseToInput(unitPricePaise), unit, unitFactor }
}

/**
 * The bill as the editor takes it. What is not in this phone's items, or was said in a measure that its item
 * does not have, is asked for there by its name: nothing that was said is missing on the bill.
 */
export async function toVoiceHandoff(
  { customer, lines, tradeFields }: SaidBill,
  prices: readonly (string | null)[] = [],
): Promise<VoiceHandoff> {
  const { match } = customer
  const [party, found] = await Promise.all([
    match ? findLocalCustomer(match.contactId) : null,
    Promise.all(
      lines.map(async (line, at) => {
        const item = line.match ? await soldHere(line.match) : null
        const qty = item && inItemsUnit(line.quantity, line.spokenUnit, item)
        const price = prices[at]
        if (!item || !qty) return { line, sold: null }
        const { key: productId } = item
        const unitRates = 'unitRates' in item ? item.unitRates : undefined
        const sold = price ? pricedLine(productId, qty, price, unitRates) : { productId, qty }
        return { line, sold }
      }),
    ),
  ])
  return {
    customerId: party?.id ?? null,
    spokenCustomerName: customer.spokenName ?? match?.displayName ?? '',
    ...(tradeFields && Object.keys(tradeFields).length > 0 && { tradeFields }),
    lines: found.flatMap(({ sold }) => sold ?? []),
    unmatched: found.flatMap(({ sold, line }) =>
      sold
        ? []
        : {
            name: line.match?.name ?? line.spokenItemName,
            qty: line.quantity,
            unit: line.spokenUnit ?? null,
          },
    ),
  }
}
