import type { Shop } from '../../frame/shop'
import { bookReturned, serials, type SerialSold, tellOfReturn } from '../stock/pieces'

/**
 * An old phone that was sold out of its register has its number on that bill, and was never a piece in stock. Bought
 * once more, it may be sold once more. A piece of the stock is taken in there first.
 * @param number null when the entry is void or deleted
 */
export function bookBoughtBack(
  { whole: shop }: Shop,
  { id, createdAt }: { id: string; createdAt: string },
  number: string | null,
): void {
  const sold = shop.rows<SerialSold>(
    `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
     WHERE business_id = :business AND upper(serial_no) = upper(:number) AND document_id IS NOT :id
     GROUP BY product_id, serial_no HAVING sum(pieces) < 0`,
    { id, number },
  )
  const back = sold.filter((piece) => {
    const inStock = serials(shop).first(piece)
    return !inStock || inStock.createdAt > createdAt
  })
  for (const piece of back) tellOfReturn(shop, piece)
  bookReturned(shop, id, back)
}
