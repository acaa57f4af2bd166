/*
 * Turns a payment mode into its caption, translated except for UPI, which reads the same
 * everywhere.
 */
import { tr } from '#/i18n/tr'
import type { PosPayMode } from '#/sell/till/rules/posConfig'

/** The caption of a way to pay. */
export function modeWord(mode: PosPayMode): string {
  // There is no default, so a new mode needs its own case here.
  switch (mode) {
    case 'CASH':
      return tr('Cash')
    case 'UPI':
      return 'UPI'
    case 'CARD':
      return tr('Card')
    case 'BANK':
      return tr('Bank transfer')
    case 'CREDIT':
      return tr('On credit')
  }
}
