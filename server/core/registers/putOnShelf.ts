import { sumOf } from '#/billing/sumOf'
import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { oldItems } from './oldItems'
import { usedVehicles } from './usedVehicles'

interface Arrival {
  productId: string
  documentId: string
  number: string
  at: string
}

/** When each piece with one of some numbers came in. */
const arrivalsOf = (shop: Shop, numbers: readonly string[]): Arrival[] =>
  shop.rows<Arrival>(
    `SELECT json_extract(data, '$.productId') AS productId, created_at AS at,
       json_extract(data, '$.documentId') AS documentId, upper(json_extract(data, '$.serialNo')) AS number
     FROM records WHERE business_id = :business AND kind = 'serialPiece'
       AND upper(json_extract(data, '$.serialNo')) IN (SELECT value FROM json_each(:numbers))
     UNION ALL
     SELECT product_id, moved_at, document_id, upper(serial_no)
     FROM serial_moves WHERE business_id = :business AND pieces > 0
       AND upper(serial_no) IN (SELECT value FROM json_each(:numbers))`,
    { numbers: JSON.stringify(numbers) },
  )

/** What an entry of the stock says that one piece of its item is worth; nothing for a purchase, or for other days. */
const worthOf = (shop: Shop, { productId, documentId }: Arrival, { from, to }: Days): number => {
  const { paise, millis } = shop.row<{ paise: number; millis: number }>(
    `SELECT coalesce(sum(cost_paise), 0) AS paise, coalesce(sum(millis), 0) AS millis
     FROM stock_moves INDEXED BY stock_moves_by_document
     WHERE business_id = :business AND document_id = :documentId AND +product_id = :productId
       AND by_owner = 1 AND millis > 0 AND moved_on BETWEEN :from AND :to`,
    { productId, documentId, from, to },
  )!
  return millis > 0 ? timesOver(1000, paise, millis) : 0
}

/**
 * Old phones and used vehicles that were put into stock since, as items to be sold. The shop has paid for them: they are
 * none of the goods that its owner brings in, and would cost twice.
 */
export function putOnShelf(shop: Shop, days: Days): number {
  const bought = new Map(
    [
      ...usedVehicles(shop)
        .list()
        .map(({ chassisNo, createdAt }) => [chassisNo, createdAt] as const),
      ...oldItems(shop)
        .list()
        .flatMap(({ identifier, status, createdAt }) =>
          identifier && status !== 'VOID' ? [[identifier, createdAt] as const] : [],
        ),
    ]
      // One that was sold and bought back was put on the shelf after the first time, too.
      .toSorted(([, a], [, b]) => (a < b ? 1 : -1))
      .map(([number, at]) => [number.toUpperCase(), at]),
  )
  if (bought.size === 0) return 0
  const since = arrivalsOf(shop, [...bought.keys()]).filter(
    ({ number, at }) => at > (bought.get(number) ?? ''),
  )
  return sumOf(since, (arrival) => worthOf(shop, arrival, days))
}
