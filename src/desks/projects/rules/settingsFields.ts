import { asking, needed, percent } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'

/** Their limits are said under each box, with what was typed. */
export const SETTINGS = {
  retentionBps: needed(
    asking(
      trk('Type retention as a percentage, like 5 or 7.5'),
      percent(trk('Retention for a new project (%)')),
    ),
  ),
  overrunBps: needed(
    asking(
      trk('Type a percentage, like 0 or 5'),
      percent(trk('Measured above the contract quantity, up to (%)')),
    ),
  ),
}
