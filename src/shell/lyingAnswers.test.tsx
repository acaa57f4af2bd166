/*
 * Runs the whole app against a server whose answers make no sense, to see that screens survive it.
 * The fetch of the test shop is wrapped: a GET that the current rule picks gets the next lie from
 * a list, and everything else passes through. Tests change that rule while the app runs and move
 * between screens with the app's own open function, caught through a mocked module. A screen
 * counts as broken when the text Start again stands on the page.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '../../scripts/test/userEvent'
import { expect, it, vi } from 'vitest'
import { openShop } from '../../scripts/test/shop'
import { App } from '../app/App'
import { manageMenu } from '../settings/account/rules/manageMenu'
import { templateFor } from '../trade/rules/templateFor'
import type { Shell } from './areaRoutes'
import type { Route } from './areas'
import { type MenuKey, menuRoute } from './menuRoutes'
import { mayShow } from './Screen'

vi.mock('../app/mode', () => ({ APP_MODE: 'full' }))
vi.mock('../platform/fonts', () => ({ useFonts: () => true }))
/**
 * Mock factories are moved above the imports, so what they share with the tests must be hoisted
 * too. The function does nothing until the app hands over its own.
 */
const shell = vi.hoisted((): { open: (route: Route) => void } => ({ open: () => {} }))
vi.mock('../auth/setup/firstRun', async (original) => ({
  ...(await original<object>()),
  setFirstRunGo: (open: Shell['open'] | null) => {
    // A null is passed over, so the last function that was handed over stays usable.
    if (open) shell.open = open
  },
}))

const told = (data: unknown) => JSON.stringify({ success: true, data })
/**
 * Bodies of several kinds: no envelope, an envelope with empty or wrongly shaped data, a page that
 * is not JSON, and a text of five million characters under items.
 */
const LIES = [
  '{}',
  told({}),
  told(null),
  told([]),
  '<html>Sign in to this network</html>',
  told({ items: 'x'.repeat(5_000_000) }),
]

/** The owner's application; what it asks is answered with a lie as long as `lieTo` says so. */
async function openApp(liesAtOnce = false) {
  await openShop('kirana')
  // Taken before the stub is set, or the stub would end up calling itself.
  const honest = globalThis.fetch
  // The turn is shared by all addresses, so the lies go round: with six of them, the seventh
  // lied-to request gets the first again.
  const server: { lieTo: (url: string) => boolean; turn: number } = {
    lieTo: () => liesAtOnce,
    turn: 0,
  }
  vi.stubGlobal('fetch', async (url: string, init: RequestInit = {}) =>
    (init.method ?? 'GET') === 'GET' && server.lieTo(url)
      ? new Response(LIES[server.turn++ % LIES.length])
      : honest(url, init),
  )
  // What broke is reported there.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  render(<App />)
  await screen.findByRole('tab', { name: 'Menu' })
  const open = (route: Route) =>
    act(async () => {
      shell.open(route)
      // Gives the requests and the redraws that follow them time to finish inside act.
      await new Promise((resolve) => setTimeout(resolve, 50))
    })
  return { server, open }
}

const isBroken = () => screen.queryByText('Start again') !== null

it('every screen of the menu stands a first answer that makes no sense', async () => {
  const { server, open } = await openApp()
  // Signing out and joining a team are left out because they open no screen.
  const rows = manageMenu(templateFor('kirana', []), [], 'owner', (key) =>
    mayShow(menuRoute(key as MenuKey)),
  ).flatMap(({ rows }) => rows.filter(({ key }) => key !== 'signOut' && key !== 'joinTeam'))
  // Without this, an empty menu would pass the test with nothing opened.
  expect(rows.length).toBeGreaterThan(20)
  const routes = [...rows.map(({ key }) => menuRoute(key as MenuKey)), { name: 'home' }]
  const broken: string[] = []
  // The second visit begins with what was kept of the first. No way back between them: the menu is the
  // longest page there is, and drawing it each time took longer than all others together.
  for (const route of [...routes, ...routes]) {
    const lied = new Set<string>()
    // Lies once per address and visit: adding to the set gives back the set, which is truthy, so
    // the first request is lied to and a repeat gets the honest answer.
    server.lieTo = (url) => !lied.has(url) && Boolean(lied.add(url))
    await open(route as Route)
    // Names are gathered rather than failing at the first, so one run tells of every broken
    // screen.
    if (isBroken()) broken.push(route.name)
  }
  expect(broken).toEqual([])
})

it('asks nobody for a PIN, and shows the home screen, where no answer makes sense', async () => {
  const { server, open } = await openApp(true)
  await open({ name: 'home' })
  expect(screen.queryByText('Enter your PIN')).toBeNull()
  expect(isBroken()).toBe(false)
  // The answers are honest from here on; going to another screen and back has the home screen
  // drawn anew, and its figures must then appear.
  server.lieTo = () => false
  await open({ name: 'account' })
  await open({ name: 'home' })
  expect((await screen.findAllByText('Total Sales')).length).toBeGreaterThan(0)
})

it('a screen that cannot be shown leaves the menu and signing out in reach', async () => {
  const { server, open } = await openApp()
  // Here the lies do not stop, so a repeated request does not help and the screen must break for
  // the rest to mean anything.
  server.lieTo = () => true
  await open({ name: 'security' })
  expect(isBroken()).toBe(true)
  await userEvent.click(screen.getByRole('button', { name: 'Back' }))
  await userEvent.click(screen.getByRole('tab', { name: 'Menu' }))
  // The closed groups are opened, as the row for signing out may lie in one of them.
  for (const group of screen.getAllByRole('button', { expanded: false })) {
    await userEvent.click(group)
  }
  expect(screen.getByText('Sign out')).toBeTruthy()
  server.lieTo = () => false
  await open({ name: 'security' })
  expect(isBroken()).toBe(false)
})
