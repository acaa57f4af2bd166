/*
 * Joins the phone's own reading of a bill with what the server adds, and gives the preview page
 * its figures, notes and actions. Once the server has the invoice, its figures replace the phone's
 * both in the bill that is shown and in the one that is sent. Print and PDF need a numbered bill;
 * link, WhatsApp and email also need a connection and payments that have synced, and are null
 * without them. The actions go through run, which keeps one running flag and one message for them
 * all.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { SYNC_SYNCED } from '#/store/schema'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import {
  emailDocument,
  fetchPrintFurniture,
  listDeliveries,
  revokeDelivery,
} from '../delivery/client'
import { whatsappDocument } from '../messages/whatsappDocument'
import { printBill, shareLink, sharePdf, type BillToSend } from './previewActions'
import { useBillToSend } from './useBillToSend'
import { useNumberNote } from './useNumberNote'
import { useServerPages } from './useServerPages'
import { useTemplates } from './useTemplates'

export type PreviewAction = 'print' | 'pdf' | 'link' | 'whatsapp' | 'email' | 'revoke'

/**
 * A thrown value that is no Error, or an Error with an empty message, gets the general sentence.
 */
const failureOf = (error: unknown): string =>
  (error instanceof Error && error.message) ||
  tr('That did not work. Check your connection and try again.')

export function useBillPreview(invoiceId: string) {
  const { stored, choices, online, synced, ...drawn } = useBillToSend(invoiceId)
  const [running, setRunning] = useState<PreviewAction | null>(null)
  const [message, setMessage] = useState('')
  const mail = useBooking({ form: `e-mail INVOICE ${invoiceId}`, why: failureOf })

  const invoice = stored?.invoice
  const numberNote = useNumberNote(invoice, online)
  // Stricter than knownAs below, since synced also looks at the payments. With the invoice synced
  // and one payment still pending, this is null while knownAs is set: deliveries load, but link,
  // WhatsApp and email stay off.
  const serverId = synced && online ? (invoice?.serverId ?? null) : null
  // Until it is issued there, nobody owes anything on it, and nothing has paid it.
  const knownAs = invoice?.syncState === SYNC_SYNCED ? invoice.serverId : null
  const furniture = useLoad(knownAs ? () => fetchPrintFurniture(knownAs) : null, [knownAs])
  const { oldBalancePaise, onAccountPaise, advancePaise, laterPaise, toCustomerPaise } =
    furniture.data ?? drawn.bill ?? {}
  // All five figures come from one source. A field that the server's answer lacks is undefined
  // here and overwrites the phone's value below, so the two reckonings never mix.
  const standing = {
    oldBalancePaise,
    onAccountPaise,
    advancePaise,
    laterPaise,
    toCustomerPaise,
  }
  const bill = drawn.bill && { ...drawn.bill, ...standing }
  const toSend = drawn.toSend && { ...drawn.toSend, bill: { ...drawn.toSend.bill, ...standing } }
  const deliveries = useLoad(knownAs ? () => listDeliveries('INVOICE', knownAs) : null, [knownAs])

  const templates = useTemplates(serverId !== null)

  const stamp = toSend?.stamp ?? null
  // The stamp stays null until the bill has its number and its payments are synced, so no pages
  // are asked for before that. Being offline does not stop the request: the hook can still show a
  // kept copy.
  const pages = useServerPages(
    invoice?.serverId && stamp !== null && !choices.isSlip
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
      // Work that returns nothing leaves the message empty, which lets mail.problem show in its
      // place.
      setMessage((await work()) ?? '')
    } catch (error) {
      setMessage(failureOf(error))
    } finally {
      setRunning(null)
    }
    // Reached after a failure too, because the catch above keeps the error inside run.
    if (action !== 'link') await deliveries.reload()
  }

  const onServer = toSend && serverId ? { toSend, serverId } : null
  return {
    stored,
    bill,
    choices,
    running,
    message: message || mail.problem,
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
        run('whatsapp', async () => {
          const document = {
            type: 'INVOICE',
            id: onServer.serverId,
            number: onServer.toSend.bill.number,
            totalPaise: onServer.toSend.bill.totalPaise,
            contactId: stored?.invoice.customerId,
            phone: stored?.customer?.phone,
            format: choices.format,
            template: choices.template,
          }
          const send = (keyed: Keyed) => whatsappDocument(document, keyed)
          return (await mail.book(send, { step: 'wa' })) ?? undefined
        })),
    email:
      onServer &&
      ((address: string) =>
        run('email', async () => {
          const { format, template } = choices
          const isSent = await mail.book((keyed) =>
            emailDocument('INVOICE', onServer.serverId, address, format, keyed, template),
          )
          return isSent ? tr('Sent by email.') : undefined
        })),
    revoke: (id: string) =>
      run('revoke', async () => {
        await revokeDelivery(id)
        return tr('That link no longer opens.')
      }),
  }
}

function modeNote(toSend: BillToSend | null, synced: boolean): string | null {
  // With synced true and no serverId, only the connection is missing; with synced false, the bill
  // or a payment still has to reach the server.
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
