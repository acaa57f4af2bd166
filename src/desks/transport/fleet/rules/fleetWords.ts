/*
 * Pairs the codes of the fleet records with the words people read. The lists feed the choices in
 * the form rules, and `wordIn` goes the other way, from a stored code to its word. Words are only
 * marked with `trk` here; the translation happens where they are drawn, as `UpkeepForm` does with
 * `tr`. The types refuse a code that the records do not know, but a list that leaves one out still
 * compiles.
 */
import { trk } from '#/i18n/tr'
import type {
  ChallanStatus,
  ClaimKind,
  ClaimStatus,
  HireBill,
  LrClaim,
  OwnerKind,
  PickupSource,
  PickupStatus,
  SettleMode,
  UpkeepKind,
} from '../records'

/** Choices in the order in which they are offered, with their English words. */
export type Choices<Value extends string> = readonly (readonly [value: Value, word: string])[]

/** The word of a choice; of a code that is not known, the last one's. */
export const wordIn = <Value extends string>(choices: Choices<Value>, value: string): string =>
  choices.find(([one]) => one === value)?.[1] ?? choices.at(-1)?.[1] ?? value

/** What a trip costs; kept and sent in English. */
export const TRIP_COST_CATEGORIES = [
  trk('Diesel'),
  trk('Toll'),
  trk('Driver allowance'),
  trk('Vehicle repair'),
  trk('Hamali / loading'),
  trk('Tyres'),
  trk('Parking'),
  trk('Fines / challan'),
  trk('Other'),
] as const

export const OWNER_KINDS: Choices<OwnerKind> = [
  ['INDIVIDUAL', trk('A person or HUF')],
  ['COMPANY', trk('A firm or company')],
]

/**
 * "Not paid" stands last on purpose of `wordIn`, which falls back on the last pair: a status that
 * is not in the list reads as unpaid and never as paid.
 */
export const HIRE_STATUS: Choices<HireBill['status']> = [
  ['CANCELLED', trk('Cancelled')],
  ['PAID', trk('Paid')],
  ['PART_PAID', trk('Part paid')],
  ['UNPAID', trk('Not paid')],
]

/**
 * OTHER has to stay last, so that `wordIn` shows a kind it does not know as "Other".
 */
export const CLAIM_KINDS: Choices<ClaimKind> = [
  ['DAMAGE', trk('Damage')],
  ['SHORTAGE', trk('Shortage')],
  ['LOSS', trk('Loss')],
  ['DELAY', trk('Delay')],
  ['OTHER', trk('Other')],
]

export const CLAIM_STATUS: Choices<ClaimStatus> = [
  ['OPEN', trk('state|Open')],
  ['SETTLED', trk('Settled')],
  ['REJECTED', trk('Rejected')],
  ['WITHDRAWN', trk('Withdrawn')],
]

export const CLAIMANTS: Choices<LrClaim['claimant']> = [
  ['CONSIGNEE', trk('Consignee')],
  ['CONSIGNOR', trk('Consignor')],
]

export const SETTLE_MODES: Choices<SettleMode> = [
  ['PAID_BY_US', trk('Paid by us')],
  ['INSURANCE', trk('Paid by the insurer')],
  ['ADJUSTED_IN_BILL', trk('Adjusted in the freight bill')],
  ['OTHER', trk('Other way')],
]

/**
 * WhatsApp is a name and reads the same in each language, so it is not marked for translation.
 */
export const PICKUP_SOURCES: Choices<PickupSource> = [
  ['PHONE', trk('Phone call')],
  ['WHATSAPP', 'WhatsApp'],
  ['WALK_IN', trk('Walk-in')],
  ['OTHER', trk('Other')],
]

/**
 * CONVERTED is shown as "LR booked", as the request has then become a lorry receipt.
 */
export const PICKUP_STATUS: Choices<PickupStatus> = [
  ['REQUESTED', trk('Requested')],
  ['CONFIRMED', trk('Confirmed')],
  ['CONVERTED', trk('LR booked')],
  ['CANCELLED', trk('Cancelled')],
]

interface UpkeepWords {
  /**
   * Names the kind in the choice and also heads the title box once that kind is chosen.
   */
  label: string
  /**
   * An example for the title box, not a title that is stored.
   */
  title: string
  /**
   * Heads the `refNo` box, so the same field holds a tyre's serial number, a challan number or a
   * bill number.
   */
  reference: string
}

const BILL_NO = trk('Bill or reference no.')

/**
 * The record type demands an entry for each upkeep kind, so a lookup by kind finds its words. The
 * order of the keys is seen on screen.
 */
export const UPKEEP_KINDS: Readonly<Record<UpkeepKind, UpkeepWords>> = {
  TYRE: {
    label: trk('Tyre'),
    title: trk('e.g. MRF 10.00R20, new'),
    reference: trk('Tyre serial no.'),
  },
  SERVICE: {
    label: trk('Service'),
    title: trk('e.g. Engine oil and filter'),
    reference: BILL_NO,
  },
  FUEL: { label: trk('Fuel'), title: trk('e.g. Diesel, full tank'), reference: BILL_NO },
  CHALLAN: {
    label: trk('Challan or fine'),
    title: trk('e.g. Over-speed, Vadodara'),
    reference: trk('Challan no.'),
  },
  TOLL: { label: trk('Toll'), title: trk('e.g. Dahej toll plaza'), reference: BILL_NO },
}

/**
 * `UpkeepForm` asks for the day of payment only at PAID, so that code must stay the same in both
 * places.
 */
export const CHALLAN_STATUS: Choices<ChallanStatus> = [
  ['OPEN', trk('state|Open')],
  ['PAID', trk('Paid')],
  ['DISPUTED', trk('Disputed')],
]
