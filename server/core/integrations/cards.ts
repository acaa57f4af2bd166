/*
 * Turns the entries of SERVICES into cards for a shop, and tests or disconnects one of them by its
 * key. Both actions go through serviceOf, which refuses an unknown key, and end in cardOf, so the
 * caller gets the card as it stands afterwards. Only the time of the last test is stored here.
 */
import type { IntegrationCard, IntegrationTestResult } from '#/growth/client'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { needsRegistration, registrationsOf } from '../business/registrations'
import { type Service, SERVICES } from './services'

interface Test {
  testedAt: string
}

const tests = (shop: Shop) => shop.records<Test>('integrationTest')

function cardOf(shop: Shop, service: Service, canEdit: boolean): IntegrationCard {
  // Takes the functions off, so that what is spread into the card is plain data.
  const { family, stateOf, test, worked: _worked, disconnect, ...told } = service
  // While this is true stateOf is not asked: some services say there that they are on for every
  // shop.
  const waits = family !== undefined && !registrationsOf(shop)[family]
  return {
    ...told,
    ...(waits ? { status: 'not_connected' } : stateOf(shop)),
    availableAfterRegistration: waits,
    // Their keys stay on the server.
    values: disconnect ? {} : null,
    fields: [],
    canEdit,
    canTest: test !== undefined,
    webhook: null,
    lastTestedAt: tests(shop).find(service.key)?.testedAt ?? null,
  }
}

const serviceOf = (key: string): Service =>
  SERVICES.find((service) => service.key === key) ??
  refuse(404, 'NOT_FOUND', 'This service is not there.')

export const integrationCards = (shop: Shop, canEdit: boolean): IntegrationCard[] =>
  SERVICES.map((service) => cardOf(shop, service, canEdit))

export function testService(shop: Shop, key: string): IntegrationTestResult {
  const service = serviceOf(key)
  if (service.family) needsRegistration(shop, service.family)
  if (service.stateOf(shop).status === 'not_connected') {
    refuse(409, 'NOT_CONNECTED', 'This service is not connected.')
  }
  if (!service.test) {
    return refuse(409, 'NOT_TESTABLE', 'This service cannot be tested from here.')
  }
  const problem = service.test(shop)
  const test = { testedAt: new Date(shop.db.now()).toISOString() }
  // Kept whether the test passed or failed, and before cardOf reads it back; a test that throws
  // leaves the former time.
  tests(shop).put(key, test, test)
  return {
    card: cardOf(shop, service, true),
    ok: problem === null,
    detail: problem ?? service.worked ?? 'it answered',
  }
}

export function disconnectService(shop: Shop, key: string): IntegrationCard {
  const service = serviceOf(key)
  if (!service.disconnect) {
    return refuse(409, 'MANAGED_ELSEWHERE', 'This service is not disconnected here.')
  }
  service.disconnect(shop)
  return cardOf(shop, service, true)
}
