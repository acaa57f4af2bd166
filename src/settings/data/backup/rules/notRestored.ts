import { trk } from '#/i18n/tr'

/** Why some of a snapshot stays out, as the server says it. */
export const NOT_RESTORED = {
  payments: trk('they come back only inside a bill'),
  'draft and cancelled bills': trk('they count for nothing in your books'),
  'records of a closed year': trk('what they began with cannot come back into that year'),
  'other records': trk('orders, purchases, expenses and work in hand do not come back'),
} as const
