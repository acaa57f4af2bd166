/*
 * Runs the three month-end actions: making draft bills, issuing them, and putting advances against
 * issued ones. Making and issuing first send this phone's marks and read the month again, then ask
 * the user, and then go through run. The wallet action goes to run directly. run books the
 * request, starts a sync, reports the result and announces the news. One busy flag covers both the
 * sending of marks and the booked request.
 */
import { useState } from 'react'
import { tellNews } from '#/desks/kit/news'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { useBooking } from '#/ui/page/useBooking'
import {
  applyDeliveryWallets,
  deliveryMonthBills,
  issueDeliveryMonthBills,
  makeDeliveryMonthBills,
} from '../../client'
import { sendAllMarks } from '../../marksFile'
import { skippedWords } from './skippedWords'
import type { DeliveryMonthBills, MonthBillRow, Skipped } from '../../types/money'

/**
 * A function, so the title is translated when a dialog opens and not once when the module loads.
 */
const TITLE = () => tr('Month-end bills')

/** What was done, and whom it left out. */
function tell(done: string, skipped: readonly Skipped[], rows: readonly MonthBillRow[]): void {
  // Names come from the rows handed in, so a skipped customer who isn't among them, or has no name
  // there, shows as a dash.
  const nameOf = (id: string) => rows.find(({ contactId }) => contactId === id)?.customerName ?? '—'
  const lines = skippedWords(skipped, nameOf)
  alert(TITLE(), lines.length > 0 ? `${done}\n\n${lines.join('\n')}` : done)
}

const MOST_NAMED = 5

/**
 * Keeps a long list short enough for a dialog: seven days give the first five and then (+2). With
 * five or fewer, no count is added.
 */
const named = (all: readonly string[]): string => {
  const more = all.length - MOST_NAMED
  return `${all.slice(0, MOST_NAMED).join(', ')}${more > 0 ? ` (+${more})` : ''}`
}

/** What would be on no bill, since nobody marked it; empty where all is marked. */
const leftOut = ({ unmarked = [] }: DeliveryMonthBills): string =>
  unmarked.length > 0
    ? trf(
        'Not everything is marked on {0}. What was delivered there will be on no bill.',
        named(unmarked.map(({ day }) => fmtDay(day))),
      )
    : ''

/** Makes the bills of a month, issues them, and pays them from the wallets. */
export function useMonthBills(month: string) {
  // The form name includes the month, so bookings for different months are told apart.
  const { busy, book } = useBooking({
    form: `delivery bills ${month}`,
    doing: tr('make bills'),
    failed: tr('That did not work'),
  })
  // Covers the time before book takes over. Without it the buttons would stay enabled while marks
  // are being sent, and a second press could start the same action twice.
  const [isSending, setSending] = useState(false)

  /**
   * What this phone marked has to be on the server first, or nobody would ever pay for it. Gives the month as
   * it is then; null where that failed, and nothing is done.
   */
  async function withMarks(): Promise<DeliveryMonthBills | null> {
    setSending(true)
    try {
      // The order matters: the month is read after the marks have arrived, so the counts and the
      // unmarked days the user is asked about include them.
      await sendAllMarks()
      return await deliveryMonthBills(month)
    } catch (error) {
      alert(
        tr('That did not work'),
        trf(
          'The deliveries marked on this phone have to be sent first, and that failed. No bill was changed. {0}',
          errText(error),
        ),
      )
      return null
    } finally {
      // In finally, so a failed sending frees the buttons as well.
      setSending(false)
    }
  }

  async function run<Done>(
    step: string,
    send: (keyed: Keyed) => Promise<Done>,
    said: (done: Done) => void,
  ): Promise<void> {
    const done = await book(send, { step })
    // Null means the booking brought no result, so neither the sync nor a success message follows.
    if (done === null) return
    // The sync runs in the background and its failure is swallowed, because the action itself has
    // succeeded by then and should still be reported.
    void syncNow().catch(() => undefined)
    said(done)
    tellNews()
  }

  async function make(billDate: string | undefined): Promise<void> {
    const now = await withMarks()
    if (!now) return
    // The warning about unmarked days is an empty string when there are none, and the filter below
    // drops it so the dialog doesn't start with a blank paragraph.
    const asks = [
      leftOut(now),
      tr(
        'One draft bill per customer, with what was delivered that month. Open each to check and issue it. A month is never billed twice.',
      ),
    ]
    const send = (keyed: Keyed) => makeDeliveryMonthBills(month, billDate, keyed)
    confirm(
      TITLE(),
      asks.filter(Boolean).join('\n\n'),
      tr('Make bills'),
      () =>
        void run('make', send, ({ made, skipped }) =>
          tell(
            made.length === 1
              ? trf('{0} bill made as a draft.', made.length)
              : trf('{0} bills made as drafts.', made.length),
            skipped,
            now.items,
          ),
        ),
    )
  }

  // The step name differs with includeOverLimit, so issuing with and without the over-limit bills
  // are booked as two separate requests.
  const issue = (rows: readonly MonthBillRow[], includeOverLimit: boolean) =>
    void run(
      includeOverLimit ? 'issue all' : 'issue',
      (keyed) => issueDeliveryMonthBills(month, includeOverLimit, keyed),
      ({ issued, skipped }) =>
        tell(
          issued.length === 1
            ? trf('{0} bill issued.', issued.length)
            : trf('{0} bills issued.', issued.length),
          skipped,
          rows,
        ),
    )

  // Up to two questions come before issuing: first about unmarked days, then about credit limits.
  // Declining the first ends it, and the limits are never asked.
  async function issueAll(): Promise<void> {
    const now = await withMarks()
    if (!now) return
    const asks = leftOut(now)
    if (asks === '') askLimits(now)
    else confirm(TITLE(), asks, tr('Issue all the same'), () => askLimits(now))
  }

  function askLimits({ items }: DeliveryMonthBills): void {
    // Counts drafts that are over the limit but not blocked. Blocked ones are left out, since the
    // user has no choice about them, and a row without overLimit fails the comparison too. One
    // draft with blocked false and two with blocked true give 1, and the dialog asks about one
    // bill.
    const over = items.filter(
      ({ bill, overLimit }) => bill.state === 'draft' && overLimit?.blocked === false,
    ).length
    if (over === 0) {
      issue(items, false)
      return
    }
    alert(
      TITLE(),
      over === 1
        ? trf('{0} bill takes the customer past their credit limit. Issue it too?', over)
        : trf('{0} bills take the customers past their credit limit. Issue them too?', over),
      [
        { text: tr('Not now'), style: 'cancel' },
        { text: tr('Leave those'), onPress: () => issue(items, false) },
        { text: tr('Issue them too'), onPress: () => issue(items, true) },
      ],
    )
  }

  // Sends no marks first, unlike the other two: it works with bills already issued, whose amounts
  // no longer depend on marks.
  const putWallets = () =>
    void run(
      'wallets',
      (keyed) => applyDeliveryWallets(month, undefined, keyed),
      ({ applied }) =>
        alert(
          TITLE(),
          applied.length === 1
            ? trf('Advance put against {0} bill.', applied.length)
            : trf('Advance put against {0} bills.', applied.length),
        ),
    )

  // The returned functions drop their promises, so they can serve directly as press handlers;
  // failures are reported inside and not to the caller.
  return {
    busy: busy || isSending,
    make: (billDate: string | undefined) => void make(billDate),
    issueAll: () => void issueAll(),
    putWallets,
  }
}
