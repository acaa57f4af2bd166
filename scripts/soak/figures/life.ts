/*
 * Opens a shop on a test server and fills it with contacts, goods, services, opening stock and
 * accounts, all drawn from one seed. `openShop` sets up the server and its moving clock, builds
 * the `Life`, and lets `fill` make the first records through the same `make` that later deeds use.
 * A request goes from `make` to `send` to `ask`: `ask` signs in again when needed and throws on a
 * lost answer, `send` logs and counts, `make` keeps only the id. The weeks that follow share this
 * one `Life` and change its lists, log and clock.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Business } from '#server/core/business/business'
import { keepConsent } from '#server/core/consents'
import { savePreferences } from '#server/core/settings/preferences'
import { testShop } from '#server/demo/testShop'
import type { Answered, Client } from '#server/frame/testServer'
import { createRandom, type Random } from '../random'
import { type Kind, SHOPS } from './shops'

const DAY = 86_400_000
/** After a while a phone signs in again. */
const SESSION = 600_000

type Send = <Data>(route: string, body?: object) => Promise<Answered<Data>>

/** One shop, and whom and what its deeds are about. Everything is drawn by the seed, its days too. */
export interface Life extends Omit<ReturnType<typeof testShop>, 'send' | 'make'> {
  name: string
  kind: Kind
  random: Random
  customers: string[]
  suppliers: { contactId?: string; vendorName: string; vendorGstin?: string }[]
  items: string[]
  services: string[]
  accounts: string[]
  today: () => string
  /** Today, or some days before: not everything is typed when it happens. */
  someDay: () => string
  /** For a deed: it stands in the log. */
  send: Send
  /** For a question. */
  ask: Send
  /**
   * Emptied before each round of figures: an answer kept longer would tell of the shop as it was
   * before later deeds.
   */
  answers: Map<string, unknown>
  /** The id of what was made; a refusal makes nothing. */
  make: (path: string, body: object) => Promise<string | undefined>
  log: string[]
  /** The kinds of requests: one that is always refused would prove nothing. */
  tried: Set<string>
  done: Set<string>
}

/**
 * A UUID: 8 hex digits, a dash, then 27 more digits and dashes, 36 in all. `replaceAll` throws on
 * a pattern without the `g` flag.
 */
const ID = /[\da-f]{8}-[\da-f-]{27}/g

const nameOf = (seed: number): string => {
  const names = Object.keys(SHOPS)
  // Seeds count from 1 and go round the shops: with three of them, seeds 1 to 4 would give the
  // first, second, third and first again. Seed 0 would give index -1, and so no name.
  return names[(seed - 1) % names.length]!
}

export async function openShop(seed: number): Promise<Life> {
  // Everything is drawn from this one generator, so the order of the draws is part of what a seed
  // means. One more draw anywhere changes all that comes after it.
  const random = createRandom(seed)
  const name = nameOf(seed)
  const kind = SHOPS[name]!
  // At most 330 days on is 6 March 2027, so the three weeks end before a new financial year begins
  // in April.
  const firstDay = addDays('2026-04-10', random.whole(0, 330))!
  // The server's own `make` and `send` are dropped, since `Life` has others under these names that
  // log what they do.
  const { make: _make, send: _send, ...server } = testShop(kind.trade, `${firstDay}T04:00:00Z`)
  const { shop, clock, join, owner } = server
  if (kind.business) shop.records<Business>('business').change(shop.id, kind.business)
  // Opening stock may be as little as 0, and deeds may sell goods before any are bought.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  shop.db.run("UPDATE users SET email = 'owner@example.com' WHERE id = :id", { id: owner.id })

  let [member, signedInAt]: [Client, number] = [owner, clock.now]
  const [log, tried, done] = [[] as string[], new Set<string>(), new Set<string>()]
  const answers: Life['answers'] = new Map()
  const today = () => indiaDay(clock.now)
  const ask: Send = async (route, body) => {
    // Deeds move the clock by up to 90 minutes, so a session of more than ten is replaced before
    // the request goes out, not after a refusal.
    if (clock.now - signedInAt > SESSION) [member, signedInAt] = [join(shop), clock.now]
    const headers = { 'X-Device-Id': 'till', 'X-Edit-Reason': 'Typed%20wrongly' }
    const answer = await member.send<never>(route, body, headers)
    // An ordinary refusal goes back to the caller, as deeds may well be refused. A crash or a
    // missing answer ends the whole run.
    const isLost = answer.status === 500 || answer.details?.['code'] === 'NO_ANSWER'
    if (isLost) throw new Error(`${name}, ${route}: ${answer.error}`)
    return answer
  }
  const send: Send = async (route, body) => {
    const answer = await ask<never>(route, body)
    // With ids taken out, the same request about two contacts counts as one kind, such as `POST
    // /contacts/{id}`. If `ask` throws, nothing is counted or logged here, but the error names the
    // route.
    const kind = route.replaceAll(ID, '{id}')
    tried.add(kind)
    if (!answer.error) done.add(kind)
    log.push(`  ${route} ${JSON.stringify(body)}${answer.error ? `: ${answer.error}` : ''}`)
    return answer
  }
  const make: Life['make'] = async (path, body) =>
    (await send<{ id: string } | undefined>(`POST ${path}`, body)).data?.id
  // One time in four it is 1 to 12 days back, but never before the shop opened. A quarter of a day
  // after midnight UTC is 11:30 in India, so the earliest moment still falls on `firstDay`.
  const someDay = () =>
    random.chance(0.75)
      ? today()
      : indiaDay(Math.max(Date.parse(firstDay) + DAY / 4, clock.now - random.whole(1, 12) * DAY))

  const life: Life = {
    ...server,
    name,
    kind,
    random,
    customers: [],
    suppliers: [],
    items: [],
    services: [],
    accounts: [],
    today,
    someDay,
    ask,
    answers,
    send,
    make,
    log,
    tried,
    done,
  }
  await fill(life)
  return life
}

/** Whom the shop knows, what it sells, and what it had before it kept its books here. */
async function fill(life: Life) {
  const { make, random, kind, customers, suppliers, items, services, accounts } = life
  // Later deeds draw from these lists, so a refusal here throws at once instead of leaving a list
  // short.
  const keep = async (list: string[], path: string, body: object) => {
    const id = await make(path, body)
    if (!id) throw new Error(`${path} was refused`)
    list.push(id)
    return id
  }
  // In paise, so from 900 rupees below zero to 4,000 above. About seven in ten parties get none.
  const owedBefore = () => (random.chance(0.3) ? random.whole(-900_00, 4_000_00) : undefined)
  for (const [displayName, more] of [
    ['Asha Rao', {}],
    ['Imran Khan', { paymentTermsDays: 7 }],
    ['Meher Stores', { stateCode: '27', gstin: '27AADCM8810P1ZY', paymentTermsDays: 15 }],
    ['Walk-in', {}],
  ] as const) {
    const openingBalancePaise = displayName === 'Walk-in' ? undefined : owedBefore()
    // `more` comes last so that its state wins: Meher Stores keeps 27, and the others get 24.
    const party = { displayName, stateCode: '24', openingBalancePaise, ...more }
    await keep(customers, '/contacts', party)
  }
  const mill = { displayName: 'Anand Mill', type: 'VENDOR', gstin: '24AAACC4175D1Z4' }
  const both = { displayName: 'Bharat Traders', type: 'BOTH', stateCode: '24' }
  for (const party of [mill, both]) {
    const paymentTermsDays = random.pick([null, 10])
    const sent = { ...party, paymentTermsDays, openingBalancePaise: owedBefore() }
    // The id goes to a throwaway list, because a supplier is kept together with its name.
    const contactId = await keep([], '/contacts', sent)
    suppliers.push({ contactId, vendorName: party.displayName })
    // This one contact both buys and sells, so its dues on the two sides must stay apart.
    if (party === both) customers.push(contactId)
  }
  // No contact is made for him: he stands for suppliers who are only a typed name and have no page
  // of their own.
  suppliers.push({ vendorName: 'Ramu' })
  for (const { rupees, cost, ...item } of kind.goods) {
    const { gstRateBps: defaultGstRateBps, ...named } = item
    // Rounding is needed because 19.99 * 100 gives 1998.9999999999998, which must become 1999
    // paise. Goods without a cost keep `undefined` and so have no purchase price.
    const prices = {
      sellingPricePaise: Math.round(rupees * 100),
      purchasePricePaise: cost && Math.round(cost * 100),
    }
    const productId = await keep(items, '/products', { ...named, ...prices, defaultGstRateBps })
    const lines = [{ productId, quantity: String(random.whole(0, 120)) }]
    // The product must exist first, as the line names its id. Unlike `keep`, a plain `make` lets a
    // refusal pass.
    await make('/inventory/stock-entries', { direction: 'IN', lines })
  }
  for (const { rupees, ...service } of kind.services ?? []) {
    const sellingPricePaise = Math.round(rupees * 100)
    await keep(services, '/service-items', { ...service, sellingPricePaise })
  }
  // The month before leaves some credit, which pays the GST of the first one.
  await make('/finance/expenses', {
    category: 'Repairs',
    taxablePaise: 1_000_00,
    gstRateBps: 1800,
    vendorName: mill.displayName,
    expenseDate: addDays(`${life.today().slice(0, 7)}-01`, -1),
    paymentSource: 'CASH',
  })
  // Many shops never say where their money lies.
  if (random.chance(0.3)) return
  // Some three shops in ten never get here and have no accounts, so deeds can't count on one.
  // Whatever every shop needs belongs above that return.
  for (const [name, type] of [
    ['Drawer', 'CASH'],
    ['SBI', 'BANK'],
  ] as const) {
    const openingBalancePaise = random.whole(0, 40_000_00)
    await keep(accounts, '/bank-accounts', { name, type, openingBalancePaise })
  }
}
