/*
 * Builds the QR code for a shop's card from one of three texts: a chat link, a UPI payment link or
 * a review link. `cardCode` picks the text by kind and draws it as rows of digits. The text is
 * read from the shop's settings at each call, and a missing detail is refused with 422 before
 * anything is drawn.
 */
import { generate } from 'lean-qr'
import type { CardQr } from '#/growth/cards/client'
import { waNumber } from '#/money/rules/waNumber'
import { shortInLink } from '#/sell/till/rules/upiLink'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { chatLink } from '../messages/chatLink'
import { printSettingsOf } from '../settings/printSettings'

export const CARD_CODES = ['whatsapp', 'upi', 'review'] as const
type Kind = (typeof CARD_CODES)[number]

/** Whoever scans it pays what they like: the amount is typed by them. */
const payLink = (upiId: string, payee: string): string =>
  `upi://pay?pa=${encodeURIComponent(upiId)}&pn=${shortInLink(payee)}&cu=INR`

const TEXTS: Readonly<Record<Kind, (shop: Shop) => string>> = {
  whatsapp(shop) {
    const { phone } = businessOf(shop)
    return waNumber(phone)
      ? chatLink(phone, '').replace(/\?text=$/, '')
      : refuse(422, 'NO_PHONE', 'Add your shop’s phone number under Your business first.')
  },
  upi(shop) {
    const { tradeName, legalName } = businessOf(shop)
    const { bankUpiId, upiPayeeName } = printSettingsOf(shop)
    // The payee is the first of these names that is not empty.
    return bankUpiId
      ? payLink(bankUpiId, upiPayeeName || tradeName || legalName)
      : refuse(422, 'NO_UPI_ID', 'Add your UPI ID under Menu › Invoice & print first.')
  },
  review: (shop) =>
    printSettingsOf(shop).googleReviewUrl ||
    refuse(422, 'NO_REVIEW_LINK', 'Save your Google review link first.'),
}

export function cardCode(shop: Shop, kind: Kind): CardQr {
  const text = TEXTS[kind](shop)
  const code = generate(text)
  // One list of indexes serves both axes, since a QR code is square: size 21 gives 21 strings of
  // 21 digits.
  const at = Array.from({ length: code.size }, (_, index) => index)
  return {
    size: code.size,
    rows: at.map((y) => at.map((x) => (code.get(x, y) ? '1' : '0')).join('')),
    text,
  }
}
