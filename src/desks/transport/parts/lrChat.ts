/*
 * Builds the message about a receipt's state and opens a chat with it. The wording is handed to
 * `lrShareText` as a set of translated phrases, and the link is added afterwards if it came in
 * time.
 */
import { tr, trf } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import { openChat } from '#/sell/issued/messages/openChat'
import { lrShareText, withPdfLink } from '#/sell/issued/rules/shareTexts'
import { fmtDay } from '#/ui/doc/fmtDay'
import { lorryReceiptLink } from '../client'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { LINK_WAIT_MS, withinMs } from '#/net/withinMs'

/**
 * `??` stops at the first value that is not null or undefined: a `hasPod` of false wins over a
 * photo, which counts only where `hasPod` is missing.
 */
const textOf = (lr: LorryReceipt): string =>
  lrShareText(
    {
      ...lr,
      deliveredOn: lr.deliveredAt && fmtDay(lr.deliveredAt),
      hasPod: Boolean(lr.hasPod ?? lr.podPhoto ?? lr.podSignature),
    },
    {
      head: (number, from, to) => trf('Lorry receipt {0}: {1} → {2}.', number, from, to),
      booked: tr('Booked.'),
      inTransit: tr('On the way.'),
      // A delivery without a known day still gets a sentence.
      delivered: (day) => (day ? trf('Delivered on {0}.', day) : tr('Delivered.')),
      cancelled: tr('Cancelled.'),
      vehicle: (vehicleNo) => trf('Vehicle {0}.', vehicleNo),
      pod: tr('Proof of delivery is on file.'),
    },
  )

/** Tells a party where the goods are. A link that takes too long stays out of the message. */
export async function tellParty(lr: LorryReceipt, phone: string | null | undefined): Promise<void> {
  const link = await withinMs(lorryReceiptLink(lr.id), LINK_WAIT_MS)
  await openChat(phone, withPoweredBy(withPdfLink(textOf(lr), link?.url, tr('Track'))))
}
