import { trk } from '#/i18n/tr'

/** What moved an account, where no party and no words of somebody's say it better. */
export const MOVEMENT_WORDS: Readonly<Record<string, string>> = {
  payment: trk('Money received'),
  refund: trk('Money given back'),
  'supplier-payment': trk('Paid to a supplier'),
  expense: trk('Expense'),
  'other-income': trk('Other income'),
  girvi: trk('Girvi loan'),
}
