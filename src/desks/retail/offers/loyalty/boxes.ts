/*
 * Describes the fields of the three offer forms: their labels, what must be filled in and how
 * typed text is read. The forms take their boxes and the types of their values from here, so a
 * renamed key must change there too.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import {
  aboveZero,
  asking,
  capitals,
  choice,
  day,
  money,
  needed,
  other,
  percent,
  quantity,
  whole,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'

export const POINTS = {
  enabled: other<boolean>(trk('Give points on paid bills')),
  earnPoints: needed(aboveZero(whole(trk('Points')))),
  earnPerPaise: needed(aboveZero(money(trk('For every ₹')))),
  redeemValuePaise: needed(aboveZero(money(trk('One point is worth ₹')))),
  minRedeemPoints: whole(trk('Use at least this many points at a time')),
  expiryDays: whole(trk('Points end after how many days (blank = never)'), 5),
}

const code = asking(
  trk('A code of 3 to 32 letters or digits, like DIWALI50.'),
  capitals(trk('Code'), 32),
)

export const COUPON = {
  code: needed({
    ...code,
    // Takes 3 to 32 capitals, digits, underscores or hyphens; "AB" is too short and gives
    // undefined, which marks it as unreadable. A result that is not text passes through unchanged.
    read: (raw: string) => {
      const text = code.read(raw)
      return typeof text === 'string' && !/^[A-Z0-9_-]{3,32}$/.test(text) ? undefined : text
    },
  }),
  kind: choice(
    '',
    [
      ['FLAT', trk('₹ off')],
      ['PERCENT', trk('% off')],
    ],
    'FLAT',
  ),
  valuePaise: needed(aboveZero(money(trk('Rupees off')))),
  valueBps: needed(aboveZero(percent(trk('Percent off')))),
  maxDiscountPaise: money(trk('At most ₹ (optional)')),
  minBillPaise: money(trk('Bill at least ₹ (optional)')),
  usageLimit: aboveZero(whole(trk('How many times it can be used (optional)'))),
  lastDay: day(trk('Last day (optional)')),
  customer: other<PartyPick>(trk('Only for this customer (optional)')),
}

/**
 * What a scheme keeps of the picked item: the server's id to send, and the name to show.
 */
export interface OfferedItem {
  productId: string
  name: string
}

/**
 * A quantity that may not be zero, since a scheme that sells or gives 0 means nothing.
 */
const some = (label: string) => {
  const field = quantity(label, 10)
  return {
    ...field,
    // Compares as a number, so "0.00" is refused like "0". A blank stays what the field made of
    // it, and is left for the check on needed fields.
    read: (raw: string) => {
      const text = field.read(raw)
      return text && Number(text) === 0 ? undefined : text
    },
  }
}

export const SCHEME = {
  item: needed(other<OfferedItem>(trk('Item')), trk('Pick the item')),
  kind: choice(
    '',
    [
      ['BUY_X_GET_Y', trk('Buy X get Y free')],
      ['BUY_N_AT_PRICE', trk('Buy N at ₹Z')],
    ],
    'BUY_X_GET_Y',
  ),
  buyQty: needed(some(trk('Buy'))),
  freeQty: needed(some(trk('Free'))),
  bundlePricePaise: needed(money(trk('For ₹ (together)'))),
}
