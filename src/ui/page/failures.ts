import { tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'

export const isForbidden = is403

/**
 * One sentence for a failed load.
 * @param what what was refused, as a translated noun: "the team"
 */
export function problemText(error: unknown, what = tr('this')): string {
  if (isForbidden(error)) return trf('Your role cannot see {0}. Ask the shop owner.', what)
  return error instanceof Error ? error.message : tr('That did not work. Try again.')
}
