/*
 * Plays an evening in a restaurant on a simulated clock, against a test server. Requests of the
 * phones pass through their Network to answer, which sets the server's time and logs them, while
 * guests write dishes straight into the server's records. After closing, the line is made good,
 * and syncing takes turns with the till's billing until no order is open or the rounds run out.
 * Then the outcome is compared with ordered and paid. Choices here come from one seeded generator,
 * so a draw added or moved changes the evening that a seed gives.
 */
import { products } from '../../server/core/items/items'
import { dishes, openOrders, tellPhones } from '../../server/core/restaurant/orders'
import { testShop } from '../../server/demo/testShop'
import type { Application, Surroundings } from './bundle'
import { problemsOfEvening } from './checkEvening'
import { Clock } from './Clock'
import { CALM, Network } from './Network'
import { Phone } from './Phone'
import { createRandom } from './random'
import { lineOfDay, type Outcome } from './runDay'
import { TILL_HABITS, waiter, WAITER_HABITS, type Ordered, type Paid } from './waiter'

const HOUR = 3_600_000
/**
 * Bounds the billing: an order that can't be billed would otherwise keep the loop going for ever.
 */
const MOST_ROUNDS = 12

/**
 * Prices are in paise, with the separator before the paise: 45_50 is 45.50 rupees. Cola bears a
 * cess of 12 % besides 28 % GST, and Beer names no GST rate.
 */
const MENU = [
  { name: 'Thali', hsnCode: '996331', defaultGstRateBps: 500, sellingPricePaise: 220_00 },
  { name: 'Naan', hsnCode: '996331', defaultGstRateBps: 500, sellingPricePaise: 45_50 },
  {
    name: 'Cola',
    hsnCode: '2202',
    defaultGstRateBps: 2800,
    defaultCessBps: 1200,
    sellingPricePaise: 33_33,
  },
  { name: 'Beer', isLiquor: true, sellingPricePaise: 250_00 },
]

/**
 * Three phones at the same tables on a bad line: each dies now and then, or is out of reach for a while. Two
 * take orders, the third also makes the bills.
 */
export async function runEvening(
  seed: number,
  start: (around: Surroundings) => Application,
): Promise<Outcome> {
  const random = createRandom(seed)
  const server = testShop('restaurant')
  for (const dish of MENU) await server.make('/products', { unit: 'PLT', ...dish })
  await server.send('PATCH /businesses/shop-1', { barMode: true })
  const clock = new Clock(server.clock.now)
  const openedAt = clock.now
  // Shared by the phones and kept out here, since work makes a new waiter for each habit and what
  // was noted has to outlast it.
  const ordered: Ordered = new Map()
  const paid: Paid = new Set()
  const problems: string[] = []
  const log: string[] = []
  const say = (what: string) => log.push(`${((clock.now - openedAt) / 1000).toFixed(1)} ${what}`)

  async function answer(request: Request): Promise<Response> {
    server.clock.now = clock.now
    const path = new URL(request.url).pathname.replace('/api/v1', '')
    // A body can be read once, so a copy is read for the log and the server gets the request
    // unread.
    const body = await request.clone().text()
    const given = await server.app.request(request)
    const told = path === '/restaurant/sync' ? await given.clone().text() : ''
    say(
      `${request.headers.get('X-Device-Id')} ${request.method} ${path} ${body} → ${given.status} ${told}`,
    )
    return given
  }

  const phones = Array.from({ length: 3 }, (_, i) => {
    const network = new Network(clock, random, answer)
    return new Phone(`phone-${i + 1}`, clock, random, network, start)
  })

  async function signIn({ app, name }: Phone): Promise<void> {
    // A phone that comes back with both tokens needs just a sync.
    if ((await app.getToken()) && (await app.getRefreshToken())) return app.syncNow()
    const session = server.owner.signIn(name)
    await app.setSession(session.accessToken, session.refreshToken)
    await app.refreshSeller()
    const device = { deviceId: name, platform: 'android', label: name }
    const { data } = await server.phone(name)<{ offlineLine: unknown }>(
      'POST /devices/register',
      device,
    )
    await app.keepOfflineLine(data.offlineLine)
    await app.syncNow()
  }

  const restaurant = { isOpen: true }

  async function work(phone: Phone): Promise<void> {
    // Once the phone has been started again its number differs and this loop ends, since begin has
    // set off a new one. Without that, two loops would work one phone.
    const life = phone.starts
    const habits = phone === phones[0] ? TILL_HABITS : WAITER_HABITS
    while (restaurant.isOpen && phone.starts === life) {
      await clock.sleep(random.whole(0, 8000))
      if (!restaurant.isOpen || phone.starts !== life) return
      // Turns the line off, or on again, at about one step in 33. With 4 seconds between steps on
      // average, a state lasts some 130 seconds.
      if (random.chance(0.03)) phone.network.isConnected = !phone.network.isConnected
      const habit = random.pick(habits) ?? 'sync'
      say(`${phone.name} ${habit}`)
      const hands = waiter(phone, random, ordered, paid)
      // Not awaited, so the next habit may begin while this one is still under way.
      hands[habit]().catch((error: unknown) => {
        const told = error instanceof Error ? error.message : String(error)
        // Just that is what the bad line answers. As a part of a longer sentence it may hide a fault.
        if (told === 'Try again' || HONEST.some((words) => told.includes(words))) return
        problems.push(`${phone.name} ${habit}: ${error instanceof Error ? error.stack : told}`)
      })
    }
  }

  /** Guests order from their table's code, whoever else is busy there. */
  async function guests(): Promise<void> {
    while (restaurant.isOpen) {
      await clock.sleep(random.whole(1000, 60_000))
      const [order, item] = [
        random.pick(openOrders(server.shop)),
        random.pick(products(server.shop).list()),
      ]
      if (!restaurant.isOpen || !order || !item) continue
      // Guests don't pass through answer, so the server's time has to be set here too.
      server.clock.now = clock.now
      const now = new Date(clock.now).toISOString()
      dishes(server.shop).add({
        orderId: order.id,
        productId: item.id,
        name: item.name,
        quantity: '1',
        unitPricePaise: item.sellingPricePaise ?? 0,
        note: random.uuid(),
        status: 'PENDING',
        kotId: null,
        stationId: null,
        source: 'QR',
        voidReason: null,
        orderedAt: now,
        sentAt: null,
        readyAt: null,
        voidedAt: null,
      })
      tellPhones(server.shop, [order.id])
      say(`a guest orders ${item.name} at ${order.id}`)
    }
  }

  function begin(phone: Phone): void {
    phone.start(restaurant.isOpen && random.chance(0.8) ? random.whole(50, 900) : Infinity)
    void signIn(phone)
    void work(phone)
  }

  async function settle({ app }: Phone): Promise<void> {
    await app.syncNow()
    while (app.isSyncBusy()) await clock.sleep(100)
  }

  for (const phone of phones) {
    phone.start()
    await clock.until(signIn(phone), HOUR)
  }
  const mishaps = lineOfDay(random)
  for (const phone of phones) {
    phone.network.mishaps = mishaps
    // Set before begin, so that the first death after it leads to a restart too.
    phone.onEnd = () => {
      say(`${phone.name} DIES`)
      clock.after(random.whole(100, 30_000), () => begin(phone))
    }
    begin(phone)
  }
  void guests()
  await clock.until(clock.sleep(random.whole(60_000, 400_000)), HOUR)

  say('CLOSED')
  restaurant.isOpen = false
  for (const phone of phones) {
    phone.spare()
    phone.network.mishaps = CALM
  }
  // Longer than the 30 seconds that a restart may take, so a phone that died just before closing
  // is started again before the passes below.
  await clock.until(clock.sleep(300_000), HOUR)
  for (const phone of phones) phone.network.isConnected = true

  const [till] = phones
  const cashier = till && waiter(till, random, ordered, paid)
  // open starts at 1 so that at least one round is run. A round in which billAll gives 0 is the
  // last.
  for (let round = 0, open = 1; open > 0 && round < MOST_ROUNDS; round++) {
    // What one phone sends reaches the others with their next pass.
    for (const phone of [...phones, ...phones]) await clock.until(settle(phone), HOUR)
    open = cashier ? await clock.until(cashier.billAll(), HOUR) : 0
  }
  // Gives the bills of the last round a way to the other phones before the comparison.
  for (const phone of [...phones, ...phones]) await clock.until(settle(phone), HOUR)
  problems.push(...(await clock.until(problemsOfEvening(phones, server.shop, ordered, paid), HOUR)))
  for (const { name, warnings } of phones) {
    log.push(...warnings.map((warning) => `${name} said: ${warning}`))
  }
  server.database.close()
  return { problems, log }
}

/** What is refused since another phone, or another press, came first. */
const HONEST = [
  'This order is closed.',
  'This order is already closed.',
  'This order has just changed.',
  'Already sent to the kitchen',
  'Only a dish already sent can be reduced.',
  'Type a smaller quantity',
  'Every dish must be on exactly one bill',
  'Too few dishes',
  'A guest QR order is waiting.',
  'The server may have billed this table already.',
  'This order has not reached the server yet.',
  'No internet right now.',
  'The network is too slow',
  'Something went wrong on the way',
]
