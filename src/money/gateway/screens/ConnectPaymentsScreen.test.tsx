/*
 * Walks the payments screen through one scenario with two connected gateways: a rejected test, a
 * passed one, a switch of the active gateway and a disconnect. The steps build on each other, so
 * they cannot be reordered. Accounts are added straight to the test shop, and its records are
 * checked again after the clicks.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { gateways } from '#server/core/collect/gateways'
import { setRegistered } from '#server/core/business/registrations'
import type { AlertButton } from '#/platform/alert'
import { ConnectPaymentsScreen } from './ConnectPaymentsScreen'

/**
 * `vi.mock` is moved above the imports, so the mock it hands out has to be made in `vi.hoisted` to
 * exist by then.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

it('chooses the gateway that makes the links, once its keys are tested, and takes one away', async () => {
  const { shop } = await openShop()
  setRegistered(shop, 'collect')
  const account = { mode: 'live', keyIdMasked: 'k••1' } as const
  gateways(shop).add({ ...account, provider: 'razorpay', isActive: true, lastTestOk: true })
  gateways(shop).add({ ...account, provider: 'cashfree', isActive: false, lastTestOk: null })
  const user = showScreen(<ConnectPaymentsScreen onBack={vi.fn<() => void>()} />)
  await screen.findByText('Connected · Live · k••1 · collecting payments')
  // Neither account qualifies yet: Razorpay is active already, and the keys of Cashfree have not
  // been tested.
  expect(screen.queryByText('Use for links')).toBeNull()

  // Only the test of the Cashfree keys gets a made-up rejection; other requests still go to the
  // kept `fetch`.
  const toServer = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.endsWith('/cashfree/test')
      ? Response.json({ success: true, data: { provider: 'cashfree', lastTestOk: false } })
      : toServer(url, init),
  )
  const testCashfree = async () => user.click(screen.getAllByText('Test keys')[1]!)
  await waitFor(testCashfree)
  await screen.findByText('The gateway rejected these keys.')
  // The kept `fetch` must be back before the second click, or the keys would be rejected again and
  // the next button would not appear.
  vi.stubGlobal('fetch', toServer)
  await testCashfree()
  await user.click(await screen.findByText('Use for links'))
  // The other one may make them again.
  await waitFor(() => expect(screen.getAllByText(/collecting payments$/)).toHaveLength(1))
  await screen.findByText('Use for links')
  expect(gateways(shop).first({ isActive: true })?.provider).toBe('cashfree')

  await user.click(screen.getAllByText('Disconnect')[0]!)
  const [title, question, buttons] = alert.mock.lastCall ?? []
  expect([title, question]).toEqual(['Disconnect', expect.stringContaining('Razorpay')])
  // The mocked alert opens no dialog, so the test has to press the confirming button itself; until
  // then nothing is sent.
  buttons?.find(({ style }) => style === 'destructive')?.onPress?.()
  await screen.findByText('Connect with one login — coming soon')
  expect(gateways(shop).count()).toBe(1)
})
