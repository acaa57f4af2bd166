import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { useBillQuestion } from '#/documents/parts/useBillQuestion'
import { buyerName } from '#/documents/sales/rules/partyName'
import { tr, trf } from '#/i18n/tr'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import { piecesUnnamed } from '#/sell/bill/rules/piecesUnnamed'
import { lockReason } from '#/sell/issued/change/rules/lockReason'
import { passInTime } from '#/store/sync/passInTime'
import { useTradeView } from '#/trade/useTradeView'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { asBooked, useBooking } from '#/ui/page/useBooking'
import { type IssueTerms, issueServerInvoice, type ServerInvoice } from '../client'
import { hsnShortItems } from '../parts/hsnShortItems'
import { stoppedPaise as unpaidOf } from '../parts/stoppedPaise'
import { isOnChallan, whatFollows } from '../rules/whatFollows'
import type { useDraftLines } from './useDraftLines'

/** A sync pass brings what was issued, unless it ran already: that one may have come too early. */
async function onThisPhone(serverInvoiceId: string): Promise<string | null> {
  await passInTime()
  return (await findLocalInvoice(serverInvoiceId))?.id ?? null
}

export interface AfterIssue {
  /** Given the bill's id on this phone. */
  onIssued: (id: string) => void
  /** Given the server's id of an item that is to be corrected. */
  onEditItem?: ((id: string) => void) | undefined
  /** Leads to where the shop's own numbers are typed. */
  onOpenBusiness?: (() => void) | undefined
}

interface Draft extends AfterIssue {
  serverInvoiceId: string
  bill: ServerInvoice
  lines: Pick<ReturnType<typeof useDraftLines>, 'begin'>
  onBill: (bill: ServerInvoice) => void
  /** The bill may be another one by now. */
  onUnsure: () => void
}

/** Issues a draft of the server's, and finds it on this phone afterwards. */
export function useIssueDraft(about: Draft) {
  const { serverInvoiceId, bill, lines, onBill, onUnsure, onIssued } = about
  const { onEditItem, onOpenBusiness } = about
  const { trade } = useTradeView()
  const godown = useGodownChoice('', 'till')
  const { serial } = useTrackedItems()
  const isDraft = bill.status === 'DRAFT'
  // Once it is seen to be issued, no answer is waited for any more.
  const issuing = useBooking({ form: `issue ${isDraft && serverInvoiceId}`, why: errText })
  const [isSyncing, setSyncing] = useState(false)
  const question = useBillQuestion('invoices', serverInvoiceId)
  const busy = issuing.busy || isSyncing || question.isAsking
  const [stoppedPaise, setStoppedPaise] = useState<number | null>(null)
  const [lacksAddress, setLacksAddress] = useState(false)

  /** A sync pass brings what was issued; its id on this phone, once it is there. */
  async function findHere(): Promise<string | null> {
    setSyncing(true)
    const id = await onThisPhone(serverInvoiceId).catch(() => null)
    setSyncing(false)
    return id
  }
  async function issue(terms: IssueTerms = {}): Promise<void> {
    const { godownId } = godown
    const issued = await issuing.book(
      (keyed) =>
        issueServerInvoice(
          serverInvoiceId,
          { ...terms, ...(godownId && { godownId }) },
          bill.updatedAt,
          keyed,
        ),
      {
        change: asBooked,
        failed: (why, error) => {
          tellRefusal(why, error)
          // The server may have issued it all the same, though its answer never came.
          onUnsure()
        },
      },
    )
    if (!issued) return
    onBill(issued)
    const id = await findHere()
    if (id) return onIssued(id)
    alert(
      tr('Bill issued'),
      trf(
        '{0} · {1}. It will show in Invoices after the next sync.',
        issued.invoiceNumber ?? tr('Numbered'),
        formatPaise(issued.totalPaise),
      ),
    )
  }
  function tellRefusal(why: string, error: unknown): void {
    const title = tr('Could not issue it')
    const [item] = hsnShortItems(error)
    if (item && onEditItem) {
      return confirm(title, why, tr('Edit the item'), () => onEditItem(item.id))
    }
    if (onOpenBusiness && error instanceof ApiError && codeOf(error.details) === 'FSSAI_MISSING') {
      return confirm(title, why, tr('Add the FSSAI number'), onOpenBusiness)
    }
    if (bill.contactId && error instanceof ApiError && codeOf(error.details) === 'ADDRESS_NEEDED') {
      return setLacksAddress(true)
    }
    const unpaidPaise = unpaidOf(error)
    setStoppedPaise(unpaidPaise)
    if (unpaidPaise === null) alert(title, why)
  }
  const locked = lockReason(bill)
  const unnumbered =
    !locked &&
    !isOnChallan(bill.origin) &&
    bill.lines.find(
      ({ productId, serialNumbers }) => serial.has(productId ?? '') && !serialNumbers?.length,
    )
  const ask = () => {
    if (unnumbered) {
      return confirm(
        tr('Could not issue it'),
        piecesUnnamed(unnumbered.sourceName),
        tr('Change items or prices'),
        () => lines.begin(bill),
      )
    }
    question.ask({
      title: tr('Issue this bill?'),
      words:
        trf(
          '{0} will owe {1}. It gets its invoice number now, ',
          buyerName(bill),
          formatPaise(bill.totalPaise - (bill.notAskedPaise ?? 0)),
        ) + whatFollows(bill, trade),
      label: tr('Issue'),
      failed: tr('Could not issue it'),
      onYes: () => void issue(),
    })
  }
  async function openHere(): Promise<void> {
    const id = await findHere()
    if (id) onIssued(id)
    else alert(tr('Not on the phone yet'), tr('It will show in Invoices after the next sync.'))
  }
  const onAddress = () => {
    setLacksAddress(false)
    // The server has to know it when the bill is issued.
    void findHere().then(onUnsure)
  }
  return {
    ask,
    issue,
    openHere,
    busy,
    isAsking: question.isAsking,
    godown,
    stoppedPaise,
    lacksAddress,
    onAddress,
  }
}
