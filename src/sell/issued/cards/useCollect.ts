import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { cancelLink, collectOnline, listInvoiceLinks, refreshLink } from '#/money/gateway/client'
import { currentLink, type PaymentLink } from '#/money/gateway/rules/links'
import { ApiError } from '#/net/errors'
import { isUnanswered } from '#/net/refusals'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { whyFailed } from '#/ui/compact/whyFailed'
import { notSaved } from '#/ui/doc/notSaved'
import { emailDocument } from '../delivery/client'
import { useLoadOnline } from '#/ui/page/useLoadOnline'

export type CollectAction = 'create' | 'refresh' | 'cancel' | 'email'

/** The payment links of a bill. They are read again when the bill owes another amount. */
export function useCollect(invoiceId: string, owedPaise: number, isOpen: boolean) {
  const { online, data, error, setData } = useLoadOnline(
    isOpen ? () => listInvoiceLinks(invoiceId) : null,
    [invoiceId, owedPaise, isOpen],
  )
  const [action, setAction] = useState<CollectAction | null>(null)
  const [problem, setProblem] = useState('')
  const [result, setResult] = useState('')
  const links = data ?? (error === undefined ? undefined : [])
  const link = currentLink(links ?? [])

  async function run(next: CollectAction, doing: string, work: () => Promise<void>) {
    if (action) return
    setAction(next)
    setProblem('')
    try {
      await work()
    } catch (failure) {
      const isConflict = failure instanceof ApiError && failure.status === 409
      setProblem(
        isConflict || isUnanswered(failure) ? notSaved(failure) : whyFailed(failure, doing),
      )
    } finally {
      setAction(null)
    }
  }

  const change = (next: CollectAction, call: () => Promise<PaymentLink>) =>
    run(next, tr('collect payments online'), async () => {
      const changed = await call()
      setData((last) => [changed, ...(last ?? []).filter(({ id }) => id !== changed.id)])
      // What came in through the link is on this phone after a pass.
      if (changed.status === 'PAID' || changed.status === 'PARTIALLY_PAID') void syncNow()
    })

  return {
    online,
    link,
    isRead: links !== undefined,
    action,
    problem,
    result,
    create: () =>
      change('create', async () => {
        // Money that was taken on this phone counts before the server says what is owed.
        if (link?.status === 'ACTIVE') await pushNowAndWait()
        return collectOnline(invoiceId)
      }),
    refresh: ({ id }: PaymentLink) => change('refresh', () => refreshLink(id)),
    cancel: ({ id }: PaymentLink) => change('cancel', () => cancelLink(id)),
    email: (typed: string, onSent: () => void) => {
      const address = typed.trim()
      setResult('')
      return run('email', tr('email invoices'), async () => {
        await emailDocument('INVOICE', invoiceId, address, 'A4')
        setResult(trf('Invoice with a Pay online button sent to {0}.', address))
        onSent()
      })
    },
  }
}
