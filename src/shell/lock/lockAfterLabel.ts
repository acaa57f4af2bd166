/*
 * Turns a lock delay in milliseconds into translated text: 300000 reads as 5 min.
 */
import { tr, trf } from '#/i18n/tr'

export const lockAfterLabel = (ms: number): string =>
  ms === 0 ? tr('Immediately') : trf('{0} min', ms / 60_000)

export const lockAfterText = (ms: number): string =>
  ms === 0 ? tr('Locks immediately') : trf('Lock after {0} min', ms / 60_000)
