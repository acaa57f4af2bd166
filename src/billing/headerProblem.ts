/*
 * Finds the first thing in a bill's options that would keep it from being saved and answers with
 * the sentence to show, or null. Both checks run from top to bottom and stop at the first fault,
 * so the order of the tests decides what the user reads. Optional fields go through one helper
 * that trims them and lets blanks pass.
 */
import { trk } from '../i18n/tr'
import { HEADER_TEXT_FIELDS, PATIENT_FIELDS, type BillOptions } from './billOptions'
import { isIsoDate } from './calendarDay'

/** Tells whether a text that was typed has the wrong form; one left blank never has. */
const wrong = (text: string | undefined, form: (typed: string) => boolean): boolean => {
  // The form sees the trimmed text, so spaces around a valid number do no harm and do not count
  // towards a length.
  const typed = (text ?? '').trim()
  return typed !== '' && !form(typed)
}

const tooLong = (
  options: BillOptions,
  limits: typeof HEADER_TEXT_FIELDS | typeof PATIENT_FIELDS,
): boolean => limits.some(([field, limit]) => wrong(options[field], (text) => text.length <= limit))

/** The first sentence that keeps a bill's header from being saved. */
export function headerProblem(options: BillOptions): string | null {
  // Lengths come before forms: an e-way number of 13 digits is told as too long, one of 11 as not
  // being 12 digits.
  if (tooLong(options, HEADER_TEXT_FIELDS)) {
    return trk('One of the transport or order details is too long.')
  }
  if (wrong(options.ewayBillNumber, (text) => /^\d{12}$/.test(text))) {
    return trk('E-way bill number is exactly 12 digits.')
  }
  if (wrong(options.poDate, isIsoDate) || wrong(options.deliveryDate, isIsoDate)) {
    return trk('Dates should look like 2026-09-20.')
  }
  if (tooLong(options, PATIENT_FIELDS)) {
    return trk('One of the patient or doctor details is too long.')
  }
  // A sign or a decimal point fails here, so "4.5" is refused.
  if (wrong(options.patientAge, (text) => /^\d{1,3}$/.test(text))) {
    return trk('Age is a number of years.')
  }
  if (wrong(options.couponCode, (text) => /^[\w-]{3,32}$/.test(text))) {
    return trk('A coupon code is 3 to 32 letters or digits.')
  }
  if (wrong(options.creditOverrideReason, (text) => text.length >= 3 && text.length <= 240)) {
    return trk('Write a short reason (3 to 240 letters).')
  }
  return null
}

/** The same for the details that only an export or a supply to a special economic zone has. */
export function exportProblem(options: BillOptions): string | null {
  // No supply type means an ordinary bill, and leftover export details must not block it.
  if (!options.supplyType) return null
  if (!options.exportType) {
    return trk('Say whether this goes with payment of IGST or under LUT / bond.')
  }
  // The country is required, so it is tested directly: the helper used for the optional fields
  // below would let a blank one pass.
  if (!/^[a-z]{2}$/i.test((options.destinationCountryCode ?? '').trim())) {
    return trk('Enter the 2-letter country of destination, e.g. AE.')
  }
  if (wrong(options.shippingBillNumber, (text) => /^[a-z0-9/-]{1,24}$/i.test(text))) {
    return trk('Shipping bill number may use letters, digits, - and / only.')
  }
  if (wrong(options.shippingBillDate, isIsoDate)) {
    return trk('Shipping bill date should look like 2026-09-20.')
  }
  if (wrong(options.portCode, (text) => /^[a-z0-9]{6}$/i.test(text))) {
    return trk('Port code is exactly 6 letters or digits, e.g. INMUN1.')
  }
  return null
}
