import { z } from 'zod'
import { isPackFactor } from '#/billing/packUnits'
import { bps, paise, quantity } from '../../frame/input'
import { withoutFields } from '../../frame/withoutFields'
import { soldBy } from './soldBy'

export const MOST_LINES = 1000
export const NO_LINES = 'Invoice needs at least one item'

const moment = z.iso.datetime({ offset: true })

const line = z.looseObject({
  /** Of the line that it was before the bill changed. */
  id: z.string().nullish(),
  productId: z.string().nullish(),
  serviceItemId: z.string().nullish(),
  quantity,
  unitPricePaise: paise.nullish(),
  gstRateBps: bps.nullish(),
  /** Where the rate depends on what one piece is worth, as for a night in a hotel. */
  gstRateSlabs: z.array(z.object({ upToPaise: paise.nullish(), rateBps: bps })).nullish(),
  /** Of mere text: which of the rates of its code it has, where that leaves out the land. */
  gstVariant: z.string().nullish(),
  cessBps: z.int().min(0).nullish(),
  discountBps: bps.nullish(),
  discountPaise: paise.nullish(),
  priceIncludesTax: z.boolean().nullish(),
  freeQuantity: quantity.nullish(),
  unit: z.string().nullish(),
  /** As a phone has sold it: by the time its bill comes, a box may hold less, or be given up. */
  unitFactor: z.string().refine(isPackFactor).nullish(),
  serialNumbers: z.array(z.string()).nullish(),
  refillDays: z.int().nullish(),
  schemeId: z.string().nullish(),
  batchId: z.string().nullish(),
  expiredOverrideReason: z.string().trim().max(500).nullish(),
  description: z.string().max(500).nullish(),
  /** Of a line that is neither an item nor a service, such as a fare; or put right on this bill alone. */
  hsnCode: z.string().trim().nullish(),
  tradeFields: z.record(z.string(), z.unknown()).nullish(),
  /** A dish served at a table, which is taxed as a service. */
  tableService: z.boolean().nullish(),
  /** What the item was when it was sold: it may have been marked since. */
  isLiquor: z.boolean().nullish(),
})

const charge = z.looseObject({
  id: z.string().nullish(),
  name: z.string().trim().min(1),
  amountPaise: paise.min(1),
  gstRateBps: bps,
  sacCode: z.string().nullish(),
  pureAgent: z.boolean().nullish(),
  receiptNo: z.string().nullish(),
  receiptAmountPaise: paise.nullish(),
})

/** A bill as it is sent. Fields of the header that change no figure ride along unchanged. */
export const billInput = z.looseObject({
  contactId: z.string(),
  series: z.string().trim().nullish(),
  invoiceDate: moment,
  dueDate: moment.nullish(),
  placeOfSupplyStateCode: z.string().length(2).nullish(),
  supplyType: z.enum(['EXPORT', 'SEZ']).nullish(),
  exportType: z.enum(['WITH_IGST', 'WITHOUT_IGST_LUT']).nullish(),
  reverseCharge: z.boolean().nullish(),
  /** The app through which the order came, where that pays the GST. */
  ecoGstin: z.string().nullish(),
  billDiscountBps: bps.nullish(),
  billDiscountPaise: paise.nullish(),
  tcsRateBps: z.int().min(0).nullish(),
  tcsSection: z.string().nullish(),
  priceListId: z.string().nullish(),
  couponCode: z.string().nullish(),
  loyaltyPointsRedeem: z.int().min(0).nullish(),
  /** What both took off a bill that was printed without a connection. */
  offersPaise: paise.nullish(),
  /** What the shop was then, or when a till took the money. */
  soldBy: soldBy.nullish(),
  /** None where the bill only passes on what was paid for the customer. */
  lines: z.array(line).max(MOST_LINES),
  additionalCharges: z.array(charge).nullish(),
})

const header = z.record(z.string(), z.unknown()).nullable().catch(null)

/** What the shop's trade asks above the lines, which rides along. */
export const headerOf = (tradeFields: unknown) => header.parse(tradeFields)

/** Of a document that is nothing without them. */
export const goodsInput = billInput.shape.lines.min(1, NO_LINES)

export type BillInput = z.output<typeof billInput>
export type LineInput = BillInput['lines'][number]
export type ChargeInput = z.output<typeof charge>

/** What a bill was made from, and where it stands in the books. */
const NOBODY_TYPES = [
  'origin',
  'farmersPaise',
  'madeOn',
  'writtenAt',
  'untilPaid',
  'bookedOn',
  'owedWhenBackPaise',
  'backOn',
  'revisions',
  'isPlaceRead',
]

/** A bill as somebody may send it: a sale of today does not go into the books of a closed year. */
export const asTyped = <Sent extends object>(sent: Sent): Sent => withoutFields(sent, NOBODY_TYPES)
