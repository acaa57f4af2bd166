/*
 * Gives a sample's status its translated label and tone, for the list and the single view alike;
 * anything but the three named statuses reads as cancelled.
 */
import { tr } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { LabOrder } from '../rules/sample'

export function sampleTag({ status }: Pick<LabOrder, 'status'>): DocTag {
  switch (status) {
    case 'COLLECTED':
      return { label: tr('Sample taken'), tone: 'wait' }
    case 'REPORTED':
      return { label: tr('Report ready'), tone: 'done' }
    case 'DELIVERED':
      return { label: tr('Handed over'), tone: 'done' }
    default:
      return { label: tr('Cancelled'), tone: 'off' }
  }
}
