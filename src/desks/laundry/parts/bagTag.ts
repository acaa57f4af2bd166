/*
 * Turns a bag's status into a translated label and a tone. Whatever is not RECEIVED, READY or
 * DELIVERED reads as Cancelled, so a new status needs its own case.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { LaundryTicket } from '../rules/bag'

export function bagTag({ status }: Pick<LaundryTicket, 'status'>): DocTag {
  switch (status) {
    case 'RECEIVED':
      return { label: trc('goods', 'Received'), tone: 'wait' }
    case 'READY':
      return { label: tr('Ready'), tone: 'wait' }
    case 'DELIVERED':
      return { label: trc('goods', 'Delivered'), tone: 'done' }
    default:
      return { label: tr('Cancelled'), tone: 'off' }
  }
}
