import { trk } from '#/i18n/tr'
import type { PartyPick } from '#/ui/doc/partyPick'
import {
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
import type { PayoutSource, Settlement } from '../client'
import { CLAIM_STATUSES, CLAIM_WORDS } from './claims'
import { SCRAP_KINDS, SCRAP_WORDS, weight } from './scrap'

const amount = (label: string) => asking(trk('Enter an amount'), money(label))

export const CREDIT_LIMIT = { creditLimitPaise: needed(amount(trk('Credit limit'))) }

const WAYS: readonly (readonly [Settlement['mode'], string])[] = [
  ['PAID', trk('Pay commission')],
  ['ADJUSTED', trk('Adjust in khata')],
]
const SOURCES: readonly (readonly [PayoutSource, string])[] = [
  ['CASH', trk('Cash')],
  ['UPI', 'UPI'],
  ['BANK', trk('Bank')],
]

export const SETTLEMENT = {
  amountPaise: needed(amount(trk('Amount'))),
  mode: choice('', WAYS, 'PAID'),
  paymentSource: choice('', SOURCES, 'CASH'),
}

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
  quantity: needed(whole(trk('Qty'), 6)),
  weightGrams: weight(trk('Weight (kg)')),
  valuePaise: amount(trk('Value')),
  partyName: words(trk('Party'), 191),
  invoiceId: other<string>(trk('Bill')),
}
