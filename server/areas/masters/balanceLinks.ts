/*
 * Lets staff make and stop links to a customer's account, and shows the account to whoever opens
 * one. Both answers ask for the rights in SEES_DUES, while the page asks for none and goes by the
 * shop, link and secret in its path.
 */
import { balancePage, makeBalanceLink, stopBalanceLinks } from '../../core/parties/balanceLinks'
import { readerOf } from '../../core/parties/reader'
import { originOf } from '../../core/documents/originOf'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'

/** Whoever may not see what a customer owes does not hand it on. */
const SEES_DUES = ['payments.read', 'accounting.read'] as const

export const answers = area({
  answers: {
    'POST /contacts/{id}/balance-link': may(SEES_DUES, (call) =>
      makeBalanceLink(call.shop, call.params.id, originOf(call)),
    ),
    'DELETE /contacts/{id}/balance-link': may(SEES_DUES, ({ shop, params }) =>
      stopBalanceLinks(shop, params.id),
    ),
  },

  deeds: {
    'made a link to a customer’s account': ['POST /contacts/{id}/balance-link'],
    'stopped the links to a customer’s account': ['DELETE /contacts/{id}/balance-link'],
  },

  pages: {
    'GET /balance/{shop}/{link}/{secret}': {
      // The reader is awaited first, so that the function returned here can look up the shop and
      // build the page without waiting.
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const { house, params } = call
          return balancePage(house.shop(params.shop), params.link, params.secret, reader)
        }
      },
    },
  },
})
