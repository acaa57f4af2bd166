import { z } from 'zod'
import { plainTyping } from '#/billing/plainTyping'
import { rupeesToPaise } from '#/billing/units'
import {
  activateGateway,
  gateways,
  gatewaySettings,
  removeGateway,
  testGateway,
} from '../../core/collect/gateways'
import {
  checkLink,
  listLinks,
  makeLink,
  openedLink,
  payLink,
  stopLink,
  stopLinksOf,
} from '../../core/collect/paymentLinks'
import { payPage } from '../../core/collect/payPage'
import { originOf } from '../../core/documents/originOf'
import { readerOf } from '../../core/parties/reader'
import { needsRegistration, setRegistered } from '../../core/business/registrations'
import { area } from '../../frame/area'
import { may, only } from '../../frame/rights'

export const answers = area({
  answers: {
    'GET /payment-gateway/settings': may('payments.read', ({ shop }) => gatewaySettings(shop)),
    'POST /payment-gateway/settings/{provider}/test': only(
      ['owner', 'admin'],
      ({ shop, params }) => {
        needsRegistration(shop, 'collect')
        return testGateway(shop, params.provider)
      },
    ),
    'POST /payment-gateway/settings/{provider}/activate': only(
      ['owner', 'admin'],
      ({ shop, params }) => {
        needsRegistration(shop, 'collect')
        return activateGateway(shop, params.provider)
      },
    ),
    'DELETE /payment-gateway/settings/{provider}': only(['owner', 'admin'], ({ shop, params }) => {
      removeGateway(shop, params.provider)
      stopLinksOf(shop, params.provider)
    }),
    'GET /payment-links/invoices/{invoiceId}': may('billing.read', (call) =>
      listLinks(call.shop, call.params.invoiceId, originOf(call)),
    ),
    'POST /payment-links/invoices/{invoiceId}': may('payments.write', (call) => {
      needsRegistration(call.shop, 'collect')
      return makeLink(call.shop, call.params.invoiceId, originOf(call))
    }),
    'POST /payment-links/{linkId}/refresh': may('billing.read', (call) =>
      checkLink(call.shop, call.params.linkId, originOf(call)),
    ),
    'POST /payment-links/{linkId}/cancel': may('payments.write', (call) =>
      stopLink(call.shop, call.params.linkId, originOf(call)),
    ),
  },

  deeds: {
    'changed the payment gateway': [
      'POST /payment-gateway/settings/{provider}/test',
      'POST /payment-gateway/settings/{provider}/activate',
      'DELETE /payment-gateway/settings/{provider}',
    ],
    'changed a payment link': [
      'POST /payment-links/{linkId}/refresh',
      'POST /payment-links/{linkId}/cancel',
    ],
  },

  pages: {
    'GET /pay/{shop}/{link}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const { house, params } = call
          return payPage(openedLink(house.shop(params.shop), params.link, params.secret), reader)
        }
      },
    },
    'POST /pay/{shop}/{link}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => {
          const { house, params, body } = call
          const shop = house.shop(params.shop)
          const open = () => openedLink(shop, params.link, params.secret)
          const link = open()
          // Pressed twice, it is paid once.
          if (link?.status !== 'ACTIVE') return payPage(link, reader)
          const { amount } = body(z.object({ amount: z.string() }))
          const amountPaise = rupeesToPaise(plainTyping(amount, true))
          if (!amountPaise || amountPaise > link.amountPaise) {
            const problem = reader.tr('Type an amount in rupees, at most what the bill asks for.')
            return payPage(link, reader, problem)
          }
          payLink(shop, params.link, amountPaise)
          return payPage(open(), reader)
        }
      },
    },
  },
  seed(shop) {
    setRegistered(shop, 'collect')
    gateways(shop).add({
      provider: 'razorpay',
      mode: 'test',
      keyIdMasked: 'rzp_test_••••4821',
      isActive: true,
      lastTestOk: true,
    })
  },
})
