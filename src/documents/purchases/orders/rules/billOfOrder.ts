import { millisToQtyString, qtyText, qtyToMillis } from '#/billing/units'
import type { PurchaseOrder, PurchaseOrderProgress } from '#/documents/purchases/client'
import type { OrderBillStart } from '#/documents/purchases/rules/orderBillStart'

/** What has not come yet; null once all of it has. */
function openQuantity(line: PurchaseOrderProgress['lines'][number]): string | null {
  const ordered = qtyToMillis(line.quantity)
  const came = qtyToMillis(line.receivedQuantity ?? '')
  if (ordered === null || came === null) return qtyText(line.quantity)
  return came < ordered ? millisToQtyString(ordered - came) : null
}

/** A bill for what is still to come. Where the order cannot tell, it starts with all that was ordered. */
export function billOfOrder(
  order: PurchaseOrder,
  progress: PurchaseOrderProgress | undefined,
): OrderBillStart {
  const lines = (progress ?? order).lines.flatMap((line) => {
    const quantity = openQuantity(line)
    const { productId, description, unit, unitCostPaise, hsnCode } = line
    if (quantity === null) return []
    return [{ productId, description, quantity, unit, unitCostPaise, hsnCode }]
  })
  return {
    purchaseOrderId: order.id,
    orderNumber: order.orderNumber,
    vendorName: order.vendorName,
    vendorGstin: order.vendorGstin,
    contactId: order.contactId,
    contractProjectId: order.contractProjectId ?? null,
    lines,
  }
}
