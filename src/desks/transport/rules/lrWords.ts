import { trk } from '../../../i18n/tr'

/** What the codes of a lorry receipt are called; whoever shows a word translates it. */
export type Words = Readonly<Record<string, string>>

export interface StatusWord {
  label: string
  tone: 'done' | 'off' | 'wait'
}

export const LR_STATUS_WORDS: Readonly<Record<string, StatusWord>> = {
  BOOKED: { label: trk('Booked'), tone: 'wait' },
  IN_TRANSIT: { label: trk('In transit'), tone: 'wait' },
  DELIVERED: { label: trk('Delivered'), tone: 'done' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
}

/** On the buttons that move a receipt on. */
export const LR_STEP_WORDS: Words = {
  BOOKED: trk('Booked'),
  IN_TRANSIT: trk('Mark in transit'),
  DELIVERED: trk('Mark delivered'),
  CANCELLED: trk('Cancel lorry receipt'),
}

export const PAYMENT_BASIS_WORDS: Words = {
  PAID: trk('Paid'),
  TO_PAY: trk('To pay'),
  TO_BE_BILLED: trk('To be billed'),
}

export const PAY_MODE_WORDS: Words = { CASH: trk('Cash'), UPI: 'UPI', BANK: trk('Bank') }

export const BILL_TO_WORDS: Words = {
  CONSIGNOR: trk('Consignor'),
  CONSIGNEE: trk('Consignee'),
}

export const GST_PAID_BY_WORDS: Words = {
  ...BILL_TO_WORDS,
  TRANSPORTER: trk('Transporter'),
}

export const RATE_BASIS_WORDS: Words = {
  KG: trk('per kg'),
  QUINTAL: trk('per quintal (100 kg)'),
  TON: trk('per ton (1000 kg)'),
  PACKAGE: trk('per package'),
  TRIP: trk('per trip'),
}

export const CHARGE_WORDS: Words = {
  loadingPaise: trk('Loading charges'),
  unloadingPaise: trk('Unloading charges'),
  detentionPaise: trk('Detention charges'),
  doorDeliveryPaise: trk('Door delivery charges'),
  otherChargePaise: trk('Other charges'),
}

export const RISK_WORDS: Words = {
  OWNER: trk("Owner's risk"),
  CARRIER: trk("Carrier's risk"),
}

/** A code that has no word is shown as it is. */
export const wordOf = (words: Words, code: string): string => words[code] ?? code

export const statusWord = (status: string): StatusWord =>
  LR_STATUS_WORDS[status] ?? { label: status, tone: 'off' }
