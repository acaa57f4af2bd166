/*
 * Ends a stock count, either by posting it or by cancelling it, and asks before each. Posting
 * first syncs the count, then shows the totals of the fresh sheet, and asks once more if stock was
 * also changed by hand since. The answers lead to one booking, whose result is kept and told.
 * Cancelling books first and only then forgets the count on this phone. The screen gets the two
 * questions to ask, one busy flag and one problem text.
 */
import { tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { useBooking } from '#/ui/page/useBooking'
import { useState } from 'react'
import { paiseOrDash } from '#/billing/units'
import { whyFailed } from '#/ui/compact/whyFailed'
import { keepSheet } from '../countSheetStore'
import { cancelCount, postCount, type PostedCount } from '../inventory/client'
import { countName } from '../rules/countName'
import type { StockCountSheet } from '../rules/countSheets'
import { forgetCount, syncCount } from '../syncCount'
import { halfCounted } from './rules/countRows'

/**
 * A function, so that the words are looked up at each use and not once on import.
 */
const ownerOnly = (): string =>
  tr(
    'Only the owner or an admin can post or cancel a stock count. Your counts are saved. Ask them to check the count and post it.',
  )

const MOST_NAMED = 5

/** Many leave the box of a batch empty that is not there any more: its goods would stay in the books. */
function batchesLeft(names: readonly string[]): string {
  // An empty text is dropped where the message is put together, so no blank paragraph is left.
  // Seven names give the first five and "…".
  if (names.length === 0) return ''
  const named = names.slice(0, MOST_NAMED).join(', ')
  return trf(
    'Some batches of these are not counted, and stay in stock: {0}. Where none is left in the shop, go back and type 0.',
    names.length > MOST_NAMED ? `${named}…` : named,
  )
}

/** What was corrected, and what has to be put right by hand. */
function postedText({ adjusted = 0, skipped = [] }: PostedCount): string {
  // Splits what was skipped by its reason: BATCH_SHORT has to be counted again, and everything
  // else is put right by hand. With A skipped as BATCH_SHORT and B for another reason, byHand is
  // "B" and short is "A".
  const namesOf = (isShort: boolean) =>
    skipped
      .filter(({ why }) => (why === 'BATCH_SHORT') === isShort)
      .map(({ name }) => name)
      .join(', ')
  const [byHand, short] = [namesOf(false), namesOf(true)]
  const done = byHand
    ? adjusted === 1
      ? trf(
          '{0} item adjusted. Not adjusted here: {1} — use Stock in / out for these (they need serial or batch details).',
          adjusted,
          byHand,
        )
      : trf(
          '{0} items adjusted. Not adjusted here: {1} — use Stock in / out for these (they need serial or batch details).',
          adjusted,
          byHand,
        )
    : adjusted === 1
      ? trf('{0} item adjusted.', adjusted)
      : trf('{0} items adjusted.', adjusted)
  const again =
    short &&
    trf(
      'Not adjusted, because some of this batch was sold after it was counted: {0}. Count these again.',
      short,
    )
  return [done, again].filter(Boolean).join('\n\n')
}

/** Ends a count: the stock is corrected by it, or nothing comes of it. */
export function useClosing(id: string, status: string | undefined, onCancelled: () => void) {
  const [refused, setRefused] = useState('')
  const [isWaiting, setWaiting] = useState(false)
  const posting = useBooking<PostedCount>({
    form: `post count ${id}`,
    stands: status,
    doing: tr('post a stock count'),
    refused: ownerOnly(),
    tell: ({ count }) => countName(count.name),
  })
  const cancelling = useBooking({
    form: `cancel count ${id}`,
    stands: status,
    doing: tr('count stock'),
    refused: ownerOnly(),
  })

  // isEntered is true only if the user said that the changes by hand were for the same difference.
  const post = async (isEntered: boolean) => {
    setRefused('')
    const posted = await posting.book((keyed) => postCount(id, { isEntered }, keyed))
    // Without a result no sheet is kept and no success is told.
    if (!posted) return
    await keepSheet(posted)
    alert(tr('Stock corrected'), postedText(posted))
  }
  const cancel = async () => {
    setRefused('')
    if (!(await cancelling.book((keyed) => cancelCount(id, keyed)))) return
    // Comes after the booking has gone through: if that gives nothing, forgetCount is not run and
    // onCancelled is not called.
    await forgetCount(id)
    onCancelled()
  }
  /** Other phones count, too: what they have found since this one last heard of it is posted with the rest. */
  const askToPost = async () => {
    setRefused('')
    setWaiting(true)
    try {
      const { sheet } = await syncCount(id)
      // The count may have been ended elsewhere in the meantime. Then there is nothing left to
      // post, and no question comes.
      if (sheet.count.status === 'OPEN') ask(sheet)
    } catch (error) {
      setRefused(is403(error) ? ownerOnly() : whyFailed(error, tr('post a stock count')))
    }
    // Reached after a failure too, since the catch above does not throw again; otherwise busy
    // would stay on.
    setWaiting(false)
  }
  // Takes the sheet that the sync has just given, so the figures agreed to are the latest ones
  // known here.
  const ask = ({ totals, lines, enteredSince = [] }: StockCountSheet) =>
    alert(
      tr('Post adjustments?'),
      [
        trf(
          '{0} of {1} items counted, {2} differ. Short {3}, extra {4}. Stock will be corrected to what you counted; items not counted are left as they are.',
          totals?.counted ?? 0,
          totals?.lines ?? 0,
          totals?.differing ?? '—',
          paiseOrDash(totals?.shortageValuePaise),
          paiseOrDash(totals?.excessValuePaise),
        ),
        batchesLeft(halfCounted(lines)),
      ]
        .filter(Boolean)
        .join('\n\n'),
      [
        { text: tr('Go back'), style: 'cancel' },
        {
          text: tr('Post adjustments'),
          // Without any names in enteredSince there is nothing to tell apart, and the count is
          // posted at once with isEntered false.
          onPress: () => (enteredSince.length > 0 ? askEntered(enteredSince) : void post(false)),
        },
      ],
    )

  /** Nothing else tells what was damaged before the count, and entered later, from what broke after it. */
  const askEntered = (names: readonly string[]) =>
    alert(
      tr('Corrected by hand, too'),
      trf(
        'Since they were counted, the stock of these was also changed by hand: {0}. Was that for the difference that the count found? If only for some, go back and count the others again.',
        names.join(', '),
      ),
      [
        { text: tr('Go back'), style: 'cancel' },
        { text: tr('No, it happened later'), onPress: () => void post(false) },
        { text: tr('Yes, the same goods'), onPress: () => void post(true) },
      ],
    )
  const askToCancel = () =>
    alert(
      tr('Cancel this count?'),
      tr('Nothing has changed your stock yet. The counts typed so far are dropped.'),
      [
        { text: tr('Go back'), style: 'cancel' },
        { text: tr('Cancel count'), style: 'destructive', onPress: () => void cancel() },
      ],
    )
  // The first text that is not empty is shown, with refused before those of the bookings. Each
  // attempt clears refused at its start, so an old refusal does not cover a newer problem.
  return {
    askToPost,
    askToCancel,
    busy: posting.busy || cancelling.busy || isWaiting,
    problem: refused || posting.problem || cancelling.problem,
  }
}
