import { trk } from '#/i18n/tr'
import { qtyMilli } from './quantities'

const MOISTURE = /^(\d{1,2}(\.\d)?|100(\.0)?)$/

/** What is wrong with a percent of moisture; an empty one never is. */
export const moistureProblem = (text: string): string | null =>
  !text || MOISTURE.test(text) ? null : trk('A percent from 0 to 100, like 12.5')

/** What is wrong with the part that was cut for samples. */
export function sampleCutProblem(text: string, net: string): string | null {
  const cut = text ? qtyMilli(text) : 0
  const isRight = cut !== null && cut <= (qtyMilli(net) ?? Infinity)
  return isRight ? null : trk('Not more than the net weight, up to 3 places')
}
