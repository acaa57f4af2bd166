/*
 * Lets a shop set up its payment gateway and make, check and stop payment links, and serves the
 * pages on which customers pay through them. The shop's own calls ask for a right or a role, while
 * the pages are open to whoever has the address. Such an address is first turned into a Place, by
 * a short code or by the longer path, and openedLink then judges the secret, so both kinds of
 * address share one way through looks and pays.
 */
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
import { CODED_LINKS, codedLink } from '../../core/parties/codedLinks'
import { readerOf } from '../../core/parties/reader'
import { needsRegistration, setRegistered } from '../../core/business/registrations'
import { area, type OpenCall, type Prepared } from '../../frame/area'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * What it takes to open a link: the shop it belongs to, its id, and the secret from the address.
 * Having one proves nothing yet, as the secret is still to be compared.
 */
interface Place {
  shop: Shop
  id: string
  secret: string
}

/**
 * Null means that the address leads nowhere; the page then says so.
 */
type Find<Route extends string> = (call: OpenCall<Route>) => Place | null

/**
 * The code does two things: it finds the link, and it is handed on as the secret.
 */
function byCode({ house, params }: OpenCall<'/{code}'>): Place | null {
  const found = codedLink(house, 'paymentLink', params.code)
  return found && { ...found, secret: params.code }
}

/** As the links of an earlier version name themselves. */
const byPath = ({ house, params }: OpenCall<'/{shop}/{link}/{secret}'>): Place => ({
  shop: house.shop(params.shop),
  id: params.link,
  secret: params.secret,
})

/**
 * Passes a null on, so that an unknown address and a link that does not open end at the same page.
 */
const openedAt = (at: Place | null) => at && openedLink(at.shop, at.id, at.secret)

/**
 * Works in two steps: what has to be waited for, the reader, is fetched in begin, and the function
 * it returns does the rest without waiting. Looking changes no payment, so an application that
 * previews the address does no harm to the bill.
 */
const looks = <Route extends string>(find: Find<Route>): Prepared<Route> => ({
  async begin(call) {
    const reader = await readerOf(call)
    return () => payPage(openedAt(find(call)), reader)
  },
})

const pays = <Route extends string>(find: Find<Route>): Prepared<Route> => ({
  async begin(call) {
    const reader = await readerOf(call)
    return () => {
      // The link is looked up inside the second step. From here to payLink nothing is awaited, so
      // no other request in this process comes between finding it active and paying it.
      const at = find(call)
      const link = openedAt(at)
      // Pressed twice, it is paid once.
      if (!at || link?.status !== 'ACTIVE') return payPage(link, reader)
      const { amount } = call.body(z.object({ amount: z.string() }))
      const amountPaise = rupeesToPaise(plainTyping(amount, true))
      // Nothing, zero and what cannot be read as an amount are refused here, as is a sum above the
      // link's. Paying less is allowed: ₹652 on a link of ₹1,652 is taken as a part.
      if (!amountPaise || amountPaise > link.amountPaise) {
        const problem = reader.tr('Type an amount in rupees, at most what the bill asks for.')
        return payPage(link, reader, problem)
      }
      payLink(at.shop, at.id, amountPaise)
      // Reads the link anew, since `link` still has the state from before the payment.
      return payPage(openedAt(at), reader)
    }
  },
})

export const answers = area({
  answers: {
    'GET /payment-gateway/settings': may('payments.read', ({ shop }) => gatewaySettings(shop)),
    'POST /payment-gateway/settings/{provider}/test': only(
      ['owner', 'admin'],
      ({ shop, params }) => {
        // Comes first, so that a shop without the registration is refused before its gateway is
        // touched.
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
      // A link made through this gateway would otherwise go on asking for money after the gateway
      // is gone.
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

  tables: CODED_LINKS,

  pages: {
    'GET /p/{code}': looks(byCode),
    'POST /p/{code}': pays(byCode),
    'GET /pay/{shop}/{link}/{secret}': looks(byPath),
    'POST /pay/{shop}/{link}/{secret}': pays(byPath),
  },
  // Gives a demo shop the registration and an active gateway in test mode, without which making a
  // link would be refused.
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
