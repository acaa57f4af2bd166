/*
 * Works out which goods and numbered pieces went out on a challan without being covered by the
 * given bill lines. Goods are matched twice: by batch, to tell which rows the customer kept, and
 * by item, to cap what is handed back in total. Pieces are settled apart, by their serial numbers.
 * It only reads, and leaves booking to its caller.
 */
import type { Shop } from '../../frame/shop'
import type { SerialSold } from '../pieces'
import type { StockMove } from '../stock'
import { goodsMillis } from './sell'
import type { GoodsSold } from './goods'

type Out = Pick<StockMove, 'productId' | 'millis'> & {
  godownId: string | null
  batchId: string | null
}

/**
 * As JSON, a null batch stays apart from any text, and parts cannot run into each other.
 */
const nameOf = (...parts: (string | null)[]): string => JSON.stringify(parts)

function sumBy(
  lines: readonly GoodsSold[],
  name: (line: GoodsSold) => string,
): Map<string, number> {
  const sums = new Map<string, number>()
  for (const line of lines) {
    sums.set(name(line), (sums.get(name(line)) ?? 0) + goodsMillis(line))
  }
  return sums
}

/**
 * What left on a challan and is not on its bill: the customer kept seven of ten, and the van sold what it
 * could. The rest came home, to where it had left from.
 */
export function notBilled(shop: Shop, challanId: string, lines: readonly GoodsSold[]) {
  // What left is negative in the stock moves, so the sum is turned round; rows that are fully back
  // drop out.
  const out = shop.rows<Out>(
    `SELECT product_id AS productId, godown_id AS godownId, batch_id AS batchId,
       -sum(millis) AS millis
     FROM stock_moves WHERE business_id = :business AND document_id = :challanId
     GROUP BY +product_id, godown_id, batch_id HAVING sum(millis) < 0`,
    { challanId },
  )
  const billedOf = sumBy(lines, ({ productId, batchId, batchNo }) =>
    nameOf(productId, batchNo ? batchId : null),
  )
  const billed = sumBy(lines, ({ productId }) => nameOf(productId))
  // Per item, what left less what was billed. It falls below zero where more was billed than went
  // out.
  const left = new Map([...billed].map(([name, millis]) => [name, -millis]))
  for (const { productId, millis } of out) {
    const name = nameOf(productId)
    left.set(name, (left.get(name) ?? 0) + millis)
  }
  // Say 6000 of batch A and 4000 of B left, and 7000 of A are billed. A is kept whole; B could
  // return 4000, but the item has only 3000 left.
  const goods = out.flatMap((one) => {
    const [item, batch] = [nameOf(one.productId), nameOf(one.productId, one.batchId)]
    const kept = Math.min(one.millis, billedOf.get(batch) ?? 0)
    const millis = Math.min(one.millis - kept, Math.max(0, left.get(item) ?? 0))
    // Used up row by row, else a second godown with the same batch would count the same billed
    // quantity again.
    billedOf.set(batch, (billedOf.get(batch) ?? 0) - kept)
    left.set(item, (left.get(item) ?? 0) - millis)
    return millis > 0 ? { ...one, millis } : []
  })
  const kept = new Set(
    lines.flatMap(({ productId, serialNumbers }) =>
      (serialNumbers ?? []).map((serialNo) => nameOf(productId, serialNo.trim())),
    ),
  )
  const pieces = shop
    .rows<SerialSold>(
      `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
       WHERE business_id = :business AND document_id = :challanId
       GROUP BY +product_id, serial_no HAVING sum(pieces) < 0`,
      { challanId },
    )
    .filter(({ productId, serialNo }) => !kept.has(nameOf(productId, serialNo)))
  return { goods, pieces }
}
