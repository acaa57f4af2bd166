/*
 * Puts a unit and its rate into translated words; a unit without words shows its own code.
 */
import { tr, trf } from '#/i18n/tr'
import type { BoqUnit } from './measures'
import { BOQ_UNIT_WORDS } from './words'

export const unitText = (unit: BoqUnit): string => tr(BOQ_UNIT_WORDS[unit] ?? unit)

/** "sq m at ₹268.40 a sq m" */
export const rateText = (unit: BoqUnit, rate: string): string =>
  trf('{0} at {1} a {2}', unitText(unit), rate, unitText(unit))
