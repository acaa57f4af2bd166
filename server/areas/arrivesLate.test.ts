/*
 * Checks that work done without a signal comes to the same as work sent at once. Each entry of a
 * table prepares a shop and gives back a deed, what others change meanwhile, and a way to read the
 * result. `outcome` plays an entry in one of two orders, deed first or changes first, and dates
 * the deed to the same minute in both. The in-time run supplies the expected value, so a new entry
 * needs no figure of its own, but it does need changes that could spoil the late result.
 */
import { expect, test } from 'vitest'
import type { ManpowerMonth } from '#/desks/manpower/rules/contract'
import { marks as delivered } from '../core/delivery/markRecords'
import { heldOn } from '../core/held/heldMoney'
import { production } from '../core/factory/production'
import { fees } from '../core/memberships/feeRecords'
import { marks as muster } from '../core/projects/muster'
import { rentals } from '../core/rentals/rentals'
import { orders } from '../core/restaurant/orders'
import { testShop } from '../demo/testShop'
import type { Trade } from '../demo/trades'
import type { Client } from '../frame/testServer'

const TODAY = '2026-12-22'
const MINUTE = 60_000

type Server = ReturnType<typeof testShop>

/**
 * One case, prepared but not yet played: `outcome` sends the deed and the changes in the order it
 * wants and calls `read` once at the end.
 */
interface Late {
  /** What somebody does without a signal. */
  deed: readonly [route: string, body: object]
  by?: Client
  /** What others change before the phone is back. */
  changes: readonly (readonly [route: string, body: object])[]
  /** What the deed comes to. */
  read: () => unknown
}

/**
 * Prepares 500 chairs at 10_00 and a booking of 9 that is not sent yet. With so many in stock, a
 * refusal cannot come from a lack of chairs.
 */
const chairsForRent = async ({ make, send }: Server) => {
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const chair = { name: 'Chair', sacCode: '997319', defaultGstRateBps: 1800 }
  const { id } = await make('/service-items', { ...chair, sellingPricePaise: 10_00 })
  await send(`PUT /rentals/stock/${id}`, { ownedQty: '500' })
  const booking = {
    contactId,
    rateBasis: 'DAY',
    graceHours: 0,
    outAt: `${TODAY}T16:00:00+05:30`,
    dueBackAt: '2026-12-24T16:00:00+05:30',
    lines: [{ serviceItemId: id, quantity: '9' }],
  }
  return { id, booking }
}

/**
 * Leaves the enrolment unsent, so that one case can make it the deed and another can send it while
 * preparing.
 */
const member = async ({ make, shop }: Server) => {
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const fee = { name: 'Gym fee', sacCode: '999723', defaultGstRateBps: 500 }
  const { id: serviceItemId } = await make('/service-items', fee)
  const pack = { section: 'gym', cycle: 'MONTHLY', durationDays: 30, sessions: 8 }
  const terms = { ...pack, name: 'Month', pricePaise: 1_500_00, serviceItemId }
  const { id: feePlanId } = await make('/fee-plans', terms)
  return { shop, feePlanId, enrolment: { contactId, feePlanId, startOn: TODAY } }
}

/**
 * Gives back tools, not a finished case: `worker` is the route that changes the labourer, `mark`
 * builds a muster call without sending it, and `read` pairs the half days with the wage beside
 * them, so that a mark at the wrong wage shows.
 */
const site = async ({ make, shop }: Server) => {
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran' })
  const work = { name: 'House', contractValuePaise: 5_00_000_00, startOn: TODAY }
  const { id } = await make('/contract-projects', { ...work, contactId })
  const ravi = { name: 'Ravi', dailyWagePaise: 700_00 }
  const { id: workerId } = await make('/contract-projects/labour/workers', ravi)
  return {
    worker: `PATCH /contract-projects/labour/workers/${workerId}`,
    mark: (halfDays: number) =>
      [
        `PUT /contract-projects/${id}/muster`,
        { day: TODAY, marks: [{ workerId, halfDays, otMinutes: 0 }] },
      ] as const,
    read: () =>
      muster(shop)
        .list()
        .map(({ halfDays, dailyWagePaise }) => [halfDays, dailyWagePaise]),
  }
}

/**
 * The key becomes the name of the test. The trade stands beside the function because the shop is
 * opened with it before anything can be prepared.
 */
const DEEDS: Record<string, [Trade, (server: Server) => Promise<Late>]> = {
  'a deposit for a booking that was cancelled': [
    'services',
    async (server) => {
      const { booking } = await chairsForRent(server)
      const { id: sourceId } = await server.make('/rentals', booking)
      // The deposit was taken while the booking still stood, so the 900_00 have to be held
      // although the booking is cancelled when the phone reports them.
      return {
        deed: [`POST /rentals/${sourceId}/deposit`, { amountPaise: 900_00, source: 'CASH' }],
        changes: [[`POST /rentals/${sourceId}/status`, { status: 'CANCELLED', reason: 'Ill' }]],
        read: () => heldOn(server.shop, { kind: 'rental-deposit', sourceId }).heldPaise,
      }
    },
  ],
  'a booking at the rate that was told': [
    'services',
    async (server) => {
      const { id, booking } = await chairsForRent(server)
      // Two changes of price, so that neither the latest rate of 14_00 nor the 12_00 before it can
      // pass for the 10_00 that held when the booking was made.
      return {
        deed: ['POST /rentals', booking],
        changes: [12_00, 14_00].map((sellingPricePaise) => [
          `PATCH /service-items/${id}`,
          { sellingPricePaise },
        ]),
        read: () =>
          rentals(server.shop)
            .list()
            .map(({ lines }) => lines.map(({ ratePaise }) => ratePaise)),
      }
    },
  ],
  'a booking at the rate of its season that was told': [
    'services',
    async (server) => {
      const { id, booking } = await chairsForRent(server)
      const weddings = (ratePaise: number) => ({
        seasons: [{ label: 'Weddings', from: TODAY, to: '2027-02-20', ratePaise }],
      })
      // The season covers the day the chairs go out. Afterwards the plain price moves to 12_00 and
      // the season to 18_00, so a late booking that took either present figure would miss the
      // 15_00.
      await server.send(`PUT /rentals/stock/${id}`, weddings(15_00))
      return {
        deed: ['POST /rentals', booking],
        changes: [
          [`PATCH /service-items/${id}`, { sellingPricePaise: 12_00 }],
          [`PUT /rentals/stock/${id}`, weddings(18_00)],
        ],
        read: () =>
          rentals(server.shop)
            .list()
            .map(({ lines }) => lines.map(({ ratePaise }) => ratePaise)),
      }
    },
  ],
  'a member at the fee that was told': [
    'services',
    async (server) => {
      const { shop, feePlanId, enrolment } = await member(server)
      return {
        deed: ['POST /enrolments', enrolment],
        changes: [[`PATCH /fee-plans/${feePlanId}`, { pricePaise: 1_800_00 }]],
        read: () =>
          fees(shop)
            .list()
            .map(({ worthPaise }) => worthPaise),
      }
    },
  ],
  'a session before the break': [
    'services',
    async (server) => {
      // A session needs a member to count against, so here the enrolment is part of the
      // preparation. The pack has 8 sessions and the late deed is sent twice: a repeat that
      // counted would leave one fewer than in time.
      const { id } = await server.make('/enrolments', (await member(server)).enrolment)
      const left = async () =>
        (await server.send<{ sessionsLeft: number }>(`GET /enrolments/${id}`)).data.sessionsLeft
      return {
        deed: [`POST /enrolments/${id}/sessions`, {}],
        changes: [[`POST /enrolments/${id}/pause`, { until: '2026-12-30', reason: 'Travels' }]],
        read: left,
      }
    },
  ],
  'a day of work before the raise, of somebody who has left': [
    'contractor',
    async (server) => {
      const { worker, mark, read } = await site(server)
      // By the time the mark arrives the wage is 900_00 and the labourer inactive. Neither may
      // touch a day worked before.
      return {
        deed: mark(2),
        changes: [
          [worker, { dailyWagePaise: 900_00 }],
          [worker, { isActive: false }],
        ],
        read,
      }
    },
  ],
  'a day of work that the office has put right since': [
    'contractor',
    async (server) => {
      const { mark, read } = await site(server)
      // In time, the office's 1 follows the 2 and replaces it. Late, the 2 arrives last but was
      // made first, so the correction has to stand.
      return { deed: mark(2), changes: [mark(1)], read }
    },
  ],
  'man-days that were counted again since': [
    'services',
    async ({ make, send }) => {
      const { id: contactId } = await make('/contacts', { displayName: 'Silver Heights' })
      const guard = { post: 'Guard', shift: 'Day', heads: 3, rateMonthPaise: 15_080_00 }
      const { id } = await make('/manpower/contracts', {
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
      const month = '2026-12'
      const at = `/manpower/contracts/${id}/month`
      const { data } = await send<ManpowerMonth>(`GET ${at}?month=${month}`)
      // Man-days travel as a list beside the ids of their posts, so the ids are read from the
      // month first. One post means one figure.
      const posts = data.contract.posts.map((post) => post.id)
      const count = (days: number) => [`PUT ${at}`, { month, mandays: [days], posts }] as const
      return {
        deed: count(75),
        changes: [count(70)],
        read: async () => (await send<ManpowerMonth>(`GET ${at}?month=${month}`)).data.mandays,
      }
    },
  ],
  'a loan on bags on which less is lent by now': [
    'mandi',
    async ({ make, send }) => {
      const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi' })
      const { id } = await make('/warehouse/lots', {
        depositorContactId,
        commodity: 'Potatoes',
        goodsKind: 'VEGETABLES',
        season: '2026-27',
        ratePerBagPaise: 110_00,
        loanPerBagPaise: 150_00,
        interestBps: 1200,
      })
      const at = `/warehouse/lots/${id}`
      await make(`${at}/entries`, { kind: 'IN', bags: 10, onDate: TODAY })
      const loan = { kind: 'LOAN', amountPaise: 1_500_00, source: 'CASH', onDate: TODAY }
      // 10 bags at 150_00 allow exactly the 1_500_00 that is lent. After the change they allow
      // 1_000_00, so a loan held against the limit of its arrival would be refused.
      return {
        deed: [`POST ${at}/entries`, loan],
        changes: [[`PATCH ${at}`, { loanPerBagPaise: 100_00 }]],
        read: async () => (await send(`GET ${at}`)).data['principalPaise'],
      }
    },
  ],
  'what was made by the recipe of that hour': [
    'manufacturing',
    async ({ make, send, shop }) => {
      const goods = { hsnCode: '3406', sellingPricePaise: 10_00 }
      const [wax, candle] = [
        await make('/products', { ...goods, name: 'Wax', unit: 'KGS' }),
        await make('/products', { ...goods, name: 'Candle', unit: 'PCS' }),
      ]
      // The wax for 10 candles. With '1' the 100 candles of the deed take 10 KGS, with '2' they
      // would take 20, and the production lines tell which recipe was used.
      const recipe = (quantity: string) =>
        [
          'PUT /manufacturing/boms',
          { productId: candle.id, outputQty: '10', lines: [{ productId: wax.id, quantity }] },
        ] as const
      await send(...recipe('1'))
      return {
        deed: [
          'POST /manufacturing/production',
          { productId: candle.id, quantity: '100', producedOn: TODAY },
        ],
        changes: [recipe('2')],
        read: () =>
          production(shop)
            .list()
            .map(({ lines }) => lines.map(({ millis }) => millis)),
      }
    },
  ],
  'a table that was billed by somebody who only takes orders by now': [
    'restaurant',
    async ({ send, shop, join }) => {
      const order = {
        id: 'o1',
        orderType: 'DINE_IN',
        tableId: 't1',
        openedAt: `${TODAY}T05:00:00Z`,
      }
      const sync = (row: object) => ({ orders: [row], kots: [], items: [] })
      await send('POST /restaurant/sync', sync(order))
      const ravi = join(shop, 'staff', 'ravi')
      const billed = { id: 'o1', status: 'BILLED', billedDishes: {}, billedAt: order.openedAt }
      // He bills as staff and is a captain when the phone is back, so the late bill has to be
      // judged by the role he had.
      return {
        deed: ['POST /restaurant/sync', sync(billed)],
        by: ravi,
        changes: [[`PATCH /businesses/team-members/${ravi.id}/role`, { role: 'captain' }]],
        read: () => orders(shop).get('o1').status,
      }
    },
  ],
  'milk on a route that somebody else walks by now': [
    'kirana',
    async ({ make, send, shop, join }) => {
      const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
      const milk = { name: 'Milk', hsnCode: '0401', unit: 'LTR', sellingPricePaise: 58_00 }
      const { id: productId } = await make('/products', { ...milk, defaultGstRateBps: 0 })
      const household = { contactId, productId, quantity: '1', route: 'North' }
      const { id: subscriptionId } = await make('/delivery/subscriptions', household)
      const [ravi, sonu] = [join(shop, 'staff', 'ravi'), join(shop, 'staff', 'sonu')]
      await send('PUT /delivery/assignments', { route: 'North', userId: ravi.id })
      const mark = { subscriptionId, day: TODAY, status: 'DELIVERED' }
      // The route goes to somebody else and the one who delivered falls to viewer. His mark still
      // has to be taken, since the route was his when he made it.
      return {
        deed: ['PUT /delivery/marks', { marks: [mark] }],
        by: ravi,
        changes: [
          ['PUT /delivery/assignments', { route: 'North', userId: sonu.id }],
          [`PATCH /businesses/team-members/${ravi.id}/role`, { role: 'viewer' }],
        ],
        read: () =>
          delivered(shop)
            .list()
            .map(({ status, quantity }) => [status, quantity]),
      }
    },
  ],
}

/** What the deed comes to when it arrives before the changes, or after them, and its first answer is lost. */
async function outcome(name: string, isLate: boolean): Promise<unknown> {
  const [trade, start] = DEEDS[name]!
  const server = testShop(trade, `${TODAY}T06:00:00Z`)
  const { deed, by = server.owner, changes, read } = await start(server)
  // `send` moves the clock on a minute before it sends, so this is the time of the in-time deed,
  // and the late one claims the same.
  const at = new Date(server.clock.now + MINUTE).toISOString()
  const waited = { 'X-Made-At': at, 'X-Recorded-At': at }
  // The key stays the same at both late sendings, so the second has to be known as a repeat. In
  // time no moment of making is sent: spreading `false` adds nothing.
  const send = async () => {
    server.clock.now += MINUTE
    const headers = { 'Idempotency-Key': 'one', 'X-Device-Id': 'phone-1', ...(isLate && waited) }
    expect((await by.send(...deed, headers)).error).toBeUndefined()
  }
  // Each change gets a minute of its own and comes from a second device, so the changes keep a
  // clear order and none shares the time of the deed.
  const change = async () => {
    for (const [route, body] of changes) {
      server.clock.now += MINUTE
      const headers = { 'X-Edit-Reason': 'Changed' }
      expect((await server.phone('phone-2')(route, body, headers)).error).toBeUndefined()
    }
  }
  const steps = isLate ? [change, send, send] : [send, change]
  // Brings the clock up to `at`, so that the first change falls a minute after the moment the late
  // deed claims. Without this both would bear the same time.
  server.clock.now += isLate ? MINUTE : 0
  for (const step of steps) await step()
  return read()
}

test.each(Object.keys(DEEDS))('counts as if there had been a signal: %s', async (name) => {
  const inTime = await outcome(name, false)
  // Two runs that read nothing would be equal, too; this keeps undefined or 0 from passing as a
  // match.
  expect(inTime).toBeTruthy()
  expect(await outcome(name, true)).toEqual(inTime)
})
