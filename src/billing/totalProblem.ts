import { trk } from '#/i18n/tr'
import { MOST_PAISE } from './mostPaise'

/** Why a document may not come to so much, or null. A discount could hide what its lines come to. */
export const totalProblem = (totalPaise: number, discountPaise = 0): string | null =>
  Math.abs(totalPaise) + discountPaise > MOST_PAISE
    ? trk('This comes to far too much for one document. Check the quantities and the prices.')
    : null
