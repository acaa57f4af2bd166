import { z } from 'zod'
import {
  asSeen,
  bounceCheque,
  chequeRegister,
  clearCheque,
  writeCheque,
} from '../../core/banking/cheques'
import { checkTakesMoney } from '../../core/banking/accounts'
import { isChequeNumber } from '#/books/banking/rules/isChequeNumber'
import { area } from '../../frame/area'
import { day, paise, text } from '../../frame/input'
import { may } from '../../frame/rights'

const cheque = z.object({
  direction: z.enum(['INBOUND', 'OUTBOUND']),
  chequeNumber: z.string().refine(isChequeNumber, 'Letters, digits and hyphens only, up to 20.'),
  chequeDate: day,
  amountPaise: paise.min(1),
  partyName: text(191).nullish(),
  bankAccountId: z.string().nullish(),
})

export const answers = area({
  module: 'banking',
  answers: {
    'GET /cheques': may('banking.read', ({ shop, query }) => {
      const { cheques, ...register } = chequeRegister(shop.whole, query.status)
      return { ...register, cheques: cheques.map((cheque) => asSeen(shop, cheque)) }
    }),
    'POST /cheques': may('banking.write', ({ shop: { whole }, body }) => {
      const { partyName = null, bankAccountId = null, ...given } = body(cheque)
      checkTakesMoney(whole, bankAccountId)
      return writeCheque(whole, { ...given, partyName, bankAccountId })
    }),
    'POST /cheques/{id}/clear': may('banking.write', ({ shop, params, log }) => {
      const cleared = clearCheque(shop.whole, params.id)
      log({
        type: 'CHEQUE_CLEARED',
        summary: 'marked a cheque as cleared',
        subject: cleared.chequeNumber,
      })
      return asSeen(shop, cleared)
    }),
    'POST /cheques/{id}/bounce': may('banking.write', ({ shop, params, body, log }) => {
      const { reason } = body(z.object({ reason: text(200).min(3) }))
      const bounced = bounceCheque(shop.whole, params.id, reason)
      log({
        type: 'CHEQUE_BOUNCED',
        summary: 'marked a cheque as bounced',
        subject: bounced.chequeNumber,
      })
      return asSeen(shop, bounced)
    }),
  },

  deeds: {
    'recorded a cheque': ['POST /cheques'],
    'marked a cheque as cleared': ['POST /cheques/{id}/clear'],
    'marked a cheque as bounced': ['POST /cheques/{id}/bounce'],
  },
})
