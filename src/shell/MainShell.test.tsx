/*
 * Runs the real shell and its route stack over a fake screen, `Tried`, which prints the inputs of
 * its route and passes its `shell` out to the tests. Mocks stand in for the route table, the back
 * button, the session and the sync. A test calls `show()` first, moves about with `open` and
 * `pressBack`, and reads from the printed text which screen is up. The language, the trade and
 * `session` outlive a single test, so a change to them has to be put back.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '../../scripts/test/userEvent'
import { useEffect, useState } from 'react'
import { Text, TextInput } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { updateOffer } from '../app/updates/updateOffer'
import { setLang, tr } from '../i18n/tr'
import { canEnterAgain, enterAgain } from '../net/keep/again'
import { setActive } from '../platform/appState.node'
import { setSyncBlocked } from '../store/sync/blocked'
import { holdTrade } from '../trade/currentTrade'
import { type DrawScreen, formOf, recordOf, type Shell } from './areaRoutes'
import type { Route } from './areas'
import { addBackGuard, useBackGuard } from './backGuards'
import { MainShell } from './MainShell'

/**
 * `vi.mock` is lifted above the imports, so what its factories use must be made by `vi.hoisted`;
 * an ordinary constant might not have its value yet.
 */
const phone = vi.hoisted(() => ({ pressBack: (): boolean => false }))
vi.mock('../platform/back', () => ({
  // Only the latest listener is kept, which is the one that `pressBack` calls. Unsubscribing does
  // nothing.
  onBackPress: (listener: () => boolean) => {
    phone.pressBack = listener
    return () => {}
  },
}))
vi.mock('../app/mode', () => ({ APP_MODE: 'full' }))
vi.mock('../store/sync/syncNow', () => ({ syncNow: async () => {}, wasCutOff: () => false }))
/**
 * One object for all tests: `standing` is read at each check, so a test can change it halfway.
 */
const session = vi.hoisted(() => ({
  endSession: vi.fn(async () => {}),
  pendingInvite: null,
  standing: 'active',
}))
vi.mock('../auth/useAuth', () => ({ useAuth: () => session }))
vi.mock('../store/device/checkThisDevice', () => ({
  checkThisDevice: async () => session.standing,
}))
// It has its own tests, and wants a session.
vi.mock('../auth/parts/JoinTeamSheet', () => ({ JoinTeamSheet: () => null }))
vi.mock('../assistant/routes', () => ({
  assistantOverlays: {
    Guide: () => null,
    setGuideShell: () => undefined,
    VoiceInvoiceScreen: () => null,
  },
}))
vi.mock('../sell/counter/routes', () => ({ counterOverlays: {} }))
vi.mock('./areas', () => {
  const draw: DrawScreen<Route> = ({ inputs, shell }) => <Tried route={inputs} shell={shell} />
  const names: Route['name'][] = [
    'home',
    'items',
    'invoices',
    'newInvoice',
    'recordPayment',
    'tables',
  ]
  // Tied to the list `invoices`, as `runningOrder` is to `tables`; without that tie the wide
  // layouts would not put the two side by side.
  const invoice = recordOf<Route>('invoices', (screen) => draw(screen))
  const runningOrder = recordOf<Route>('tables', (screen) => draw(screen))
  const rentals = formOf(['PATCH /rentals/{id}'], (screen) => draw(screen as never))
  return {
    ROUTES: {
      ...Object.fromEntries(names.map((name) => [name, draw])),
      invoice,
      runningOrder,
      rentals,
    },
  }
})

vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline')))

/**
 * Filled by `Tried` after it renders. With two panes, `listShell` is the one of the invoice list
 * and `shell` that of the record.
 */
let shell: Shell
let listShell: Shell
const leave = vi.fn<() => void>()

function Tried(given: { route: Route; shell: Shell }) {
  // Translated once and then kept, so the text follows a new language only if the screen is built
  // again. The language test rests on this.
  const [title] = useState(() => tr('Total'))
  const [typed, type] = useState('')
  // No dependency list: it runs after each render, so the tests hold the newest `shell` and not
  // one with outdated rules.
  useEffect(() => {
    if (given.route.name === 'invoices') listShell = given.shell
    else shell = given.shell
  })
  // Typed text holds back only an invoice. The list can have text in its search and still be left.
  useBackGuard(typed !== '' && given.route.name === 'invoice', leave)
  // The route's values in their order: `{ name: 'invoice', id: 'b' }` is shown as `Total "invoice"
  // "b"`.
  const inputs = Object.values(given.route).map((value) => JSON.stringify(value))
  return (
    <>
      <Text testID="shown">{[title, ...inputs].join(' ')}</Text>
      <TextInput aria-label="typed" value={typed} onChangeText={type} />
    </>
  )
}

/**
 * The shell reads the safe area through a hook that throws without a provider, so the tests supply
 * fixed insets.
 */
const insets = { top: 0, bottom: 20, left: 0, right: 0 }
const show = () =>
  render(
    <SafeAreaInsetsContext value={insets}>
      <MainShell />
    </SafeAreaInsetsContext>,
  )
/**
 * For one pane only: `getByTestId` throws when two screens are on show.
 */
const shown = () => screen.getByTestId('shown').textContent
const open = (route: Route) => act(() => shell.open(route))
/**
 * Tells whether the application took the press. False means that nothing was left to close or go
 * back to.
 */
function pressBack(): boolean {
  let isTaken = false
  act(() => {
    isTaken = phone.pressBack()
  })
  return isTaken
}

afterEach(() => act(() => setLang('en')))

it('goes back a screen with each press, after what the screen has open, and then leaves', () => {
  show()
  open({ name: 'invoice', id: 'a' })
  open({ name: 'invoice', id: 'b' })
  let isOpen = true
  // Answers true once and false from then on. So the first press leaves `b` in place, the second
  // leads to `a`, the third to home, and the fourth is not taken.
  const remove = addBackGuard(() => {
    const was = isOpen
    isOpen = false
    return was
  })
  expect([pressBack(), shown()]).toEqual([true, 'Total "invoice" "b"'])
  expect([pressBack(), shown()]).toEqual([true, 'Total "invoice" "a"'])
  expect([pressBack(), shown()]).toEqual([true, 'Total "home"'])
  expect([pressBack(), shown()]).toEqual([false, 'Total "home"'])
  // The guard was added outside any component, so unmounting would not remove it.
  remove()
})

it('starts each visit afresh, and hands a tab that is open already its new inputs', async () => {
  show()
  open({ name: 'invoice', id: 'a' })
  await userEvent.type(screen.getByLabelText('typed'), '5')
  open({ name: 'invoice', id: 'b' })
  expect(screen.getByLabelText<HTMLInputElement>('typed').value).toBe('')

  open({ name: 'items' })
  // The new inputs reach the tab on show. The tab pressed afterwards leaves nothing beneath home,
  // so back is not taken.
  open({ name: 'items', newItem: { name: 'Rice' } })
  expect(shown()).toBe('Total "items" {"name":"Rice"}')
  await userEvent.click(screen.getByRole('tab', { name: 'Dashboard' }))
  expect([shown(), pressBack()]).toEqual(['Total "home"', false])
})

it('opens the form of a refused change with what was typed', async () => {
  show()
  const refused = { key: 'k', method: 'PATCH', label: 'Change', at: 1, reason: 'No' }
  // The path still fits `/rentals/{id}` with its query, and the body arrives as parsed JSON.
  // `/rentals/7/return` has one part more and fits no form.
  const write = { ...refused, path: '/rentals/7?full=1', body: '{"until":"2026-12-24"}' }
  await act(async () => enterAgain(write))
  expect(shown()).toContain('"body":{"until":"2026-12-24"}')
  expect(canEnterAgain({ ...write, path: '/rentals/7/return' })).toBe(false)
})

it('does not open the screen of the other application', () => {
  show()
  open({ name: 'counter' })
  expect(shown()).toBe('Total "home"')
})

it('leads to nothing that the shop has switched off', () => {
  show()
  // A function, so that each call asks the `shell` of the latest render; the one from before
  // `holdTrade` would still answer by the old list.
  const leads = () => [shell.mayShow({ name: 'docScan' }), shell.mayShow({ name: 'newInvoice' })]
  act(() => holdTrade({ industryType: 'kirana', hiddenModules: ['docScan'] }))
  expect(leads()).toEqual([false, true])
  act(() => holdTrade({ industryType: 'kirana', hiddenModules: [] }))
  expect(leads()).toEqual([true, true])
})

it('adds by hand after a long press on the microphone', async () => {
  show()
  // `>` keeps the button down without letting go, and `findByText` waits until the press has
  // lasted long enough to open the sheet.
  await userEvent.pointer({ keys: '[MouseLeft>]', target: screen.getByTestId('ai-voice') })
  await userEvent.click(await screen.findByText('Payment Out'))
  expect(shown()).toBe('Total "recordPayment" "out"')
  expect(screen.queryByText('Payment In')).toBeNull()
})

it('stays where it is when the language changes, with every text in the new one', async () => {
  show()
  open({ name: 'items' })
  // The screen is built anew, as its kept title shows, while the route survives because the stack
  // lives above the part that is rebuilt.
  await act(() => setLang('gu'))
  expect(shown()).toBe('કુલ "items"')
  expect(screen.getByRole('tab', { name: 'માલ' })).toBeTruthy()
})

it('says why nothing is sent, for as long as that is so', () => {
  show()
  act(() => setSyncBlocked('This phone holds unsent work of another shop.'))
  expect(screen.getByRole('alert').textContent).toMatch(/unsent work/)
  act(() => setSyncBlocked(null))
  expect(screen.queryByRole('alert')).toBeNull()
})

it('ends the session of a phone that was signed out elsewhere, when it is looked at again', async () => {
  show()
  await act(async () => setActive(false))
  session.standing = 'signedOut'
  // Going to the background ends nothing; the changed standing counts only once the application is
  // active again.
  expect(session.endSession).not.toHaveBeenCalled()
  await act(async () => setActive(true))
  expect(session.endSession).toHaveBeenCalledOnce()
  session.standing = 'active'
})

it('lets no update prompt into a bill that is being made', () => {
  show()
  const isQuiet = () => updateOffer.get().billing
  expect(isQuiet()).toBe(false)
  open({ name: 'newInvoice' })
  expect(isQuiet()).toBe(true)
  // Leaving the bill runs the effect's cleanup, which lets the prompt back in.
  pressBack()
  expect(isQuiet()).toBe(false)
})

/**
 * The width is measured again only on `resize`, so the event follows both the change and its
 * undoing. `onTestFinished` restores it even when the test fails.
 */
function makeWide(pixels: number): void {
  const width = vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(pixels)
  window.dispatchEvent(new Event('resize'))
  onTestFinished(() => {
    width.mockRestore()
    window.dispatchEvent(new Event('resize'))
  })
}

it('shows a record beside its list, which keeps its place and lets no typed text go', async () => {
  makeWide(1200)
  show()
  open({ name: 'invoices' })
  await userEvent.type(screen.getByLabelText('typed'), 'Asha')
  act(() => listShell.open({ name: 'invoice', id: 'a' }))
  const both = () => screen.getAllByTestId('shown').map(({ textContent }) => textContent)
  expect(both()).toEqual(['Total "invoices"', 'Total "invoice" "a"'])

  // Opened from the list, `b` takes the place of `a` and is not stacked on it: later a single
  // press of back leaves the list alone.
  act(() => listShell.open({ name: 'invoice', id: 'b' }))
  expect(both()).toEqual(['Total "invoices"', 'Total "invoice" "b"'])
  const [search, record] = screen.getAllByLabelText<HTMLInputElement>('typed')
  await userEvent.type(record as HTMLInputElement, '5')
  // The typed 5 makes the guard hold: `leave` is called and `b` stays. Clearing the field lets the
  // next press through.
  act(() => listShell.open({ name: 'invoice', id: 'c' }))
  expect(leave).toHaveBeenCalledOnce()
  expect(both()[1]).toBe('Total "invoice" "b"')
  await userEvent.clear(record as HTMLInputElement)

  expect([pressBack(), both()]).toEqual([true, ['Total "invoices"']])
  // Still the same element in the document, so the list was never rebuilt while records came and
  // went.
  expect(search?.isConnected && search.value).toBe('Asha')
})

// An order stands beside its tables from 1300 on: 1280 shows it alone, 1366 shows both. Back leads
// to the tables either way.
it.each([
  [1280, ['Total "runningOrder" "a"']],
  [1366, ['Total "tables"', 'Total "runningOrder" "a"']],
])('leaves an order the room for its menu, %i wide', (width, both) => {
  makeWide(width)
  show()
  open({ name: 'tables' })
  open({ name: 'runningOrder', orderId: 'a' })
  expect(screen.getAllByTestId('shown').map(({ textContent }) => textContent)).toEqual(both)
  expect([pressBack(), shown()]).toEqual([true, 'Total "tables"'])
})
