/*
 * Describes the boxes of the lorry receipt form: LR ties each field of a receipt to its label, its
 * way of reading typed text and what to ask for. The makers from the desk kit are wrapped where a
 * receipt needs more: fitting puts a test on a text, and extra turns 0 into nothing. The type of
 * the values is derived from LR, so a change to a box reaches the freight and body rules through
 * it. A form starts from a stored receipt or from spoken words, whose numbers pass through the
 * boxes' own read functions.
 */
import {
  aboveZero,
  asking,
  capitals,
  choice,
  day,
  lines,
  money,
  moneyIn,
  needed,
  other,
  phone,
  quantity,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { Start, Values } from '#/desks/kit/rules/form'
import { party } from '#/desks/kit/rules/picks'
import { trk } from '#/i18n/tr'
import { hsnOk, pinOk } from './eway'
import type { BookingPayMode, LorryReceiptBody, RateBasis, RiskBy } from './lorryReceipt'
import {
  BILL_TO_WORDS,
  BOOKING_MODE_WORDS,
  CHARGE_WORDS,
  GST_PAID_BY_WORDS,
  PAYMENT_BASIS_WORDS,
  RATE_BASIS_WORDS,
  RISK_WORDS,
} from './lrWords'

/** What a receipt that somebody has spoken of begins with. */
export interface LrStart {
  /**
   * Only the id is taken into the form by startOfSaid; the name is left aside there, as is
   * consigneeSaid.
   */
  consignor?: { id: string; name: string } | null
  /** As it was said: the party is still to be picked. */
  consigneeSaid?: string
  /**
   * Places, vehicle and goods go into their boxes as they were said, without a read in between.
   */
  fromPlace?: string
  toPlace?: string
  vehicleNo?: string
  goods?: string
  /**
   * Still text here: startOfSaid reads it with LR.packages, and takes a missing one as "".
   */
  packages?: string
  weightKg?: string
  /** In rupees. */
  freight?: string
  /**
   * Handed over as it is, since it already is one of the values of a receipt.
   */
  basis?: LorryReceiptBody['paymentBasis']
}

/**
 * Shared by both place boxes, so either one left empty asks for the pair.
 */
const PLACES = trk('Write the place the goods leave from and the place they go to.')
/**
 * Asked for by the value of the goods and by the value on the consignor's invoice alike.
 */
const VALUE = trk('Write a rupee amount like 250000 or 250000.50.')
const PIN = trk('A pin code is 6 digits')
/**
 * An optional plus, one digit, then 5 to 14 more digits, spaces or hyphens. 9800000000 passes as
 * one digit and nine more, while 12345 has only four after the first and fails. Spaces and hyphens
 * count towards the length.
 */
const PHONE = /^\+?\d[\d -]{5,14}$/

/**
 * Object.entries gives its keys back as plain strings; the cast restores the narrow ones that
 * choice needs. The options keep the order of the table of words.
 */
const pairs = <Key extends string>(all: Readonly<Record<Key, string>>) =>
  Object.entries(all) as [Key, string][]

/** Sent as it is typed, unless it cannot be what it is called. */
const fitting = <Of extends { readonly kind: string }>(
  field: Of,
  isGood: (text: string) => boolean,
  ask: string,
) => ({
  ...field,
  ask,
  // Has three results: null when nothing is typed, the text when it passes, and undefined when it
  // does not. For the e-way bill number "" gives null and "1234" gives undefined, so an optional
  // box can stay empty without breaking its rule.
  read: (raw: string): string | null | undefined => {
    // Trimmed before the test, so that spaces around a pasted number do not make it fail: " 560001
    // " reaches the test for pin codes as "560001".
    const text = raw.trim()
    if (text === '') return null
    return isGood(text) ? text : undefined
  },
  // Takes the place of the wrapped field's own write, as the value here is text even where the
  // field was made by whole. Kept as text, an HSN like "0402" does not lose its leading zero.
  write: (text: string): string => text,
})

/** Of which 0 says nothing. */
function extra(ask: string, label: string) {
  const field = asking(ask, money(label))
  // Null and undefined pass through as the money field gives them; only 0 changes, to null. For
  // the advance this matters further on: lrBody in lrFreight takes an advance that is not null as
  // money paid, and then sends how it was paid.
  return { ...field, read: (raw: string) => (field.read(raw) === 0 ? null : field.read(raw)) }
}
/**
 * One maker for the five charges on top of the freight, which differ only in their labels.
 */
const charge = (label: string) => extra(trk('Type the amount in rupees, like 500'), label)

/** By the names that their values have in a receipt. */
export const LR = {
  lrDate: needed(day(trk('LR date'))),
  consignorContactId: needed(party(trk('Consignor')), trk('Who sends the goods?')),
  consigneeContactId: needed(party(trk('Consignee')), trk('Who receives the goods?')),
  fromPlace: needed(words(trk('place|From'), 80), PLACES),
  toPlace: needed(words(trk('place|To'), 80), PLACES),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
  driverName: words(trk('Driver'), 60),
  driverPhone: fitting(
    phone(trk("Driver's phone"), 16),
    (text) => PHONE.test(text),
    trk('Write a phone number, like 9800000000.'),
  ),
  goodsDescription: needed(
    words(trk('What is carried'), 300),
    trk('Write the goods, e.g. 40 bags cement.'),
  ),
  packages: asking(
    trk('Write the number of packages as a whole number.'),
    whole(trk('Packages'), 7),
  ),
  packageUnit: words(trk('Packages are'), 20),
  terms: lines(trk('Terms printed on the LR'), 1000),
  weightKg: asking(
    trk('Write the weight in kg, like 2000 or 2000.5.'),
    quantity(trk('Weight (kg)'), 13),
  ),
  declaredValuePaise: asking(VALUE, money(trk('Value of the goods (₹)'))),
  ewayBillNo: fitting(
    whole(trk('E-way bill no.'), 12),
    (text) => /^\d{12}$/.test(text),
    trk('An e-way bill number is 12 digits.'),
  ),
  bookingBranchId: other<string>(trk('Booking branch')),
  deliveryBranchId: other<string>(trk('Delivery branch')),
  riskBy: choice<RiskBy | ''>(trk('Goods travel at'), pairs(RISK_WORDS), ''),
  insurancePolicyNo: words(trk('Insurance policy no.'), 40),
  consignorInvoiceNo: words(trk("Consignor's invoice no."), 40),
  consignorInvoiceDate: day(trk("Consignor's invoice date")),
  consignorInvoiceValuePaise: asking(
    VALUE,
    money(trk("Value on the consignor's invoice (₹, with GST)")),
  ),
  goodsHsn: fitting(whole(trk('HSN of the goods'), 8), hsnOk, trk('An HSN is 4 to 8 digits')),
  fromPin: fitting(whole(trk('Pin code, from'), 6), pinOk, PIN),
  toPin: fitting(whole(trk('Pin code, to'), 6), pinOk, PIN),
  rateBasis: choice<RateBasis | ''>(
    trk('Freight by'),
    [['', trk('A lump sum I type')], ...pairs(RATE_BASIS_WORDS)],
    '',
  ),
  ratePaise: needed(
    aboveZero(asking(trk('Type the rate in rupees, like 2.50'), money(trk('Rate per unit')))),
    trk('Type the rate in rupees, like 2.50'),
  ),
  minFreightPaise: extra(trk('Type the amount in rupees, like 500'), trk('Least freight')),
  freightPaise: needed(
    asking(
      trk('Write a rupee amount like 12000 or 12000.50.'),
      money(trk('Freight (₹, before GST)')),
    ),
  ),
  loadingPaise: charge(CHARGE_WORDS.loadingPaise),
  unloadingPaise: charge(CHARGE_WORDS.unloadingPaise),
  detentionPaise: charge(CHARGE_WORDS.detentionPaise),
  doorDeliveryPaise: charge(CHARGE_WORDS.doorDeliveryPaise),
  otherChargePaise: charge(CHARGE_WORDS.otherChargePaise),
  otherChargeNote: words(trk('What the other charge is for'), 60),
  paymentBasis: choice(trk('Freight is'), pairs(PAYMENT_BASIS_WORDS), 'TO_BE_BILLED'),
  advancePaise: extra(trk('Type the advance in rupees, like 5000'), trk('Advance paid at booking')),
  paidAtBookingMode: moneyIn(
    choice<BookingPayMode | ''>(trk('How was the freight paid?'), pairs(BOOKING_MODE_WORDS), ''),
  ),
  /** Until somebody chooses, these two follow who pays the freight, and how the shop charges GST: `freightPayers`. */
  billTo: choice<LorryReceiptBody['billTo'] | ''>(
    trk('Bill the freight to'),
    pairs(BILL_TO_WORDS),
    '',
  ),
  gstPaidBy: choice<LorryReceiptBody['gstPaidBy'] | ''>(
    trk('GST on the freight paid by'),
    pairs(GST_PAID_BY_WORDS),
    '',
  ),
  notes: lines(trk('Note (optional)'), 1000),
}

/**
 * What the boxes hold once they are read, by the same names as in a receipt. The functions in
 * lrFreight take this type, so a renamed box shows there when the types are checked.
 */
export type LrValues = Values<typeof LR>

/** A stored receipt, or one that was sent, with its moments as days. */
export const startOfLr = (lr: Partial<LorryReceiptBody>): Start<typeof LR> => ({
  ...lr,
  lrDate: lr.lrDate?.slice(0, 10),
  consignorInvoiceDate: lr.consignorInvoiceDate?.slice(0, 10),
})

/** What was said of a new one, as far as it can be read. */
export const startOfSaid = (said: LrStart): Start<typeof LR> => ({
  consignorContactId: said.consignor?.id,
  fromPlace: said.fromPlace,
  toPlace: said.toPlace,
  vehicleNo: said.vehicleNo,
  goodsDescription: said.goods,
  packages: LR.packages.read(said.packages ?? ''),
  weightKg: LR.weightKg.read(said.weightKg ?? ''),
  freightPaise: LR.freightPaise.read(said.freight ?? ''),
  paymentBasis: said.basis,
})
