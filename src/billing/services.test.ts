/*
 * Tests the way of a service from the server's pages to a taxed bill line: cleaning, tax by day,
 * search, keys and paging. The paging tests run fetchAllServices against a fake server that
 * records the paths it was asked for, so they can check the number of requests as well as the
 * result.
 */
import { expect, it } from 'vitest'
import { fetchAllServices } from './fetchAllServices'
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

/** A server that gives one page after the other, the last one again and again. */
function serverWith(pages: unknown[]) {
  const asked: string[] = []
  const fetch = async (path: string) => {
    asked.push(path)
    // The path is recorded first, so the first request reads index 0; past the end the index stays
    // on the last page.
    return pages[Math.min(asked.length, pages.length) - 1]
  }
  return { asked, read: () => fetchAllServices(fetch) }
}

const fullPage = (totalPages?: number) => ({
  items: Array.from({ length: 100 }, (_, i) => ({ ...repair, id: `s${i}` })),
  pagination: { totalPages },
})

it('keeps what can be billed of a service', () => {
  // 12.5 is no whole paise, the text 'true' is not the boolean, and the rate change lacks its
  // exempt flag, which leaves an empty list and so null.
  const service = cleanService({
    ...repair,
    sacCode: '99 54',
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
  // The office takes a heading too.
  expect(cleanService({ ...repair, sacCode: '9992' })?.sacCode).toBe('9992')
  for (const bad of [{ isActive: false }, { name: ' ' }, { id: '' }, { id: 7 }]) {
    expect(cleanService({ ...repair, ...bad })).toBeNull()
  }
})

it('taxes a service by the day, and finds it by name or code', () => {
  const change = { from: '2026-04-01', rateBps: 500, exempt: false }
  const service = cleanService({ ...repair, isGstExempt: true, gstRateChanges: [change] })
  if (!service) throw new Error('no service')
  // Exempt by its own flag until the change of 1 April takes over with 500.
  expect(serviceTaxInput(service, false, '2026-03-31')?.gstRateBps).toBe(0)
  expect(serviceTaxInput(service, false, '2026-04-01')?.gstRateBps).toBe(500)
  expect(serviceTaxInput(service, true, '2026-04-01')?.gstRateBps).toBe(0)
  const unrated = { ...service, isGstExempt: false, defaultGstRateBps: null }
  expect(serviceTaxInput(unrated, false, '2026-03-31')).toBeNull()
  // '9987' is found inside the code 998719.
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
  // The second page holds one item, so reading stops there although three pages were announced.
  // 'Alteration' arrives last and comes out first: the result is in order of name.
  const several = serverWith([fullPage(3), { items: [{ ...repair, id: 'z', name: 'Alteration' }] }])
  const services = await several.read()
  expect([services?.length, services?.[0]?.name, several.asked.length]).toEqual([
    101,
    'Alteration',
    2,
  ])
  // Without a page count one full page is taken as the whole list.
  const single = serverWith([fullPage()])
  expect((await single.read())?.length).toBe(100)
  expect(single.asked).toEqual(['/service-items?isActive=true&page=1&limit=100'])
})

it('gives no half of a catalogue', async () => {
  // A page without items voids the 100 services already read.
  expect(await serverWith([fullPage(3), {}]).read()).toBeNull()
  // 99 pages are announced, but reading gives up after 20 requests.
  const endless = serverWith([fullPage(99)])
  expect([await endless.read(), endless.asked.length]).toEqual([null, 20])
})
