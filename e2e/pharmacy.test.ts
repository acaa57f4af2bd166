/*
 * Sells a Schedule H1 medicine with the patient, the doctor, a coupon and a photo of the
 * prescription, and saves the bill while offline. Once the device is online again, the server must
 * hold the discounted total and the very same photo, and a second device must show the sale in the
 * register.
 */
import { describe, expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { test as anyShop } from './test'

/** A white picture of one point. */
const PHOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGP4DwABAQEAsUFz8QAAAABJRU5ErkJggg==',
  'base64',
)

interface Booked {
  items: { id: string; totalPaise: number }[]
}

describe('a pharmacy', () => {
  const test = anyShop.override('trade', 'pharmacy')

  test('sells against a prescription and a coupon, and its photo and its register follow', async ({
    open,
    server,
  }) => {
    const { accessToken } = await signInToDemo(server.address, 'pharmacy')
    // Returns only the data of the reply, which may be null, so callers read it with ?. and can
    // ask again.
    const read = async <Data>(path: string): Promise<Data | null> => {
      const headers = { authorization: `Bearer ${accessToken}` }
      const reply = await fetch(`${server.address}/api/v1${path}`, { headers })
      return ((await reply.json()) as { data: Data | null }).data
    }

    const till = await open('full', { signedIn: true, route: { name: 'newInvoice' } })
    await till.press('Select or add customer')
    await till.type('Search customers…', 'Kiran')
    await till.press('Kiran Patel')
    await till.press('Add item')
    await till.press('Alprazolam 0.25 mg strip of 10')
    await till.type('Quantity of Alprazolam 0.25 mg strip of 10', '10')
    await till.sees(
      'Schedule H1 / X medicine needs the patient name, doctor name and registration no.',
    )
    await till.type('Patient name', 'Kiran Patel')
    await till.press('Dr. Meera Kulkarni')
    await till.type('Patient address', '4 Station Road')
    await till.type('Coupon code', 'welcome10')
    await till.sees('₹24.00 off')

    await till.press('The customer agrees')
    // Listening starts before the press, or the chooser could open before anything waits for it.
    const choosing = till.page.waitForEvent('filechooser')
    await till.press('From gallery')
    await (await choosing).setFiles({ name: 'rx.png', mimeType: 'image/png', buffer: PHOTO })
    await till.sees('Remove photo')

    await till.goOffline()
    await till.press('Save Invoice · ₹216.00')
    // The form must be gone before the network returns, which shows that saving works without it.
    await till.seesNo('Save Invoice · ₹216.00')
    await till.goOnline()
    const photo = async () => {
      // Until the bill has arrived, the first item may be missing or an older bill; the pair then
      // differs and the poll asks again.
      const bill = (await read<Booked>('/invoices?limit=5'))?.items[0]
      const kept =
        bill && (await read<{ imageDataUrl: string }>(`/pharmacy/prescriptions/${bill.id}`))
      return [bill?.totalPaise, kept?.imageDataUrl]
    }
    // ₹240.00 less the coupon's ₹24.00 is 21,600 paise.
    await expect.poll(photo).toEqual([216_00, `data:image/png;base64,${PHOTO.toString('base64')}`])

    // What a drug inspector asks for was written with the bill.
    const desk = await open('full', { signedIn: true, route: { name: 'pharmacy' } })
    await desk.press(/^Filters: /)
    await desk.press('Schedule H1')
    await desk.sees('Schedule H1 register', /Kiran Patel.*4 Station Road.*Dr\. Meera Kulkarni/)
  })
})
