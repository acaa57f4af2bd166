import { exportProblem } from '#/billing/headerProblem'
import { type BodyLineInput, type InvoiceBody, invoiceBody } from '#/billing/invoiceBody'
import { marginCalcOf } from '#/billing/marginScheme'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { qtyToMillis } from '#/billing/units'
import { pricingOf } from '#/store/writes/priceDraft'
import { type BillDraft, type BillRow, isReverseCharged } from '../draft/BillDraft'
import { startOfToday, type StockBatch } from '../rules/fefoPick'
import { textIn } from '../rules/given'
import type { Bill, BillLineView } from './Bill'
import { billTimeOf } from './billModes'
import type { BillShop } from './BillShop'
import { isForList } from './listPrices'

const serverIdOf = ({ product, service }: BillRow): string | null =>
  product ? product.serverId : (service?.id ?? null)

const isExpired = (batch: StockBatch | undefined, now: number): boolean =>
  Date.parse(batch?.expDate ?? '') < startOfToday(now)

function batchFields(row: BillRow, draft: BillDraft, shop: BillShop) {
  const picked = row.product && draft.batches[row.product.id]
  if (!row.product || !picked) return {}
  const batches = shop.batches.get(row.product.id)
  const batch = batches?.find(({ batchId }) => batchId === picked.batchId)
  return {
    batchId: picked.batchId,
    expiredOverrideReason: isExpired(batch, shop.now) ? textIn(picked.reason) : null,
  }
}

/** What has no price of its own may have one on the bill's list. */
const isAskedOfList = ({ options }: BillDraft, row: BillRow, view: BillLineView): boolean =>
  Boolean(options.priceListId) &&
  row.product?.sellingPricePaise === 0 &&
  isForList(row, view.jewel !== null) &&
  qtyToMillis(row.qty) !== null &&
  view.rateBps !== null

/**
 * What the server is asked to price; null while it cannot know the bill. A used item is taxed on its
 * margin alone, which the server can work out if it knows the fields of the trade.
 */
export function previewBody(
  draft: BillDraft,
  shop: BillShop,
  bill: Bill,
  knowsTradeFields: boolean,
): InvoiceBody | null {
  const { customer, rows } = draft
  const contactId = customer?.serverId
  if (!shop.online || !contactId || rows.length === 0 || exportProblem(draft.options)) return null
  const lines = rows.flatMap((row, i): BodyLineInput[] => {
    const [line, view] = [bill.lines[i], bill.views[i]]
    const id = serverIdOf(row)
    const isFreeRead =
      row.free === '' || qtyToMillis(row.free) !== null || /^0*(\.0*)?$/.test(row.free)
    if (!line || !view || !id || !isFreeRead) return []
    const isPriced = view.amounts !== null && view.pricePaise !== null
    if (!isPriced && !isAskedOfList(draft, row, view)) return []
    const pricePaise = view.pricePaise ?? 0
    return [
      {
        ...(row.product ? { productId: id } : { serviceItemId: id }),
        quantity: line.qty,
        unitPricePaise: pricePaise,
        // A typed price is the bill's own, also where it equals the catalogue's.
        cataloguePricePaise: isForList(row, view.jewel !== null) ? pricePaise : null,
        gstRateBps: view.rateBps ?? 0,
        // The saved bill keeps it, too, where the item's new one has not arrived yet.
        cessRateBps: pricingOf(line, bill.modes.billOfSupply, bill.day).cessRateBps,
        discountBps: line.discountBps ?? 0,
        discountPaise: line.discountPaise ?? 0,
        priceIncludesTax: view.jewel ? view.inclusive : row.inclusive,
        freeQuantity: line.freeQty ?? null,
        unit: row.unit,
        refillDays: row.refill,
        schemeId: line.schemeId ?? null,
        tableService: row.tableService !== null,
        hsnCode: row.product && draft.itemTaxes[row.product.id]?.hsnCode,
        ...(bill.modes.pharmacy && batchFields(row, draft, shop)),
        ...(knowsTradeFields &&
          marginCalcOf(row.tradeFields) !== null && { tradeFields: row.tradeFields }),
      },
    ]
  })
  // One line that the server does not know would make its total another bill's.
  if (lines.length < rows.length) return null
  return invoiceBody({
    contactId,
    invoiceDate: billTimeOf(draft, shop),
    placeOfSupplyStateCode: placeOfSupplyFor(
      customer.gstin,
      shop.seller?.stateCode ?? '',
      customer.stateCode,
    ),
    reverseCharge: isReverseCharged(draft),
    lines,
    ...(bill.input.options && { options: bill.input.options }),
    charges: bill.input.charges ?? [],
  })
}
