/*
 * Plays through the page, the form and the list row of a job against a test server. A test opens a
 * shop with `open`, makes its data by requests, draws a part with `show`, and then looks at the
 * screen, the server or both. The held trade, the person at the till, the language and the faked
 * clock outlive a single page, so they are put back when a test finishes. A test that draws a
 * second page calls cleanup first, or the old one would still be found.
 */
import { act, cleanup, renderHook, screen, waitFor, within } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { pageText } from '#test/pageText'
import { jobs } from '#server/core/jobs/jobs'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { setLang, tr } from '#/i18n/tr'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { goUnasked, setAtTheTill } from '#/sell/till/staff/atTheTill'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { holdTrade } from '#/trade/currentTrade'
import type { Business } from '#server/core/business/business'
import { onHandOf } from '#server/core/stock/stock'
import { dotted } from '#/ui/dotted'
import { EditJob } from './orders/parts/EditJob'
import { listJobOrders } from './client'
import type { JobOrder } from './rules/jobOrder'
import { JobDetail } from './orders/parts/JobDetail'
import { JobRow } from './orders/parts/JobRow'

/**
 * Opens a shop whose clock starts on 10 December 2026, with one customer and no sections, and adds
 * two helpers: `choose` for the sections and `job` for a job of that customer.
 */
async function open(trade: 'automobile' | 'services' | 'other') {
  const server = await openShop(trade, '2026-12-10T05:00:00Z')
  onTestFinished(() => holdTrade({}))
  // Sets the sections twice, in the server's record and in the trade that the app holds. With only
  // one of them changed, the page and the server would go by different sections.
  const choose = (sections: string[]) => {
    const { shop } = server
    shop.records<Business>('business').change(shop.id, { tradeSections: sections })
    holdTrade({ industryType: trade, sections })
  }
  choose([])
  const { id: contactId } = await server.make('/contacts', { displayName: 'Kiran' })
  // What a test passes comes last and so replaces the default item or problem.
  const job = (more: object) =>
    server.make('/job-orders', { contactId, itemName: 'Thing', problem: 'Odd', ...more })
  return { ...server, choose, job }
}

const shell = { back: () => {}, open: () => {}, mayShow: () => true }
const show = (id: string, page: React.ReactElement) =>
  showScreen(
    <Desk inputs={{ name: 'jobOrders', id }} shell={shell}>
      {page}
    </Desk>,
  )

it('the page of a job has the paper that it used', async () => {
  const { make, job } = await open('other')
  const paper = await make('/products', { name: 'Art paper', hsnCode: '4810' })
  const { id } = await job({ materials: [{ productId: paper.id, quantity: '2.5' }] })
  show(id, <JobDetail id={id} onEdit={() => {}} />)
  await screen.findByText('Art paper')
  screen.getByText('2.5')
})

it('a cashier at the till does not see what a print job costs the shop, though the owner has signed it in', async () => {
  const { make, job, choose } = await open('services')
  choose(['printing'])
  // The purchase price gives the 20 sheets a cost to the shop, which is what the cashier must not
  // see.
  const paper = { name: 'Art paper', hsnCode: '4810', purchasePricePaise: 10_00 }
  const { id: productId } = await make('/products', paper)
  const { id } = await job({
    kind: 'PRINT',
    estimatePaise: 900_00,
    printJob: {
      sizeText: '5 x 7',
      paperKind: 'Art',
      paperGsm: 300,
      colours: '4+1',
      printQty: 100,
      plates: 5,
      setupChargePaise: 0,
      proofs: [],
    },
    materials: [{ productId, quantity: '20' }],
  })
  show(id, <JobDetail id={id} onEdit={() => {}} />)
  // Seen first without a cashier at the till, so that its absence below is due to the change of
  // person and not to a page still loading.
  await screen.findByText('Job costing')
  onTestFinished(() => setAtTheTill(null))
  // act lets the page redraw before the next line, which looks once and does not wait.
  act(() => setAtTheTill({ id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true }))
  expect(screen.queryByText('Job costing')).toBeNull()
  // The rest of the print job is still there, so only the costing has gone.
  screen.getByText('Quantity (copies)')
})

it('an old warranty is over, and the next service is told', async () => {
  const { job, send } = await open('automobile')
  // Handed back on 10 December, three days of warranty run till the 13th, so the 14th set below is
  // the first day on which it is over.
  const { id } = await job({ warrantyDays: 3, nextAfterKm: 5000, nextAfterMonths: 6 })
  await send(`POST /job-orders/${id}/status`, { status: 'DELIVERED' })
  // Only the date is faked. The timers must stay real, because findByText waits with them.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-14T05:00:00Z') })
  onTestFinished(() => void vi.useRealTimers())
  show(id, <JobDetail id={id} onEdit={() => {}} />)
  await screen.findByText('after 5000 km · after 6 months')
  expect(pageText(document.body)).toContain('Warranty over')
})

it('the advance of a phone that nobody could repair goes back from its job, and that of a repaired one waits for the bill', async () => {
  const { job, send, shop, make } = await open('other')
  // Makes a job, takes ₹500 in advance, marks the job delivered and shows its page; the two calls
  // differ only in whether the job has an estimate.
  const handedBack = async (body: object) => {
    const { id } = await job(body)
    await send(`POST /job-orders/${id}/advance`, { amountPaise: 500_00, source: 'CASH' })
    await send(`POST /job-orders/${id}/status`, { status: 'DELIVERED' })
    show(id, <JobDetail id={id} onEdit={() => {}} />)
    return id
  }
  // With an estimate of ₹900 there is still something to bill, so the advance stays and no button
  // offers it back.
  await handedBack({ estimatePaise: 900_00 })
  await screen.findByRole('button', { name: 'Take advance' })
  expect(screen.queryByRole('button', { name: 'Give the advance back' })).toBeNull()
  cleanup()
  // Without an estimate or lines nothing is left to bill, and the advance can be returned.
  const id = await handedBack({})
  await screen.findByRole('button', { name: 'Give the advance back' })
  cleanup()

  const { contactId } = jobs(shop).get(id)
  // At a tax rate of 0 the bill is exactly ₹700, more than the advance, so the whole ₹500 can
  // count towards it.
  const sold = { description: 'Case', hsnCode: '4202', gstRateBps: 0, quantity: '1' }
  const lines = [{ ...sold, unitPricePaise: 700_00 }]
  const bill = await make('/invoices', { contactId, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  // Drawn again after the bill was issued, as the page now has to say that the money has already
  // covered a debt of this customer.
  const user = show(id, <JobDetail id={id} onEdit={() => {}} />)
  await user.click(await screen.findByRole('button', { name: 'Give the advance back' }))
  await screen.findByText(/^₹500.00 of it has paid what this customer owed\./)
  screen.getByText('Empty = all of it (₹500.00).')
  cleanup()

  // What was put on another bill goes back with its payment.
  await send(`POST /job-orders/${id}/apply-advance`, { invoiceId: bill.id })
  show(id, <JobDetail id={id} onEdit={() => {}} />)
  await screen.findByText(/^This advance has paid other bills\./)
  expect(screen.queryByRole('button', { name: 'Give the advance back' })).toBeNull()
})

it('a job from before the shop chose its sections can still be changed', async () => {
  const { choose, job, send } = await open('services')
  // Made while the shop has no sections, so the job has no kind; the sections chosen on the next
  // line come too late for it.
  const { id } = await job({})
  choose(['tailoring', 'events'])
  const onSaved = vi.fn()
  const user = show(id, <EditJob id={id} onSaved={onSaved} />)
  await user.type(await screen.findByDisplayValue('Odd'), '!')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  // The new text is saved and the kind stays null: saving does not force one of the new kinds on
  // an old job.
  expect((await send(`GET /job-orders/${id}`)).data).toMatchObject({ problem: 'Odd!', kind: null })
  screen.getByText('Event booking')
})

it('asks a manager for the price that a cashier writes on a job, and not for that of a package', async () => {
  // The app's own database is emptied first, so that products from an earlier test cannot mix with
  // those synced below.
  await database.reset()
  const { choose, make, job } = await open('automobile')
  choose(['workshop'])
  const part = (name: string, sellingPricePaise: number) =>
    make('/products', { name, hsnCode: '8708', defaultGstRateBps: 1800, sellingPricePaise })
  const [pads, oil] = [await part('Brake pads', 1240_00), await part('Oil', 500_00)]
  // The package sells the oil at ₹300, below its own price of ₹500. That gap must not raise a
  // question, as the shop set the price itself.
  await make('/job-orders/packages', {
    name: '10,000 km',
    lines: [{ productId: oil.id, quantity: '1', unitPricePaise: 300_00 }],
  })
  const { id } = await job({ lines: [{ productId: pads.id, quantity: '1' }] })
  // Has to follow the making of products, package and job, since it brings over what the server
  // holds at this moment.
  await act(() => syncNow())
  act(() => {
    setAtTheTill({ id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true })
    // Lets the cashier do everything unasked except give a discount over the cap, so a question
    // that appears can only be about the price.
    goUnasked((action) => action !== 'discountOverCap', 500)
  })
  onTestFinished(() => {
    setAtTheTill(null)
    goUnasked(() => false)
  })
  const { result: question } = renderHook(useQuestion)
  const onSaved = vi.fn()
  const user = show(id, <EditJob id={id} onSaved={onSaved} />)
  await user.click(await screen.findByRole('button', { name: 'Add 10,000 km' }))
  // Empties the box before typing, or the new rate would be added to the old one, and saves at
  // once.
  const typeRate = async (rupees: string) => {
    const box = await screen.findByLabelText(/^Rate ₹.* Brake pads$/)
    await user.clear(box)
    await user.type(box, rupees)
    await user.click(screen.getByRole('button', { name: 'Save changes' }))
  }
  await typeRate('240')
  // 1240 less 240 is a discount of ₹1,000. Had the package's oil been counted, it would be ₹1,200.
  const about = dotted(['Kiran', 'Brake pads: ₹1,240.00 → ₹240.00', 'Discount: ₹1,000.00'])
  await waitFor(() => expect(question.current?.about).toBe(about))
  // Null is the manager's refusal, after which nothing may have been saved.
  act(() => answerQuestion(null))
  expect(onSaved).not.toHaveBeenCalled()
  // Back at the full price the same form saves without a question, although the cheaper oil of the
  // package is still on it.
  await typeRate('1240')
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
})

// Null in the second column means that no manager is asked and the job is cancelled straight away.
it.each([
  ['READY', ['change jobs', '₹2,150.00']],
  ['IN_PROGRESS', null],
] as const)(
  'a cashier calls off a job that is %s: a manager is asked %j',
  async (status, about) => {
    const { job, send } = await open('other')
    const { id } = await job({ estimatePaise: 2150_00 })
    await send(`POST /job-orders/${id}/status`, { status })
    act(() =>
      setAtTheTill({ id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true }),
    )
    onTestFinished(() => setAtTheTill(null))
    const { result: question } = renderHook(useQuestion)
    const user = show(id, <JobDetail id={id} onEdit={() => {}} />)
    // Takes the last button of that name, since the page can hold more than one once a press has
    // opened something.
    const press = async () =>
      user.click((await screen.findAllByRole('button', { name: 'Cancel job' })).at(-1)!)
    await press()
    // The reason box is there only after the first press, so the typing has to stand between the
    // presses.
    await user.type(screen.getByLabelText(/^Say why the job is cancelled/), 'Sold')
    await press()
    await press()
    if (about) {
      await waitFor(() => expect(question.current?.about).toBe(dotted([...about])))
      // Waits for the new state on the screen; otherwise the server might be read before the
      // change has reached it.
      act(() => answerQuestion(null))
    } else await screen.findByText('Cancelled')
    const { data } = await send<JobOrder>(`GET /job-orders/${id}`)
    // A refused question leaves the job READY, as it was.
    expect(data.status).toBe(about ? 'READY' : 'CANCELLED')
  },
)

it.each([
  ['en', 'Say what needs doing', 'Fill in “Programme and menu”.'],
  ['hi', 'क्या काम करना है, लिखें', '“कार्यक्रम और मेन्यू” भरें।'],
  ['gu', 'શું કામ કરવાનું છે તે લખો', '“કાર્યક્રમ અને મેનુ” ભરો.'],
] as const)('a planner is told which box is empty: %s', async (language, title, words) => {
  const { choose, job } = await open('services')
  choose(['events'])
  const { id } = await job({ kind: 'EVENT', itemName: 'Wedding' })
  // Set before the page is drawn, and put back to English afterwards because the other tests look
  // for English words.
  await setLang(language)
  onTestFinished(() => setLang('en'))
  const user = show(id, <EditJob id={id} onSaved={() => {}} />)
  await user.clear(await screen.findByDisplayValue('Odd'))
  // The button is looked up through tr, as its name changes with the language. The title and the
  // words are spelled out, so that the translations themselves are tested.
  await user.click(screen.getByRole('button', { name: tr('Save changes') }))
  const told = within(await screen.findByRole('alertdialog'))
  told.getByText(title)
  told.getByText(words)
  await user.click(told.getByRole('button'))
})

it('a car whose bill is not paid leaves after one question, and its row tells what is due', async () => {
  const { job, make, send } = await open('automobile')
  // The work costs ₹3,500, and 18% tax makes the bill ₹4,130. Less the advance of ₹1,500, ₹2,630
  // is still due, the sum that the question and the row must show.
  const work = { name: 'Clutch', sacCode: '998714', sellingPricePaise: 3500_00 }
  const { id: serviceItemId } = await make('/service-items', { ...work, defaultGstRateBps: 1800 })
  const { id } = await job({ lines: [{ serviceItemId, quantity: '1' }] })
  await send(`POST /job-orders/${id}/advance`, { amountPaise: 1500_00, source: 'CASH' })
  const bill = await send<{ invoiceId: string }>(`POST /job-orders/${id}/convert-to-invoice`, {})
  // The bill is issued before the delivery, so the question is about money owed and not about a
  // draft.
  await send(`POST /invoices/${bill.data.invoiceId}/issue`, {})
  await send(`POST /job-orders/${id}/status`, { status: 'READY' })
  const user = show(id, <JobDetail id={id} onEdit={() => {}} />)
  await user.click(await screen.findByRole('button', { name: 'Mark delivered' }))
  await screen.findByText(/₹2,630.00 is still to pay. Deliver anyway?/)
  const listed = () => listJobOrders({ status: 'DELIVERED' }).then(({ items }) => items[0])
  // The job is not yet in the delivered list: the first press has only asked.
  expect(await listed()).toBeUndefined()
  // The page and the question both have a button of this name, so the search is kept inside the
  // dialog.
  const question = within(screen.getByRole('alertdialog'))
  await user.click(question.getByRole('button', { name: 'Mark delivered' }))
  const row = await waitFor(async () => (await listed())!)
  cleanup()
  show(id, <JobRow job={row} today="2026-12-10" onPress={() => {}} />)
  screen.getByText('₹2,630.00 due')
})

it('asks before a part that was put in for nothing is left in stock', async () => {
  const { job, make, send, shop } = await open('other')
  const display = { name: 'Display', hsnCode: '8529', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', display)
  await make('/inventory/stock-entries', { direction: 'IN', lines: [{ productId, quantity: '3' }] })
  // A price of 0 leaves nothing to charge, so the question must be about the stock alone and not
  // about a bill still to be made.
  const { id } = await job({ lines: [{ productId, quantity: '1', unitPricePaise: 0 }] })
  const deliver = { name: 'Mark delivered' }
  const leaves = /^Its parts leave the stock only with a bill/
  await send(`POST /job-orders/${id}/status`, { status: 'READY' })
  const user = show(id, <JobDetail id={id} onEdit={() => {}} />)
  await user.click(await screen.findByRole('button', deliver))
  await screen.findByText(leaves)
  expect(screen.queryByText(/There is no bill yet/)).toBeNull()
  // Turning the question down leaves the job ready, and the second half goes on with the same one.
  await user.click(screen.getByRole('button', { name: 'Not now' }))
  cleanup()

  const bill = await send<{ invoiceId: string }>(`POST /job-orders/${id}/convert-to-invoice`, {})
  await send(`POST /invoices/${bill.data.invoiceId}/issue`, {})
  // Three came in and the issued bill took one. Stock is counted in thousandths, so the two left
  // are 2000.
  expect(onHandOf(shop, productId)).toBe(2000)
  const again = show(id, <JobDetail id={id} onEdit={() => {}} />)
  await again.click(await screen.findByRole('button', deliver))
  // With the part out of the stock, one press delivers the job: had a question come up, the button
  // would still be there.
  await waitFor(() => expect(screen.queryByRole('button', deliver)).toBeNull())
})
