/*
 * Pairs three metal codes with their words and builds a choice from them.
 */
import { choice } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'

export const METALS = [
  ['GOLD', trk('Gold')],
  ['SILVER', trk('Silver')],
  ['PLATINUM', trk('Platinum')],
] as const

export const METAL = choice('', METALS, 'GOLD')
