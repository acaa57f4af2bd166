/*
 * Describes the boxes of the desk's three forms: a new job, a wallet move and the till count. Each
 * entry wraps a basic field in its limits, and the forms look entries up by these keys.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  money,
  needed,
  other,
  words,
} from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import { MOST_PAISE, RECHARGE_KINDS } from './job'

/**
 * The cap is 2,000,000,000 paise, which is 20,000,000 rupees.
 */
const amount = (label: string) => atMost(MOST_PAISE, money(label))

export const JOB = {
  kind: choice('', RECHARGE_KINDS, 'MOBILE'),
  provider: needed(words(trk('Operator or service'), 60)),
  target: words(trk('Mobile, card or consumer number'), 40),
  refNo: words(trk("Provider's reference"), 40),
  facePaise: amount(trk('Recharge or payment amount')),
  feePaise: amount(trk('Our fee')),
  commissionPaise: amount(trk('Our commission')),
  useWallet: choice<boolean>('', [], true),
  isOnline: choice<boolean>('', [], false),
  customer: other<PartyPick>(trk('Customer')),
}

export const WALLET = {
  amountPaise: needed(
    asking(trk('Type the amount in rupees'), aboveZero(amount(trk('Amount')))),
    trk('Type the amount in rupees'),
  ),
  cash: choice<boolean>('', [], true),
}

const CASH_ASKED = trk('Type the cash you counted, in rupees')

/**
 * Unlike the wallet's amount, the count has no aboveZero, because a till may well be empty.
 */
export const COUNT = {
  openingCashPaise: amount(trk('Cash in the till this morning')),
  countedCashPaise: needed(asking(CASH_ASKED, amount(trk('Cash counted'))), CASH_ASKED),
}
