import { decodeOptions } from '#/billing/billOptions'
import { useKeptSeller } from '#/billing/useSeller'
import { eq, oneOf, or } from '#/store/clauses'
import { customers, customFieldDefs, invoiceLines, invoices, products } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import { useQuery } from '#/store/useQuery'
import { keptBoard } from '#/trade/jewels/rateBoard'
import { useTradeView } from '#/trade/useTradeView'
import { useLoad } from '#/ui/page/useLoad'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { useInvoicePayments } from '../useInvoicePayments'
import type { Mechanic, StoredBill } from './localBillOf'

/** Undefined while it is looked up, null when there is none. */
function useCustomer(id: string | undefined): Customer | null | undefined {
  const find = async () => (id ? customers.find(id).catch(() => null) : null)
  return useLoad<Customer | null>(id === undefined ? null : find, [id]).data
}

/** The one whom the bill names, once found; without the name the bill is printed without it. */
function useMechanic(id: string | null): Mechanic | null {
  const find = async (known: string) => {
    const party = await findLocalCustomer(known)
    return party && { id: known, name: party.name }
  }
  return useLoad(id ? () => find(id) : null, [id]).data ?? null
}

/** What the shop's own boxes hold, by the item. */
function useItemBoxes(lines: readonly InvoiceLine[] | undefined) {
  const ids = lines?.map(({ productId }) => productId)
  const find = async (known: readonly string[]) => {
    const found = await products.query(oneOf('id', known)).fetch()
    return new Map(found.map(({ id, customFields }) => [id, customFields]))
  }
  return useLoad(ids ? () => find(ids) : null, [ids?.join()]).data
}

function mechanicIdOf(invoice: Invoice | undefined): string | null {
  const id = decodeOptions(invoice?.billOptions).tradeFields?.['mechanicContactId']
  return typeof id === 'string' && id ? id : null
}

/**
 * The bill with everything that its paper needs; nothing until all of it is read. A quick press on
 * Print must not give a tax invoice without its seller.
 */
export function useStoredBill(invoiceId: string): StoredBill | undefined {
  const bills = useQuery(
    () => invoices.query(or(eq('id', invoiceId), eq('server_id', invoiceId))),
    [invoiceId],
    ['sync_status', 'updated_at', 'server_id', 'invoice_number'],
  )
  const invoice = bills?.[0]
  const id = invoice?.id ?? invoiceId
  const lines = useQuery(() => invoiceLines.query(eq('invoice_id', id)), [id], ['line_total_paise'])
  const payments = useInvoicePayments(id, invoice?.serverId)
  const customer = useCustomer(invoice?.customerId)
  const seller = useKeptSeller()
  const trade = useTradeView()
  const mechanic = useMechanic(mechanicIdOf(invoice))
  // As this phone last read it: newer rates did not price this bill.
  const isJeweller = trade.trade === 'jewellery'
  const { data: board = null, loading } = useLoad(isJeweller ? keptBoard : null, [isJeweller])
  const boxes = useQuery(() => customFieldDefs.query(), [], ['label', 'print_on_bill'])
  const itemBoxes = useItemBoxes(lines)
  const isRead = customer !== undefined && itemBoxes !== undefined && (board !== null || !loading)
  return invoice && lines && payments && seller && boxes && isRead
    ? {
        invoice,
        lines,
        payments,
        customer,
        seller,
        trade,
        mechanic,
        board: board?.board ?? null,
        boxes,
        itemBoxes,
      }
    : undefined
}
