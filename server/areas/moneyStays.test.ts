import { expect, test } from 'vitest'
import { z } from 'zod'
import { GRID_BOXES } from '#/settings/team/rules/accessGrid'
import { movingTypes, vouchersOfTypes } from '../core/books/books'
import { ALL_DAYS, type VoucherType } from '../core/books/voucher'
import { seedShop } from '../demo/seedShop'
import { TRADES } from '../demo/trades'
import { callOf } from '../frame/call'
import { readInput } from '../frame/input'
import type { Kind } from '../frame/kinds'
import { isAllowed } from '../frame/rights'
import { routesOf, type MemberRoute } from '../frame/routes'
import { Shop } from '../frame/shop'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

const CHANGES = routesOf(AREAS).flatMap((route) =>
  route.open || route.method === 'GET' ? [] : [route],
)

/** What has a right of its own: the shop's expenses, its bank, and income that is no sale. */
const OTHERS: readonly VoucherType[] = [
  'other-income',
  'transfer',
  'journal',
  'loan-drawdown',
  'loan-repayment',
  'driver-advance',
  'supplier-payment',
  'expense',
]
const FROM_CUSTOMERS = movingTypes().filter((type) => !OTHERS.includes(type))

/**
 * What customers have brought, by the paper that tells of it and the day: in all, and in cash. What was booked as UPI may
 * turn out to lie in the drawer, and nothing that lies there to be elsewhere.
 */
function received(shop: Shop): ReadonlyMap<string, number> {
  const sums = new Map<string, number>()
  for (const { type, id, postings } of vouchersOfTypes(shop, ALL_DAYS, FROM_CUSTOMERS)) {
    for (const { account, mode = '', day, paise, isUncleared } of postings) {
      if (account !== 'money' || mode === 'OTHER' || isUncleared) continue
      if (paise < 0 && type !== 'refund') continue
      for (const way of mode === 'CASH' ? ['all', 'cash'] : ['all']) {
        const key = [type, id, day, way].join(' ')
        sums.set(key, (sums.get(key) ?? 0) + paise)
      }
    }
  }
  return sums
}

type Schema = z.core.JSONSchema.BaseSchema

interface Sample {
  /** What the record says now, as a form would send it back. */
  record: Readonly<Record<string, unknown>>
  ids: (kind: string) => string | undefined
  today: string
  /** Which of the choices is taken, so that each has its turn. */
  turn: number
}

/** Something that fits: the least that there is of everything. */
function sampleOf(schema: Schema, of: Sample, name = ''): unknown {
  const own = of.record[name]
  const one = schema.anyOf ?? schema.oneOf
  if (one) return sampleOf(one[0] as Schema, of, name)
  if (schema.allOf) return sampleOf(schema.allOf[0] as Schema, of, name)
  if (schema.const !== undefined) return schema.const
  if (schema.enum) return schema.enum[of.turn % schema.enum.length]
  switch (schema.type) {
    case 'object': {
      const fields = Object.entries(schema.properties ?? {})
      return Object.fromEntries(
        fields.map(([field, shape]) => [field, sampleOf(shape as Schema, of, field)]),
      )
    }
    case 'array':
      return [sampleOf((schema.items ?? {}) as Schema, of, name)]
    case 'integer':
    case 'number':
      return Math.max(schema.minimum ?? 0, 1)
    case 'boolean':
      return of.turn % 2 === 0
    default:
      if (/id$/i.test(name)) return of.ids(name) ?? own ?? 'x'
      if (schema.format === 'date-time') return `${of.today}T06:00:00.000Z`
      if (schema.format === 'date' || /(^|[a-z])(on|day|date|from|to)$/i.test(name)) return of.today
      return typeof own === 'string' && own ? own : /qty|quantity|rs$/i.test(name) ? '1' : 'Wrong'
  }
}

const schemas = new WeakMap<z.ZodType, Schema>()
function schemaOf(shape: z.ZodType): Schema {
  const schema =
    schemas.get(shape) ?? z.toJSONSchema(shape, { io: 'input', unrepresentable: 'any' })
  schemas.set(shape, schema)
  return schema
}

/** Where one field forbids another, such as bags on a loan that is repaid, the first that is in the way is left out. */
function fitting(shape: z.ZodType, sample: unknown): unknown {
  const all = Object.entries(sample ?? {})
  const fewer = all.map((field) => Object.fromEntries(all.filter((other) => other !== field)))
  return [sample, ...fewer].find((one) => shape.safeParse(one).success) ?? sample
}

const mostChoices = (schema: Schema): number =>
  JSON.stringify(schema)
    .matchAll(/"enum":\[(.*?)\]/g)
    .reduce((most, [, all = '']) => Math.max(most, all.split(',').length), 1)

const UNDO = new Error('Only tried')

const KIND_OF: Readonly<Record<string, Kind>> = {
  contactId: 'contact',
  productId: 'product',
  serviceItemId: 'serviceItem',
  invoiceId: 'invoice',
  depositorContactId: 'contact',
}

/** Asks the answers of one shop as a form would, whatever they want to know. */
function tryOut(trade: (typeof TRADES)[number]) {
  const { database } = testServer(AREAS, '2026-12-22T06:00:00Z')
  const { id: business } = seedShop(database, trade)
  const owner = database.row<{ id: string }>(
    `SELECT user_id AS id FROM members WHERE business_id = :business AND role = 'owner'`,
    { business },
  )!
  const books = new Shop(database, business)

  /** Does it, and leaves it done if `keep` says so. Gives how many choices the form has. */
  async function attempt(
    route: MemberRoute,
    id: string,
    turn: number,
    boxes: readonly (typeof GRID_BOXES)[number][],
    keep: () => boolean,
  ): Promise<number> {
    const shop = new Shop(database, business, { device: null, userId: owner.id, boxes })
    const access = { role: 'staff', boxes, recordScope: 'ALL', billAnyCustomer: false } as const
    if (!isAllowed(route.answer.right, access)) return 0
    const record =
      database.row<{ data: string }>(
        'SELECT data FROM records WHERE business_id = :business AND id = :id',
        { business, id },
      )?.data ?? '{}'
    const sample: Sample = {
      record: JSON.parse(record) as Record<string, unknown>,
      ids: (name) => KIND_OF[name] && books.records(KIND_OF[name]).first({})?.id,
      today: '2026-12-22',
      turn,
    }
    let choices = 1
    const { call } = callOf({
      request: {
        params: new Proxy({}, { get: () => id }),
        query: {},
        files: {},
        body: (shape) => {
          const schema = schemaOf(shape)
          choices = mostChoices(schema)
          return readInput(shape, fitting(shape, sampleOf(schema, sample)))
        },
        header: () => undefined,
        device: null,
        madeAt: null,
        evenIfRefused: () => undefined,
      },
      shop,
      user: { id: owner.id, name: 'Meena', role: 'staff' },
      sessionId: '',
      access,
      tokenFor: (name) => name,
      nameable: () => [],
    })
    try {
      const work = await route.answer.begin(call)
      database.transaction(() => {
        work()
        if (!keep()) throw UNDO
      })
    } catch {
      // Refused, or tried.
    }
    return choices
  }

  /** The records that an answer looks for by the id in its address. */
  async function idsFor(route: MemberRoute): Promise<readonly string[]> {
    if (!route.path.includes('{')) return ['']
    const asked = new Set<string>()
    const rows = database.rows.bind(database)
    database.rows = (sql, values) => {
      const { id, kind } = values ?? {}
      if (id === 'none' && typeof kind === 'string') asked.add(kind)
      return rows(sql, values)
    }
    await attempt(route, 'none', 0, GRID_BOXES, () => false)
    database.rows = rows
    return rows<{ id: string }>(
      `SELECT id FROM records WHERE business_id = :business AND kind IN (SELECT value FROM json_each(:kinds))
       ORDER BY created_at DESC LIMIT 12`,
      { business, kinds: JSON.stringify([...asked]) },
    ).map(({ id }) => id)
  }

  async function tryAll(
    routes: readonly MemberRoute[],
    boxes: typeof GRID_BOXES,
    keep: (route: MemberRoute) => boolean,
  ): Promise<void> {
    for (const route of routes) {
      for (const id of await idsFor(route)) {
        let turns = 1
        for (let turn = 0; turn < turns; turn++) {
          turns = await attempt(route, id, turn, boxes, () => keep(route))
        }
      }
    }
  }
  return { books, tryAll }
}

const MAY_NOT_REFUND = GRID_BOXES.filter((box) => box !== 'billing.refund')

/** The same answers are behind the desks of all shops: one that did its work in an earlier one is known. */
test('whoever may not refund makes no received money less, whichever answer they ask', async () => {
  const known = new Set<MemberRoute>()
  const lowered = new Set<string>()
  for (const trade of TRADES) {
    const { books, tryAll } = tryOut(trade)
    const routes = CHANGES.filter((route) => !known.has(route))
    const sum = () =>
      received(books)
        .values()
        .reduce((all, paise) => all + paise, 0)
    let most = sum()
    // First every desk takes whatever money it can.
    await tryAll(routes, GRID_BOXES, (route) => {
      known.add(route)
      const now = sum()
      const isMore = now > most
      if (isMore) most = now
      return isMore
    })
    const before = received(books)
    await tryAll(routes, MAY_NOT_REFUND, ({ method, path }) => {
      const after = received(books)
      const isLess = [...before].some(([key, paise]) => (after.get(key) ?? 0) < paise)
      const isPaidOut = [...after].some(([key, paise]) => paise < 0 && !before.has(key))
      if (isLess || isPaidOut) lowered.add(`${method} ${path}`)
      return false
    })
  }
  expect([...lowered]).toEqual([])
  // Far from all fit what is made up here, but a test that reaches none would find nothing either.
  expect(known.size).toBeGreaterThan(300)
})
