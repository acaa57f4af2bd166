/*
 * Plays each desk's day on a phone against a test server in the same process, and checks that what
 * the phone shows while its writes wait is what the server says once it has them. `open` builds
 * the shop and the phone, `act` does one deed, `look` reads the desk's paths into a map, and
 * `faultsOf` looks, reconnects, sends, looks again and compares the two maps. Phone and server
 * share one moving clock. Two more tests hold the desks against the writes that may wait, and a
 * new shop's answers against the reads that are kept.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { AREAS } from '#server/areas/table'
import { testShop } from '#server/demo/testShop'
import { refreshServices } from '#/billing/services'
import { collectionList, findSubscribers } from '#/desks/memberships/client'
import type { Enrolment } from '#/desks/memberships/rules/enrolment'
import { documents } from '#/platform/files'
import { setNetworkState } from '#/platform/network.node'
import { database } from '#/store/database'
import { forgetBusiness } from '#/store/sync/business'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { api, sendKeptWrites } from '../../client'
import { isRecord } from '../../isRecord'
import { newPress } from '../../requestHeaders'
import { clearSession, setSession } from '../../session'
import { KEEP_FILE } from '../file'
import { isKeptRead, QUEUED_WRITES, queuedWriteRoute } from '../paths'
import { dismissKeptRefusals, forgetKept, keptWaitingNow, withMadeIds } from '../store'
import * as clinic from './clinic'
import type { Deed, Desk } from './desk'
import { differences } from './differences'
import * as factory from './factory'
import * as jewellery from './jewellery'
import * as mandi from './mandi'
import * as memberships from './memberships'
import * as pharmacy from './pharmacy'
import * as projects from './projects'
import * as realty from './realty'
import { rentals } from './rentals'
import * as retail from './retail'
import * as services from './services'
import * as transport from './transport'

/**
 * Each export of a desk's module becomes a case under its own name, so a constant exported there
 * would be run as a desk too. Of two exports with the same name the later spread wins, and the
 * other would drop out unnoticed.
 */
const DESKS: Readonly<Record<string, Desk>> = {
  rentals,
  ...clinic,
  ...factory,
  ...jewellery,
  ...mandi,
  ...memberships,
  ...pharmacy,
  ...projects,
  ...realty,
  ...retail,
  ...services,
  ...transport,
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  // Only `Date` is faked: timers stay real, so awaited work still comes to its end. The day is the
  // one that the desks write into their paths and bodies, and on another day their lists of today
  // would miss the deeds.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-12-22T06:00:00Z') })
})
// Network state, session and kept writes belong to modules and not to one phone, so without this
// the next desk would begin with what the last one left.
afterEach(async () => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  vi.useRealTimers()
  setNetworkState({ connected: true, reachable: true })
  await clearSession()
  await forgetKept()
  await documents.remove(KEEP_FILE)
})

/**
 * Where `look` met an error it holds a text and no record, and that counts as a list without rows.
 */
const rowsOf = (answer: unknown, rows = 'items'): readonly { id: string }[] =>
  isRecord(answer) && Array.isArray(answer[rows]) ? answer[rows] : []

/** A shop, and a phone that has read it. */
async function open({ trade, start, reads }: Desk) {
  const server = testShop(trade, new Date().toISOString())
  let isConnected = true
  // Only path and query reach the server's app. Without a signal this throws, as a real `fetch`
  // does when it reaches nobody, instead of answering with an error status.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (!isConnected) throw new TypeError('Failed to fetch')
    const { pathname, search } = new URL(url)
    return server.app.request(pathname + search, init)
  })
  await database.reset()
  forgetBusiness()
  // `start` speaks to the server directly, so the phone knows of these records only once it has
  // read them.
  const ids = await start(server)
  const { accessToken, refreshToken } = server.owner.signIn('phone-1')
  await setSession(accessToken, refreshToken)
  await pushNowAndWait()
  await refreshServices()

  /** Nobody does two things in the same moment. */
  function wait(): void {
    vi.setSystemTime(Date.now() + 60_000)
    server.clock.now = Date.now()
  }
  const connect = (connected: boolean) => {
    wait()
    isConnected = connected
    setNetworkState({ connected, reachable: connected })
  }
  // A name that `start` did not give becomes "no name" in the text, so a misspelt one can be seen
  // in the path or the body.
  const filled = (text: string) =>
    text.replaceAll(/\$(\w+)/g, (_, name: string) => ids[name] ?? `no ${name}`)

  /** Everything that somebody can look at, by its path. */
  async function look(asked = (path: string) => path): Promise<Record<string, unknown>> {
    // A path with `{id}` takes its rows from the last list read before it, so the paths are read
    // one by one and the order of `reads` counts. An error is kept as its message: a page that the
    // phone cannot show then differs from the server's instead of ending the test.
    const seen: Record<string, unknown> = {}
    let list: readonly { id: string }[] = []
    for (const path of reads.map(filled).map(asked)) {
      if (!path.includes('{id}')) {
        seen[path] = await api.get(path).catch((error: Error) => error.message)
        list = rowsOf(seen[path])
        continue
      }
      for (const { id } of list) {
        const page = path.replace('{id}', id)
        seen[page] = await api.get(page).catch((error: Error) => error.message)
      }
    }
    return seen
  }

  // With the plans' list, '/care/plans/{id}' and 'visits' it opens the first plan's page and gives
  // the id of its first visit. It reads through `api`, so without a signal it picks from what the
  // phone itself shows.
  async function firstOf([list, page, rows]: NonNullable<Deed[2]>): Promise<string> {
    const id = rowsOf(await api.get(filled(list)))[0]?.id ?? 'nothing'
    if (!page) return id
    return rowsOf(await api.get(page.replace('{id}', id)), rows)[0]?.id ?? 'nothing'
  }

  async function act([route, body = {}, of]: Deed): Promise<void> {
    wait()
    const [method = '', path = ''] = filled(route).split(' ')
    const asked = path.replace('{id}', of ? await firstOf(of) : '')
    // Going through text lets one replacement reach ids at any depth, such as a `productId` within
    // `lines`.
    const sent: unknown = JSON.parse(filled(JSON.stringify(body)))
    const { headers } = await newPress()
    const write = { POST: api.post, PUT: api.put, PATCH: api.patch }[method]
    await write?.(asked, sent, { headers })
  }

  return { connect, look, act }
}

it('does every write that may wait', () => {
  // The routes go in as the desks write them, with `{id}` and "$member" unfilled. A new entry in
  // QUEUED_WRITES fails here until some desk has a deed for it.
  const done = new Set(
    Object.values(DESKS).flatMap(({ deeds }) =>
      deeds.map(([route]) => {
        const [method = '', path = ''] = route.split(' ')
        return queuedWriteRoute(method, path)
      }),
    ),
  )
  expect(QUEUED_WRITES.filter((write) => !done.has(write))).toEqual([])
})

it('keeps what a new shop says, so that a desk knows it without a signal, too', async () => {
  const { send } = testShop('mandi')
  const kept = AREAS.flatMap(({ answers }) => Object.keys(answers)).filter((route) => {
    const [method, path = ''] = route.split(' ')
    return method === 'GET' && !path.includes('{') && isKeptRead(path)
  })
  // If the filter let nothing through, the check below would pass without having looked at
  // anything.
  expect(kept.length).toBeGreaterThan(40)
  const said = await Promise.all(kept.map(async (route) => [route, (await send(route)).data]))
  expect(said.filter(([, data]) => isRecord(data) && Object.keys(data).length === 0)).toEqual([])
})

/** What the phone shows otherwise than the server, once that has all of it. */
async function faultsOf(
  { connect, look }: Awaited<ReturnType<typeof open>>,
  { later }: Desk,
): Promise<string[]> {
  // The phone must be without a signal here, or this first look would already show the server's
  // answers.
  const waiting = await look()
  connect(true)
  await sendKeptWrites()
  // Refusals are read before they are dismissed, and dismissed so that the next round does not
  // report them again.
  const refused = keptWaitingNow('shop-1')?.refused ?? []
  await dismissKeptRefusals('shop-1')
  // By now the server has given its ids to what was made here.
  const shown = JSON.parse(await withMadeIds('shop-1', JSON.stringify(waiting)))
  // The server's paths lead the comparison, so one that the phone had not shown comes out as a
  // fault. The paths are keys in the text above, so the phone's ids are replaced in them as well.
  return [
    ...refused.map(({ path, reason }) => `${path}: ${reason}`),
    ...Object.entries(await look()).flatMap(([path, there]) =>
      differences(shown[path], there, new Set(later)).map((each) => `${path} ${each}`),
    ),
  ]
}

/** Each thing is done on what the one before it left: that waits as well, or the server has it. */
const WAYS = ['without a signal all day', 'with a signal in between'] as const

const CASES = Object.entries(DESKS).flatMap(([name, desk]) =>
  WAYS.map((way) => ({ name, desk, way })),
)

it.each(CASES)('shows what waits as the server will: $name, $way', async ({ desk, way }) => {
  const phone = await open(desk)
  await phone.look()
  // `faultsOf` ends with a signal and a fresh look, so with a round for each deed the next one
  // starts from the server's own answers.
  const rounds = way === WAYS[0] ? [desk.deeds] : desk.deeds.map((deed) => [deed])
  const faults: object[] = []
  for (const deeds of rounds) {
    phone.connect(false)
    for (const deed of deeds) await phone.act(deed)
    const wrong = await faultsOf(phone, desk)
    if (wrong.length > 0) faults.push({ after: deeds.map(([route]) => route).join(', '), wrong })
  }
  expect(faults).toEqual([])
})

const { dairy, yard } = mandi
const { cable, gym } = memberships
// The screen of today asks for no day.
const recharge = { ...services.recharge, reads: ['/recharge/day', '/recharge/unbilled'] }

it.each(Object.entries({ cable, dairy, gym, recharge, yard }))(
  'begins a day without a signal since last night: %s',
  async (_, desk) => {
    vi.setSystemTime('2026-12-21T14:00:00Z')
    const phone = await open(desk)
    // Reads the 21st wherever the desk names the 22nd, so the phone loses its signal before it has
    // read any list of the day on which the deeds are done.
    await phone.look((path) => path.replaceAll('2026-12-22', '2026-12-21'))
    phone.connect(false)
    vi.setSystemTime('2026-12-22T01:00:00Z')
    for (const deed of desk.deeds) await phone.act(deed)
    vi.setSystemTime('2026-12-22T06:30:00Z')
    expect(await faultsOf(phone, desk)).toEqual([])
  },
)

it('finds a door on the first of a month, among more than a page holds', async () => {
  vi.setSystemTime('2026-12-31T14:00:00Z')
  const { connect } = await open({
    ...cable,
    reads: [],
    async start(server) {
      const ids = await cable.start(server)
      // `cable.start` does not hand back its fee plan, so the plan's id comes from the enrolment.
      // With the 60 made below there are 61 subscribers.
      const { data } = await server.send<Enrolment>(`GET /enrolments/${ids['home']}`)
      for (let no = 0; no < 60; no += 1) {
        const { id: contactId } = await server.make('/contacts', { displayName: `Home ${no}` })
        const { feePlanId } = data
        await server.make('/enrolments', { contactId, feePlanId, startOn: '2026-12-01' })
      }
      return ids
    },
  })
  await findSubscribers('')
  await collectionList('2026-12')
  connect(false)
  vi.setSystemTime('2027-01-01T02:00:00Z')
  // Nothing of January has been read, so the answer has to come from the two reads of December.
  // The lengths must match too: one more home found would fail.
  expect(await findSubscribers('home 59')).toMatchObject([{ customerName: 'Home 59' }])
})
