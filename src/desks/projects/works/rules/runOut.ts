/*
 * Works out how far off a last day is and words it as a toned label. runOutOf makes a state and a
 * count of days, and runOutTag takes just those two, so a record that already carries them can be
 * labelled directly.
 */
import { daysBetween } from '#/billing/lawDays'
import { tr, trf, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { RunOut } from '../../types/works'

/** From then on something that ends is worth a look. */
export const SOON_DAYS = 30

/** How far off the last day of something is. */
export function runOutOf(lastDay: string | null | undefined, today: string, soonDays = SOON_DAYS) {
  const daysLeft = lastDay ? daysBetween(today, lastDay) : null
  // Null is tested first, since it would otherwise pass as 0 and count as DUE_SOON. The last day
  // itself gives 0 and is still DUE_SOON; the day after gives -1 and is EXPIRED.
  const state: RunOut =
    daysLeft === null
      ? 'NO_DATE'
      : daysLeft < 0
        ? 'EXPIRED'
        : daysLeft <= soonDays
          ? 'DUE_SOON'
          : 'OK'
  return { state, daysLeft }
}

const WORDS: Readonly<Record<RunOut, readonly [string, DocTag['tone']]>> = {
  EXPIRED: [trk('Past its last day'), 'off'],
  DUE_SOON: [trk('Ending soon'), 'wait'],
  OK: [trk('Running'), 'done'],
  NO_DATE: [trk('No last day'), 'off'],
}

/** "Ending soon · 12 days left" */
export function runOutTag(state: RunOut, daysLeft: number | null | undefined): DocTag {
  const [word, tone] = WORDS[state]
  const days =
    state === 'NO_DATE' || typeof daysLeft !== 'number'
      ? null
      : daysLeft < 0
        ? trf('{0} days ago', -daysLeft)
        : trf('{0} days left', daysLeft)
  return { label: [tr(word), days].filter(Boolean).join(' · '), tone }
}
