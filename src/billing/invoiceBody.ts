import { isKeptCharge, type BillCharge } from './billCharge'
import type { BillOptions, SoldBy } from './billOptions'
import { optionFields, type OptionFields } from './optionFields'
import { filledFields, positive, present, typed } from './present'

/** A line as the bill holds it; what says nothing is left out of the body. */
export interface BodyLineInput {
  serviceItemId?: string | null
  productId?: string | null
  /** Decimal text. */
  quantity: string
  unitPricePaise: number
  gstRateBps: number
  discountBps?: number | null
  discountPaise?: number | null
  priceIncludesTax?: boolean | null
  freeQuantity?: string | null
  unit?: string | null
  /** How many of the item's own units that holds: the shop may pack the item otherwise by now. */
  unitFactor?: string | null
  serialNumbers?: readonly string[] | null
  refillDays?: number | null
  schemeId?: string | null
  batchId?: string | null
  expiredOverrideReason?: string | null
  description?: string | null
  tradeFields?: Record<string, unknown> | null
  /** Served at a table: billed as a service, whatever the item is. */
  tableService?: boolean | null
  /** Where it is not the item's own. */
  hsnCode?: string | null
  /** What the customer was charged: the item may have another by now, or be joined with one. */
  cessRateBps?: number | null
  /** Decides whether the price list prices the line; never sent. */
  cataloguePricePaise?: number | null
}

export interface BodyLine {
  serviceItemId?: string
  productId?: string
  quantity: string
  unitPricePaise?: number
  gstRateBps: number
  discountBps?: number
  discountPaise?: number
  priceIncludesTax?: boolean
  freeQuantity?: string
  unit?: string
  unitFactor?: string
  serialNumbers?: readonly string[]
  refillDays?: number
  schemeId?: string
  batchId?: string
  expiredOverrideReason?: string
  description?: string
  tradeFields?: Record<string, unknown>
  tableService?: true
  hsnCode?: string
  cessBps?: number
}

export interface BodyCharge {
  name: string
  amountPaise: number
  gstRateBps: number
  sacCode?: string
  pureAgent?: true
  receiptNo?: string
  receiptAmountPaise?: number
}

/** A bill as the server takes it: a new draft, a changed draft and the preview alike. */
export interface InvoiceBody extends OptionFields {
  contactId: string
  invoiceDate: string
  placeOfSupplyStateCode?: string
  dueDate?: string
  notes?: string
  terms?: string
  reverseCharge: boolean
  shipTo?: object
  lines: BodyLine[]
  additionalCharges?: BodyCharge[]
  /** What coupon and points took off a bill that is on paper already. */
  offersPaise?: number
  /** What the shop was when its customer got the paper, or paid. */
  soldBy?: SoldBy
}

export interface BillInput {
  contactId: string
  /** Epoch milliseconds, as every time here. */
  invoiceDate: number
  dueDate?: number | null
  placeOfSupplyStateCode?: string | null
  notes?: string | null
  terms?: string | null
  reverseCharge?: boolean
  shipTo?: object | null
  lines: readonly BodyLineInput[]
  options?: BillOptions
  charges?: readonly BillCharge[]
}

const isoTime = (ms: number): string => new Date(ms).toISOString()

function bodyLine(line: BodyLineInput, hasPriceList: boolean): BodyLine {
  const pricedByList = hasPriceList && line.cataloguePricePaise === line.unitPricePaise
  return present<BodyLine>({
    ...(line.serviceItemId
      ? { serviceItemId: line.serviceItemId }
      : { productId: line.productId ?? undefined }),
    quantity: line.quantity,
    unitPricePaise: pricedByList ? undefined : line.unitPricePaise,
    gstRateBps: line.gstRateBps,
    discountBps: positive(line.discountBps),
    discountPaise: positive(line.discountPaise),
    priceIncludesTax: line.priceIncludesTax ?? undefined,
    freeQuantity: /[1-9]/.test(line.freeQuantity ?? '')
      ? (line.freeQuantity ?? undefined)
      : undefined,
    unit: line.unit || undefined,
    unitFactor: line.unitFactor || undefined,
    serialNumbers: line.serialNumbers?.length ? line.serialNumbers : undefined,
    refillDays: positive(line.refillDays),
    schemeId: line.schemeId || undefined,
    ...(line.batchId
      ? {
          batchId: line.batchId,
          expiredOverrideReason: typed(line.expiredOverrideReason)?.slice(0, 240),
        }
      : {}),
    description: typed(line.description)?.slice(0, 500),
    tradeFields: filledFields(line.tradeFields),
    tableService: line.tableService ? true : undefined,
    hsnCode: line.hsnCode || undefined,
    cessBps: line.cessRateBps ?? undefined,
  })
}

function bodyCharge(charge: BillCharge): BodyCharge {
  const { amountPaise, gstRateBps, sacCode } = charge
  return present<BodyCharge>({
    name: charge.name.trim(),
    amountPaise,
    gstRateBps,
    sacCode: sacCode && /^\d{6}$/.test(sacCode) ? sacCode : undefined,
    ...(charge.pureAgent
      ? {
          pureAgent: true,
          receiptNo: charge.receiptNo?.trim() ?? '',
          receiptAmountPaise: charge.receiptAmountPaise ?? amountPaise,
        }
      : {}),
  })
}

/** Those that come to something. */
export const bodyCharges = (charges: readonly BillCharge[] = []): BodyCharge[] =>
  charges.filter(isKeptCharge).map(bodyCharge)

/** The order of the keys is fixed: a repeated draft is recognised by its text. */
export function invoiceBody(bill: BillInput): InvoiceBody {
  const options = optionFields(bill.options)
  const charges = bodyCharges(bill.charges)
  return present<InvoiceBody>({
    contactId: bill.contactId,
    ...options,
    invoiceDate: isoTime(bill.invoiceDate),
    placeOfSupplyStateCode: bill.placeOfSupplyStateCode || undefined,
    dueDate: typeof bill.dueDate === 'number' ? isoTime(bill.dueDate) : undefined,
    notes: bill.notes || undefined,
    terms: bill.terms || undefined,
    reverseCharge: bill.reverseCharge ?? false,
    shipTo: bill.shipTo ?? undefined,
    lines: bill.lines.map((line) => bodyLine(line, options.priceListId !== undefined)),
    additionalCharges: charges.length ? charges : undefined,
  })
}

/** Trade fields are sent only to a server that knows them. */
export const knowsTradeFields = (
  business: { tradeFieldsVersion?: number | null } | null | undefined,
): boolean => (business?.tradeFieldsVersion ?? 0) >= 1
