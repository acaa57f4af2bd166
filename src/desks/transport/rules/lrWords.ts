/*
 * Gives the words for the coded choices on a lorry receipt. They are marked with `trk` and stay
 * untranslated here; the place that shows them calls `tr`, as `lrProblem` does with the charge
 * words. The tables keyed by a union type must cover the whole union, so a new code without its
 * words does not compile.
 */
import { trk } from '#/i18n/tr'
import type {
  BillTo,
  BookingPayMode,
  ChargeKey,
  GstPaidBy,
  PaymentBasis,
  RateBasis,
} from './lorryReceipt'

export const PAYMENT_BASIS_WORDS: Readonly<Record<PaymentBasis, string>> = {
  PAID: trk('Paid'),
  TO_PAY: trk('To pay'),
  TO_BE_BILLED: trk('To be billed'),
}

export const BOOKING_MODE_WORDS: Readonly<Record<BookingPayMode, string>> = {
  CASH: trk('Cash'),
  UPI: trk('UPI'),
  BANK: trk('Bank'),
}

export const BILL_TO_WORDS: Readonly<Record<BillTo, string>> = {
  CONSIGNOR: trk('Consignor'),
  CONSIGNEE: trk('Consignee'),
}

/**
 * Takes over the words for consignor and consignee, so a change in `BILL_TO_WORDS` shows here too.
 */
export const GST_PAID_BY_WORDS: Readonly<Record<GstPaidBy, string>> = {
  ...BILL_TO_WORDS,
  TRANSPORTER: trk('Transporter'),
}

export const RATE_BASIS_WORDS: Readonly<Record<RateBasis, string>> = {
  KG: trk('per kg'),
  QUINTAL: trk('per quintal (100 kg)'),
  TON: trk('per ton (1000 kg)'),
  PACKAGE: trk('per package'),
  TRIP: trk('per trip'),
}

/**
 * `lrProblem` also uses these as the title when a charge cannot be read.
 */
export const CHARGE_WORDS: Readonly<Record<ChargeKey, string>> = {
  loadingPaise: trk('Loading charges'),
  unloadingPaise: trk('Unloading charges'),
  detentionPaise: trk('Detention charges'),
  doorDeliveryPaise: trk('Door delivery charges'),
  otherChargePaise: trk('Other charges'),
}

/** Usually the owner's, which then need not be said. */
export const RISK_WORDS = {
  '': trk("Owner's risk (usual)"),
  OWNER: trk("Owner's risk"),
  CARRIER: trk("Carrier's risk"),
} as const
