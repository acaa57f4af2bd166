/*
 * Lists the services a shop can connect, tests and disconnects them, and makes the codes for its
 * card. The list is open to whoever may read settings, and is told whether the reader is owner or
 * admin, the two roles that may test or disconnect. The kind of a card code comes from the path,
 * so it has to be one of CARD_CODES before cardCode sees it.
 */
import { z } from 'zod'
import type { Business } from '../../core/business/business'
import { CARD_CODES, cardCode } from '../../core/payments/cardCode'
import { gateways } from '../../core/collect/gateways'
import { disconnectService, integrationCards, testService } from '../../core/integrations/cards'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { everyMember, may, only } from '../../frame/rights'

export const answers = area({
  answers: {
    'GET /integrations': may('settings.read', ({ shop, user }) =>
      integrationCards(shop, user.role === 'owner' || user.role === 'admin'),
    ),
    'POST /integrations/{key}/test': only(['owner', 'admin'], ({ shop, params }) =>
      testService(shop, params.key),
    ),
    'DELETE /integrations/{key}': only(['owner', 'admin'], ({ shop, params }) =>
      disconnectService(shop, params.key),
    ),
    // All of it stands on the shop's bills, too.
    'GET /businesses/card-qr/{kind}': everyMember(({ shop, params }) =>
      cardCode(shop, readInput(z.enum(CARD_CODES), params.kind)),
    ),
  },
  deeds: {
    'changed the connected services': [
      'POST /integrations/{key}/test',
      'DELETE /integrations/{key}',
    ],
  },

  // The demo gateway is added switched off and without a passed test, with nothing but a masked
  // key.
  seed(shop) {
    // What customers reach the shop by, on its card and its standee.
    const reached = { phone: '9825010000', email: 'shop@mehta.example' }
    shop.records<Business>('business').change(shop.id, reached)
    gateways(shop).add({
      provider: 'cashfree',
      mode: 'test',
      keyIdMasked: 'TEST••••7710',
      isActive: false,
      lastTestOk: false,
    })
  },
})
