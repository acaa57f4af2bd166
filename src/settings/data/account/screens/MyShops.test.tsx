/*
 * Checks that the list of shops survives a start without an answer from the server. The shops are
 * fetched once, then the server refuses, so what the screen shows can come only from what the
 * device kept.
 */
import { act, render } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { AuthProvider } from '#/auth/AuthProvider'
import { clearDeviceCache } from '#/net/cache/deviceCache'
import { setSession } from '#/net/session'
import { forgetBusiness, refreshBusiness } from '#/store/sync/business'
import { MyShops } from './MyShops'

const shop = (id: string) => ({ id, tradeName: `Shop ${id}`, role: 'owner', stateCode: '24' })

beforeEach(async () => {
  // The middle part of the token carries the session's claims; `businessId` makes shop `a` the
  // open one.
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'a' }))}.x`, 'refresh')
  await clearDeviceCache()
  forgetBusiness()
})

it.each([
  ['nothing of one shop', ['a'], ''],
  ['the way to the other of two', ['a', 'b'], 'YOUR SHOPS Shop a owner Open now Shop b owner ›'],
])('shows %s, also after a start at which the server cannot be asked', async (_, ids, shown) => {
  vi.stubGlobal('fetch', async () => Response.json(ids.map(shop)))
  await refreshBusiness()
  // As after a start without a signal.
  forgetBusiness()
  const refuse = vi.fn(async () =>
    Response.json({ success: false, error: 'Not now.' }, { status: 400 }),
  )
  vi.stubGlobal('fetch', refuse)
  const { container } = render(
    <AuthProvider>
      <MyShops />
    </AuthProvider>,
  )
  await until(() => expect(refuse).toHaveBeenCalled())
  // Gives the screen time to settle after the refusal. The single-shop case expects nothing at
  // all, which would also hold before loading ends.
  await act(() => new Promise((later) => setTimeout(later, 100)))
  // Elements without child elements, so each text is counted once and not again in its parents.
  const words = [...container.querySelectorAll('*')].filter(({ children }) => children.length === 0)
  expect(words.map(({ textContent }) => textContent).join(' ')).toBe(shown)
})
