import { tr, trf } from '#/i18n/tr'

interface PlacedOrder {
  orderType: string
  tableId: string | null
  tokenNumber: number | null
}

const orderKind = (orderType: string): string =>
  orderType === 'DELIVERY' ? tr('Delivery') : tr('Takeaway')

/** Where the food goes, as screens and slips name it: "Table 4", or "Token 12 · Takeaway". */
export const placeOf = (
  { orderType, tableId, tokenNumber }: PlacedOrder,
  tableName: (tableId: string | null) => string,
): string =>
  orderType === 'DINE_IN'
    ? trf('Table {0}', tableName(tableId))
    : trf('Token {0} · {1}', tokenNumber ?? '—', orderKind(orderType))
