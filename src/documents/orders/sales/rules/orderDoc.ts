import { formatPaise } from '#/billing/units'
import { getLang, tr } from '#/i18n/tr'
import type { DocRef } from '#/sell/issued/types'
import { priceTyped } from '#/documents/rules/savedLine'
import { tradeFacts } from '#/documents/sales/rules/tradeFacts'
import type { TradeView } from '#/trade/rules/tradeView'
import type { SalesOrder } from '#/documents/orders/client'

export const customerOf = ({ customerName }: SalesOrder): string => customerName || tr('Customer')
export const numberOf = ({ orderNumber }: SalesOrder): string => orderNumber || tr('Order')

type Trade = Pick<TradeView, 'ready' | 'profile'>

/** An order has no paper: a wrong day or a misspelt name is seen in this message, or when the box is opened. */
function factsOf(order: SalesOrder, due: string, { ready, profile }: Trade) {
  const { notes, tradeFields, advancePaise } = order
  return [
    due,
    ...(ready ? tradeFacts(profile, 'salesOrder', tradeFields, getLang()) : []),
    notes,
    advancePaise ? `${tr('Advance taken')}: ${formatPaise(advancePaise)}` : '',
  ].filter((text) => typeof text === 'string' && text !== '') as string[]
}

/** @param due when it is to be delivered, as the order's page says it */
export const orderDoc = (order: SalesOrder, due: string, trade: Trade): DocRef => ({
  kind: 'SALES_ORDER',
  id: order.id,
  number: order.orderNumber,
  totalPaise: order.totalPaise,
  partyName: order.customerName ?? undefined,
  lines: order.lines.flatMap(({ quantity }, at) => {
    const line = order.pricedLines?.[at]
    if (!line?.sourceName) return []
    const { sourceName: name, unit, priceIncludesTax } = line
    const ratePaise = priceTyped(line)
    return { name, quantity, unit, ratePaise, hasGstInRate: priceIncludesTax ?? false }
  }),
  facts: factsOf(order, due, trade),
  contactId: order.contactId ?? undefined,
})
