/*
 * Works the settings screen by its visible labels and roles, then reads the shop's stored data
 * back to see what arrived. Every test starts with open(), which prepares a shop, renders the
 * screen and returns helpers for pressing, switching, filling and reading. The cases cover refused
 * input, edits made during a save, a conflict with another device, PINs, stores and counters, and
 * the store a look is saved for. LookPreview is mocked away, so nothing here checks the picture.
 */
import { screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { registerThisDevice } from '#/store/registerThisDevice'
import { loadIndustry } from '#/trade/loadIndustry'
import type { PosConfig } from '#/sell/till/rules/posConfig'
import { PosSettingsScreen } from './PosSettingsScreen'

// The sale screen has tests of its own.
vi.mock('./LookPreview', () => ({ LookPreview: () => null }))

async function open() {
  const shop = await openShop()
  await loadIndustry()
  const user = showScreen(<PosSettingsScreen onBack={() => {}} onOpen={() => {}} />)
  // This heading appears only once the configuration has been read, so finding it means that the
  // cards are there for the helpers that look without waiting.
  await screen.findByText('Counter rules')
  const button = (name: string) => screen.findByRole('button', { name })
  return {
    ...shop,
    user,
    button,
    press: async (name: string) => user.click(await button(name)),
    // Unlike press, this does not wait: the switch must already be on the screen.
    turn: async (name: string) => user.click(screen.getByRole('switch', { name })),
    // Leaving the field by tab matters. A ReadField shows the raw typing until it loses focus and
    // only then the value that was kept.
    fill: async (label: string, text: string) => {
      const field = screen.getByLabelText(label)
      await user.clear(field)
      if (text) await user.type(field, text)
      await user.tab()
    },
    stored: async () =>
      (await shop.send<{ config: PosConfig; version: number }>('GET /pos/config')).data,
  }
}

it('saves what the owner changes, and nothing that makes no sense', async () => {
  const { press, turn, fill, stored } = await open()
  const canSave = () => screen.queryByRole('button', { name: 'Save' }) !== null
  expect(canSave()).toBe(false)
  await turn('Lock after every bill')
  expect(canSave()).toBe(true)
  // Switching back makes the draft equal to the stored copy again, so Save has to disappear: what
  // counts is the content, not that something was touched.
  await turn('Lock after every bill')
  expect(canSave()).toBe(false)

  const cap = 'Most discount a cashier may give (%)'
  await fill(cap, '12.5')
  // The first key, "6", is a valid cap and reaches the draft; "60" is refused. The value must then
  // return to 12.5, from before the typing, and not stay at 6.
  await fill(cap, '60')
  // Refund starts switched on, so this takes it out and leaves void and discountOverCap in the
  // list checked below.
  await turn('Ask a manager’s PIN: Refund')
  expect(screen.getByLabelText<HTMLInputElement>(cap).value).toBe('12.5')
  const cash = 'Quick cash buttons (₹, comma between)'
  await fill(cash, '50, 500')
  // "50" alone was valid on the way, but the finished text holds a blank and a zero. The whole
  // list is refused, and the earlier 5000 and 50,000 paise stay.
  await fill(cash, '50, , 0')
  await press('Save')
  await screen.findByText('Saved.')
  const { rules } = (await stored()).config
  expect(rules).toMatchObject({ discountCapBps: 1250, managerPinFor: ['void', 'discountOverCap'] })
  expect(rules.quickCashPaise).toEqual([5000, 50_000])
})

it('keeps what is changed while the change before it is on its way', async () => {
  const { press, turn, stored } = await open()
  const send = globalThis.fetch
  let arrive = () => {}
  const onItsWay = new Promise<void>((resolve) => {
    arrive = resolve
  })
  // Holds back only PUT requests until arrive() is called; reads go through as usual, so the
  // screen keeps working during the slow save.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init?.method === 'PUT') await onItsWay
    return send(url, init)
  })
  await turn('Lock after every bill')
  await press('Save')
  // Switched after the save has begun and before its answer: the first request must not contain
  // it, and the answer must not wipe it from the screen.
  await turn('Practice mode')
  arrive()
  await screen.findByText('Saved.')
  expect((await stored()).config.rules).toMatchObject({ lockAfterBill: true, practiceMode: false })
  // The press waits for a Save button, which is there only if the later change is still unsaved.
  await press('Save')
  await waitFor(async () => expect((await stored()).config.rules.practiceMode).toBe(true))
})

it('lets the owner choose when somebody else has changed the screen meanwhile', async () => {
  const { press, turn, send, stored } = await open()
  await turn('Practice mode')
  await press('Save')
  await screen.findByText('Saved.')
  const { config, version } = await stored()
  // Differs from the screen's copy in two rules that the owner does not touch afterwards. After
  // "Keep mine" both must be back, which shows that the owner's rules replace the other copy and
  // are not merged with it.
  const other = { ...config, rules: { ...config.rules, practiceMode: false, blindClose: true } }
  // Sent with the current version so that the shop accepts it; the screen is then left holding an
  // outdated one.
  await send('PUT /pos/config', { config: other, version })
  await turn('Lock after every bill')
  await press('Save')
  await screen.findByText('This screen was changed on another device.')
  await press('Keep mine')
  await waitFor(async () =>
    expect((await stored()).config.rules).toMatchObject({
      lockAfterBill: true,
      practiceMode: true,
      blindClose: false,
    }),
  )
  await screen.findByText('Saved.')
})

it('asks for a longer PIN when a cashier becomes a manager', async () => {
  const { press, fill, button, send, user } = await open()
  await press('Add a counter person')
  // The spaces must not survive: the name is later looked up, and compared in the staff list, as
  // "Meena".
  await fill('Name', ' Meena ')
  await fill('PIN (4 to 6 digits)', '1234')
  await screen.findByText('Choose a PIN that is not one digit repeated or a simple run.')
  expect((await button('Add person')).getAttribute('aria-disabled')).toBe('true')
  await fill('PIN (4 to 6 digits)', '4826')
  await press('Add person')
  await user.click(await screen.findByText('Meena'))
  // 4826 was long enough for the first role, but the new one needs six digits, so Save stays
  // blocked until another PIN is typed.
  await user.click(screen.getByRole('checkbox', { name: 'Manager' }))
  await screen.findByText('To make this person a manager or admin, type a new 6-digit PIN too.')
  expect((await button('Save')).getAttribute('aria-disabled')).toBe('true')
  await fill('PIN (6 digits)', '730915')
  await press('Save')
  await screen.findByText('May approve: Meena (Manager)')
  expect((await send('GET /pos/staff')).data).toMatchObject([{ name: 'Meena', posRole: 'manager' }])
})

it('renames a counter, joins a phone to it, and keeps what a refused store was typed as', async () => {
  const { press, fill, send, user, goOffline, goOnline } = await open()
  const register = (deviceId: string, pairTo?: string) =>
    send<{ id: string }>('POST /devices/register', {
      deviceId,
      platform: 'MOB',
      app: 'counter',
      label: 'Android phone',
      ...(pairTo ? { pairedToId: pairTo } : {}),
    })
  await register('till-1')
  await fill('New store name', 'Market road')
  await fill('Short code', 'inv')
  await press('Add store')
  await screen.findByText(/^A store code is 1 to 4 letters or digits/)
  // The refused code stays in the field, in capitals, so the owner can correct it without typing
  // everything again.
  expect(screen.getByLabelText<HTMLInputElement>('Short code').value).toBe('INV')
  await fill('Short code', 'mr')
  await press('Add store')
  await screen.findByText('Market road · MR')

  const counter = await screen.findByText(/^M\d · Phone$/)
  await press('Change')
  await fill('Counter name', 'Front till')
  const sheet = within(await screen.findByRole('dialog'))
  sheet.getByRole('checkbox', { name: 'Market road' }).click()
  sheet.getByRole('button', { name: 'Save' }).click()
  await screen.findByText('Front till · Phone')
  // Passes whether the old row was replaced or updated in place; it fails only if the automatic
  // name is still on the screen.
  expect(counter.isConnected && counter.textContent).not.toMatch(/^M\d/)

  await register('till-2')
  // till-2 was registered without the screen's knowledge. The trip offline and back makes its row
  // appear.
  await goOffline()
  await goOnline()
  const asPhone = { name: /^Make "M\d" its phone$/ }
  await user.click(await screen.findByRole('button', asPhone))
  // The row's button and the dialog's button have the same name, so the second search is limited
  // to the dialog.
  await user.click(within(await screen.findByRole('alertdialog')).getByRole('button', asPhone))
  await screen.findByText(/^Its phone: M\d$/)

  await goOffline()
  await screen.findAllByText(/^The server was not reached/)
  expect(screen.queryByRole('button', { name: 'Add store' })).toBeNull()
  // Counters read earlier stay visible offline, while adding a store is withdrawn.
  expect(screen.getByText('Front till · Phone')).toBeTruthy()
})

it('sets up the store that the owner has just chosen for this phone', async () => {
  const { press, turn, fill, send, user } = await open()
  await registerThisDevice()
  await fill('New store name', 'Lake')
  await fill('Short code', 'LK')
  await press('Add store')
  await user.click(await screen.findByRole('checkbox', { name: 'Lake' }))
  const { data: stores } = await send<{ id: string }[]>('GET /stores')
  await turn('Practice mode')
  await press('Save')
  await screen.findByText('Saved.')
  const scopes = await Promise.all(
    stores.map(async ({ id }) => (await send(`GET /pos/config?storeId=${id}`)).data),
  )
  // Compared by position: the shop's first store must still have the default, and only Lake,
  // chosen for this phone, has a look of its own.
  expect(scopes).toMatchObject([{ scope: 'default' }, { scope: 'store' }])
})
