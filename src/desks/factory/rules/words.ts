/*
 * Words and tags for orders, lines and due days. The tables are built inside the functions, so the
 * texts are translated at each call and not once on import.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { OrderStatus, ProductionLine, WorkOrder } from '../client'

export const orderTag = (status: OrderStatus): DocTag =>
  ({
    OPEN: { label: trc('factory', 'Open'), tone: 'wait' as const },
    CLOSED: { label: tr('Closed'), tone: 'done' as const },
    CANCELLED: { label: tr('Cancelled'), tone: 'off' as const },
  })[status]

/**
 * A kind outside the table is worded as scrap.
 */
export const kindWord = (kind: ProductionLine['kind']): string =>
  ({
    CONSUME: tr('Material used'),
    WASTAGE: trc('goods', 'Wastage'),
    OUTPUT: tr('Goods made'),
    SCRAP: tr('Scrap'),
  })[kind] ?? tr('Scrap')

export const dueWords = ({ overdue }: Pick<WorkOrder, 'overdue'>, day: string): string =>
  overdue ? `${day} (${tr('Late')})` : day
