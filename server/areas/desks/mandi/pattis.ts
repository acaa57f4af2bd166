/*
 * Answers the desk's calls about pattis and farmers' money, and serves a patti's PDF to anyone who
 * holds its link. Each route names the right it needs, has its body read through an input schema
 * where it takes one, and hands the work to the core functions with the caller's shop. What is
 * written is mostly answered through `sentPatti` or `sentPayment`, so the caller gets the record
 * as it then stands. The link and the page that opens it share no stored state: both derive the
 * same token from the shop's id and the patti's id.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { PRODUCE_INDEX } from '#server/core/mandi/pattiBooks'
import { checkEarlier } from '#server/core/mandi/farmers'
import { farmerPage } from '#server/core/mandi/farmerPage'
import {
  FARMER_MONEY_INDEX,
  farmerPayInput,
  payFarmer,
  sentPayment,
  takeAdvanceBack,
} from '#server/core/mandi/farmerMoney'
import { advanceFile, pattiFile } from '#server/core/mandi/pattiPaper'
import { PATTI_INDEX, pattiPage } from '#server/core/mandi/pattiList'
import { OFF_MILK_INDEX, pattis } from '#server/core/mandi/pattiRecords'
import {
  cancelPatti,
  checkPattiPayment,
  makePatti,
  pattiInput,
  previewPatti,
  sentPatti,
} from '#server/core/mandi/pattis'
import { customerPage } from '#server/core/parties/customerPage'
import { readerOf } from '#server/core/parties/reader'
import { originOf } from '#server/core/documents/originOf'
import { answerLater } from '#server/core/papers/browserPaper'
import { seedPattis } from '#server/demo/seedPattis'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { evenLater, may } from '#server/frame/rights'
import { derivedToken } from '#server/frame/tokens'

const reason = z.object({ reason: text(300) })

/**
 * The name from which a link's token is derived. The route that makes a link and the page that
 * opens it must build the same string, so a change in its wording stops links already handed out
 * from opening. Both ids are in it, so a token made for one patti does not fit another, nor the
 * same id in another shop.
 */
const secretName = (shopId: string, pattiId: string): string => `patti ${shopId} ${pattiId}`

export const answers = area({
  tables: PRODUCE_INDEX + FARMER_MONEY_INDEX + PATTI_INDEX + OFF_MILK_INDEX,
  seed: seedPattis,

  answers: {
    'POST /mandi/pattis/preview': may('purchases.write', ({ shop, body }) =>
      previewPatti(shop, body(pattiInput)),
    ),
    'POST /mandi/pattis': may('purchases.write', ({ shop, body, header }) =>
      sentPatti(shop, makePatti(shop, body(pattiInput), header('X-Base-Version')).id),
    ),
    'GET /mandi/pattis': may('purchases.read', ({ shop, query }) => pattiPage(shop, query)),
    'GET /mandi/pattis/{id}': may('purchases.read', ({ shop, params }) =>
      sentPatti(shop, params.id),
    ),
    'POST /mandi/pattis/{id}/cancel': may('purchases.write', ({ shop, params, body }) => {
      // Cancelled first and read afterwards, so that the answer shows the patti as cancelled.
      cancelPatti(shop, params.id, body(reason).reason)
      return sentPatti(shop, params.id)
    }),
    'POST /mandi/pattis/{id}/pay': evenLater('purchases.write', ({ shop, params, body }) => {
      const sent = body(farmerPayInput)
      // The check has to come before the payment, and it also tells whom to pay: the contact is
      // the one of the patti, not one taken from the body.
      const { contactId } = checkPattiPayment(shop, params.id, sent.amountPaise)
      return sentPayment(payFarmer(shop, contactId, sent, 'PATTI', params.id))
    }),

    'GET /mandi/pattis/{id}/pdf': may(
      'purchases.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params, query }, language) => pattiFile(shop, params.id, language, query.paper),
    ),
    'POST /mandi/pattis/{id}/link': may('purchases.read', (call) => {
      const { shop, params, query, tokenFor } = call
      // The id for both the path and the token is taken from the record that was read, not
      // straight from the request.
      const { id } = pattis(shop).get(params.id)
      // A call without a query gives a link that ends in `?paper=A4&lang=en`.
      const { paper = 'A4', lang = 'en' } = query
      const path = `/patti/${shop.id}/${id}/${tokenFor(secretName(shop.id, id))}`
      // The farmer opens it in the language in which he was told of it.
      return { url: `${originOf(call)}${path}?${new URLSearchParams({ paper, lang }).toString()}` }
    }),

    'GET /mandi/farmers/{id}': may('purchases.read', ({ shop, params, can }) =>
      farmerPage(shop, params.id, can('billing.write')),
    ),
    'POST /mandi/farmers/{id}/advance': evenLater('purchases.write', ({ shop, params, body }) =>
      sentPayment(payFarmer(shop, params.id, body(farmerPayInput), 'ADVANCE')),
    ),
    'POST /mandi/farmers/{id}/advance-back': may('purchases.write', ({ shop, params, body }) => {
      // Read once and kept, because the amount is needed again for the answer, which is the amount
      // alone and not a payment record.
      const sent = body(farmerPayInput)
      takeAdvanceBack(shop, params.id, sent)
      return { amountPaise: sent.amountPaise }
    }),
    'POST /mandi/farmers/{id}/earlier-payment': may('purchases.write', ({ shop, params, body }) => {
      const sent = body(farmerPayInput)
      // Its result is not used, so it can stop the payment only by throwing. It must therefore
      // stay before `payFarmer`.
      checkEarlier(shop, params.id, sent.amountPaise)
      return sentPayment(payFarmer(shop, params.id, sent, 'EARLIER'))
    }),
    'GET /mandi/advances/{id}/pdf': may(
      'purchases.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => advanceFile(shop, params.id, language),
    ),
  },

  deeds: {
    'wrote a patti': ['POST /mandi/pattis'],
    'cancelled a patti': ['POST /mandi/pattis/{id}/cancel'],
    'paid a farmer': ['POST /mandi/pattis/{id}/pay', 'POST /mandi/farmers/{id}/earlier-payment'],
    'made a link to a patti': ['POST /mandi/pattis/{id}/link'],
    'gave a farmer an advance': ['POST /mandi/farmers/{id}/advance'],
    'took a farmer’s advance back': ['POST /mandi/farmers/{id}/advance-back'],
  },

  pages: {
    'GET /patti/{shop}/{id}/{secret}': {
      // There is no `may` here: the token in the path is what decides. The reader's language is
      // awaited first, so the function returned can choose between paper and refusal without
      // waiting.
      async begin(call) {
        const { tr, lang } = await readerOf(call)
        const { house, params, query } = call
        const { shop, id, secret } = params
        return () =>
          derivedToken(secretName(shop, id), house.secret) === secret
            ? answerLater('application/pdf', async () => {
                // The paper is in the language of the link's query, the refusal in that of the
                // reader. The shop is opened only in here, after the token has matched.
                const language = await languageOf(query.lang)
                return pattiFile(house.shop(shop), id, language, query.paper).bytes()
              })
            : customerPage(
                tr('Patti'),
                `<h1>${tr('This link does not open anything.')}</h1><p>${tr('Ask the shop for a new one.')}</p>`,
                lang,
              )
      },
    },
  },
})
