import { trk } from './tr'

/** In English; whoever shows one passes it to `tr`. */
export const MONTHS_LONG = [
  trk('January'),
  trk('February'),
  trk('March'),
  trk('April'),
  trk('May'),
  trk('June'),
  trk('July'),
  trk('August'),
  trk('September'),
  trk('October'),
  trk('November'),
  trk('December'),
]
