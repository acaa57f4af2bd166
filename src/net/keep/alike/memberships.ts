/*
 * Describes a gym, a cable operator and the gym's renewals for the tests. An enrolment needs the
 * ids of a contact and a fee plan, and a plan that of its service item, so `start` makes them in
 * that order and hands back the ids that the deeds name. `renewal` builds on the gym's own start
 * and adds enrolments whose term or pause began earlier.
 */
import type { Desk } from './desk'

const OPEN = '/enrolments?page=1&limit=50&status=open'
const ALL = '/enrolments?page=1&limit=50'
/**
 * Holds the scan, which gives no day. The other attendance is entered for the 21st and shows on
 * the member's own list.
 */
const TODAY = '/member-desk/attendance?day=2026-12-22&section=gym'

/**
 * The deeds give Asha the number GYM-0001 before the scan uses it as its code, so these two cannot
 * change places. She is paused before she is resumed.
 */
export const gym: Desk = {
  trade: 'services',
  async start({ make }) {
    const person = (displayName: string, phone: string) =>
      make('/contacts', { displayName, phone, stateCode: '24' })
    const [asha, ravi] = [await person('Asha', '9825012345'), await person('Ravi', '9825054321')]
    const fee = { name: 'Gym fee', sacCode: '999723', defaultGstRateBps: 500 }
    const { id: serviceItemId } = await make('/service-items', fee)
    const pack = { section: 'gym', cycle: 'MONTHLY', durationDays: 30, sessions: 8 }
    const terms = { ...pack, name: 'Month', pricePaise: 1500_00, serviceItemId }
    const { id: month } = await make('/fee-plans', terms)
    const { id: member } = await make('/enrolments', {
      contactId: asha.id,
      feePlanId: month,
      startOn: '2026-12-01',
      tradeFields: { accessCardNo: '77' },
    })
    // Despite its name, `bill` is the id of Ravi's enrolment, the one that a deed cancels.
    const { id: bill } = (await make('/enrolments', {
      contactId: ravi.id,
      feePlanId: month,
      startOn: '2026-12-10',
    })) as { id: string }
    return { asha: asha.id, ravi: ravi.id, month, member, bill }
  },
  reads: [
    '/fee-plans?page=1&limit=100',
    OPEN,
    '/enrolments/{id}',
    '/enrolments?page=1&limit=50&status=PAUSED',
    '/enrolments?page=1&limit=50&status=CANCELLED',
    ALL,
    TODAY,
    '/enrolments/$member/attendance',
  ],
  deeds: [
    [
      'POST /enrolments',
      {
        contactId: '$ravi',
        feePlanId: '$month',
        startOn: '2026-12-22',
        confirmDuplicate: true,
        tradeFields: { accessCardNo: '78' },
      },
    ],
    ['PATCH /enrolments/$member', { tradeFields: { memberNo: 'GYM-0001', accessCardNo: '79' } }],
    ['POST /enrolments/$member/attendance', { day: '2026-12-21' }],
    ['POST /member-desk/attendance/scan', { code: 'GYM-0001', via: 'CARD' }],
    ['POST /enrolments/$member/sessions', {}],
    ['POST /enrolments/$member/pause', { until: '2026-12-29', reason: 'Travels' }],
    ['POST /enrolments/$member/resume', {}],
    ['POST /enrolments/$bill/cancel', { reason: 'Moved' }],
  ],
  later: ['number', 'memberNo', 'markId', 'bills'],
}

/**
 * The first two payments, 300 and 200 rupees, are split so that the second goes past what the
 * first left open. Cash comes to 300 and 10, so a handover of 250 leaves 60 with the collector.
 */
export const cable: Desk = {
  trade: 'services',
  async start({ make, send, owner }) {
    const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
    const fee = { name: 'Cable', sacCode: '998465', defaultGstRateBps: 1800 }
    const { id: serviceItemId } = await make('/service-items', fee)
    const terms = { section: 'subscription', cycle: 'MONTHLY', pricePaise: 400_00, serviceItemId }
    const { id: feePlanId } = await make('/fee-plans', { ...terms, name: 'Basic' })
    const { id: home } = await make('/enrolments', {
      contactId,
      feePlanId,
      startOn: '2026-12-01',
      tradeFields: { accountNo: 'C-1', area: 'East' },
    })
    // The enrolment's page names its bill, which is issued here so that there is something due
    // when the deeds collect.
    const { data } = await send<{ bills: { id: string }[] }>(`GET /enrolments/${home}`)
    await send(`POST /invoices/${data.bills[0]?.id}/issue`, {})
    // The owner, who also signs in on the phone, is the collector. One deed names receipt 7 from
    // this book of 1 to 50, and the others leave the number out.
    const range = { collectorUserId: owner.id, label: 'A', fromNo: 1, toNo: 50 }
    return { home, collector: owner.id, book: (await make('/member-desk/cable/books', range)).id }
  },
  reads: [
    OPEN,
    '/enrolments/{id}',
    '/enrolments/collection?month=2026-12',
    '/enrolments/fees-due',
    '/member-desk/cable/books',
    '/member-desk/cable/collectors',
    '/member-desk/cable/day?day=2026-12-22',
    '/member-desk/cable/complaints?status=live',
  ],
  deeds: [
    [
      'POST /member-desk/cable/collect',
      { enrolmentId: '$home', amountPaise: 300_00, source: 'CASH', bookId: '$book' },
    ],
    [
      'POST /member-desk/cable/collect',
      { enrolmentId: '$home', amountPaise: 200_00, source: 'UPI', bookId: '$book' },
    ],
    [
      'POST /member-desk/cable/collect',
      {
        enrolmentId: '$home',
        amountPaise: 10_00,
        source: 'CASH',
        bookId: '$book',
        receiptNo: '7',
      },
    ],
    // All of it is for the months to come.
    [
      'POST /member-desk/cable/collect',
      { enrolmentId: '$home', amountPaise: 400_00, source: 'UPI', bookId: '$book' },
    ],
    [
      'POST /member-desk/cable/handover',
      { collectorUserId: '$collector', day: '2026-12-22', handedPaise: 250_00 },
    ],
    [
      'POST /member-desk/cable/complaints',
      { enrolmentId: '$home', category: 'NO_SIGNAL', description: 'Since the storm' },
    ],
  ],
  later: ['number'],
}

export const renewal: Desk = {
  ...gym,
  // Whoever goes back to the list reads it after the member's page.
  reads: ['/fee-plans?page=1&limit=100', OPEN, '/enrolments/{id}', ALL],
  deeds: [
    ['POST /enrolments/$paid/renew', {}],
    ['POST /enrolments/$ended/renew', {}],
    ['POST /enrolments/$frozen/resume', {}],
    [
      'POST /enrolments',
      {
        contactId: '$ravi',
        feePlanId: '$month',
        startOn: '2026-10-12',
        confirmDuplicate: true,
        tradeFields: { memberNo: 'GYM-0900' },
      },
    ],
  ],
  // Three states are set up: `paid` is Asha's running month, `ended` ran out before today, and
  // `frozen` is paused.
  async start(server) {
    const ids = await gym.start(server)
    const { member: paid = '', ravi: contactId, month: feePlanId } = ids
    // Thirty days from 1 November are over well before 22 December. Ravi already has an enrolment
    // on this plan, so a further one has to say that it is meant.
    const lapsed = { contactId, feePlanId, startOn: '2026-11-01', confirmDuplicate: true }
    const { id: ended } = await server.make('/enrolments', lapsed)
    // Only these two get their first bill issued; the one that is paused below keeps its bill as
    // it was made.
    for (const id of [paid, ended]) {
      const { data } = await server.send<{ bills: { id: string }[] }>(`GET /enrolments/${id}`)
      await server.send(`POST /invoices/${data.bills[0]?.id}/issue`, {})
    }
    const rests = { contactId, feePlanId, startOn: '2026-12-10', confirmDuplicate: true }
    const { id: frozen } = await server.make('/enrolments', rests)
    const { now } = server.clock
    // Takes the server back five days, from 22 to 17 December, so that the pause falls after the
    // start on the 10th and has lasted five days when the phone resumes it. The clock is put right
    // again before anything else is done.
    server.clock.now = now - 5 * 86_400_000
    await server.send(`POST /enrolments/${frozen}/pause`, {})
    server.clock.now = now
    return { ...ids, paid, ended, frozen }
  },
}
