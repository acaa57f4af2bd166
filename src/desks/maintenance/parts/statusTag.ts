import { todayIso } from '#/billing/calendarDay'
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { AmcContract } from '../rules/contract'

/** A contract that nobody renewed runs no longer, though nobody ended it either. */
export const contractTag = ({ status, endOn }: Pick<AmcContract, 'status' | 'endOn'>): DocTag =>
  status === 'ACTIVE' && endOn < todayIso()
    ? { label: trc('contract', 'Ended'), tone: 'bad' }
    : statusTag(status)

/** The word for the state of a contract or a visit. */
export function statusTag(status: string): DocTag {
  switch (status) {
    case 'ACTIVE':
      return { label: trc('contract', 'Running'), tone: 'done' }
    case 'RENEWED':
      return { label: tr('Renewed'), tone: 'off' }
    case 'DONE':
      return { label: tr('Done'), tone: 'done' }
    case 'SKIPPED':
      return { label: tr('Skipped'), tone: 'off' }
    case 'DUE':
      return { label: tr('To do'), tone: 'wait' }
    default:
      return { label: tr('Cancelled'), tone: 'off' }
  }
}
