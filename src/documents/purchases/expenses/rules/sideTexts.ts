/*
 * Holds the wording that differs between money going out and money coming in. The texts are keys:
 * the form and the summary card look them up by side and translate them when they render.
 */
import { trk } from '#/i18n/tr'

/** Money that the shop spends, or that comes in without a sale. */
export type Side = 'out' | 'in'

/**
 * A side without texts fails the type check here. The {0} in gst is filled with the formatted GST,
 * so a new wording has to keep it.
 */
export const SIDE_TEXTS = {
  out: {
    title: trk('Expenses'),
    add: trk('Record an expense'),
    party: trk('Paid to (optional)'),
    amount: trk('Amount spent (₹) *'),
    gst: trk('{0} of this is input GST you may be able to claim. Your CA confirms what qualifies.'),
    all: trk('SPENT, ALL RECORDED'),
    empty: trk('No expenses yet'),
    emptyBody: trk(
      'Record what the shop spends — rent, salaries, transport — and it shows up against your sales in Reports.',
    ),
  },
  in: {
    title: trk('Other income'),
    add: trk('Record other income'),
    party: trk('Received from (optional)'),
    amount: trk('Amount received (₹) *'),
    gst: trk('{0} of this is GST you have collected and owe. It goes on your return.'),
    all: trk('RECEIVED, ALL RECORDED'),
    empty: trk('No other income yet'),
    emptyBody: trk(
      'Money in that is not a sale — interest, commission, rent received, scrap. It belongs in your books all the same.',
    ),
  },
} as const satisfies Record<Side, object>
