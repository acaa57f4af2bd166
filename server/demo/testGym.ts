/*
 * Builds an in-memory shop for membership tests, with one member and a service for each kind of
 * plan, and returns helpers that share its clock. A test makes a plan, enrols the member in it,
 * moves the day on and reads the enrolment with its bills. Moving the day also runs the enrolment
 * job, so what falls due is handled before the next request.
 */
import type { Enrolment } from '#/desks/memberships/rules/enrolment'
import type { Bill } from '../core/bills/bills'
import { runEnrolments } from '../core/memberships/clock'
import type { Saved } from '../frame/records'
import type { Client } from '../frame/testServer'
import { testShop } from './testShop'

const MORNING = 'T09:00:00+05:30'

/**
 * The section picks the service of a plan. With a price of 100000 paise added, the plan is called
 * "Plan of 1000".
 */
export const GYM = { section: 'gym', cycle: 'MONTHLY' }
export const CLASS = { section: 'coaching', cycle: 'ONE_TIME' }
export const CABLE = { section: 'subscription', cycle: 'MONTHLY' }

/** A shop that enrols people: a gym, a class and a cable operator. */
export async function testGym(today: string) {
  const server = testShop('services', `${today}${MORNING}`)
  // Joins anew for each request, so a sign-in from before the clock was moved is never reused.
  const { make, shop, clock, join } = server
  // A phone signs in again on another day.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  const service = async (name: string, sacCode: string, defaultGstRateBps: number) =>
    (await make('/service-items', { name, sacCode, defaultGstRateBps })).id
  const services = {
    gym: await service('Gym fee', '999723', 500),
    coaching: await service('Course fee', '999293', 1800),
    subscription: await service('Cable', '998465', 1800),
  }
  const person = async (displayName: string) =>
    (await make('/contacts', { displayName, stateCode: '24' })).id
  const contactId = await person('Asha Rao')
  // The terms are spread last, so a test can replace the name or the service too.
  const plan = (terms: {
    section: string
    cycle: string
    pricePaise: number
    [more: string]: unknown
  }) =>
    make('/fee-plans', {
      name: `Plan of ${terms.pricePaise / 100}`,
      serviceItemId: services[terms.section as keyof typeof services],
      ...terms,
    })
  // The clock is set first, because the run works with the shop's time.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}${MORNING}`)
    runEnrolments(shop)
  }
  const enrol = async (feePlanId: string, startOn: string, more = {}) => {
    const body = { contactId, feePlanId, startOn, ...more }
    const { data, error } = await send<{ id: string; billProblem: string | null }>(
      'POST /enrolments',
      body,
    )
    // An enrolment can be saved while its bill fails, so both kinds of trouble stop the test.
    if (error || data.billProblem) throw new Error(error ?? data.billProblem ?? '')
    return data.id
  }
  const read = async (id: string) => (await send<Enrolment>(`GET /enrolments/${id}`)).data
  const deed = (id: string, name: string, body = {}) => send(`POST /enrolments/${id}/${name}`, body)
  // Reads the bills afresh and goes from the end of the list to its start; those no longer in
  // draft are passed over.
  const issueAll = async (id: string) => {
    for (const { id: bill, status } of (await read(id)).bills.toReversed()) {
      if (status === 'DRAFT') await send(`POST /invoices/${bill}/issue`, {})
    }
  }
  const billAt = async (id: string, at = 0) =>
    (await send<Saved<Bill>>(`GET /invoices/${(await read(id)).bills[at]?.id}`)).data
  // The new send must come after the spread, or the server's own would replace it.
  return {
    ...server,
    send,
    person,
    plan,
    on,
    enrol,
    read,
    deed,
    issueAll,
    billAt,
    contactId,
    services,
  }
}
