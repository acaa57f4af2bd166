import { bareNumber } from '#/billing/bareNumber'
import { sumOf } from '#/billing/sumOf'
import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type SerialPiece, serials } from '../stock/pieces'
import { oldItems } from './oldItems'
import { usedVehicles } from './usedVehicles'

interface Arrival {
  productId: string
  documentId: string | null
  serialNo: string
  at: string
}

/**
 * When pieces of the stock came in, for the first time and each time that they came back. What was only out, and is no
 * longer, as a phone on approval, did not come in.
 */
const arrivalsOf = (shop: Shop, pieces: readonly Saved<SerialPiece>[]): Arrival[] => [
  ...pieces.map(({ productId, documentId = null, serialNo, createdAt: at }) => ({
    productId,
    documentId,
    serialNo,
    at,
  })),
  ...shop.rows<Arrival>(
    `SELECT product_id AS productId, max(moved_at) AS at, document_id AS documentId,
       serial_no AS serialNo
     FROM serial_moves WHERE business_id = :business
       AND product_id IN (SELECT value ->> 'productId' FROM json_each(:pieces))
       AND serial_no IN (SELECT value ->> 'serialNo' FROM json_each(:pieces))
     GROUP BY product_id, serial_no, document_id HAVING sum(pieces) > 0`,
    { pieces: JSON.stringify(pieces) },
  ),
]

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
      .map(([number, at]) => [bareNumber(number), at]),
  )
  if (bought.size === 0) return 0
  const boughtAt = ({ serialNo }: Pick<Arrival, 'serialNo'>) => bought.get(bareNumber(serialNo))
  const pieces = serials(shop).list().filter(boughtAt)
  const since = arrivalsOf(shop, pieces).filter((arrival) => arrival.at > (boughtAt(arrival) ?? ''))
  return sumOf(since, (arrival) => worthOf(shop, arrival, days))
}
