/*
 * Runs the estimates screen against the server code of the tests, from the first draft to the
 * bill. The cases share one setup with a hotel, its price list and four packs of tea, and differ
 * in the typed rate and in what the network does. They press the buttons as a person would, then
 * check what the server has stored. Lost answers are played by a fetch that reaches the server and
 * throws afterwards.
 */
import { cleanup, screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { quotations } from '#server/core/quotations/quotations'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { EstimatesScreen } from './EstimatesScreen'

// Empties the phone's store, so that records of one case do not show up in the next.
afterEach(() => database.reset())

/**
 * An empty rate leaves the price to the price list. With areListsRead false, requests for price
 * lists fail once the setup is done.
 */
async function open(rate = '118', areListsRead = true) {
  const opened = await openShop()
  const { make, shop, send } = opened
  const list = await make('/price-lists', { name: 'Hotels' })
  // 1000 basis points are 10 % off, so tea at ₹120 costs this hotel ₹108.
  await send(`PUT /price-lists/${list.id}/rate-card`, { defaultOffBps: 1000, brandOffs: [] })
  const hotel = { displayName: 'Hotel Sagar', stateCode: '24', priceListId: list.id }
  const { id } = await make('/contacts', hotel)
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 120_00, defaultGstRateBps: 500 }
  const productId = (await make('/products', tea)).id
  const start = {
    customer: { id, name: 'Hotel Sagar' },
    rows: [{ productId, name: 'Tea', unit: 'PCS', quantity: '4', rate }],
  }
  // Runs after the records are made and before fetch is replaced, so the phone gets them even
  // where the lists fail later.
  await syncNow()
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // A TypeError is what fetch itself throws when the network fails, so the screen takes its
    // usual path for that.
    if (!areListsRead && url.includes('/price-lists')) throw new TypeError('Network request failed')
    return reach(url, init)
  })
  const onOpenInvoice = vi.fn<(id: string) => void>()
  const none = vi.fn<() => void>()
  const user = showScreen(
    <EstimatesScreen visit={{}} onBack={none} onOpenInvoice={onOpenInvoice} start={start} />,
  )
  // Presses in the given order, waiting for each button to appear. The last match is taken because
  // a button and an entry or dialog may carry the same label.
  const press = async (...labels: string[]) => {
    for (const label of labels) {
      const found = await screen.findAllByRole('button', { name: label })
      await user.click(found.at(-1)!)
    }
  }
  // Reads the quotations from the server's side, not from the screen.
  return { ...opened, user, press, onOpenInvoice, saved: () => quotations(shop).list() }
}

it('goes from an offer to its bill', async () => {
  const { press, onOpenInvoice, saved } = await open()
  // The labels come in pairs, a step and the confirmation in its dialog: Send quotation is
  // followed by Send, Customer accepted by Accepted.
  await press('Save draft', 'Send quotation', 'Send', 'Customer accepted', 'Accepted')
  await press('Make a bill from this', 'Make draft bill')
  await screen.findByText('This quotation became a bill — change the bill instead.')
  const [quotation] = saved()
  // 4 × ₹118 is ₹472; 5 % GST adds ₹23.60, and ₹495.60 is rounded to ₹496.
  expect(quotation).toMatchObject({ totalPaise: 496_00, estimateNumber: 'QT/26-27/0001' })
  expect(onOpenInvoice.mock.calls).toEqual([[quotation?.convertedInvoiceId]])
})

// With 10 % off, 4 × ₹108 is ₹432, with GST ₹453.60, rounded to ₹454. At catalogue prices 4 × ₹120
// is ₹480, with GST ₹504.
it.each([
  ['Hotels', 454_00],
  ['Catalogue prices', 504_00],
])(
  'offers the goods at the price list of the customer, unless another is chosen: %s',
  async (list, totalPaise) => {
    const { press, saved, user } = await open('')
    // The customer's list has to be ticked before another is chosen, or the click could come
    // before the screen has settled.
    await screen.findByRole('radio', { name: 'Hotels', checked: true })
    await user.click(screen.getByRole('radio', { name: list }))
    await press('Save draft')
    await screen.findByText('Send quotation')
    expect(saved()).toMatchObject([{ totalPaise }])
  },
)

it('offers a dealer his own prices where the price lists cannot be read', async () => {
  const { press, saved } = await open('', false)
  await press('Save draft')
  await screen.findByText('Send quotation')
  // ₹454 is the total with the hotel's 10 % off; without its list it would be ₹504.
  expect(saved()).toMatchObject([{ totalPaise: 454_00 }])
})

it('makes one draft of what stands in the form, although the first answer got lost', async () => {
  const { user, press, saved } = await open()
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    // Thrown after the server has answered, so the draft exists while the form hears of a failure.
    if (init?.method === 'POST') throw new TypeError('Network request failed')
    return answer
  })
  await press('Save draft')
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answered)
  await press('OK')
  await user.type(screen.getByPlaceholderText('Note to the customer (optional)'), 'By Monday')
  await press('Save draft')
  await screen.findByText('By Monday')
  // One entry with the later note shows that the second press changed the first draft and did not
  // make another.
  expect(saved().map(({ notes }) => notes)).toEqual(['By Monday'])
})

it('leaves the draft of an earlier visit as it is, when another customer follows', async () => {
  const { make, press, saved } = await open()
  const other = await make('/contacts', { displayName: 'Hotel Surya' })
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    if (init?.method === 'POST') throw new TypeError('Network request failed')
    return answer
  })
  await press('Save draft')
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answered)
  // Takes the first screen away, as leaving it would, before a new visit begins with another
  // customer.
  cleanup()

  const productId = saved()[0]?.lines[0]?.productId ?? ''
  const start = {
    customer: { id: other.id, name: 'Hotel Surya' },
    rows: [{ productId, name: 'Tea', unit: 'PCS', quantity: '9', rate: '100' }],
  }
  const none = () => undefined
  showScreen(<EstimatesScreen visit={{}} onBack={none} onOpenInvoice={none} start={start} />)
  await screen.findByText(/^Your last press here got no answer/)
  // This press settles the earlier one, which turns out to be booked. The new draft is made by the
  // press after OK.
  await press('Save draft')
  await screen.findByText(/^Your first press was booked/)
  await press('OK', 'Save draft')
  await screen.findByText('Send quotation')
  // Two drafts, the older one first: the second customer did not overwrite it.
  expect(saved().map(({ contactId }) => contactId)).toEqual([expect.any(String), other.id])
})

it('prices a saved quotation by another list, but for the rate that somebody typed', async () => {
  const { press, saved, user } = await open('')
  // Opens the saved document for editing and picks a list, but leaves the saving to the case.
  const change = async (list: string) => {
    await press('Edit')
    await user.click(await screen.findByRole('radio', { name: list }))
  }
  await screen.findByRole('radio', { name: 'Hotels', checked: true })
  await press('Save draft')
  await change('Catalogue prices')
  await press('Save changes')
  await screen.findByText('Send quotation')
  expect(saved()).toMatchObject([{ totalPaise: 504_00 }])

  await change('Hotels')
  const rate = screen.getByLabelText('Rate ₹ (list price) Tea')
  // The field stays empty for a rate that came from a list, which is how the form tells it from a
  // typed one.
  expect(rate).toHaveProperty('value', '')
  await user.type(rate, '100')
  await press('Save changes')
  await screen.findByText('Send quotation')
  await change('Catalogue prices')
  await press('Save changes')
  await screen.findByText('Send quotation')
  // The typed ₹100 outlives the change of list: 4 × ₹100 is ₹400, with 5 % GST ₹420.
  expect(saved()).toMatchObject([{ totalPaise: 420_00 }])
})

it('tells whoever saves second, and keeps what they typed', async () => {
  const { user, press, saved, send } = await open()
  const note = 'Note to the customer (optional)'
  await press('Save draft', 'Edit')
  await user.type(await screen.findByPlaceholderText(note), 'By Monday')
  const id = saved()[0]?.id ?? ''
  // Another device id makes this a change by somebody else while the form is still open.
  await send(`PATCH /estimates/${id}`, { notes: 'By Friday' }, { 'X-Device-Id': 'other' })
  await press('Save changes')
  await screen.findByText(/^Somebody saved this since you opened it/)
  // The first save was held back, so the other note still stands on the server.
  expect(saved()[0]?.notes).toBe('By Friday')
  await press('Not now')
  expect(screen.getByPlaceholderText(note)).toHaveProperty('value', 'By Monday')
  // Save mine is the deliberate choice to replace the other note; the plain save asks again first.
  await press('Save changes', 'Save mine')
  await screen.findByText('Send quotation')
  expect(saved()[0]?.notes).toBe('By Monday')
})
