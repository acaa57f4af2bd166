import { tr } from '#/i18n/tr'
import type { DocRef } from '#/sell/issued/types'
import type { SalesOrder } from '#/documents/orders/client'

export const customerOf = ({ customerName }: SalesOrder): string => customerName || tr('Customer')
export const numberOf = ({ orderNumber }: SalesOrder): string => orderNumber || tr('Order')

export const orderDoc = (order: SalesOrder): DocRef => ({
  kind: 'SALES_ORDER',
  id: order.id,
  number: order.orderNumber,
  totalPaise: order.totalPaise,
  partyName: order.customerName ?? undefined,
  contactId: order.contactId ?? undefined,
})
