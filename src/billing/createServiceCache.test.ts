/*
 * Tests how a service record is cleaned, taxed and searched, and how the cache pages through the
 * server and guards its copy. The cache runs against a store in memory whose shop and server
 * answers each test sets, so a failing server or a change of shop can be played out in order.
 */
import { expect, it } from 'vitest'
import { createServiceCache, SERVICES_KEY } from './createServiceCache'
import {
  cleanService,
  matchesService,
  serviceIdOfKey,
  serviceKey,
  serviceTaxInput,
} from './serviceItem'

const repair = {
  id: 's1',
  name: 'Mobile Screen Repair',
  sacCode: '998719',
  defaultGstRateBps: 1800,
}

/**
 * Answers the requests with the given pages in turn and repeats the last one when they run out. An
 * Error is thrown, and a function is run at the moment of the request.
 */
function shopWith(pages: unknown[]) {
  const kept = new Map<string, string>()
  const phone = { shop: 'shop-1' as string | null, asked: [] as string[], kept }
  const cache = createServiceCache({
    get: async (key) => kept.get(key),
    set: async (key, text) => void kept.set(key, text),
    remove: async (key) => void kept.delete(key),
    shop: async () => phone.shop,
    fetch: async (path) => {
      phone.asked.push(path)
      // The path is already pushed, so the first request sees length 1 and gets page 0.
      const page = pages[Math.min(phone.asked.length, pages.length) - 1]
      if (page instanceof Error) throw page
      return typeof page === 'function' ? page() : page
    },
  })
  // The cache reads the shop from `phone` itself. The spread copies `shop` by value, so a test
  // that changes shop must do it on `phone`; `asked` and `kept` are shared either way.
  return { ...phone, phone, cache }
}

const fullPage = (totalPages?: number) => ({
  items: Array.from({ length: 100 }, (_, i) => ({ ...repair, id: `s${i}` })),
  pagination: { totalPages },
})

it('keeps what can be billed of a service', () => {
  // Fields that do not hold up, such as a four-digit code, a price with half a paisa or a change
  // without `exempt`, become null, and the text 'true' does not count as exempt. The service
  // itself stays.
  const service = cleanService({
    ...repair,
    sacCode: '9954',
    sellingPricePaise: 12.5,
    isGstExempt: 'true',
    gstRateChanges: [{ from: '2026-04-01', rateBps: 500 }],
    gstVariant: ' ',
  })
  expect(service).toEqual({
    id: 's1',
    name: 'Mobile Screen Repair',
    sku: null,
    sacCode: null,
    unit: null,
    sellingPricePaise: null,
    defaultGstRateBps: 1800,
    isGstExempt: false,
    gstRateChanges: null,
  })
  // Without a usable id or name, or when inactive, the whole record goes.
  for (const bad of [{ isActive: false }, { name: ' ' }, { id: '' }, { id: 7 }]) {
    expect(cleanService({ ...repair, ...bad })).toBeNull()
  }
})

it('taxes a service by the day, and finds it by name or code', () => {
  const change = { from: '2026-04-01', rateBps: 500, exempt: false }
  const service = cleanService({ ...repair, isGstExempt: true, gstRateChanges: [change] })
  if (!service) throw new Error('no service')
  // The exemption holds until the day before the change; from its first day the new rate of 500
  // counts.
  expect(serviceTaxInput(service, false, '2026-03-31')?.gstRateBps).toBe(0)
  expect(serviceTaxInput(service, false, '2026-04-01')?.gstRateBps).toBe(500)
  expect(serviceTaxInput(service, true, '2026-04-01')?.gstRateBps).toBe(0)
  const unrated = { ...service, isGstExempt: false, defaultGstRateBps: null }
  expect(serviceTaxInput(unrated, false, '2026-03-31')).toBeNull()
  expect(['', ' screen repair', '9987', 'x'].map((text) => matchesService(text, service))).toEqual([
    true,
    true,
    true,
    false,
  ])
  expect([serviceIdOfKey(serviceKey('abc')), serviceIdOfKey('svc:'), serviceIdOfKey('p1')]).toEqual(
    ['abc', null, null],
  )
})

it('fetches page after page, until one is not full or the last', async () => {
  const pages = [fullPage(3), { items: [{ ...repair, id: 'z', name: 'Alteration' }] }]
  const { cache, asked } = shopWith(pages)
  const services = await cache.refresh()
  // The second page has one item, so fetching ends there although three pages were announced: 100
  // + 1 services, 'Alteration' sorted first.
  expect([services?.length, services?.[0]?.name, asked.length]).toEqual([101, 'Alteration', 2])
  expect(await cache.cached()).toEqual(services)
  const single = shopWith([fullPage()])
  // Without a page count one full page is taken as the last.
  expect((await single.cache.refresh())?.length).toBe(100)
  expect(single.asked).toEqual(['/service-items?isActive=true&page=1&limit=100'])
})

it('keeps the good copy whatever the server does, and shows it to its own shop alone', async () => {
  const { cache, phone } = shopWith([{ items: [repair] }, new Error('503'), {}, fullPage(99)])
  await cache.refresh()
  const copy = phone.kept.get(SERVICES_KEY)
  for (let i = 0; i < 3; i++) expect(await cache.refresh()).toHaveLength(1)
  // The first refresh, the error and the empty answer cost one request each. The last refresh
  // meets full pages of 99 announced, stops at the limit of 20 and gives back the copy.
  expect(phone.asked.length).toBe(3 + 20)
  expect(phone.kept.get(SERVICES_KEY)).toBe(copy)
  phone.shop = 'shop-2'
  expect(await cache.cached()).toBeNull()
  phone.shop = null
  expect(await cache.refresh()).toBeNull()
})

it('drops the answer of a shop that was left meanwhile', async () => {
  const { cache, phone } = shopWith([
    () => {
      // The shop changes while the request is under way, so the answer belongs to neither copy:
      // nothing is stored.
      phone.shop = 'shop-2'
      return { items: [repair] }
    },
  ])
  expect(await cache.refresh()).toBeNull()
  expect(phone.kept.size).toBe(0)
})
