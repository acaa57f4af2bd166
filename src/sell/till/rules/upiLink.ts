import { paiseToInput } from '#/billing/units'

const LONGEST = 40

/** Cut by whole characters: half of one cannot be written into a link. */
export const shortInLink = (text: string): string =>
  encodeURIComponent(Array.from(text).slice(0, LONGEST).join(''))

/** Opens a payment application with the sum filled in; its QR code does the same on the customer's phone. */
export function upiLink(upiId: string, payee: string, amountPaise: number, note: string): string {
  const fields = [
    `pa=${encodeURIComponent(upiId.trim())}`,
    `pn=${shortInLink(payee.trim())}`,
    `am=${paiseToInput(amountPaise)}`,
    // The payment system knows no other money.
    'cu=INR',
    `tn=${shortInLink(note)}`,
  ]
  return `upi://pay?${fields.join('&')}`
}
