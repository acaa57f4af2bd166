import { present } from '#/billing/present'
import { TABLE_SERVICE_SAC } from '#/billing/tableService'
import type { ServerInvoiceLine } from './issuedBill'

/** A line of a finished bill as it is sent to stay what it is. */
export interface KeptLine {
  /** Notes and returns name the line by it, so that it must not pass to another one. */
  id: string
  productId?: string | undefined
  serviceItemId?: string | undefined
  quantity: string
  unitPricePaise: number
  discountPaise?: number | undefined
  discountBps: number
  priceIncludesTax: boolean
  freeQuantity?: string | undefined
  unit?: string | undefined
  cessBps?: number | undefined
  description?: string | undefined
  refillDays?: number | undefined
  schemeId?: string | undefined
  batchId?: string | undefined
  serialNumbers?: readonly string[] | undefined
  expiredOverrideReason?: string | undefined
  tradeFields?: Readonly<Record<string, unknown>> | undefined
  tableService?: true | undefined
}

/** What was typed as the line's own discount: its whole discount holds more than that on some lines. */
function typedDiscount(line: ServerInvoiceLine): number | undefined {
  const holdsMore = line.discountBps || line.billDiscountPaise || line.priceIncludesTax
  return (holdsMore ? line.flatDiscountPaise : line.discountPaise) ?? undefined
}

/** Of a line of any kind, but for what it sells. */
export const keptFields = (line: ServerInvoiceLine): KeptLine =>
  present<KeptLine>({
    id: line.id,
    quantity: String(line.quantity),
    unitPricePaise: line.inclusivePricePaise ?? line.unitPricePaise,
    discountPaise: typedDiscount(line),
    discountBps: line.discountBps ?? 0,
    priceIncludesTax: line.priceIncludesTax ?? false,
    freeQuantity: line.freeQuantity == null ? undefined : String(line.freeQuantity),
    unit: line.unit || undefined,
    cessBps: line.cessBps ?? undefined,
    description: line.description || undefined,
    refillDays: line.refillDays ?? undefined,
    schemeId: line.schemeId || undefined,
    batchId: line.batchId || undefined,
    serialNumbers: line.serialNumbers?.length ? line.serialNumbers : undefined,
    expiredOverrideReason: line.expiredOverrideReason || undefined,
    tradeFields: line.tradeFields ?? undefined,
  })

/** Null for a line that is neither one item nor one service. */
export function keptLine(line: ServerInvoiceLine): KeptLine | null {
  const { productId, serviceItemId } = line
  if (Boolean(productId) === Boolean(serviceItemId)) return null
  return present<KeptLine>({
    productId: productId || undefined,
    serviceItemId: serviceItemId || undefined,
    ...keptFields(line),
    tableService: productId && line.hsnCode === TABLE_SERVICE_SAC ? true : undefined,
  })
}
