/*
 * Maps each charge head to its label; the Record type makes a forgotten head a type error.
 */
import { trk } from '#/i18n/tr'
import type { ChargeHead } from '../types/settings'

export const CHARGE_WORDS: Readonly<Record<ChargeHead, string>> = {
  commission: trk('Commission (aadhat)'),
  marketFee: trk('Market fee (mandi shulk)'),
  hamali: trk('Hamali (loading)'),
  weighing: trk('Weighing (tulai)'),
}
