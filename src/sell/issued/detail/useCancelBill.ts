/*
 * Runs the cancelling of an issued bill from the typed reason to the local record. The first press
 * checks the reason and asks for confirmation, then the request goes to the server, and only after
 * its success is the bill marked cancelled on the phone. A refusal because the bill was already
 * sent opens an offer instead of an alert, and a second reason then sends the same request again
 * with an override.
 */
import { useState } from 'react'
import { cancelInvoice } from '#/billing/client'
import { overrideReasonOk, ruleRefusal } from '#/billing/ruleRefusal'
import { formatPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { isLost } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { markInvoiceCancelled } from '#/store/writes/bills'
import { keepsStock } from '#/trade/rules/keepsStock'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import type { IssuedBill } from './useIssuedBill'

/**
 * Cancels a bill on the server; one that the customer already has needs a reason of its own.
 * @param onChallan the number of the challan on which its goods had left; undefined until the server has told
 */
export function useCancelBill(
  issued: IssuedBill | undefined,
  trade: string | null,
  onChallan: string | null | undefined,
) {
  const [reason, setReason] = useState('')
  const [override, setOverride] = useState('')
  const [offer, setOffer] = useState<{ canOverride: boolean } | null>(null)
  const {
    busy: isBusy,
    problem,
    book,
  } = useBooking({
    form: `cancel bill ${issued?.bill.serverId}`,
    stands: issued && (issued.isCancelled ? 'cancelled' : 'live'),
    why: errText,
  })
  // Under the composition scheme a shop files returns of another kind.
  const filesGstr1 = !useNoGst()
  // Unset while a request is running, so neither way of cancelling can start a second one.
  const may = issued?.mayCancel === true && !isBusy

  async function send(overrideReason?: string): Promise<void> {
    const { bill, liveId } = issued ?? {}
    // The server's id is null for a bill that is not synced or is already cancelled, and then
    // nothing is sent.
    if (!bill || !liveId) return
    // Resolves to true so that a success can be told from a failure below.
    const cancelled = () => markInvoiceCancelled(bill).then(() => true)
    const isDone = await book(
      (keyed) =>
        cancelInvoice(liveId, reason.trim(), overrideReason, keyed).then(
          cancelled,
          (error: unknown) => {
            // Done all the same, it is cancelled here too before somebody takes money on it.
            if (isLost(error)) void syncNow()
            // Thrown on, or the failure would pass for a finished request and its handler would
            // have nothing to tell.
            throw error
          },
        ),
      // Cancelled is cancelled, whatever reason was typed after it.
      {
        change: cancelled,
        // No override reason means that this was the first try.
        failed: (why, error) => refused(why, error, overrideReason === undefined),
      },
    )
    if (!isDone) return
    setOffer(null)
    // The goods are back in stock.
    void syncNow()
  }

  function refused(why: string, error: unknown, isFirst: boolean): void {
    const refusal = error instanceof ApiError ? ruleRefusal(error.details) : null
    // Only the first try turns into an offer. The same refusal after an override is shown as an
    // alert, so the user is not sent round in a circle.
    if (refusal?.code === 'CANCEL_AFTER_SENT' && isFirst) {
      setOffer({ canOverride: refusal.canOverride })
      return
    }
    alert(tr('Could not cancel'), why)
  }

  function cancelBill(): void {
    if (!may || !issued) return
    if (reason.trim() === '') {
      alert(
        tr('Say why it is being cancelled'),
        tr('Pick a reason below the bill, or type your own.'),
      )
      return
    }
    // Stock is promised only when the challan is known to be null; while it is still undefined,
    // the shorter text is used.
    const effect =
      keepsStock(trade) && onChallan === null
        ? tr(
            'The goods go back into stock and the bill stops counting in your sales. The number stays used — ',
          )
        : tr('The bill stops counting in your sales. The number stays used — ')
    const law = filesGstr1
      ? tr('GSTR-1 reports it as cancelled. This cannot be undone. Needs a connection.')
      : tr('no other bill gets it. This cannot be undone. Needs a connection.')
    // False when there is no advance, and the filter below then drops the paragraph.
    const advance =
      issued.advancePaise > 0 &&
      trf(
        'The advance of {0} goes back to the customer’s account.',
        formatPaise(issued.advancePaise),
      )
    const goods =
      onChallan &&
      trf('The goods are still out on challan {0}. Cancel that, too, if they came back.', onChallan)
    const message = [effect + law, goods, advance].filter(Boolean).join('\n\n')
    alert(trf('Cancel {0}?', issued.bill.displayNumber), message, [
      { text: tr('Keep the bill'), style: 'cancel' },
      { text: tr('Yes, cancel it'), style: 'destructive', onPress: () => void send() },
    ])
  }

  return {
    reason,
    setReason,
    override,
    setOverride,
    offer,
    isBusy,
    problem,
    cancelBill,
    cancelAnyway: () => {
      // Goes out without another confirmation, together with the first reason as it stands now.
      if (may && overrideReasonOk(override)) void send(override.trim())
    },
  }
}

export type CancelBill = ReturnType<typeof useCancelBill>
