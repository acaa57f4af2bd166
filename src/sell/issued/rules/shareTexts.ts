import { sentences } from './orderReady'

/** Short messages about a document, for a chat. Callers bring the words and the formatted values. */

export interface LorryReceiptShare {
  number: string
  fromPlace: string
  toPlace: string
  /** Any status that is not named here is a booked receipt. */
  status: string
  vehicleNo?: string | null | undefined
  /** As it is to be read. */
  deliveredOn?: string | null | undefined
  /** A proof of delivery is on file. */
  hasPod: boolean
}

export interface LorryReceiptWords {
  head: (number: string, from: string, to: string) => string
  booked: string
  inTransit: string
  delivered: (day: string) => string
  cancelled: string
  vehicle: (vehicleNo: string) => string
  pod: string
}

function lorryStatus({ status, deliveredOn }: LorryReceiptShare, words: LorryReceiptWords): string {
  if (status === 'DELIVERED') return words.delivered(deliveredOn ?? '')
  if (status === 'IN_TRANSIT') return words.inTransit
  return status === 'CANCELLED' ? words.cancelled : words.booked
}

export function lrShareText(receipt: LorryReceiptShare, words: LorryReceiptWords): string {
  const { number, fromPlace, toPlace, status, hasPod } = receipt
  const vehicleNo = receipt.vehicleNo?.trim()
  const isOnItsWay = status !== 'DELIVERED' && status !== 'CANCELLED'
  return sentences([
    words.head(number, fromPlace, toPlace),
    lorryStatus(receipt, words),
    isOnItsWay && vehicleNo && words.vehicle(vehicleNo),
    hasPod && words.pod,
  ])
}

/** What a farmer gets for the goods that he brought to the market. */
export interface PattiShare {
  number: string
  farmerName?: string | null | undefined
  netText: string
  /** What is still to be paid out, if anything. */
  dueText?: string | null | undefined
  settled: boolean
}

export interface PattiWords {
  head: (number: string, farmer: string, net: string) => string
  due: (dueText: string) => string
  paid: string
}

export function pattiShareText(patti: PattiShare, words: PattiWords): string {
  const { number, farmerName, netText, dueText, settled } = patti
  return sentences([
    words.head(number, farmerName ?? '', netText),
    dueText ? words.due(dueText) : settled && words.paid,
  ])
}

/** In the farmer's language, which need not be the one of the application. */
export function pattiWordsIn(lang: string): PattiWords {
  if (lang === 'gu') {
    return {
      head: (number, farmer, net) => `પટ્ટી ${number} - ${farmer}: ચોખ્ખી રકમ ${net}.`,
      due: (amount) => `ચૂકવવાના બાકી: ${amount}.`,
      paid: 'પૂરેપૂરું ચૂકવાઈ ગયું.',
    }
  }
  if (lang === 'hi') {
    return {
      head: (number, farmer, net) => `पट्टी ${number} - ${farmer}: शुद्ध रकम ${net}।`,
      due: (amount) => `चुकाना बाकी: ${amount}।`,
      paid: 'पूरा भुगतान हो गया।',
    }
  }
  return {
    head: (number, farmer, net) => `Patti ${number} for ${farmer}: ${net}`,
    due: (amount) => `Still to pay: ${amount}.`,
    paid: 'Paid in full.',
  }
}

/** Only a safe link goes to a customer. */
export function withPdfLink(text: string, url: string | null | undefined, label: string): string {
  const link = url?.trim() ?? ''
  return /^https:\/\//i.test(link) ? `${text}\n${label}: ${link}` : text
}
