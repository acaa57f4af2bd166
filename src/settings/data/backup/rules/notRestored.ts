import { trk } from '#/i18n/tr'

/** Why some of a snapshot stays out, as the server says it. */
export const NOT_RESTORED = {
  payments: trk('they come back only inside a bill'),
  'draft and cancelled bills': trk('they count for nothing in your books'),
  'records of a closed year': trk('what they began with cannot come back into that year'),
  'balances and stock of what is already here': trk(
    'type what is missing into the party or the item',
  ),
  'quotations, orders and notes': trk('new ones go on after their numbers'),
  'purchases, expenses and bank': trk(
    'type your bank balances and loans again; what suppliers are owed comes back with them',
  ),
  'other records': trk('members, bookings, projects and other work in hand do not come back'),
} as const
