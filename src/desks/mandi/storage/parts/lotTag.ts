/*
 * Turns the status of a lot into its tag; whatever is not OPEN reads as closed.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { StorageLot } from '../rules/lot'

export const lotTag = ({ status }: Pick<StorageLot, 'status'>): DocTag =>
  status === 'OPEN'
    ? { label: trc('state', 'Open'), tone: 'wait' }
    : { label: tr('Closed'), tone: 'off' }
