/*
 * Prints one truck's open receipts as a landscape table with a line of totals below. Rows come
 * from the receipts themselves, made ready by sentReceipts so that the consignee's name is there,
 * while count, packages and weight come from the truck's sheet. Both have to be found for the same
 * truck, or the request is refused.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { goodsValuePaise } from '#/desks/transport/rules/eway'
import { normVehicleNo } from '#/settings/business/documents/rules/categories'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { sentReceipts } from '../sentReceipts'
import { byTruck, openReceipts, truckSheets } from '../truckSheets'
import { page, shopHead } from './shopHead'

/**
 * These heads stand over the cells built in truckPaper by position, so both lists must keep the
 * same order and length.
 */
const HEADS = ['LR no.', 'From', 'To', 'Consignee', 'Goods', 'Packages', 'Weight', 'Value', 'E-way']

/** What a driver has on board, for whoever stops the truck. */
export function truckPaper(shop: Shop, vehicleNo: string): string {
  // The sheet keeps the number as it was typed, so both sides are normalised before comparing. The
  // map is keyed by the receipt's stored truck value, which has to be in that same form to match.
  const truck = normVehicleNo(vehicleNo)
  const receipts = byTruck(openReceipts(shop)).get(truck)
  const sheet = truckSheets(shop).trucks.find((one) => normVehicleNo(one.vehicleNo) === truck)
  if (!receipts || !sheet) {
    return refuse(404, 'NOT_FOUND', 'No open lorry receipt is on this truck.')
  }
  const rows = sentReceipts(shop, receipts).map((lr) => {
    const value = goodsValuePaise(lr)
    // The unit is added only if there is a package count, so a receipt without one does not print
    // a lone unit.
    const cells = [
      lr.number,
      lr.fromPlace,
      lr.toPlace,
      lr.consigneeName,
      lr.goodsDescription,
      [lr.packages, lr.packages && lr.packageUnit].filter(Boolean).join(' '),
      lr.weightKg && `${lr.weightKg} kg`,
      value === null ? '' : formatPaise(value),
      lr.ewayBillNo,
    ]
    return `<tr>${cells.map((text) => `<td>${escapeHtml(text ?? '')}</td>`).join('')}</tr>`
  })
  // Adds the goods of every receipt on board, with an unknown value as 0. The sheet's own
  // valuePaise leaves some receipts out, so the two sums can differ.
  const valuePaise = receipts.reduce((sum, lr) => sum + (goodsValuePaise(lr) ?? 0), 0)
  const heads = HEADS.map((head) => `<th>${head}</th>`).join('')
  const total = `${sheet.count} LR(s) · ${sheet.packages} packages · ${sheet.weightKg} kg · goods ${formatPaise(valuePaise)}`
  return page(
    '@page { size: A4 landscape; margin: 10mm; }',
    `${shopHead(shop)}<h2>Truck ${escapeHtml(sheet.vehicleNo)} · ${dayDigits(indiaDay(shop.db.now()))}</h2>
     <table><thead><tr>${heads}</tr></thead>${rows.join('')}</table><p>${total}</p>`,
  )
}
