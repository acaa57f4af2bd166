/*
 * Turns a job's status into a coloured tag and names the button for each step, with the words kept
 * as keys so that stateTag translates at the time of the call.
 */
import { tr, trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { JobStatus } from '../../rules/jobSteps'

const STATES: Readonly<Partial<Record<string, DocTag>>> = {
  RECEIVED: { label: trk('goods|Received'), tone: 'wait' },
  IN_PROGRESS: { label: trk('Working on it'), tone: 'wait' },
  READY: { label: trk('Ready'), tone: 'done' },
  DELIVERED: { label: trk('goods|Delivered'), tone: 'off' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
}

export function stateTag(status: string): DocTag {
  // A status missing from STATES is not an error: its raw name becomes the label, in the "off"
  // tone.
  const { label, tone } = STATES[status] ?? { label: status, tone: 'off' }
  return { label: tr(label), tone }
}

/** What the button says that moves a job there. */
export const STEP_BUTTONS: Readonly<Partial<Record<JobStatus, string>>> = {
  IN_PROGRESS: trk('Start work'),
  READY: trk('Mark ready'),
  DELIVERED: trk('Mark delivered'),
  CANCELLED: trk('Cancel job'),
}
