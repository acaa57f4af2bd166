/*
 * Describes two desks of a clinic, a laboratory and a dentist, as data for the tests: what the
 * server holds, what the phone reads, and what is then done there. In both, `start` leaves work
 * for Kiran that is billed to Imran. The deeds touch that first, then raise a price and take new
 * work for Imran through its stages. Their order matters, as later deeds find their record in
 * lists that earlier ones have changed.
 */
import type { CarePlan } from '#/desks/care/rules/plan'
import type { Desk } from './desk'

/**
 * The phone reads this list, and deeds take its first row. By the second set of results that has
 * to be Imran's order, as only his has an ECG.
 */
const OPEN = '/lab/orders?page=1&status=open'
const IMRAN = { displayName: 'Imran', phone: '9825012345' }
const TEST = { sample: 'Blood', hours: 5, unit: 'mg/dL', range: null }

/**
 * Sugar goes from 85 to 90 rupees before Imran's order, which names it without a rate. ECG is not
 * in the settings, so it brings its own 300 rupees.
 */
export const lab: Desk = {
  trade: 'clinic',
  async start({ make, send }) {
    // The settings come first, as the order below gives its test by name alone.
    await send('PUT /lab/settings', { tests: [{ ...TEST, name: 'Sugar', ratePaise: 85_00 }] })
    const imran = (await make('/contacts', IMRAN)).id
    const tests = [{ name: 'Sugar' }]
    const { id } = await make('/lab/orders', { patientName: 'Kiran', tests })
    // Kiran's order was made without a contact, so the bill has to name one.
    await send(`POST /lab/orders/${id}/bill`, { contactId: imran })
    return { imran }
  },
  reads: [
    '/lab/settings',
    OPEN,
    '/lab/orders/{id}',
    '/lab/orders?page=1&status=ready',
    '/lab/orders?page=1&status=unbilled',
    '/lab/orders?page=1&status=all',
    '/lab/orders/{id}',
  ],
  deeds: [
    // Its bill is a draft.
    [
      'POST /lab/orders/{id}/results',
      { results: [{ name: 'Sugar', result: '92', flag: '' }] },
      [OPEN],
    ],
    ['PUT /lab/settings', { tests: [{ ...TEST, name: 'Sugar', ratePaise: 90_00 }] }],
    [
      'POST /lab/orders',
      {
        patientName: 'Imran',
        contactId: '$imran',
        tests: [{ name: 'Sugar' }, { name: 'ECG', ratePaise: 300_00 }],
      },
    ],
    [
      'POST /lab/orders/{id}/results',
      {
        results: [
          { name: 'Sugar', result: '141', flag: 'HIGH' },
          { name: 'ECG', result: 'normal', flag: '' },
        ],
      },
      [OPEN],
    ],
    ['POST /lab/orders/{id}/status', { status: 'REPORTED' }, [OPEN]],
    [
      'POST /lab/orders/{id}/results',
      { results: [{ name: 'ECG', result: 'odd', flag: 'ABNORMAL' }], isCorrection: true },
      ['/lab/orders?page=1&status=ready'],
    ],
    ['POST /lab/orders/{id}/status', { status: 'DELIVERED' }, ['/lab/orders?page=1&status=all']],
  ],
  later: ['number', 'sampleNo', 'reportNo'],
}

/**
 * Deeds go from the first plan here to the first visit on its page: one moves Imran's visit from
 * the 23rd to the 24th, the next marks it done on the 22nd, both by the same route.
 */
const PLANS = '/care/plans?section=dental&page=1&status=open'

/** GST comes on top of what only makes people look better. */
const WHITENING = { section: 'dental', name: 'Whitening', ratePaise: 2_500_00, sac: '999722' }

/** A dentist. */
export const care: Desk = {
  trade: 'clinic',
  // Scaling costs 800 rupees here and 900 by the time Imran's plan is made. Filling is not listed,
  // so its deed gives a rate of 500 rupees.
  async start({ make, send }) {
    const listed = { section: 'dental', name: 'Scaling', ratePaise: 800_00, sac: null }
    await send('PUT /care/settings/dental', { procedures: [listed, WHITENING] })
    const visits = [{ plannedOn: '2026-12-22', procedure: 'Scaling' }]
    const imran = (await make('/contacts', IMRAN)).id
    const { id } = await make('/care/plans', { section: 'dental', patientName: 'Kiran', visits })
    // Visits are completed and billed by their own ids, so the plan is read back to learn them.
    const { data } = await send<CarePlan>(`GET /care/plans/${id}`)
    const visitIds = data.visits?.map((visit) => visit.id) ?? []
    const done = { status: 'DONE', doneOn: '2026-12-22' }
    await send(`POST /care/visits/${visitIds[0]}/complete`, done)
    await send(`POST /care/plans/${id}/bill`, { visitIds, contactId: imran })
    return { imran }
  },
  reads: [
    '/care/settings?section=dental',
    PLANS,
    '/care/plans/{id}',
    '/care/plans?section=dental&page=1&status=unbilled',
    '/care/plans?section=dental&page=1&status=closed',
    '/care/due?section=dental&days=7',
  ],
  deeds: [
    // A visit of it stands on a draft.
    [
      'POST /care/plans/{id}/repeat',
      { startOn: '2026-12-24', everyDays: 7, times: 1, procedure: 'Scaling' },
      [PLANS],
    ],
    [
      'PUT /care/settings/dental',
      {
        procedures: [
          { section: 'dental', name: 'Scaling', ratePaise: 900_00, sac: null },
          WHITENING,
        ],
      },
    ],
    [
      'POST /care/plans',
      {
        section: 'dental',
        patientName: 'Imran',
        contactId: '$imran',
        visits: [{ plannedOn: '2026-12-23', procedure: 'Scaling' }],
      },
    ],
    [
      'POST /care/plans/{id}/repeat',
      { startOn: '2026-12-26', everyDays: 7, times: 2, procedure: 'Filling', ratePaise: 500_00 },
      [PLANS],
    ],
    [
      'POST /care/visits/{id}/complete',
      { status: 'PLANNED', plannedOn: '2026-12-24' },
      [PLANS, '/care/plans/{id}', 'visits'],
    ],
    [
      'POST /care/visits/{id}/complete',
      { status: 'DONE', doneOn: '2026-12-22', note: 'Fine' },
      [PLANS, '/care/plans/{id}', 'visits'],
    ],
    ['POST /care/plans/{id}/close', {}, [PLANS]],
  ],
  later: ['number', 'planNumber'],
}
