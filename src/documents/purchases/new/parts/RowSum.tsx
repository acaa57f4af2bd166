/*
 * Shows below a row its taxable amount, GST and total, then what goes into stock and what one unit
 * costs in the end. The figures come ready from the priced row; landedOf only combines them into
 * the unit cost. Stock and unit cost are each left out where they do not apply.
 */
import { packStockQuantity } from '#/billing/packUnits'
import { purchaseDiscount, purchaseStockQty } from '#/billing/purchaseLine'
import { formatPaise, millisToQtyString } from '#/billing/units'
import { landedPerUnitPaise } from '../rules/distributorTerms'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { PricedPurchaseRow } from '../rules/priceRow'
import { optionsOf } from '../rules/purchaseRow'
import type { RowDesk } from './RowDesk'

/**
 * The cost of one unit, free ones and discounts counted; null where it is the typed rate.
 * @param gstPaise of the row, where that is a cost
 */
function landedOf(
  { qtyMillis, unitCostPaise, free, ...typed }: PricedPurchaseRow,
  gstPaise: number,
): number | null {
  const discount = purchaseDiscount(typed)
  // A missing quantity, a cost of null or 0, or an unreadable discount gives no unit cost.
  if (qtyMillis === null || !unitCostPaise || !discount) return null
  const quantity = millisToQtyString(qtyMillis)
  // GST that is a cost goes in as a negative discount: 500 paise off with 1800 paise of GST gives
  // -1300. The argument stands after the spread discount below, so that it replaces the
  // discountPaise in there.
  const discountPaise = discount.discountPaise - gstPaise
  const landed = landedPerUnitPaise({ quantity, free, unitCostPaise, ...discount, discountPaise })
  return landed === unitCostPaise ? null : landed
}

/** What a row comes to, in money and in stock. */
export function RowSum({ priced, desk }: { priced: PricedPurchaseRow; desk: RowDesk }) {
  const { row, pack, amounts, gstBps, free } = priced
  if (!amounts || gstBps === null) return null
  const landed = landedOf(priced, desk.addsGst ? amounts.taxPaise : 0)
  const isMore = pack !== null || free.trim() !== ''
  // Without a pack or free goods this line is left out. It may also come out as false, null or an
  // empty text, which is why it is tested again before it is drawn.
  const pieces =
    desk.keepsStock && row.product && isMore && purchaseStockQty(row.qty, free, pack?.factor)
  const perPack = pack && packStockQuantity('1', pack.factor)
  const base = optionsOf(row)[0]?.unit ?? ''
  return (
    <>
      <Words>
        {trf(
          '{0} + GST {1}% {2} = {3}',
          formatPaise(amounts.taxablePaise),
          gstBps / 100,
          formatPaise(amounts.taxPaise),
          formatPaise(amounts.taxablePaise + amounts.taxPaise),
        )}
      </Words>
      {pieces ? (
        <Words tone="success">
          {perPack
            ? trf('{0} {1} into stock (1 {2} = {3} {1})', pieces, base, pack.unit, perPack)
            : trf('{0} {1} into stock', pieces, base)}
        </Words>
      ) : null}
      {landed !== null && <Words>{trf('One costs you {0} in the end', formatPaise(landed))}</Words>}
    </>
  )
}
