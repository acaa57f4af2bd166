/*
 * Follows a prescription photo on a pharmacy bill: waiting on the phone, sent to the server, and
 * removed again. The first test has a bill that is only here, the others one that the test server
 * holds too. The panel is looked at through its words and buttons, the queue and the server
 * directly.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { askForPhotos, pickPhoto } from '#/platform/pickPhoto'
import { loadIndustry } from '#/trade/loadIndustry'
import { keepPrescriptionPhoto, pushRxPhotos, readRxStore } from '../rxPhotos'
import { InvoiceTradePanel } from './InvoiceTradePanel'

// Stands in for the device's camera and gallery: permission is given, and each pick returns the
// same small image.
vi.mock(import('#/platform/pickPhoto'), () => ({
  askForPhotos: vi.fn<typeof askForPhotos>(() => Promise.resolve(true)),
  pickPhoto: vi.fn<typeof pickPhoto>(() =>
    Promise.resolve({ base64: 'AAAA', mimeType: 'image/png' }),
  ),
}))

/**
 * The options are kept as JSON text, and the panel must read them to show "Kiran (61)".
 */
const inv = {
  id: 'local',
  serverId: null,
  syncState: 'pending',
  billOptions: JSON.stringify({ patientName: 'Kiran', patientAge: '61' }),
} as const
const PHOTO = 'data:image/png;base64,AAAA'

it('shows the photo that waits with a bill, and takes it out of the queue', async () => {
  await openShop('pharmacy')
  await loadIndustry()
  // The bill has no server id yet, so the photo can only wait.
  await keepPrescriptionPhoto('local', null, PHOTO)
  const user = showScreen(<InvoiceTradePanel inv={inv} cancelled={false} />)
  screen.getByText('Kiran (61)')
  await screen.findByText('A prescription photo is waiting to be sent with this bill.')
  await user.click(screen.getByText('Remove photo'))
  await screen.findByText('Take photo')
  // Searches the whole store for the image data, so a copy left anywhere in it fails the test.
  await until(async () => expect(JSON.stringify(await readRxStore())).not.toContain('AAAA'))
})

/**
 * Makes an item, a customer and a bill on the server. The bill keeps its id on this phone and gets
 * the server's beside it, as after a sync.
 */
async function billOnServer() {
  const shop = await openShop('pharmacy')
  const { make } = shop
  await loadIndustry()
  const { id: productId } = await make('/products', { name: 'Telma', hsnCode: '3004' })
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran' })
  const line = { productId, quantity: '1', unitPricePaise: 10_00, gstRateBps: 500 }
  const invoiceDate = new Date().toISOString()
  const { id } = await make('/invoices', { contactId, invoiceDate, lines: [line] })
  return { ...shop, id, synced: { ...inv, serverId: id, syncState: 'synced' } }
}

it('shows the photo that was taken with a bill, while it is being sent and after that', async () => {
  const { id, synced } = await billOnServer()
  await keepPrescriptionPhoto('local', id, PHOTO)
  showScreen(<InvoiceTradePanel inv={synced} cancelled={false} />)
  // This element is kept so that the test can see it leave the page once the photo is sent.
  const waits = await screen.findByText(/^A prescription photo is waiting/)
  expect(await pushRxPhotos()).toBe(0)
  await until(() => expect(waits.isConnected).toBe(false))
  await screen.findByText('Remove photo')
  // Means something only after the button to remove has come, as before that the panel may still
  // be loading.
  expect(screen.queryByText('Take photo')).toBeNull()
})

it('keeps the prescription of a bill that the server has, and needs a connection for it', async () => {
  const { id, synced, send, goOffline, goOnline } = await billOnServer()
  const user = showScreen(<InvoiceTradePanel inv={synced} cancelled={false} />)
  // The customer's consent is switched on before a photo is picked.
  await user.click(await screen.findByRole('switch', { name: 'The customer agrees' }))
  await user.click(screen.getByText('From gallery'))
  await user.click(await screen.findByText('Remove photo'))
  await screen.findByText('Take photo')
  // Asks the server itself, as the panel alone could look empty while the prescription was still
  // there.
  expect((await send(`GET /pharmacy/prescriptions/${id}`)).error).toBeTruthy()
  await goOffline()
  screen.getByText('The prescription photo needs the internet.')
  await goOnline()
  await screen.findByText('Take photo')
})
