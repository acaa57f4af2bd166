/*
 * Describes the boxes of the three diamond forms: a new parcel, a sale and a job. Each record maps
 * a field name to its label and the rules for reading it, and sales and jobs share the terms of
 * payment and the broker. Weights are typed in carats but held in hundredths, and prices per carat
 * are held in paise with one common ceiling. A rule that spans two fields, such as the one on
 * brokers, stands apart, and the forms call it in their own check.
 */
import { party } from '#/desks/kit/rules/picks'
import {
  aboveZero,
  asking,
  atMost,
  choice,
  type Field,
  money,
  needed,
  percent,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import { caratBox, pointsOfCaratText } from '#/trade/rules/typedUnits'

/** Sent in hundredths of a carat. */
export const carats = (
  label: string,
): Field<number, string, 'decimal'> & { readonly isNeeded: false } => ({
  kind: 'decimal',
  label,
  isNeeded: false,
  empty: '',
  // Three results must stay distinct: null for an empty box, undefined for text that is no weight,
  // and the number otherwise. "6.25" gives 625, blanks alone give null, and "abc" gives undefined,
  // so a mistyped weight is not taken for an empty one.
  read: (raw) => (raw.trim() === '' ? null : (pointsOfCaratText(raw) ?? undefined)),
  write: caratBox,
  ask: trk('Type the weight in carats, like 6.25.'),
})

/**
 * In whole currency this is 20,000,000 per carat. The limit is on the rate, not on the amount of a
 * sale.
 */
const MOST_PER_CARAT_PAISE = 2_000_000_000
const perCarat = (label: string) => atMost(MOST_PER_CARAT_PAISE, money(label))

export const KINDS = choice(
  '',
  [
    ['POLISHED', trk('Cut and polished (GST 1.5%)')],
    ['ROUGH', trk('Rough or simply sawn (GST 0.25%)')],
  ],
  'POLISHED',
)

export const NEW_PARCEL = {
  kind: KINDS,
  points: needed(carats(trk('Weight (carats)'))),
  pieces: aboveZero(whole(trk('Pieces'), 8)),
  shape: words(trk('Shape'), 20),
  sizeLabel: words(trk('Size (sieve or mm)'), 30),
  clarity: words(trk('Clarity'), 12),
  colour: words(trk('Colour'), 12),
  labName: words(trk('Lab (IGI, GIA, SGL…)'), 20),
  certificateNo: words(trk('Certificate number'), 40),
  costPerCaratPaise: perCarat(trk('Cost per carat')),
  askPerCaratPaise: perCarat(trk('Asking price per carat')),
  supplierName: words(trk('Supplier'), 120),
}

/**
 * Spread into both NEW_SALE and NEW_JOB, so a change here alters both forms at once.
 */
const CHARGED = {
  termDays: asking(
    trk('Type the days, from 0 to 365.'),
    atMost(365, whole(trk('Payment within (days)'), 3)),
  ),
  brokerName: words(trk('Broker'), 120),
  brokerBps: percent(trk('Broker commission (%)')),
}

export const NEW_SALE = {
  contactId: needed(party(trk('Customer'))),
  points: needed(carats(trk('Carats sold'))),
  ratePerCaratPaise: needed(perCarat(trk('Price per carat'))),
  ...CHARGED,
}

export const NEW_JOB = {
  contactId: needed(party(trk('Customer'))),
  process: needed(words(trk('Work done'), 40)),
  lotRef: words(trk('Lot or packet no.'), 40),
  points: needed(carats(trk('Carats'))),
  ratePerCaratPaise: needed(perCarat(trk('Rate per carat'))),
  ...CHARGED,
}

/** A commission is somebody's. */
export const brokerProblem = ({
  brokerName,
  brokerBps,
}: {
  /**
   * A name without a commission is fine, and so is a commission of 0 without a name. Only 150
   * basis points with a null or empty name, for example, brings the complaint.
   */
  brokerName: string | null
  brokerBps: number | null
}): string | null =>
  (brokerBps ?? 0) > 0 && !brokerName ? trk('Name the broker who gets the commission.') : null
