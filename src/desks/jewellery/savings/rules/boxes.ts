/*
 * Describes the fields of the savings and loan forms: the label, the kind of value and whether it
 * must be filled. Rules that join several fields are not here but in the form that uses them.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import { PAID_BY } from '#/desks/jewellery/repairs/rules/boxes'
import {
  aboveZero,
  asText,
  capitals,
  choice,
  grams,
  money,
  moneyIn,
  needed,
  other,
  percent,
  rupees,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { METAL } from '#/desks/jewellery/rules/metals'
import { trk } from '#/i18n/tr'

/**
 * A required amount above zero, handed on as text; shared by instalments, the monthly sum and the
 * loan.
 */
const paid = (label: string) => needed(asText(aboveZero(money(label))))

/**
 * The note is not marked as needed, because only a scheme over the month limit has to have one;
 * the check in NewScheme asks for it then.
 */
export const NEW_SCHEME = {
  member: needed(other<PartyPick>(trk('Customer'))),
  monthlyRs: paid(trk('Monthly instalment')),
  months: needed(aboveZero(whole(trk('Months'), 3))),
  bonusRs: rupees(trk('Bonus')),
  terms: words(trk('Terms told to the member'), 300),
  longTermNote: words(trk('Who agreed and why'), 240),
}

export const INSTALMENT = { amountRs: paid(trk('Amount')), mode: moneyIn(PAID_BY) }

/** With what a member had saved before the shop kept its books here. */
export const SCHEME_PAID_BY = choice(
  '',
  [...PAID_BY.words, ['BEFORE', trk('Paid before')]],
  PAID_BY.empty,
)

/**
 * The mode comes after the spread so that it replaces the shorter list from INSTALMENT; the other
 * way round, BEFORE could not be picked.
 */
export const SCHEME_INSTALMENT = { ...INSTALMENT, mode: moneyIn(SCHEME_PAID_BY) }

export const NEW_LOAN = {
  customer: needed(other<PartyPick>(trk('Customer'))),
  description: needed(words(trk('Piece pledged'), 80)),
  metal: METAL,
  purity: capitals(trk('Purity'), 10),
  weightG: needed(grams(trk('Weight g'))),
  principalRs: paid(trk('Loan')),
  ratePctMonth: needed(asText(percent(trk('Interest % a month')))),
  mode: PAID_BY,
}
