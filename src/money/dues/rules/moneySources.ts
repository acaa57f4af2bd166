import { trk } from '#/i18n/tr'

/**
 * What money is taken for before there is a bill. It is the customer's, and any bill of theirs may be paid
 * with it.
 */
export const ADVANCE_KINDS = {
  'sales-order': trk('Sales order'),
  'job-order': trk('Job'),
  'room-stay': trk('Room stay'),
  'room-group': trk('Group booking'),
  rental: trk('Rental'),
  project: trk('Project'),
  'vehicle-booking': trk('Vehicle'),
  'jewellery-order': trk('Jewellery order'),
} as const

/** What money is held for, and for nothing else: no other form spends it. */
export const HELD_SOURCES = {
  'rental-deposit': trk('Rental deposit'),
  'container-deposit': trk('Deposit for containers'),
  'member-deposit': trk('Member’s deposit'),
  'service-wallet': trk('Wallet'),
  'gift-voucher': trk('Gift voucher'),
  'delivery-wallet': trk('Delivery wallet'),
  'gold-scheme': trk('Savings scheme'),
  'courier-cash': trk('Cash on delivery'),
  'recharge-fee': trk('Service fee'),
  'recharge-commission': trk('Commission'),
} as const

export type AdvanceKind = keyof typeof ADVANCE_KINDS
export type HeldKind = keyof typeof HELD_SOURCES

export type MoneySource = AdvanceKind | HeldKind

/** Where money comes from that is held for customers, as "Advances held" names it. */
export const MONEY_SOURCES = {
  ...ADVANCE_KINDS,
  ...HELD_SOURCES,
  'old-balance': trk('Old balance'),
}
