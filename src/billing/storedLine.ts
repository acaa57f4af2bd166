import type { BillOptions } from './billOptions'
import type { BodyLineInput } from './invoiceBody'
import { TABLE_SERVICE_SAC } from './tableService'

/** A bill line as the phone keeps it. */
export interface StoredLine {
  id: string
  productId: string
  hsnCode: string
  qty: string
  unitPricePaise: number
  gstRateBps: number
  /** Null on a line that was written before it was kept. */
  cessRateBps: number | null
  discountBps: number
  discountPaise: number
  flatDiscountPaise: number
  priceIncludesTax: boolean
  /** The line was written before it could say whether its price includes tax. */
  inclusiveUnknown: boolean
  freeQty: string | null
  unit: string
  unitFactor: string | null
  serialNumbers: readonly unknown[]
  refillDays: number | null
  schemeId: string | null
}

interface StoredProduct {
  id: string
  serverId: string | null
  hsnCode: string
}

export const storedServiceId = (
  line: Pick<StoredLine, 'id' | 'productId'>,
  options: BillOptions,
): string | null => (line.productId ? null : (options.lineServices?.[line.id] ?? null))

/**
 * The line as it is sent, or null while its item has not reached the server. Its price always goes along:
 * it is on paper and paid, whatever a price list says by then.
 */
export function storedLinePayload(
  line: StoredLine,
  product: StoredProduct | null | undefined,
  options: BillOptions,
): BodyLineInput | null {
  const isOnPaper = Boolean(options.offline ?? options.soldBy)
  const common: BodyLineInput = {
    quantity: line.qty,
    unitPricePaise: line.unitPricePaise,
    gstRateBps: line.gstRateBps,
    cessRateBps: line.cessRateBps,
    discountBps: line.discountBps,
    discountPaise: line.inclusiveUnknown ? line.discountPaise : line.flatDiscountPaise,
    priceIncludesTax: line.priceIncludesTax,
    freeQuantity: line.freeQty,
    // Two boxes are no two pieces, though the shop may count in pieces by now.
    unit: line.unitFactor || isOnPaper ? line.unit : null,
    unitFactor: line.unitFactor,
    refillDays: line.refillDays,
    schemeId: line.schemeId,
  }
  const serviceItemId = storedServiceId(line, options)
  if (serviceItemId) {
    return {
      ...common,
      serviceItemId,
      description: options.lineDescriptions?.[`svc:${serviceItemId}`] ?? null,
    }
  }
  if (!product?.serverId) return null
  const batch = options.lineBatches?.[product.id]
  const isServed = line.hsnCode === TABLE_SERVICE_SAC
  return {
    ...common,
    productId: product.serverId,
    serialNumbers: line.serialNumbers.filter((serial) => typeof serial === 'string'),
    batchId: batch?.batchId ?? null,
    expiredOverrideReason: batch?.reason ?? null,
    description: options.lineDescriptions?.[product.id] ?? null,
    // Its own code may be that of a cola, which has a cess and another rate.
    tableService: isServed,
    // Typed by somebody who may not change the item: the bill names its goods all the same. What is on paper keeps
    // its code, and the rates that go by it, whatever the item has become in the books.
    hsnCode: isServed || (!isOnPaper && line.hsnCode === product.hsnCode) ? null : line.hsnCode,
  }
}
