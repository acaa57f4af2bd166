/*
 * Works the print settings screen against a test shop and compares the result with the settings,
 * pictures and preferences the server side holds. Text fields are saved together by a button,
 * while pictures and billing rules are stored as they are chosen, and the tests keep these two
 * ways apart. Writing to the server's settings directly stands for a second device. The photo
 * picker is replaced, so that no device gallery is needed.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ownSignatureOf, printImageOf } from '#server/core/settings/printImages'
import { printSettingsOf, savePrintSettings } from '#server/core/settings/printSettings'
import { preferencesOf } from '#server/core/settings/preferences'
import { setSession } from '#/net/session'
import type { pickPhoto } from '#/platform/pickPhoto'
import { forgetBusiness } from '#/store/sync/business'
import { loadIndustry } from '#/trade/loadIndustry'
import { PrintSettingsScreen } from './PrintSettingsScreen'

// Vitest lifts this call above the imports, so the screen gets the replaced picker although it is
// imported earlier in the text.
vi.mock(import('#/platform/pickPhoto'), () => ({
  askForPhotos: async () => true,
  pickPhoto: vi.fn<typeof pickPhoto>(async () => ({
    base64: Buffer.from([137, 80, 78, 71]).toString('base64'),
    mimeType: 'image/png',
  })),
}))

async function open(signIn?: (shop: Awaited<ReturnType<typeof openShop>>) => Promise<void>) {
  const opened = await openShop()
  // The sign-in comes before the screen is drawn, so its first loads already run under that
  // person's session.
  await signIn?.(opened)
  savePrintSettings(opened.shop, { bankAccountNumber: '123456', bankName: 'SBI' })
  await loadIndustry()
  const user = showScreen(<PrintSettingsScreen onBack={() => {}} />)
  // The bank field exists only once the settings have loaded, which lets the helpers below look
  // boxes up without waiting.
  await screen.findByLabelText('Account number')
  return {
    ...opened,
    // Reads the stored settings anew each time; a value taken at the start would miss the save.
    saved: () => printSettingsOf(opened.shop),
    press: async (name: string) => {
      // Several buttons can share a name, and the first one is pressed.
      const [button] = await screen.findAllByRole('button', { name })
      if (button) await user.click(button)
    },
    tick: async (name: string) => user.click(await screen.findByRole('switch', { name })),
    type: async (label: string, text: string) => {
      const box = screen.getByLabelText(label)
      await user.clear(box)
      if (text) await user.type(box, text)
    },
  }
}

it('saves what was typed, empty boxes too, and leaves what another device has changed', async () => {
  const { shop, saved, press, type, tick } = await open()
  await type('Account number', '')
  // Typed in small letters on purpose: the stored code is expected in capitals.
  await type('IFSC', 'sbin0001234')
  await type('UPI ID', 'asha')
  screen.getByText('A UPI ID looks like shopname@okbank')
  await type('UPI ID', 'asha@okbank')
  await tick('Google review QR')
  // The form was loaded with SBI and no signatory. Since neither was touched here, the save has to
  // leave both of these newer values alone.
  savePrintSettings(shop, { bankName: 'HDFC', signatoryName: 'Asha' })
  await press('Save')
  await screen.findByText(/carries these\.\s*Bills do not show the bank details/)
  expect(saved()).toMatchObject({
    bankAccountNumber: '',
    bankIfsc: 'SBIN0001234',
    bankUpiId: 'asha@okbank',
    bankName: 'HDFC',
    signatoryName: 'Asha',
    showGoogleReview: true,
  })
  // A setting nobody touched must stay unset, not be written with a default.
  expect(saved().upiQrDocumentTypes).toBeUndefined()
})

it('stores a picture and leaves what is typed; a manager signs under no other name', async () => {
  forgetBusiness()
  let manager = ''
  const { shop, press, type } = await open(async ({ join, shop }) => {
    const { id, token } = join(shop, 'admin')
    manager = id
    await setSession(token, 'for tests')
  })
  // Left unsaved, to show that storing a picture and the reload after it do not reset the box.
  await type('Account number', '987')
  await type('Name', 'Asha Mehta')
  await type('Designation', 'Proprietor')
  const photos = await screen.findAllByRole('button', { name: 'Add a photo' })
  // The buttons are told apart by position alone: the second is the stamp and the fourth the
  // person's own signature. Another picture card would shift them.
  expect(photos).toHaveLength(4)
  photos[1]?.click()
  await press('Gallery')
  await waitFor(() => expect(printImageOf(shop, 'stamp')).toMatch(/^data:image/))
  await screen.findByRole('button', { name: 'Replace with photo' })
  expect(screen.getByLabelText('Account number')).toHaveProperty('value', '987')

  // Uses the buttons found at the start. The stamp's button has a new name by now, so a fresh
  // search would find fewer and the positions would move.
  photos[3]?.click()
  await press('Gallery')
  // The server's people are named by their ids here.
  await waitFor(() =>
    expect(ownSignatureOf(shop, manager)).toMatchObject({ signerName: manager, designation: null }),
  )
})

it('keeps each billing rule as it is pressed', async () => {
  const { shop, tick, goOffline } = await open()
  // The rule starts switched on, so one press turns it off, and no save button is involved.
  await tick('Round off invoice totals to the rupee')
  await waitFor(() => expect(preferencesOf(shop).invoiceRoundOffEnabled).toBe(false))
  const stop = await screen.findByText('Stop the bill (owner can allow)')
  stop.click()
  await waitFor(() => expect(preferencesOf(shop).creditLimitAction).toBe('BLOCK'))
  await screen.findByText(/^Stop the bill: it cannot be saved/)
  await goOffline()
  // More than one rule offers this choice, so every such chip is pressed; without a connection the
  // credit limit must remain at BLOCK.
  for (const chip of screen.getAllByText('Warn me')) chip.click()
  expect(preferencesOf(shop).creditLimitAction).toBe('BLOCK')
})

it('lets a cashier change nothing but what they sign themselves', async () => {
  forgetBusiness()
  // The shared helper waits for the account number, which this role never gets to see, so the shop
  // is opened by hand.
  const { shop, join } = await openShop()
  await setSession(join(shop, 'sales').token, 'for tests')
  showScreen(<PrintSettingsScreen onBack={() => {}} />)
  await screen.findByText(/^Your role cannot change what prints/)
  await screen.findByText('Your own signature')
  expect(screen.queryByLabelText('Account number')).toBeNull()
})
