import { trk } from '#/i18n/tr'
import type { Colour } from '#/ui/theme/theme'
import type { TicketStatus } from './client'

/** For `tr`. */
export const TICKET_STATUS: Readonly<Record<TicketStatus, { word: string; colour: Colour }>> = {
  OPEN: { word: trk('Waiting for an answer'), colour: 'textSecondary' },
  AWAITING_CUSTOMER: { word: trk('Needs your reply'), colour: 'warning' },
  RESOLVED: { word: trk('Answered'), colour: 'success' },
  CLOSED: { word: trk('Closed'), colour: 'textTertiary' },
}
