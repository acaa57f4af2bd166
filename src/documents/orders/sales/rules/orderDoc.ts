import { tr } from '#/i18n/tr'
import type { DocRef } from '#/sell/issued/types'
import { priceTyped } from '#/documents/rules/savedLine'
import type { SalesOrder } from '#/documents/orders/client'

export const customerOf = ({ customerName }: SalesOrder): string => customerName || tr('Customer')
export const numberOf = ({ orderNumber }: SalesOrder): string => orderNumber || tr('Order')

export const orderDoc = (order: SalesOrder): DocRef => ({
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
  contactId: order.contactId ?? undefined,
})
