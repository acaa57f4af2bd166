/*
 * Declares the desks of five service trades: a laundry, a supplier of guards, a firm for upkeep
 * contracts, a recharge counter and a travel agent. Each start prepares what its deeds build on
 * and returns the ids that they name after a dollar sign, or an empty object where they name none.
 * The deeds stand in working order, so a bag is entered before it is ready, and ready before it is
 * delivered.
 */
import type { Desk } from './desk'

/**
 * The two bags are alike but for the tag: 6 is made in start, 7 in the deeds. start lays the real
 * id over $meena.
 */
const bag = (tagNo: string) => ({
  tagNo,
  contactId: '$meena',
  customerName: 'Meena',
  express: true,
  pickup: true,
  delivery: false,
  lines: [{ item: 'Shirt', quantity: 4 }],
})

export const laundry: Desk = {
  trade: 'services',
  async start({ make, send }) {
    const { id: meena } = await make('/contacts', { displayName: 'Meena', phone: '9825012345' })
    const rates = [{ name: 'Shirt', ratePaise: 17_00 }]
    // The rates go in before the ticket, whose line names the item Shirt. At 17 rupees four shirts
    // come to 68 before express and handling. The deeds raise the rate to 20 ahead of bag 7, so
    // its four come to 80.
    await send('PUT /laundry/settings', { rates, expressBps: 3500, handlingFeePaise: 45_00 })
    const { id } = await make('/laundry/tickets', { ...bag('6'), contactId: meena })
    // Billed here, so that the first status deed meets a ticket that already has a bill.
    await send('POST /laundry/bill', { ids: [id] })
    return { meena }
  },
  reads: [
    '/laundry/settings',
    '/laundry/tickets?page=1&status=open',
    '/laundry/tickets/{id}',
    '/laundry/tickets?page=1&status=READY',
    '/laundry/tickets?page=1&status=DELIVERED',
    '/laundry/tickets?page=1&status=unbilled',
  ],
  deeds: [
    // Its bill is a draft.
    [
      'POST /laundry/tickets/{id}/status',
      { status: 'READY' },
      ['/laundry/tickets?page=1&status=open'],
    ],
    [
      'PUT /laundry/settings',
      { rates: [{ name: 'Shirt', ratePaise: 20_00 }], expressBps: 3500, handlingFeePaise: 45_00 },
    ],
    ['POST /laundry/tickets', bag('7')],
    [
      'POST /laundry/tickets/{id}/status',
      { status: 'READY' },
      ['/laundry/tickets?page=1&status=open'],
    ],
    [
      'POST /laundry/tickets/{id}/status',
      { status: 'DELIVERED' },
      ['/laundry/tickets?page=1&status=READY'],
    ],
  ],
  later: ['number', 'readyMessage'],
}

export const manpower: Desk = {
  trade: 'services',
  async start({ make, send }) {
    const { id: contactId } = await make('/contacts', { displayName: 'Silver Heights' })
    // 15,080 rupees over 26 working days are 580 a day. Three heads for 26 days would be 78
    // man-days; the deed enters 75.
    const guard = { post: 'Guard', shift: 'Day', heads: 3, rateMonthPaise: 15_080_00 }
    const { id: contract } = await make('/manpower/contracts', {
      contactId,
      siteName: 'Gate 2',
      kind: 'SECURITY',
      workingDays: 26,
      pfBps: 1200,
      esiBps: 325,
      bonusBps: 833,
      serviceChargeBps: 800,
      reverseCharge: false,
      posts: [guard],
    })
    // The deed has to name the post by its id, which is read from the month here. It is the same
    // month that the reads and the deed use.
    const { data } = await send<{ contract: { posts: { id: string }[] } }>(
      `GET /manpower/contracts/${contract}/month?month=2026-12`,
    )
    // There is no fallback as in other desks: a contract without posts throws here and ends the
    // start.
    return { contract, guard: data.contract.posts[0]!.id }
  },
  reads: ['/manpower/contracts', '/manpower/contracts/$contract/month?month=2026-12'],
  deeds: [
    [
      'PUT /manpower/contracts/$contract/month',
      { month: '2026-12', mandays: [75], posts: ['$guard'] },
    ],
  ],
  // The sums of the month, with everything that the law adds to wages.
  later: ['bill'],
}

export const maintenance: Desk = {
  trade: 'services',
  async start({ make }) {
    const { id: contactId } = await make('/contacts', { displayName: 'Hetal Joshi' })
    // Three visits a year, and the deeds deal with three: one done with parts, one skipped, one
    // done without parts.
    const { id } = await make('/amc/contracts', {
      contactId,
      siteAddress: '4 Ring Road',
      appliance: 'Lift',
      startOn: '2026-03-01',
      visitsPerYear: 3,
      amountPaise: 9_000_00,
      partsIncluded: false,
    })
    // The call goes to the contract's own path and so needs its id first. The id is not returned,
    // because no path or body below has a dollar name.
    await make(`/amc/contracts/${id}/call`, { notes: 'It is noisy' })
    return {}
  },
  reads: ['/amc/visits', '/amc/contracts?page=1', '/amc/contracts/{id}'],
  deeds: [
    [
      'POST /amc/visits/{id}/done',
      { technician: 'Ravi', parts: [{ name: 'Roller', quantity: 3, ratePaise: 145_00 }] },
      ['/amc/visits'],
    ],
    ['POST /amc/visits/{id}/skip', {}, ['/amc/visits']],
    ['POST /amc/visits/{id}/done', { parts: [] }, ['/amc/visits']],
  ],
}

const RECHARGE = { kind: 'MOBILE', provider: 'Tarang', useWallet: true, payMode: 'CASH' }

export const recharge: Desk = {
  trade: 'services',
  async start({ send }) {
    // Puts 4,000 rupees into the wallet before the first job, which is entered with useWallet.
    // This top-up has cash false, while the wallet deeds have it true.
    await send('POST /recharge/wallet', { kind: 'TOPUP', amountPaise: 4_000_00, cash: false })
    return {}
  },
  reads: ['/recharge/day', '/recharge/day?day=2026-12-22', '/recharge/unbilled'],
  deeds: [
    [
      'POST /recharge/jobs',
      { ...RECHARGE, facePaise: 399_00, feePaise: 10_00, commissionPaise: 12_00 },
    ],
    ['POST /recharge/wallet', { kind: 'TOPUP', amountPaise: 500_00, cash: true }],
    ['POST /recharge/wallet', { kind: 'WITHDRAW', amountPaise: 200_00, cash: true }],
    ['PUT /recharge/close', { day: '2026-12-22', countedCashPaise: 100_00 }],
    [
      'PUT /recharge/close',
      { day: '2026-12-22', countedCashPaise: 700_00, openingCashPaise: 650_00 },
    ],
  ],
  later: ['number', 'id', 'feePaymentId', 'commissionPaymentId'],
}

export const travel: Desk = {
  trade: 'services',
  // Nothing has to be there beforehand: the booking carries the customer's name and phone itself
  // and refers to no contact.
  start: async () => ({}),
  reads: [
    '/travel/bookings?page=1&status=open',
    '/travel/bookings/{id}',
    '/travel/bookings?page=1&status=commission',
    '/travel/bookings?page=1&status=all',
  ],
  deeds: [
    [
      'POST /travel/bookings',
      {
        customerName: 'Hetal Joshi',
        customerPhone: '9825044102',
        kind: 'AIR',
        description: 'Ahmedabad → Bengaluru',
        passengers: 2,
        farePaise: 11_840_00,
        serviceFeePaise: 500_00,
        commissionPaise: 355_20,
        passThrough: false,
      },
    ],
  ],
  later: ['number', 'bookedOn'],
}
