/*
 * Gives each lot state its label and tone. The satisfies check stops compiling when a state of
 * LotState has no tag here.
 */
import { trk } from '#/i18n/tr'
import type { LotState } from './lotRules'

export const LOT_STATE_TAGS = {
  ARRIVED: { label: trk('Arrived'), tone: 'wait' },
  PART_SOLD: { label: trk('Part sold'), tone: 'wait' },
  SOLD: { label: trk('Sold'), tone: 'done' },
  SETTLED: { label: trk('Settled'), tone: 'off' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
} as const satisfies Record<LotState, { label: string; tone: 'wait' | 'done' | 'off' }>
