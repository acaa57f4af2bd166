/*
 * Turns the state of a challan and the kind of an entry into words for the screen, mostly by the
 * direction the goods went.
 */
import { tr, trc, trf } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { Direction, EntryKind, JwChallan } from '../client'

export function challanTag({ status, overdue, dueSoon, daysLeft }: JwChallan): DocTag {
  // The order matters: a closed or cancelled challan keeps that tag even if it is also marked
  // overdue, and overdue wins over due soon.
  if (status === 'CLOSED') return { label: tr('Closed'), tone: 'done' }
  if (status === 'CANCELLED') return { label: tr('Cancelled'), tone: 'off' }
  if (overdue) return { label: tr('Not back in time'), tone: 'bad' }
  return {
    label: dueSoon ? trf('Due in {0} days', daysLeft ?? 0) : trc('factory', 'Open'),
    tone: 'wait',
  }
}

/** Goods that came in are with the shop itself, and go back to their owner. */
export const leftWord = (direction: Direction): string =>
  direction === 'IN' ? tr('Still with you') : tr('Still out')

/**
 * A sale reads the same for both directions; only a return changes its words.
 */
export const entryWord = (kind: EntryKind, direction: Direction): string =>
  ({
    RETURNED: direction === 'IN' ? trc('goods', 'Given back') : tr('Came back'),
    WASTE: tr('Lost in the process'),
    SOLD: tr('Sold from the job worker’s place'),
  })[kind]
