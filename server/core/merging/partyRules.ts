import type { PARTY_FIELDS } from '#/trade/data/fields/party'
import type { Contact } from '../parties/parties'
import {
  APART,
  beside,
  BOTH_LISTS,
  bothTexts,
  each,
  EITHER,
  KEPT,
  type Rule,
  SMALLER,
} from './rules'

/** What is kept in a column of its own is no trade field here. */
type TradeField = Exclude<keyof typeof PARTY_FIELDS, 'priceListId'>

const OF_TRADE = {
  birthday: KEPT,
  anniversary: KEPT,
  foodPref: KEPT,
  // A medicine is sold by what stands here.
  allergy: bothTexts(', '),
  chronicMeds: bothTexts(', '),
  sizeNotes: bothTexts(', '),
  agentName: KEPT,
  route: KEPT,
  isMechanic: EITHER,
  isMason: EITHER,
  mrpDiscountPct: KEPT,
  uhid: KEPT,
  patientAge: KEPT,
  regularDoctor: KEPT,
  petName: bothTexts(', '),
  vehicleNos: bothTexts(', '),
  drugLicenceNo: KEPT,
  dlValidTill: beside('drugLicenceNo'),
  // A prescription is one of many, and whole (`besideRx`).
  rxRightSph: APART,
  rxRightCyl: APART,
  rxRightAxis: APART,
  rxRightAdd: APART,
  rxLeftSph: APART,
  rxLeftCyl: APART,
  rxLeftAxis: APART,
  rxLeftAdd: APART,
  rxPd: APART,
  rxBy: APART,
  rxDate: APART,
  rxHistory: APART,
} satisfies Record<TradeField, Rule>

/** With the number of another state their next bill would be taxed as one of that state. */
const IN_ITS_STATE: Rule = {
  join: (own, other, keep, remove) => {
    const [here, there] = [keep['stateCode'], remove['stateCode']]
    return own || (here && there && here !== there) ? own : other
  },
}

/** What becomes of each field of two parties that become one. */
export const PARTY_RULES = {
  isActive: APART,
  displayName: APART,
  aliases: APART,
  type: APART,
  openingBalancePaise: APART,
  openingBalanceDate: APART,
  legalName: KEPT,
  phone: KEPT,
  email: KEPT,
  contactPersons: BOTH_LISTS,
  billingAddress: KEPT,
  shippingAddress: KEPT,
  stateCode: KEPT,
  gstin: IN_ITS_STATE,
  pan: KEPT,
  msmeType: KEPT,
  udyamNumber: KEPT,
  creditLimitPaise: SMALLER,
  paymentTermsDays: SMALLER,
  interestRateBps: KEPT,
  priceListId: KEPT,
  tcsRateBps: KEPT,
  tcsSection: beside('tcsRateBps'),
  tags: BOTH_LISTS,
  notes: bothTexts('\n'),
  messageLang: KEPT,
  payoutUpiId: KEPT,
  // Money that goes to the number of one bank under the code of another is gone.
  payoutAccountLast4: KEPT,
  payoutBankName: beside('payoutAccountLast4'),
  payoutAccountName: beside('payoutAccountLast4'),
  payoutIfsc: beside('payoutAccountLast4'),
  customFields: each({}),
  tradeFields: each(OF_TRADE),
} satisfies Record<keyof Contact, Rule>
