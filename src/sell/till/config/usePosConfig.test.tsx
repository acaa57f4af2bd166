/*
 * Renders the hook on the app's own storage with a mocked server, and checks which configuration
 * it shows as the trade, the store and the server's answers change. `server` is the state that
 * tests and mocks share: a test changes its answers or devices, lets a sync end, and waits for the
 * hook's next pass to pick them up. Each test starts from a wiped shop whose main store answers
 * with version 1 and a cap of 500.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { setSession } from '#/net/session'
import { database, products } from '#/store/database'
import { installId } from '#/store/installId'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { setSyncBusy } from '#/store/sync/busy'
import { holdTrade } from '#/trade/currentTrade'
import { defaultPosConfig } from '../rules/defaultPosConfig'
import type { PosConfig } from '../rules/posConfig'
import type { ConfigAnswer } from '../client'
import { counterNameOf } from './counterName'
import { usePosConfig } from './usePosConfig'

/**
 * Hoisted along with the mocks, whose factories may run before an ordinary constant of this module
 * is set.
 */
const server = vi.hoisted(() => ({
  answers: new Map<string, { config: unknown; version: number; scope: string }>(),
  devices: [] as object[],
  sent: null as PosConfig | null,
}))
vi.mock('../client', () => ({
  posNet: {
    get: async (storeId: string) => server.answers.get(storeId),
    del: async () => undefined,
    put: async ({ config }: { config: PosConfig }) => {
      server.sent = config
      return { config, version: 2, scope: 'store' }
    },
  },
  listPosStores: async () => [],
}))
vi.mock('#/store/device/client', () => ({ listDevices: async () => server.devices }))

const start = defaultPosConfig('kirana', null)!
const answer = (discountCapBps: number, version: number): ConfigAnswer => ({
  config: { ...start, rules: { ...start.rules, discountCapBps } },
  version,
  scope: 'store',
})
const syncEnds = () =>
  act(async () => {
    // The hook starts a pass when busy turns false, and listens for that only with `watch`.
    setSyncBusy(true)
    setSyncBusy(false)
  })

beforeEach(async () => {
  await wipeLocalShop()
  await setSession(`x.${btoa('{"businessId":"shop"}')}.x`, 'refresh')
  holdTrade({ industryType: 'kirana' })
  server.devices = [
    { deviceId: await installId(), label: 'Android phone', offlineTag: 'M4', storeId: null },
  ]
  server.answers = new Map([['', answer(500, 1)]])
})

it('shows the trade’s screen, then the owner’s; a change waits for the cashier', async () => {
  const { result, rerender } = renderHook((props) => usePosConfig({ watch: true, ...props }), {
    initialProps: { hold: false },
  })
  expect(result.current.config).toBeUndefined()
  const cap = () => result.current.config?.rules.discountCapBps
  await waitFor(() => expect([cap(), result.current.updated]).toEqual([500, 1]))
  expect([result.current.server, counterNameOf('shop')]).toEqual(['fresh', 'M4'])

  rerender({ hold: true })
  server.answers.set('', answer(700, 2))
  server.answers.set('north', answer(900, 1))
  server.devices = server.devices.map((device) => ({
    ...device,
    storeId: 'north',
    label: 'Till 1',
  }))
  // The screen must stay as it is here, so a rise of `refreshed` is what shows that the pass has
  // ended. While held, the pass does not ask about a move; it stores version 2 and leaves it
  // waiting.
  const before = result.current.refreshed
  await syncEnds()
  await waitFor(() => expect(result.current.refreshed).toBeGreaterThan(before))
  expect([cap(), result.current.updated]).toEqual([500, 1])
  rerender({ hold: false })
  expect([cap(), result.current.updated]).toEqual([700, 2])

  // No longer held, the pass finds the move to north and stops there; the new address then loads
  // 900.
  await syncEnds()
  await waitFor(() => expect(cap()).toBe(900))
  expect([result.current.storeId, counterNameOf('shop')]).toEqual(['north', 'Till 1'])
})

it('keeps the sale on the screen when the owner changes something else of the shop', async () => {
  const seen: boolean[] = []
  const { result } = renderHook(() => {
    const view = usePosConfig()
    seen.push(view.config !== undefined)
    return view
  })
  await waitFor(() => expect(result.current.version).toBe(1))
  // Drops the renders from before the first load, which had no configuration. A new address object
  // would make it undefined again for a render.
  seen.length = 0
  await act(async () => holdTrade({ industryType: 'kirana', registrationType: 'composition' }))
  expect(seen).not.toContain(false)
})

it('goes by the store’s screen once a counter’s own is given up', async () => {
  const { result } = renderHook(() => usePosConfig())
  await waitFor(() => expect(result.current.version).toBe(1))
  // The reset removes the phone's copy and then refreshes; without that refresh the trade's
  // defaults would show, with version 0.
  await act(() => result.current.resetToTrade('device'))
  const { config, version } = result.current
  expect([config?.rules.discountCapBps, version]).toEqual([500, 1])
})

it('names favourites as other phones know them', async () => {
  const one = { hsn_code: '3401', unit: 'PCS' }
  const [soap, unsynced] = await database.write(() => [
    products.create({ ...one, name: 'Soap', server_id: 'on-the-server' }),
    products.create({ ...one, name: 'New' }),
  ])
  const { result } = renderHook(() => usePosConfig())
  await waitFor(() => expect(result.current.version).toBe(1))
  // Soap is sent under its server id. The product without one, and the id that matches no product
  // here, go out unchanged and in the same order.
  const favourites = [soap.id, unsynced.id, 'of-another-phone']
  const layout = { ...start.layout, favourites }
  await act(() => result.current.save({ ...start, layout }, 'store'))
  expect(server.sent?.layout.favourites).toEqual(['on-the-server', unsynced.id, 'of-another-phone'])
})

it('knows that a trade has no counter', async () => {
  holdTrade({ industryType: 'automobile', sections: ['washing'] })
  const { result } = renderHook(() => usePosConfig())
  // Null, not undefined: storage has been read, but this trade has no defaults to show.
  await waitFor(() => expect(result.current.config).toBeNull())
})
