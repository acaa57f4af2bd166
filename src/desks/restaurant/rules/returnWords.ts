import { trk } from '#/i18n/tr'

/** A guest brings no dish back: the money is what returns. */
export const returnMenuLabel = (trade: string): string =>
  trade === 'restaurant' ? trk('Refund') : trk('Return (credit note)')

export const returnFormTitle = (trade: string, title: string): string =>
  trade === 'restaurant' ? trk('Refund') : title
