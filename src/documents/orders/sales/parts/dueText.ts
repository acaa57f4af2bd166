import { tr } from '#/i18n/tr'
import type { SalesOrder } from '#/documents/orders/client'
import { fmtDay } from '#/ui/doc/fmtDay'

/** When an order is to be delivered; empty where no day is set. */
export const dueText = ({ deliveryDueDate: day }: SalesOrder): string =>
  day ? `${tr('Delivery date')}: ${fmtDay(day)}` : ''
