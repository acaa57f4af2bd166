/*
 * Turns a payment mode's code into its translated label; an unlisted code is itself passed to tr.
 */
import { tr, trk } from '#/i18n/tr'

export const MODE_LABELS: Readonly<Record<string, string>> = {
  CASH: trk('Cash'),
  UPI: 'UPI',
  BANK: trk('Bank transfer'),
  CARD: trk('Card'),
  CHEQUE: trk('Cheque'),
  OTHER: trk('Other'),
}

export const modeLabel = (mode: string): string => tr(MODE_LABELS[mode] ?? mode)
