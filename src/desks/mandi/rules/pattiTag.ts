/*
 * Picks the tag of a patti. Cancelled comes first, whatever is due; then a due of 0 means paid,
 * and the rest wait for money.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { PattiRow } from '../types/pattis'

export function pattiTag({
  status,
  duePaise,
  paidPaise,
}: Pick<PattiRow, 'status' | 'duePaise' | 'paidPaise'>): DocTag {
  if (status === 'CANCELLED') return { label: tr('Cancelled'), tone: 'off' }
  if (duePaise === 0) return { label: tr('Paid'), tone: 'done' }
  return { label: paidPaise > 0 ? tr('Part paid') : trc('patti', 'To pay'), tone: 'wait' }
}
