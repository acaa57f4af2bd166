import { startSession } from '../../server/core/sessions'
import { testShop } from '../../server/demo/testShop'
import type { Application, Surroundings } from './bundle'
import { problemsIn } from './check'
import { Clock } from './Clock'
import { CALM, Network, type Mishaps } from './Network'
import { actions, emptyJournal, HABITS } from './person'
import { Phone } from './Phone'
import { createRandom } from './random'

export interface Outcome {
  problems: string[]
  /** What happened, for whoever looks into a failure. */
  log: string[]
}

const PHONES = 3
/** Until every pending change is through; pictures go a few at a time. */
export const ROUNDS = 3

/** A busy day in a shop whose line is bad and whose phones die, and what its books say afterwards. */
export async function runDay(
  seed: number,
  start: (around: Surroundings) => Application,
): Promise<Outcome> {
  const random = createRandom(seed)
  const server = testShop('kirana')
  const clock = new Clock(server.clock.now)
  const log: string[] = []
  const startedAt = clock.now
  const say = (what: string) => {
    log.push(`${((clock.now - startedAt) / 1000).toFixed(1)} ${what}`)
  }
  const journal = emptyJournal()
  const problems: string[] = []
  const fail = (phone: Phone, what: string, error: unknown) => {
    const told = error instanceof Error ? (error.stack ?? error.message) : String(error)
    problems.push(`${phone.name} ${what}: ${told}`)
  }

  const mishaps: Mishaps = {
    lost: random.next() * 0.2,
    answerLost: random.next() * 0.2,
    answerCut: random.next() * 0.1,
    twice: random.next() * 0.2,
    late: random.next() * 0.05,
    refused: random.next() * 0.1,
    expired: random.next() * 0.05,
  }

  const answer = async (request: Request) => {
    server.clock.now = clock.now
    const name = `${request.method} ${new URL(request.url).pathname.slice('/api/v1'.length)}`
    const body = await request.clone().text()
    const given = await server.app.request(request)
    say(`${request.headers.get('X-Device-Id')} ${name} ${body} → ${given.status}`)
    return given
  }

  async function prepare(phone: Phone): Promise<void> {
    phone.start()
    const { app } = phone
    const session = startSession(server.house, 'user-owner-shop-1', server.shop.id, phone.name)
    await app.setSession(session.accessToken, session.refreshToken)
    await app.refreshSeller()
    const { data } = await server.phone(phone.name)<{ offlineLine: unknown }>(
      'POST /devices/register',
      { deviceId: phone.name, platform: 'android', label: phone.name },
    )
    await app.keepOfflineLine(data.offlineLine)
    await app.syncNow()
  }

  const phones = Array.from({ length: PHONES }, (_, i) => {
    const name = `phone-${i + 1}`
    return new Phone(name, clock, random, new Network(clock, random, answer), start)
  })
  const hour = 3_600_000
  for (const phone of phones) await clock.until(prepare(phone), hour)

  let isOpen = true
  async function work(phone: Phone): Promise<void> {
    const life = phone.starts
    while (isOpen && phone.starts === life) {
      await clock.sleep(random.whole(0, 12_000))
      if (!isOpen || phone.starts !== life) return
      const habit = random.pick(HABITS) ?? 'sync'
      say(`${phone.name} ${habit}`)
      actions(phone, { clock, random, journal, say })
        [habit]()
        .catch((error: unknown) => fail(phone, habit, error))
    }
  }
  const begin = (phone: Phone) => {
    phone.start(isOpen && random.chance(0.8) ? random.whole(1, 600) : Infinity)
    void phone.app.syncNow()
    void work(phone)
  }
  for (const phone of phones) {
    phone.network.mishaps = mishaps
    phone.onEnd = () => {
      say(`${phone.name} DIES`)
      clock.after(random.whole(100, 30_000), () => begin(phone))
    }
    begin(phone)
  }
  await clock.until(clock.sleep(random.whole(20_000, 240_000)), hour)

  // The shop closes. What is still on its way arrives, and the line is good again.
  isOpen = false
  for (const phone of phones) {
    phone.spare()
    phone.network.mishaps = CALM
    phone.network.isConnected = true
  }
  await clock.until(clock.sleep(300_000), hour)
  for (const phone of phones) phone.network.isConnected = true
  say('CLOSED')

  const settle = async (phone: Phone) => {
    await phone.app.syncNow()
    while (phone.app.isSyncBusy()) await clock.sleep(100)
  }
  for (let round = 0; round < ROUNDS; round++) {
    for (const phone of phones) await clock.until(settle(phone), hour)
  }
  // All have sent everything; each now sees what the others sent last.
  for (const phone of phones) await clock.until(settle(phone), hour)
  problems.push(...(await clock.until(problemsIn(phones, server.shop, journal), hour)))
  for (const phone of phones) {
    log.push(...phone.warnings.map((warning) => `${phone.name} said: ${warning}`))
  }
  server.database.close()
  return { problems, log }
}
