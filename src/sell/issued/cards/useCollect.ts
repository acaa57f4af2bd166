/*
 * Keeps the state behind collecting a bill's money online: its payment links, the one that counts
 * now, and the requests that make, refresh or stop a link or e-mail the bill. The list is read
 * while the card is open, and each answer is merged into it without another read. Link requests
 * and e-mail have a booking each, whose progress and problems are joined for the caller.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { cancelLink, collectOnline, listInvoiceLinks, refreshLink } from '#/money/gateway/client'
import { currentLink, type PaymentLink } from '#/money/gateway/rules/links'
import { isMoneyUnsent } from '#/money/payments/billToPay'
import type { Keyed } from '#/net/requestHeaders'
import { passInTime } from '#/store/sync/passInTime'
import { syncNow } from '#/store/sync/syncNow'
import { useBooking } from '#/ui/page/useBooking'
import { emailDocument } from '../delivery/client'
import { useLoadOnline } from '#/ui/page/useLoadOnline'

type CollectAction = 'create' | 'refresh' | 'cancel'

/** The payment links of a bill. They are read again when the bill owes another amount. */
export function useCollect(invoiceId: string, owedPaise: number, isOpen: boolean) {
  // With null in place of a loader nothing is read while the card is closed.
  const { online, data, error, setData } = useLoadOnline(
    isOpen ? () => listInvoiceLinks(invoiceId) : null,
    [invoiceId, owedPaise, isOpen],
  )
  const asking = useBooking({
    form: `payment links of ${invoiceId}`,
    doing: tr('collect payments online'),
  })
  const mail = useBooking({ form: `e-mail bill ${invoiceId}`, doing: tr('email invoices') })
  const [result, setResult] = useState('')
  // Undefined means still reading. A read that failed counts as an empty list, so isRead turns
  // true and the card does not wait for ever.
  const links = data ?? (error === undefined ? undefined : [])
  const link = currentLink(links ?? [])

  async function change(
    action: CollectAction,
    send: (keyed: Keyed) => Promise<PaymentLink>,
    /** Another link is another press. */
    of = '',
  ): Promise<void> {
    const changed = await asking.book(send, { step: `${action} ${of}` })
    if (!changed) return
    // The changed link goes to the front and its earlier copy is taken out, so an id is not listed
    // twice.
    setData((last) => [changed, ...(last ?? []).filter(({ id }) => id !== changed.id)])
    // What came in through the link is on this phone after a pass.
    if (changed.status === 'PAID' || changed.status === 'PARTIALLY_PAID') void syncNow()
  }

  // The running step is the action and the link's id, such as "cancel 12"; the part before the
  // space is the action.
  return {
    online,
    link,
    isRead: links !== undefined,
    action: asking.running?.split(' ')[0] ?? (mail.busy ? 'email' : null),
    problem: asking.problem || mail.problem,
    result,
    create: () =>
      change('create', async (keyed) => {
        // Money that was taken on this phone counts before the server says what is owed.
        if (await isMoneyUnsent(invoiceId)) await passInTime()
        // Asked again because the pass may end with the money still on the phone. A link made then
        // would ask for too much, so throwing here stops before collectOnline.
        if (await isMoneyUnsent(invoiceId)) {
          throw new Error(
            tr(
              'Money that was taken for this bill has not reached your books yet. No link was made: try again once it has synced.',
            ),
          )
        }
        return collectOnline(invoiceId, keyed)
      }),
    refresh: ({ id }: PaymentLink) => change('refresh', (keyed) => refreshLink(id, keyed), id),
    cancel: ({ id }: PaymentLink) => change('cancel', (keyed) => cancelLink(id, keyed), id),
    // The old result is cleared first, and onSent runs only after a success, so a failed attempt
    // does not count as sent.
    email: async (typed: string, onSent: () => void) => {
      const address = typed.trim()
      setResult('')
      const isSent = await mail.book((keyed) =>
        emailDocument('INVOICE', invoiceId, address, 'A4', keyed),
      )
      if (!isSent) return
      setResult(trf('Invoice with a Pay online button sent to {0}.', address))
      onSent()
    },
  }
}
