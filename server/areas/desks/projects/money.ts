/*
 * Takes the advance of a contract project, records retention that the client has released, and
 * hands out the PDF papers for both. The two POST routes follow one path: the core function books
 * the payment, noteVersion records it as the original version, and the project is read again so
 * that its figures include the money. In the PDF routes {id} is the voucher or the release, not
 * the project.
 */
import { z } from 'zod'
import { noteVersion } from '#server/core/changes/history'
import { receiptVoucherFile, refundVoucherFile } from '#server/core/orders/voucherFile'
import { takeProjectAdvance } from '#server/core/projects/advance'
import { releaseRetention } from '#server/core/projects/retention'
import { sentProject } from '#server/core/projects/sentProject'
import { releaseFile } from '#server/core/projects/sitePapers'
import { area } from '#server/frame/area'
import { day, paise, text } from '#server/frame/input'
import { evenLater, may } from '#server/frame/rights'

/**
 * Both kinds of receipt share these fields. The amount is in paise and starts at 1, so a receipt
 * of zero is refused before anything is booked.
 */
const money = {
  amountPaise: paise.min(1),
  source: z.enum(['BANK', 'CHEQUE', 'UPI', 'CASH', 'CARD']),
  instrumentNo: text(60).optional(),
  bankAccountId: text(100).optional(),
}
const advance = z.object({
  ...money,
  receivedOn: day.optional(),
  siteStateCode: z.string().length(2).optional(),
})
const release = z.object({
  ...money,
  releasedOn: day.optional(),
  raBillId: text(100).optional(),
})

export const answers = area({
  answers: {
    'POST /contract-projects/{id}/advance': evenLater('payments.write', (call) => {
      const { shop, params, body } = call
      const payment = takeProjectAdvance(shop, params.id, body(advance))
      // This needs the payment that was just booked, so it cannot move up. It takes the whole call
      // and not the shop alone, which is why the handler keeps call in one piece.
      noteVersion(call, 'payment', 'original', payment)
      return sentProject(shop, params.id)
    }),
    'POST /contract-projects/{id}/retention-release': may('payments.write', (call) => {
      const { shop, params, body } = call
      // The release comes back as an object around its payment, unlike the advance, which is the
      // payment itself.
      const { payment } = releaseRetention(shop, params.id, body(release))
      noteVersion(call, 'payment', 'original', payment)
      return sentProject(shop, params.id)
    }),
    'GET /contract-projects/advance-vouchers/{id}/pdf': may('payments.read', ({ shop, params }) =>
      receiptVoucherFile(shop, params.id),
    ),
    'GET /contract-projects/advance-refund-vouchers/{id}/pdf': may(
      'payments.read',
      ({ shop, params }) => refundVoucherFile(shop, params.id),
    ),
    'GET /contract-projects/retention-releases/{id}/pdf': may('payments.read', ({ shop, params }) =>
      releaseFile(shop, params.id),
    ),
  },

  deeds: {
    'took an advance': ['POST /contract-projects/{id}/advance'],
    'recorded released retention': ['POST /contract-projects/{id}/retention-release'],
  },
})
