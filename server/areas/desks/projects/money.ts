import { z } from 'zod'
import { noteVersion } from '../../../core/history'
import { receiptVoucherFile, refundVoucherFile } from '../../../core/orders/voucherFile'
import { takeProjectAdvance } from '../../../core/projects/advance'
import { releaseRetention } from '../../../core/projects/retention'
import { sentProject } from '../../../core/projects/sentProject'
import { releaseFile } from '../../../core/projects/sitePapers'
import { area } from '../../../frame/area'
import { day, paise, text } from '../../../frame/input'
import { may } from '../../../frame/rights'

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
    'POST /contract-projects/{id}/advance': may('payments.write', (call) => {
      const { shop, params, body } = call
      const payment = takeProjectAdvance(shop, params.id, body(advance))
      noteVersion(call, 'payment', 'original', payment)
      return sentProject(shop, params.id)
    }),
    'POST /contract-projects/{id}/retention-release': may('payments.write', (call) => {
      const { shop, params, body } = call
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
