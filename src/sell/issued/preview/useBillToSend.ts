import { SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { readStanding } from '../readStanding'
import { billNumberOf, localBillOf, type StoredBill } from './localBillOf'
import type { Standing } from '../types'
import type { BillToSend } from './previewActions'
import { usePrintChoices } from './usePrintChoices'
import { useStoredBill } from './useStoredBill'

/**
 * A change of the bill, of what was paid on it, or of what its customer owes besides makes every kept rendering an
 * old one: paper names that, too, and asks for the rest.
 */
function stampOf({ invoice, payments }: StoredBill, owesPaise: number): string {
  const paidPaise = payments.reduce((sum, payment) => sum + payment.amountPaise, 0)
  return [
    invoice.invoiceNumber,
    invoice.updatedAt,
    invoice.totalPaise,
    invoice.creditedPaise,
    invoice.debitedPaise,
    owesPaise,
    `${payments.length}:${paidPaise}`,
  ].join('|')
}

/**
 * Whether the server knows all of it. Money reaches the books a moment after its bill: paper drawn
 * there in between would say that nothing was paid, and no cash drawer would open.
 */
const isOnServer = ({ invoice, payments }: StoredBill): boolean =>
  Boolean(invoice.serverId) &&
  invoice.syncState === SYNC_SYNCED &&
  payments.every(({ syncState }) => syncState !== SYNC_PENDING)

/** Some shops would rather not remind a customer of older debts on each bill. */
const withOldBalance = (standing: Standing, { trade }: StoredBill): Standing =>
  trade.prefOn('print.balance') ? standing : { ...standing, oldBalancePaise: undefined }

/** A bill of this phone as it leaves it: on paper, as a file or by message. */
export function useBillToSend(invoiceId: string) {
  const stored = useStoredBill(invoiceId)
  const { online } = useConnection()
  const choices = usePrintChoices()
  const synced = stored !== undefined && isOnServer(stored)
  // Once: read anew with each payment, the page would go away meanwhile, with what is typed there.
  const { data: standing } = useLoad(
    stored ? () => readStanding(stored.invoice, stored.customer) : null,
    [invoiceId],
  )
  const { owesPaise = 0, ...beside } = standing ?? {}
  const bill = stored && standing && { ...localBillOf(stored), ...withOldBalance(beside, stored) }
  const toSend: BillToSend | null =
    stored && bill && billNumberOf(stored.invoice) !== null
      ? {
          bill,
          displayNumber: stored.invoice.displayNumber,
          serverId: synced && online ? (stored.invoice.serverId ?? null) : null,
          stamp: synced && stored.invoice.invoiceNumber ? stampOf(stored, owesPaise) : null,
          ...choices,
        }
      : null
  return { stored, bill, toSend, choices, online, synced }
}
