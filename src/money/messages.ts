import { settings } from '../platform/settings'
import { fillTemplate } from './rules/fillTemplate'
import { reminderText } from './rules/reminderText'
import { waNumber } from './rules/waNumber'

/** Prepared messages for the phone's own applications. Whoever calls these opens the link. */

export const SHOW_POWERED_BY = true
export const POWERED_BY_COMPANY = 'Kelmora'

const PRODUCT_LINE = 'Powered by Orvanta'
const SEPARATOR = ' · '

export { fillTemplate, reminderText, waNumber }

/** Without a number the user picks the chat in WhatsApp. */
export const waLink = (phone: string | null | undefined, text: string): string =>
  `${settings.chatUrl}/${waNumber(phone) ?? ''}?text=${encodeURIComponent(text)}`

export function smsLink(phone: string | null | undefined, text: string): string | null {
  const number = waNumber(phone)
  return number && `sms:+${number}?body=${encodeURIComponent(text)}`
}

export interface TableBill {
  shopName: string
  /** The table or place. */
  where: string
  lines: readonly { qty: string; name: string; amountPaise: number }[]
  subtotalPaise: number
  discountPaise: number
  serviceChargePaise: number
  taxPaise: number
  roundOffPaise: number
  totalPaise: number
}

export type TableBillWords = Readonly<
  Record<
    'bill' | 'subtotal' | 'discount' | 'service' | 'gst' | 'roundOff' | 'total' | 'thanks',
    string
  >
>

/** A restaurant's bill as a chat message; the asterisks are the chat's bold marks. */
export function tableBillText(
  bill: TableBill,
  money: (paise: number) => string,
  words: TableBillWords,
): string {
  const sign = bill.roundOffPaise < 0 ? '-' : ''
  return [
    `*${bill.shopName || words.bill}*`,
    bill.shopName ? `${words.bill} - ${bill.where}` : bill.where,
    '',
    ...bill.lines.map((line) => `${line.qty} x ${line.name}  ${money(line.amountPaise)}`),
    '',
    `${words.subtotal}: ${money(bill.subtotalPaise)}`,
    ...(bill.discountPaise > 0 ? [`${words.discount}: -${money(bill.discountPaise)}`] : []),
    ...(bill.serviceChargePaise > 0 ? [`${words.service}: ${money(bill.serviceChargePaise)}`] : []),
    `${words.gst}: ${money(bill.taxPaise)}`,
    ...(bill.roundOffPaise === 0
      ? []
      : [`${words.roundOff}: ${sign}${money(Math.abs(bill.roundOffPaise))}`]),
    `*${words.total}: ${money(bill.totalPaise)}*`,
    '',
    words.thanks,
  ].join('\n')
}

/** Empty in a build that does not show it; receipts and the plain PDF pass a separator in ASCII. */
export const poweredBy = (separator = SEPARATOR): string =>
  SHOW_POWERED_BY ? `${PRODUCT_LINE}${separator}${POWERED_BY_COMPANY}` : ''

/** Adds the line once, however often a text passes through. */
export function withPoweredBy(text: string, separator = SEPARATOR): string {
  const line = poweredBy(separator)
  return line && !text.includes(PRODUCT_LINE) ? `${text}\n${line}` : text
}
