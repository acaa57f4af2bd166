import { bills } from '../../server/core/bills/bills'
import { cancelBill } from '../../server/core/bills/cancel'
import type { Business } from '../../server/core/business/business'
import { testShop } from '../../server/demo/testShop'
import { eq } from '#/store/clauses'
import type { Application, Surroundings } from './bundle'
import { problemsIn } from './check'
import { Clock } from './Clock'
import { openYard } from './deskDeeds'
import { CALM, Network, type Mishaps } from './Network'
import { actions, emptyJournal, HABITS } from './person'
import { Phone } from './Phone'
import { createRandom, type Random } from './random'

export interface Outcome {
  problems: string[]
  /** What happened, for whoever looks into a failure. */
  log: string[]
}

const PHONES = 3
/** After so many passes on a good line nothing may be left to send. */
const ROUNDS = 3
const HOUR = 3_600_000

/** A good line, a bad one, or one on which hardly anything gets through. */
export function lineOfDay(random: Random): Mishaps {
  const share = (most: number) => random.next() * most * badness
  const badness = random.pick([0, 1, 1, 1, 3]) ?? 1
  return {
    lost: share(0.2),
    answerLost: share(0.2),
    answerCut: share(0.1),
    twice: share(0.2),
    late: share(0.05),
    refused: share(0.1),
    strange: share(0.1),
    restarts: share(0.02),
    blocked: share(0.1),
    expired: share(0.05),
  }
}

/** A busy day in a shop whose line is bad and whose phones die, and what its books say afterwards. */
export async function runDay(
  seed: number,
  start: (around: Surroundings) => Application,
): Promise<Outcome> {
  const random = createRandom(seed)
  const server = testShop('kirana')
  const yard = await openYard(server.make)
  const clock = new Clock(server.clock.now)
  const openedAt = clock.now
  const journal = emptyJournal()
  const problems: string[] = []
  const log: string[] = []
  const say = (what: string) => {
    log.push(`${((clock.now - openedAt) / 1000).toFixed(1)} ${what}`)
  }

  async function answer(request: Request): Promise<Response> {
    server.clock.now = clock.now
    const path = new URL(request.url).pathname.replace('/api/v1', '')
    const body = await request.clone().text()
    const given = await server.app.request(request)
    const from = request.headers.get('X-Device-Id')
    say(`${from} ${request.method} ${path} ${body} → ${given.status}`)
    return given
  }

  const phones = Array.from({ length: PHONES }, (_, i) => {
    const network = new Network(clock, random, answer)
    return new Phone(`phone-${i + 1}`, clock, random, network, start)
  })

  async function signIn(phone: Phone): Promise<void> {
    const { app, name } = phone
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

  function tidyDrafts(): void {
    for (const draft of bills(server.shop).list({ where: { status: 'DRAFT' } })) {
      cancelBill(server.shop, draft.id, 'Not known')
      say(`the desk cancels draft ${draft.id}`)
    }
  }

  const billsWithoutGst = random.chance(0.3)

  /** On most days nobody does: the phone's total is then the one in the books. */
  function changeShop(): void {
    if (!billsWithoutGst) return
    const registrationType = random.pick(['regular', 'composition'] as const) ?? 'regular'
    server.shop.records<Business>('business').change(server.shop.id, { registrationType })
    journal.isRepriced = true
    say(`the owner makes the shop ${registrationType}`)
  }

  const shop = { isOpen: true }

  async function work(phone: Phone): Promise<void> {
    const life = phone.starts
    while (shop.isOpen && phone.starts === life) {
      await clock.sleep(random.whole(0, 12_000))
      if (!shop.isOpen || phone.starts !== life) return
      const habit = random.pick(HABITS) ?? 'sync'
      say(`${phone.name} ${habit}`)
      const person = actions(phone, {
        clock,
        random,
        journal,
        say,
        signIn,
        tidyDrafts,
        changeShop,
        yard,
      })
      person[habit]().catch((error: unknown) => {
        const told = error instanceof Error ? error.stack : String(error)
        // Saved from a form whose record went while it was open, as when the phone was emptied: whoever typed
        // it is told. Whether anything is gone that was saved is looked at in the end.
        if (/has no record|no longer on this/.test(told ?? '')) return
        // Whoever is told that the phone's date is wrong puts it right; nothing was saved.
        if (told?.includes('This phone says that today is')) {
          phone.clockErrorMs = 0
          return
        }
        problems.push(`${phone.name} ${habit}: ${told}`)
      })
    }
  }

  function begin(phone: Phone): void {
    phone.start(shop.isOpen && random.chance(0.8) ? random.whole(1, 600) : Infinity)
    void signIn(phone)
    void work(phone)
  }

  /** Whoever reads that a bill is cancelled, and knows that it is not, presses "Retry sync". */
  async function sendCancelled({ app }: Phone): Promise<void> {
    for (const bill of await app.invoices.query(eq('sync_status', 'error')).fetch()) {
      if (bill.syncError === 'This bill is cancelled.') await app.retrySync(bill)
    }
  }

  async function settle(phone: Phone): Promise<void> {
    await sendCancelled(phone)
    await phone.app.syncNow()
    while (phone.app.isSyncBusy()) await clock.sleep(100)
  }

  for (const phone of phones) {
    phone.start()
    await clock.until(signIn(phone), HOUR)
  }
  const mishaps = lineOfDay(random)
  for (const phone of phones) {
    phone.network.mishaps = mishaps
    phone.onEnd = () => {
      say(`${phone.name} DIES`)
      clock.after(random.whole(100, 30_000), () => begin(phone))
    }
    begin(phone)
  }
  await clock.until(clock.sleep(random.whole(20_000, 240_000)), HOUR)

  say('CLOSED')
  shop.isOpen = false
  for (const phone of phones) {
    phone.spare()
    phone.network.mishaps = CALM
  }
  // What is still on its way arrives, and whoever has a form open saves it.
  await clock.until(clock.sleep(300_000), HOUR)
  for (const phone of phones) phone.network.isConnected = true
  // One round more: each phone then sees what the others sent last.
  for (let round = 0; round <= ROUNDS; round++) {
    for (const phone of phones) await clock.until(settle(phone), HOUR)
  }
  problems.push(...(await clock.until(problemsIn(phones, server.shop, journal), HOUR)))
  for (const { name, warnings } of phones) {
    log.push(...warnings.map((warning) => `${name} said: ${warning}`))
  }
  server.database.close()
  return { problems, log }
}
