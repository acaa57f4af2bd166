/*
 * Describes the boxes for booking a parcel, moving it, handing on cash and the rate chart. A field
 * reads typed text into a value, and the forms take such a table as their `fields`, so what their
 * send receives is settled here. Weight and pincode bring their own read, because the plain kinds
 * do not cover their rules.
 */
import {
  aboveZero,
  asking,
  choice,
  type Field,
  money,
  moneyIn,
  needed,
  other,
  percent,
  phone,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import type { CourierZoneDraft } from '#/trade/rules/courierZones'
import { gramsOfText, kgOfGrams } from '#/trade/rules/typedUnits'

/** Typed in kilograms, sent in grams. */
const weight: Field<number, string, 'decimal'> & { readonly isNeeded: false } = {
  kind: 'decimal',
  label: trk('Weight (kg)'),
  isNeeded: false,
  empty: '',
  ask: trk('Type the weight in kg, like 0.5.'),
  // Null stands for an empty box and undefined for text that is no weight; "0.5" gives 500.
  // Without the `??`, a null from gramsOfText would pass for an empty box.
  read: (raw) => (raw.trim() === '' ? null : (gramsOfText(raw) ?? undefined)),
  write: kgOfGrams,
}

const anyPincode = words(trk('Pincode'), 6)

const pincode = {
  ...asking(trk('A pincode has six digits.'), anyPincode),
  // 560001 passes; 012345 and 5600 turn into undefined. Only strings are tested, so an empty box
  // keeps the answer of the words field.
  read: (raw: string) => {
    const text = anyPincode.read(raw)
    return typeof text === 'string' && !/^[1-9]\d{5}$/.test(text) ? undefined : text
  },
}

export const PARCEL = {
  sender: other<PartyPick>(trk('Sender')),
  walkIn: words(trk("Or a walk-in sender's name"), 120),
  consignorPhone: phone(trk('Sender phone'), 20),
  consigneeName: needed(words(trk('Name'), 120)),
  consigneePhone: phone(trk('Phone'), 20),
  consigneePincode: pincode,
  consigneeAddress: words(trk('Address'), 300),
  zone: needed(words(trk('Zone'), 40)),
  weightGrams: needed(weight),
  pieces: aboveZero(whole(trk('Pieces'))),
  contents: words(trk('Contents'), 120),
  partnerAwb: words(trk('Company AWB (if any)'), 40),
  codPaise: money(trk('Cash to collect on delivery')),
  /** It counts only for the zone, weight and cash that it was typed for. */
  freight: other<{ readonly of: string; readonly text: string }>(trk('Freight for this parcel')),
}

const paidBy = choice('', PAID_BY, 'CASH')

/**
 * The reason is not marked as needed, because the same form also delivers; MoveParcel holds back
 * the buttons that require one.
 */
export const MOVE = {
  receiverName: words(trk('Receiver name'), 120),
  reason: words(trk('Reason (for return or cancel)'), 120),
  mode: moneyIn(paidBy),
}

export const HANDED_ON = {
  toName: needed(words(trk('Handed on to'), 120)),
  mode: paidBy,
  reference: words(trk('Bank reference'), 60),
}

/**
 * The rates are kept in hundredths of a percent: a commission of 1000 on a freight of 6000 paise
 * is 600.
 */
export const CHART = {
  zones: needed(other<readonly CourierZoneDraft[]>(trk('Zones'))),
  commissionBps: needed(percent(trk('Your commission (% of the freight)'))),
  codFeeBps: needed(percent(trk('COD handling fee (% of the cash)'))),
  codFeeMinPaise: needed(money(trk('COD fee minimum'))),
}
