/*
 * Runs the licences screen against a test shop and checks both what the user reads and what the
 * server holds afterwards. Each test opens a shop with a fixed clock, signs in as somebody else
 * where the role matters, then starts the screen and works it by its visible labels. The cases
 * cover a number taken over from the shop's details, changes from two devices, refused roles and
 * an answer lost on its way back.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { Business } from '#server/core/business/business'
import { chooseAccess } from '#server/frame/access'
import { setSession } from '#/net/session'
import { forgetBusiness } from '#/store/sync/business'
import type { BusinessDocument } from '../documents/client'
import { DocumentsScreen } from './DocumentsScreen'

/**
 * The 45 days differ from the 30 that a new licence gets in these tests, so a save that fell back
 * to the usual warning would show.
 */
const LICENCE = { category: 'TRADE_LICENSE', name: 'Trade licence', remindDaysBefore: 45 }

async function open() {
  // The kept business goes first, or a test could begin with the shop or role of the one before.
  forgetBusiness()
  const opened = await openShop('kirana', '2026-12-23T06:00:00Z')
  // The FSSAI number gives the screen one registration to offer. Pressing a button by name fails
  // when several match, so a second "Add the end date" would break the first test.
  opened.shop.records<Business>('business').change(opened.shop.id, {
    fssaiNumber: '10719004000123',
    udyamNumber: null,
  })
  const ofServer = async () =>
    (await opened.send<{ items: BusinessDocument[] }>('GET /documents')).data.items
  // Kept apart from opening the shop, so that a test can add records or change the session before
  // the screen first loads.
  const start = () => {
    const user = showScreen(<DocumentsScreen onBack={() => {}} />)
    return {
      press: async (name: string) => user.click(await screen.findByRole('button', { name })),
      type: async (label: string, text: string) => {
        const box = await screen.findByLabelText(label)
        await user.clear(box)
        // For an empty text the clearing above is the whole change; this is how a test empties a
        // box.
        if (text) await user.type(box, text)
      },
    }
  }
  return { ...opened, ofServer, start }
}

const END = 'Expires on — YYYY-MM-DD (optional)'

it('takes a number from the shop’s details, which then has an end and a warning', async () => {
  const { start, ofServer } = await open()
  const { press, type } = start()
  await press('Add the end date')
  const save = await screen.findByRole('button', { name: 'Save licence' })
  expect(save.getAttribute('aria-disabled')).toBe('true')
  // From 23 December to 10 January is 18 days, which is the count expected below. It lies within
  // the 30 days of warning.
  await type(END, '2027-01-10')
  await press('Save licence')
  await screen.findByText('FSSAI licence saved. You will be reminded 30 days before it expires.')
  await screen.findByText('Expires in 18 days')
  // The number is now on a recorded licence, so the screen no longer offers it from the profile.
  expect(screen.queryByText('FROM YOUR BUSINESS PROFILE')).toBeNull()
  expect(await ofServer()).toMatchObject([{ category: 'FSSAI', documentNumber: '10719004000123' }])
})

it('changes and empties what was changed here, and leaves what another device has changed', async () => {
  const { start, ofServer, make, send, goOffline } = await open()
  const end = '2027-03-31T00:00:00.000Z'
  const { id } = await make('/documents', { ...LICENCE, holderName: 'Asha', expiresOn: end })
  const { press, type } = start()
  await press('Trade licence')
  // This goes to the server while the form is open and still holds the older record. The save must
  // send only what was edited here, or the new authority would be overwritten.
  await send(`PATCH /documents/${id}`, { issuingAuthority: 'Anand Nagarpalika' })
  await type(END, '')
  await type('Issued to (holder)', '')
  await press('Save changes')
  await screen.findByText('Trade licence saved.')
  expect(await ofServer()).toMatchObject([
    {
      holderName: '',
      expiresOn: null,
      issuingAuthority: 'Anand Nagarpalika',
      remindDaysBefore: 45,
    },
  ])
  // The licence already loaded stays listed without a connection; only adding goes away.
  await goOffline()
  screen.getByText(/^Your licences are kept on the server/)
  screen.getByRole('button', { name: 'Trade licence' })
  expect(screen.queryByRole('button', { name: 'Add a licence' })).toBeNull()
})

it('says so to whoever may not see them, and lets nobody type what would be refused', async () => {
  const { start, join, shop } = await open()
  await setSession(join(shop, 'staff').token, 'for tests')
  start()
  await screen.findByText('Your account cannot see this. Ask the owner.')
  // Neither button may be there: trying again would be refused just the same.
  expect(screen.queryByRole('button', { name: /^Add|^Try again/ })).toBeNull()
})

it('keeps a licence once whose answer got lost, and lets a manager look without typing', async () => {
  const { start, ofServer, join, shop } = await open()
  const server = globalThis.fetch
  let isDown = true
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The request reaches the server before the error is thrown, so the licence is already
    // recorded when the screen hears of a failure. The second press must therefore not make
    // another one.
    const answer = await server(url, init)
    if (init?.method === 'POST' && isDown) throw new TypeError('Failed to fetch')
    return answer
  })
  const { press, type } = start()
  await press('Add a licence')
  await type('What you call it *', 'Trade licence')
  // February has no 31st, so the well-formed text must still be turned down.
  await type(END, '2027-02-31')
  screen.getByText('Use the form 2027-03-31.')
  await type(END, '2027-02-28')
  await press('Save licence')
  await screen.findByText(/^The answer got lost/)
  isDown = false
  await press('Save licence')
  await screen.findByText('Trade licence saved. You will be reminded 30 days before it expires.')
  expect(await ofServer()).toHaveLength(1)
  // Without this the first screen would stay in the page, and the queries below could find its
  // elements.
  cleanup()

  forgetBusiness()
  const manager = join(shop, 'accountant')
  chooseAccess(shop, manager.id, { boxes: ['documents.read'] })
  await setSession(manager.token, 'for tests')
  await start().press('Trade licence')
  await screen.findByText('Only the owner or an admin can change these details.')
  expect(screen.queryByRole('button', { name: 'Save changes' })).toBeNull()
})
