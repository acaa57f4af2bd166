import { trk } from '#/i18n/tr'
import type { LrStatus } from './lorryReceipt'

interface StatusWord {
  label: string
  tone: 'done' | 'off' | 'wait'
}

const LR_STATUS_WORDS: Readonly<Record<LrStatus, StatusWord>> = {
  BOOKED: { label: trk('Booked'), tone: 'wait' },
  IN_TRANSIT: { label: trk('In transit'), tone: 'wait' },
  DELIVERED: { label: trk('Delivered'), tone: 'done' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
}

/** A status that a newer server has is shown as it is. */
export const statusWord = (status: LrStatus): StatusWord =>
  LR_STATUS_WORDS[status] ?? { label: status, tone: 'off' }

/** On the buttons that move a receipt on. */
export const LR_STEP_WORDS: Readonly<Record<LrStatus, string>> = {
  BOOKED: trk('Booked'),
  IN_TRANSIT: trk('Mark in transit'),
  DELIVERED: trk('Mark delivered'),
  CANCELLED: trk('Cancel lorry receipt'),
}
