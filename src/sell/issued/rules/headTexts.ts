import { dayDigits } from '#/billing/dayDigits'
import { typed } from '#/billing/present'
import { trk } from '#/i18n/tr'
import type { LabelledText } from '../types'

/** What somebody types at the head of a bill for who gets it, each with the name that its paper gives it. */
const HEAD_TEXTS = {
  poNumber: trk('PO number'),
  poDate: trk('PO date'),
  vehicleNumber: trk('Vehicle'),
  transporterName: trk('Transporter'),
  ewayBillNumber: trk('E-way bill'),
  dispatchNumber: trk('LR / dispatch'),
  deliveryDate: trk('Delivery date'),
  destinationCountryCode: trk('Country of destination'),
  shippingBillNumber: trk('Shipping bill'),
  shippingBillDate: trk('Shipping bill date'),
  portCode: trk('Port code'),
  notes: trk('Note'),
}

type HeadText = keyof typeof HEAD_TEXTS

export const HEAD_FIELDS = Object.keys(HEAD_TEXTS) as HeadText[]

/** The phone keeps such a day as it was picked, the server as its midnight. */
const shown = (field: HeadText, text: string): string =>
  field.endsWith('Date') ? dayDigits(text.slice(0, 10)) : text

/** In English, as papers are; a screen translates the labels. */
export const headTexts = (header: Partial<Record<HeadText, unknown>>): LabelledText[] =>
  HEAD_FIELDS.flatMap((field) => {
    const value = header[field]
    const text = typeof value === 'string' && typed(value)
    return text ? [[HEAD_TEXTS[field], shown(field, text)] as const] : []
  })
