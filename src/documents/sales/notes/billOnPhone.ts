import { type BillOptions, decodeOptions } from '#/billing/billOptions'
import { timesOver } from '#/billing/rounding'
import { storedServiceId } from '#/billing/storedLine'
import { eq, take } from '#/store/clauses'
import { customers, invoiceLines, invoices } from '#/store/database'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import { SYNC_SYNCED } from '#/store/schema'
import type { BilledLine, BillToReturn } from './client'

const billedLine = (line: InvoiceLine, options: BillOptions): BilledLine => ({
  id: line.id,
  sourceName: line.name,
  quantity: line.qty,
  freeQuantity: line.freeQty,
  unit: line.unit,
  unitFactor: line.unitFactor,
  unitPricePaise: line.priceIncludesTax
    ? timesOver(line.unitPricePaise, 10_000, 10_000 + line.gstRateBps)
    : line.unitPricePaise,
  gstRateBps: line.gstRateBps,
  lineTotalPaise: line.lineTotalPaise,
  productId: line.productId || null,
  serviceItemId: storedServiceId(line, options),
  isCharge: line.isCharge,
  hsnCode: line.hsnCode,
  batchNo: line.batchNo,
  serialNumbers: line.serialNumbers.map(String),
  returnedSerials: line.returnedSerials ?? [],
  tradeFields: line.tradeFields,
})

/**
 * A bill as this phone has it, to begin a return with. Null where only the server can say what a note is to name: the
 * lines of a bill that was made here get the server's ids with the bill's next reading, in the same moment.
 */
export async function billOnPhone(serverId: string): Promise<BillToReturn | null> {
  const [bill] = await invoices.query(eq('server_id', serverId), take(1)).fetch()
  if (!bill || bill.syncState !== SYNC_SYNCED || bill.deletedAt !== null) return null
  const lines = await invoiceLines.query(eq('invoice_id', bill.id)).fetch()
  const isRead = lines.every(({ raw }) => raw.created_at === bill.raw.updated_at)
  if (lines.length === 0 || !(isRead || bill.id === serverId)) return null
  const options = decodeOptions(bill.billOptions)
  const buyer = await customers.find(bill.customerId).catch(() => null)
  return {
    id: serverId,
    status: 'ISSUED',
    invoiceNumber: bill.invoiceNumber,
    invoiceDate: new Date(bill.invoiceDate).toISOString(),
    contactId: buyer?.serverId ?? null,
    tradeFields: options.tradeFields ?? null,
    lines: lines.map((line) => billedLine(line, options)),
  }
}
