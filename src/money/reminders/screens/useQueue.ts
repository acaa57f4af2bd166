/*
 * Holds the state of the reminder queue: the filter, how many pages are open, and the runs that
 * check, send or cancel. Sending and cancelling ask first; checking starts at once. After a run
 * that succeeds the list is read again from its first page with the same filter, so that rows and
 * counts match the server.
 */
import { useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import {
  cancelReminder,
  type DueReminderPage,
  dueReminders,
  evaluateReminders,
  type ReminderStatus,
  sendDueReminders,
} from '../client'
import { reasonLines, sendRunSummary } from '../rules/reminderWords'

/** All pages up to the one that was asked for, so that a reload neither loses nor repeats a reminder. */
async function upTo(status: ReminderStatus | undefined, pages: number): Promise<DueReminderPage> {
  const first = await dueReminders(status, 1)
  let whole = first
  // Pages are read one after another, and the loop also stops at the last page there is: if three
  // are asked for and two exist, it ends after the second.
  for (let page = 2; page <= pages && whole.meta.page < whole.meta.totalPages; page++) {
    const next = await dueReminders(status, page)
    // The meta is that of the latest page while the items add up, so "Show more" compares the last
    // page read with the total.
    whole = { ...next, items: [...whole.items, ...next.items] }
  }
  return whole
}

/** The reminders that wait or went out, and what is done with them. */
export function useQueue() {
  // Pressing the filter that is on reads the list anew, as a refresh does.
  const [asked, setAsked] = useState<{ status: ReminderStatus | undefined; times: number }>({
    status: undefined,
    times: 0,
  })
  // A ref, so changing it does not start a load; the number is read when the next load runs.
  const pages = useRef(1)
  const load = useLoad(() => upTo(asked.status, pages.current), [asked.status, asked.times])
  const doing = tr('send reminders')
  // Check and send share this booking and differ by step, which is what running reports to the
  // buttons.
  const action = useBooking({ form: 'reminder queue', doing })
  // Kept apart from the other runs. The step is the reminder's id, so running names the entry
  // being cancelled.
  const cancelling = useBooking({
    form: 'cancel reminders',
    doing,
    failed: tr('Could not cancel'),
  })
  // Every call raises times, which starts a load even when the status stays the same. Going back
  // to one page keeps a new filter from opening as deep as the last one.
  function ask(next: (now: ReminderStatus | undefined) => ReminderStatus | undefined): void {
    pages.current = 1
    setAsked(({ status, times }) => ({ status: next(status), times: times + 1 }))
  }
  const refresh = () => ask((now) => now)

  // The answer may say reminders are disabled; the counts are then not shown, but the list is
  // still refreshed.
  const check = async () => {
    const found = await action.book(evaluateReminders, {
      step: 'check',
      failed: tr('Could not check'),
    })
    if (!found) return
    const { disabled, queued, skipped, reasons } = found
    const lines = reasonLines(reasons)
    if (disabled) {
      alert(
        tr('Reminders are switched off'),
        tr('Turn on "Remind customers who owe money" in Notifications first. Nothing was queued.'),
      )
    } else {
      alert(
        trf('{0} queued, {1} skipped', queued, skipped),
        trf('Nothing has been sent yet.{0}', lines.length > 0 ? `\n\n${lines.join('\n')}` : ''),
      )
    }
    refresh()
  }

  const sendNow = async () => {
    const sent = await action.book(sendDueReminders, { step: 'send', failed: tr('Could not send') })
    if (!sent) return
    alert(tr('Send run finished'), sendRunSummary(sent))
    refresh()
  }
  const send = () =>
    alert(
      tr('Send the reminders that are due?'),
      tr(
        'Reminders go out now to customers who agreed — email, and WhatsApp/SMS where they are connected in Integrations. The rest stay waiting.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Send'), onPress: () => void sendNow() },
      ],
    )

  const cancelNow = async (id: string) => {
    if (await cancelling.book((keyed) => cancelReminder(id, keyed), { step: id })) refresh()
  }
  const cancel = (id: string) =>
    alert(tr('Cancel this reminder?'), tr('It will not be sent.'), [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Cancel it'),
        style: 'destructive',
        onPress: () => void cancelNow(id),
      },
    ])

  return {
    load,
    status: asked.status,
    show: (status: ReminderStatus | undefined) => ask(() => status),
    // The page count must go up before the reload, which reads it. All pages from the first are
    // fetched again, so reminders that moved between pages in the meantime are placed anew.
    showMore: () => {
      pages.current += 1
      void load.reload()
    },
    running: action.running,
    cancelling: cancelling.running,
    check: () => void check(),
    send,
    cancel,
  }
}
