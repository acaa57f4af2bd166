/*
 * Turns a stored delivery challan into a paper in the shape of a bill. The lines are priced at the
 * values kept on the challan, draftOf makes a bill of them, and the challan's own number, times
 * and batches are then laid over it. What the bill part is not given here, such as the vehicle or
 * the PO number, is printed as labelled facts beside it.
 */
import { dayDigits } from '#/billing/dayDigits'
import type { LabelledText } from '#/sell/issued/types'
import { challanReasonWords } from '#/trade/rules/reasons'
import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'
import { draftOf } from './bills/bills'
import { atOwnPrices } from './bills/makeDraft'
import { type Challan, challans } from './challans'
import type { OnPaper } from './papers/documents'
import { profileOf } from './profileOf'

function factsOf(shop: Shop, challan: Saved<Challan>): LabelledText[] {
  const reason = challanReasonWords(profileOf(shop), challan.reason)
  const { poDate, deliveryDate } = challan
  // The order here is the order on the paper.
  const facts: readonly (readonly [string, string | null | undefined])[] = [
    ['Why the goods are sent', reason?.[1][0]],
    ['Vehicle', challan.vehicleNumber],
    ['LR no.', challan.lrNumber],
    ['E-way bill no.', challan.ewayBillNumber],
    ['PO no.', challan.poNumber],
    ['PO date', poDate && dayDigits(poDate)],
    ['Delivery date', deliveryDate && dayDigits(deliveryDate)],
    ['Note', challan.notes],
  ]
  // Facts without a value are dropped, so a challan with only a vehicle number and a known reason
  // shows two lines and no empty labels.
  return facts.flatMap(([label, value]) => (value ? [[label, value] as const] : []))
}

/** The paper that goes along with the goods: it names what they are worth, and the tax in that. */
export function challanOnPaper(shop: Shop, id: string): OnPaper {
  const challan = challans(shop).get(id)
  const { contactId, challanDate, challanNumber, status, shipTo, tradeFields = null } = challan
  // The value kept on each line goes in as its unit price, so that a later change of the item's
  // price does not alter what the paper says.
  const lines = atOwnPrices(
    shop,
    challan.lines.map(({ valuePaise, productId, quantity, description, serialNumbers }) => ({
      productId,
      quantity,
      description,
      serialNumbers,
      unitPricePaise: valuePaise,
    })),
  )
  const draft = draftOf(shop, { contactId, invoiceDate: challanDate, lines, shipTo, tradeFields })
  return {
    bill: {
      ...draft,
      lines: draft.lines.map((line, at) => {
        // Batches are matched by position, so the draft must keep the lines in the order of the
        // challan. A line without a partner gets null for both.
        const { batchNo = null, batchExpDate = null } = challan.lines[at] ?? {}
        return { ...line, batchNo, batchExpDate }
      }),
      id,
      createdAt: challan.createdAt,
      updatedAt: challan.updatedAt,
      invoiceNumber: challanNumber ?? 'DRAFT',
      status: status === 'CANCELLED' ? 'CANCELLED' : 'DRAFT',
    },
    own: { heading: 'Delivery challan', facts: factsOf(shop, challan) },
  }
}
