import { useState } from 'react'
import { deliveryAddressIfDifferent } from '#/billing/address'
import { tr } from '#/i18n/tr'
import { SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import {
  emailDocument,
  fetchPrintFurniture,
  listDeliveries,
  revokeDelivery,
} from '../delivery/client'
import { whatsappDocument } from '../messages/whatsappDocument'
import { billNumberOf, localBillOf, type StoredBill } from './localBillOf'
import { printBill, shareLink, sharePdf, type BillToSend } from './previewActions'
import { useNumberNote } from './useNumberNote'
import { usePrintChoices } from './usePrintChoices'
import { useServerPages } from './useServerPages'
import { useStoredBill } from './useStoredBill'
import { useTemplates } from './useTemplates'

export type PreviewAction = 'print' | 'pdf' | 'link' | 'whatsapp' | 'email' | 'revoke'

/** A change of the bill or of what was paid makes every kept rendering an old one. */
function stampOf({ invoice, payments }: StoredBill): string {
  const paidPaise = payments.reduce((sum, payment) => sum + payment.amountPaise, 0)
  return [
    invoice.invoiceNumber,
    invoice.updatedAt,
    invoice.totalPaise,
    invoice.creditedPaise,
    invoice.debitedPaise,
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

const failureOf = (error: unknown): string =>
  (error instanceof Error && error.message) ||
  tr('That did not work. Check your connection and try again.')

export function useBillPreview(invoiceId: string) {
  const stored = useStoredBill(invoiceId)
  const { online } = useConnection()
  const choices = usePrintChoices()
  const [running, setRunning] = useState<PreviewAction | null>(null)
  const [message, setMessage] = useState('')

  const invoice = stored?.invoice
  const numberNote = useNumberNote(invoice, online)
  const synced = stored !== undefined && isOnServer(stored)
  const serverId = synced && online ? (invoice?.serverId ?? null) : null
  const knownAs = invoice?.serverId
  const furniture = useLoad(knownAs ? () => fetchPrintFurniture(knownAs) : null, [knownAs])
  const deliveries = useLoad(knownAs ? () => listDeliveries('INVOICE', knownAs) : null, [knownAs])

  const templates = useTemplates(serverId !== null)

  const bill = stored && localBillOf(stored)
  const toSend: BillToSend | null =
    stored && bill && billNumberOf(stored.invoice) !== null
      ? {
          bill,
          displayNumber: stored.invoice.displayNumber,
          serverId,
          stamp: synced && stored.invoice.invoiceNumber ? stampOf(stored) : null,
          ...choices,
        }
      : null

  const stamp = toSend?.stamp ?? null
  const isSheet = !choices.format.startsWith('THERMAL')
  const pages = useServerPages(
    invoice?.serverId && stamp !== null && isSheet
      ? {
          id: invoice.serverId,
          stamp,
          printFormat: choices.format,
          template: choices.template,
          copies: choices.copies,
        }
      : null,
    online,
  )

  async function run(action: PreviewAction, work: () => Promise<string | void>): Promise<void> {
    if (running) return
    setRunning(action)
    setMessage('')
    try {
      setMessage((await work()) ?? '')
    } catch (error) {
      setMessage(failureOf(error))
    } finally {
      setRunning(null)
    }
    if (action !== 'link') await deliveries.reload()
  }

  const onServer = toSend && serverId ? { toSend, serverId } : null
  return {
    stored,
    bill,
    deliverTo: deliveryAddressIfDifferent(
      stored?.customer?.billingAddress,
      stored?.customer?.shippingAddress,
    ),
    choices,
    running,
    message,
    numberNote,
    pages,
    templates,
    localNote: modeNote(toSend, synced),
    furniture: furniture.data ?? null,
    furnitureFailed: online && furniture.error !== undefined,
    deliveries: deliveries.data ?? [],
    print: toSend && (() => run('print', () => printBill(toSend))),
    sharePdf: toSend && (() => run('pdf', () => sharePdf(toSend))),
    shareLink:
      onServer &&
      (() =>
        run('link', () =>
          shareLink(onServer.toSend, onServer.serverId).catch(() =>
            tr('Could not create a share link. Check your connection and try again.'),
          ),
        )),
    whatsapp:
      onServer &&
      (() =>
        run('whatsapp', () =>
          whatsappDocument({
            type: 'INVOICE',
            id: onServer.serverId,
            number: onServer.toSend.bill.number,
            totalPaise: onServer.toSend.bill.totalPaise,
            contactId: stored?.invoice.customerId,
            phone: stored?.customer?.phone,
            format: choices.format,
            template: choices.template,
          }),
        )),
    email:
      onServer &&
      ((address: string) =>
        run('email', async () => {
          const { format, template } = choices
          await emailDocument('INVOICE', onServer.serverId, address, format, template)
          return tr('Sent by email.')
        })),
    revoke: (id: string) =>
      run('revoke', async () => {
        await revokeDelivery(id)
        return tr('That link no longer opens.')
      }),
  }
}

function modeNote(toSend: BillToSend | null, synced: boolean): string | null {
  if (!toSend || toSend.serverId) return null
  return synced
    ? tr(
        'Sharing a link, WhatsApp and email need a connection. Share PDF and Print work from this phone.',
      )
    : tr(
        'Share PDF and Print work from this phone. A link, WhatsApp and email work once this bill syncs.',
      )
}

export type BillPreview = ReturnType<typeof useBillPreview>
