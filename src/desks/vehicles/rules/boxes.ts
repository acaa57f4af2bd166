/*
 * Describes the input boxes for a credit limit, a new claim, the outcome of a claim and scrap,
 * built from the shared field helpers. The choices of status and kind are made from the lists in
 * claims.ts and scrap.ts, so a value added there shows up here in the same order.
 */
import { trk } from '#/i18n/tr'
import type { PartyPick } from '#/documents/parts/partyPick'
import {
  aboveZero,
  asking,
  capitals,
  choice,
  lines,
  money,
  needed,
  other,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { CLAIM_STATUSES, CLAIM_WORDS } from './claims'
import { SCRAP_KINDS, SCRAP_WORDS, weight } from './scrap'

/**
 * Used bare for the credited sum and the scrap value; the credit limit wraps it in aboveZero and
 * needed as well.
 */
const amount = (label: string) => asking(trk('Enter an amount'), money(label))

export const CREDIT_LIMIT = { creditLimitPaise: needed(aboveZero(amount(trk('Credit limit')))) }

export const NEW_CLAIM = {
  supplier: other<PartyPick>(trk('Supplier')),
  notes: lines(trk('What is wrong with it'), 500),
}

/** What the company did about a failed part. */
export const CLAIM = {
  status: choice(
    '',
    CLAIM_STATUSES.map((status) => [status, CLAIM_WORDS[status]] as const),
    'SENT',
    'claim',
  ),
  replacementSerialNo: capitals(trk('New serial'), 64),
  creditPaise: amount(trk('Credited')),
  supplierNoteRef: words(trk("Company's credit note no."), 64),
  notes: lines(trk('Note'), 500),
}

/** Old batteries and tyres that come in, or go to the recycler. */
export const SCRAP = {
  kind: choice(
    '',
    SCRAP_KINDS.map((kind) => [kind, SCRAP_WORDS[kind]] as const),
    'BATTERY',
  ),
  quantity: needed(aboveZero(whole(trk('Qty'), 6))),
  weightGrams: weight(trk('Weight (kg)')),
  valuePaise: amount(trk('Value')),
  partyName: words(trk('Party'), 191),
  invoiceId: other<string>(trk('Bill')),
}
