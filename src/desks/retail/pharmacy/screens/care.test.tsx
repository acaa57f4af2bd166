/*
 * Walks through the parts of the pharmacy screen that deal with people and money owed: refill
 * reminders, the doctor list and credit from distributors. Each test opens a shop, prepares it
 * through its routes and then works the screen by its visible texts. Calls to send and make go
 * past the screen, which is how another device's changes are played. The doctor tests also cut the
 * connection, so that changes are kept first and sent or refused later.
 */
import { cleanup, screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { sendKeptWrites } from '#/net/client'
import type { Again } from '#/net/keep/again'
import { recordIn } from '#/net/keep/model'
import { keptWaitingNow } from '#/net/keep/store'
import { signedInShop } from '#/net/session'
import { openLink } from '#/platform/links'
import { PharmacyScreen } from './PharmacyScreen'

// Replaces openLink alone and keeps the rest of the module, so the WhatsApp link is recorded
// instead of opened.
vi.mock(import('#/platform/links'), async (actual) => ({
  ...(await actual()),
  openLink: vi.fn<typeof openLink>(),
}))

const shell = { back: vi.fn<() => void>(), open: vi.fn<() => void>() }
const show = (tab: string, again?: Again) =>
  showScreen(
    <Desk inputs={again ? { again } : {}} shell={shell}>
      <PharmacyScreen tab={tab} />
    </Desk>,
  )

const DAY_MS = 86_400_000
const dayAgo = (days: number) => new Date(Date.now() - days * DAY_MS).toISOString()

it('writes to a customer whose medicine runs out, and knows whom it has written to', async () => {
  const { make, send } = await openShop('pharmacy', new Date().toISOString())
  const medicine = { hsnCode: '3004', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', { name: 'Telma 40', ...medicine })
  const { id: contactId } = await make('/contacts', {
    displayName: 'Kiran Patel',
    phone: '9825010011',
  })
  // Medicine for 15 days, billed 12 days ago, runs out in 3 days and is therefore due.
  const line = { productId, quantity: '1', refillDays: 15 }
  const { id } = await make('/invoices', { contactId, invoiceDate: dayAgo(12), lines: [line] })
  await send(`POST /invoices/${id}/issue`, {})

  const user = show('refills')
  await screen.findByText('Kiran Patel')
  await user.click(screen.getByText('हिन्दी'))
  await user.click(screen.getByText('Open WhatsApp'))
  await screen.findByText(/Reminded$/)
  // The message is read back from the recorded link; searchParams undoes the encoding, so the
  // Hindi text can be compared as it is.
  const [sent = ''] = vi.mocked(openLink).mock.lastCall ?? []
  expect(new URL(sent).searchParams.get('text')).toMatch(/^नमस्ते Kiran Patel, आपकी Telma 40 खत्म/)

  // Tomorrow, on another phone.
  cleanup()
  show('refills')
  // The language chosen for the first message has to be preselected when the screen is built
  // again.
  const hindi = await screen.findByRole('radio', { name: 'हिन्दी' })
  expect(hindi.getAttribute('aria-checked')).toBe('true')

  await user.click(screen.getByText('Mark done'))
  await screen.findByText('No refills due.')
  await user.click(screen.getByText('Show done'))
  await user.click(await screen.findByText('Put back'))
  // A reminder marked done leaves the list of those due, and putting it back makes it count again.
  await screen.findByText('Due (1)')
})

it('keeps a new doctor on the phone until there is a connection, and asks before one goes', async () => {
  const { send, goOffline, goOnline } = await openShop('pharmacy')
  const user = show('doctors')
  await screen.findByText('No doctors yet. Add one, or they appear here as bills carry them.')
  await goOffline()
  await user.click(screen.getByText('Add a doctor'))
  const type = (label: string, text: string) => user.type(screen.getByLabelText(label), text)
  await type('Doctor name', 'Dr.  Rao')
  // Letters without a digit bring up the hint; the next typing adds to them and completes the
  // number. The form turns it into capitals, hence the search below that ignores case.
  await type('Registration no.', 'mmc')
  screen.getByText("Check the doctor's registration number - it has digits, like MMC-123456")
  await type('Registration no.', '-7')
  await type('Cut on sales (%)', '7.5')
  await user.click(screen.getByText('Add doctor'))
  await screen.findByText(/^mmc-7/i)
  await goOnline()
  // A second doctor of the same name, with 750 basis points for a cut of 7.5%. From here on the
  // name alone does not tell the two cards apart.
  const doctor = { name: 'Dr. Rao', regNo: 'R-1', clinic: null, phone: null, commissionBps: 750 }
  await send('POST /pharmacy/doctor-master', doctor)

  // This doctor was added past the screen, so the tab is left and entered again to load the list
  // with both.
  await user.click(screen.getByText('Patients'))
  await user.click(screen.getByText('Doctors'))
  await screen.findByText('R-1')
  const cards = screen.getAllByRole('group', { name: 'Dr. Rao' }).map((card) => within(card))
  // The card is picked by its registration number, since removing the other Dr. Rao would also
  // leave one of that name.
  await user.click(cards.find((card) => card.queryByText('R-1'))!.getByText('Remove'))
  const question = within(await screen.findByRole('alertdialog'))
  question.getByText('Bills already made keep the name they carry.')
  await user.click(question.getByText('Remove'))
  await waitFor(() => expect(screen.queryByText(/^R-1/)).toBeNull())
  // Whoever waited went to the list first, and stays there.
  screen.getByText(/^mmc-7/i)
})

it('offers as a new one, with what was typed, whom another device has deleted meanwhile', async () => {
  const { make, send, goOffline, goOnline } = await openShop('pharmacy')
  const list = '/pharmacy/doctor-master'
  const doctor = { name: 'Dr. Rao', regNo: 'R-1', clinic: null, phone: null, commissionBps: null }
  const phones = async () => {
    const { data } = await send<{ items: { phone: string }[] }>('GET /pharmacy/doctors')
    return data.items.map(({ phone }) => phone)
  }
  // The text goes behind what the field already holds, which is why the second call makes
  // 982501001122 out of 9825010011 and 22. It uses the user declared further down, so it can be
  // called only after that line.
  const typePhone = async (phone: string) => {
    await user.click(await screen.findByText('Edit'))
    await user.type(screen.getByLabelText('Phone'), phone)
  }
  const { id } = await make(list, doctor)
  const user = show('doctors')
  await typePhone('9825010011')
  // The doctor goes between the typing and the saving, so the form still holds an id that the
  // server no longer knows.
  await send(`DELETE ${list}/${id}`)
  await user.click(screen.getByText('Save changes'))
  // The message has a single button. Once it is closed, the form offers to add the doctor instead
  // of changing one.
  await user.click(within(await screen.findByRole('alertdialog')).getByRole('button'))
  await user.click(await screen.findByRole('button', { name: 'Add doctor' }))
  await waitFor(async () => expect(await phones()).toEqual(['9825010011']))

  // The same without a connection: it is refused later, and entered from the list of what was.
  await goOffline()
  await waitFor(() => expect(screen.queryByText('Add doctor')).toBeNull())
  await typePhone('22')
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(screen.queryByText('Save changes')).toBeNull())
  // The doctor was added anew, so the id to delete is read from the list and not taken from the
  // first make.
  const { data } = await send<{ items: { id: string }[] }>('GET /pharmacy/doctors')
  await send(`DELETE ${list}/${data.items[0]?.id}`)
  await goOnline()
  await sendKeptWrites()
  const refused = async () => keptWaitingNow(await signedInShop())?.refused[0]
  // The kept change is refused because its doctor no longer exists, and it is marked so.
  await waitFor(async () => expect(await refused()).toMatchObject({ isGone: true }))
  const write = (await refused())!
  cleanup()
  // The kept body is turned back into a record, as the screen expects it beside the write.
  show('doctors', { write, body: recordIn(write.body ?? '') })
  await user.type(await screen.findByLabelText('Doctor name'), 'Dr. Rao')
  await user.click(screen.getByRole('button', { name: 'Add doctor' }))
  await waitFor(async () => expect(await phones()).toEqual(['982501001122']))
  // Entering the change again with success also takes it off the list of refused ones.
  expect(await refused()).toBeUndefined()
})

it('notes what a distributor gave back, and no more than is still to come', async () => {
  const { make, send } = await openShop('pharmacy', new Date().toISOString())
  const { id: productId } = await make('/products', { name: 'Syrup', hsnCode: '3004' })
  const line = { productId, description: 'Syrup', quantity: '5', unitCostPaise: 100_00 }
  const { id } = await make('/purchases/bills', {
    billDate: dayAgo(3).slice(0, 10),
    billNumber: 'M/1',
    vendorName: 'Medico',
    lines: [{ ...line, gstRateBps: 0 }],
  })
  const { data: bill } = await send<{ lines: { id: string }[] }>(
    `POST /purchases/bills/${id}/receive`,
    { serials: [] },
  )
  // Two of the five at ₹100.00 without tax go back, so ₹200.00 is to come; 200.01 is one paisa too
  // much.
  const { data: draft } = await send<{ id: string }>('POST /debit-notes', {
    originalPurchaseBillId: id,
    purchaseBillLineId: bill.lines[0]?.id,
    quantity: '2',
    reason: 'Expired',
  })
  await send(`POST /debit-notes/${draft.id}/issue`, {})

  const user = show('credit')
  await user.click(await screen.findByText('Note credit received'))
  const amount = screen.getByLabelText('Amount received (₹)')
  await user.type(amount, '200.01')
  screen.getByText('Only ₹200.00 is still to come for this return.')
  await user.clear(amount)
  // One and a half to some, and one hundred and fifty to others.
  await user.type(amount, '1,50')
  await user.click(screen.getByText('Bank refund'))
  await user.click(screen.getByText('Save'))
  await screen.findByText(/^Amount received: Type the amount in rupees/)
  await user.clear(amount)
  await user.type(amount, '150')
  await user.click(screen.getByText('Save'))
  // 150 of the 200 rupees have come, which leaves 50; removing that credit brings the whole 200
  // back.
  await screen.findByText('₹50.00 still to come from distributors · 1 return waiting')
  await user.click(screen.getByText('Remove'))
  const question = within(await screen.findByRole('alertdialog'))
  question.getByText('Remove this credit?')
  await user.click(question.getByText('Remove'))
  await screen.findByText('₹200.00 still to come from distributors · 1 return waiting')
})
