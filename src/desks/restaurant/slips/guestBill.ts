/*
 * Builds the data of a guest bill from a priced order. billFigures works out the totals alone, so
 * a screen or message can show the same numbers, and guestBill adds the shop, the time and the
 * dishes.
 */
import { cachedSeller } from '#/billing/seller'
import { offlineDocumentKind } from '#/store/numbers/documentKind'
import type { PricedOrder } from '../bills/priceOrder'
import { discountExGstPaise } from '../rules/priceTable'
import { millisToQty } from '../rules/quantities'
import { shopName } from './shopName'
import type { GuestBillSlip } from './slip'

/** What an order comes to, row by row, as its screen, its slip and its message show it. */
export function billFigures({ priced, serviceCharge }: PricedOrder) {
  const { taxPaise, cessPaise, roundOffPaise, totalPaise } = priced.bill
  // Cess is folded into the tax figure, while a missing service charge counts as 0.
  return {
    subtotalPaise: priced.items.reduce((sum, { grossPaise }) => sum + grossPaise, 0),
    discountPaise: priced.billDiscountPaise > 0 ? discountExGstPaise(priced.items) : 0,
    serviceChargePaise: serviceCharge?.amountPaise ?? 0,
    taxPaise: taxPaise + cessPaise,
    roundOffPaise,
    totalPaise,
  }
}

export async function guestBill(order: PricedOrder, where: string): Promise<GuestBillSlip> {
  const kind = offlineDocumentKind(await cachedSeller())
  // Each dish finds its amount by position, so order.dishes and priced.items must keep the same
  // order; a dish without a priced item shows 0.
  return {
    shopName: await shopName(),
    promisesTaxInvoice: kind === 'TAX_INVOICE',
    where,
    at: Date.now(),
    lines: order.dishes.map(({ product, qtyMillis }, at) => ({
      name: product.name,
      qty: millisToQty(qtyMillis),
      amountPaise: order.priced.items[at]?.grossPaise ?? 0,
    })),
    ...billFigures(order),
  }
}
