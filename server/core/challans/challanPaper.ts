/*
 * Makes the paper for a delivery challan by passing its goods and transport details through
 * draftOf, as if they were to be billed. The result then takes the challan's number, times and
 * batches, and its status is CANCELLED or else DRAFT, even once the goods are dispatched. Only the
 * reason for sending is added as a separate fact, since the other details travel in the bill
 * itself.
 */
import { challanReasonWords } from '#/trade/rules/reasons'
import type { Shop } from '../../frame/shop'
import { draftOf } from '../bills/bills'
import { atOwnPrices } from '../bills/makeDraft'
import { challans } from './challans'
import type { OnPaper } from '../papers/documents'
import { profileOf } from '../business/profileOf'

/** The paper that goes along with the goods: it names what they are worth, and the tax in that. */
export function challanOnPaper(shop: Shop, id: string): OnPaper {
  const challan = challans(shop).get(id)
  const { contactId, challanDate, challanNumber, status, shipTo, tradeFields = null } = challan
  const { poNumber, poDate, vehicleNumber, ewayBillNumber, deliveryDate, notes } = challan
  const reason = challanReasonWords(profileOf(shop), challan.reason)
  // The kept value goes along with its mark of whether GST is in it; without that mark the same
  // amount could be taxed in the wrong way.
  const lines = atOwnPrices(
    shop,
    challan.lines.map((line) => ({
      productId: line.productId,
      quantity: line.quantity,
      description: line.description,
      serialNumbers: line.serialNumbers,
      unitPricePaise: line.valuePaise,
      priceIncludesTax: line.valueIncludesTax,
    })),
  )
  // The lorry receipt number goes into the bill's field for the dispatch number.
  const draft = draftOf(shop, {
    contactId,
    invoiceDate: challanDate,
    lines,
    shipTo,
    tradeFields,
    poNumber,
    poDate,
    vehicleNumber,
    ewayBillNumber,
    dispatchNumber: challan.lrNumber,
    deliveryDate,
    notes,
  })
  return {
    bill: {
      ...draft,
      lines: draft.lines.map((line, at) => {
        // Found by position: the third line of the draft takes the batch of the third line of the
        // challan, so neither list may be sorted or filtered before this.
        const { batchNo = null, batchExpDate = null } = challan.lines[at] ?? {}
        return { ...line, batchNo, batchExpDate }
      }),
      id,
      createdAt: challan.createdAt,
      updatedAt: challan.updatedAt,
      invoiceNumber: challanNumber ?? 'DRAFT',
      status: status === 'CANCELLED' ? 'CANCELLED' : 'DRAFT',
    },
    own: {
      heading: 'Delivery challan',
      facts: reason ? [['Why the goods are sent', reason[1][0]]] : [],
    },
  }
}
