import { trk } from '#/i18n/tr'

/** How a payment link stands. The words are shown through `tr`. */
export const LINK_STATUS_LABEL = {
  ACTIVE: trk('Waiting for payment'),
  PAID: trk('Paid'),
  PARTIALLY_PAID: trk('Part paid'),
  EXPIRED: trk('Expired'),
  CANCELLED: trk('Cancelled'),
} as const

export interface PaymentLink {
  id: string
  status: keyof typeof LINK_STATUS_LABEL
  amountPaise: number
  /** What the customer opens to pay. */
  url: string
  /** A ready message with the link in it. */
  shareText: string
}

/** The one that still waits for its payment, else the newest. */
export const currentLink = (links: readonly PaymentLink[]): PaymentLink | undefined =>
  links.find(({ status }) => status === 'ACTIVE') ?? links[0]
