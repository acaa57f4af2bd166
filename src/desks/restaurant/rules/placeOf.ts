import { tr, trf } from '#/i18n/tr'
import { tokenName } from './numberNames'

interface PlacedOrder {
  orderType: string
  tableId: string | null
  tokenNumber: number | null
  deviceTag?: string | null
}

const orderKind = (orderType: string): string =>
  orderType === 'DELIVERY' ? tr('Delivery') : tr('Takeaway')

/** Where the food goes, as screens and slips name it: "Table 4", or "Token 12 M2 · Takeaway". */
export const placeOf = (
  order: PlacedOrder,
  tableName: (tableId: string | null) => string,
): string =>
  order.orderType === 'DINE_IN'
    ? trf('Table {0}', tableName(order.tableId))
    : trf('Token {0} · {1}', tokenName(order), orderKind(order.orderType))
