/*
 * Plays mornings and month ends of one dairy through the delivery screens, against a shop that
 * openShop sets up. What is tapped and typed goes through the lists and marks kept on the phone to
 * the server code, and the tests read the result from the screen or straight from the shop's
 * records. Alerts, links and waiting are mocked, so a test answers a question by calling the
 * button of the last alert itself. Each test starts from openDairy; where a fixed date matters,
 * the clock is set before that call.
 */
import { dayPlus } from '#/billing/lawDays'
import { cleanup, screen, waitFor, within } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import { marks } from '#server/core/delivery/markRecords'
import { subscriptions } from '#server/core/delivery/subscriptions'
import { months } from '#server/core/delivery/monthBills'
import { indiaDay } from '#/billing/indiaDay'
import type { AlertButton } from '#/platform/alert'
import type { Shell } from '#/shell/areaRoutes'
import { Desk } from '../kit/Desk'
import { keepLists, listsFile } from './listsFile'
import { CustomersTab } from './parts/customers/CustomersTab'
import { SubView } from './parts/customers/SubView'
import { BillsTab } from './parts/money/BillsTab'
import { CollectionTab } from './parts/money/CollectionTab'
import { SheetTab } from './parts/sheet/SheetTab'
import { marksFile } from './marksFile'
import { monthOf, previousMonth } from './rules/days'
import { keepList, keepSheet } from './rules/deliveryLists'
import { queueMark } from './rules/deliveryMarks'

/**
 * The factories of vi.mock run before the imports of this module are evaluated, so what they hand
 * out has to be hoisted as well.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message?: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('../../platform/alert', () => ({ alert }))
const openLink = vi.hoisted(() => vi.fn<(url: string) => Promise<void>>(async () => undefined))
vi.mock('../../platform/links', () => ({ openLink }))
// Sheets that are read again two seconds after a mark would push out that of the next test.
vi.mock('../../platform/wait', () => ({ wait: async () => undefined }))

/**
 * One household, Asha Rao on the route North, with 1.5 LTR of milk at ₹58.00. One usual delivery
 * is therefore worth ₹87.00, the amount that the tests of bills and payments count with.
 */
async function openDairy() {
  const dairy = await openShop('kirana', new Date().toISOString())
  const { make, shop } = dairy
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao' })
  const milk = await make('/products', {
    name: 'Milk',
    unit: 'LTR',
    hsnCode: '0401',
    defaultGstRateBps: 0,
    sellingPricePaise: 58_00,
  })
  const order = { contactId, productId: milk.id, quantity: '1.5', route: 'North' }
  const { id } = await make('/delivery/subscriptions', order)
  // The 28th of the previous month lies in a month that is over, so a mark on it can be billed
  // whenever the tests run.
  const day = `${previousMonth(monthOf(indiaDay()))}-28`
  subscriptions(shop).change(id, { startOn: day })
  return { ...dairy, id, day }
}

it('marks a door at once, and sends it', async () => {
  const { send, id } = await openDairy()
  const user = showScreen(<SheetTab online shopName="Corner Dairy" />)
  const door = within(await screen.findByRole('group', { name: 'Asha Rao' }))
  // Typed with a trailing zero on purpose: the door and the server both have to say 2.5, the
  // shortest text of it.
  await user.type(door.getByLabelText('Quantity today'), '2.50')
  await user.click(door.getByText('Change'))
  await door.findByText('Delivered 2.5 LTR')
  // The door shows the mark before the server has to know of it, so the month's total is asked for
  // until it fits.
  await waitFor(async () => {
    const { data } = await send<{ deliveredQuantity: string }>(
      `GET /delivery/subscriptions/${id}/month`,
    )
    expect(data.deliveredQuantity).toBe('2.5')
  })
})

it('marks the whole round with what stands in the boxes', async () => {
  const { make, send, shop } = await openDairy()
  const { id: contactId } = await make('/contacts', { displayName: 'Meena' })
  const can = { name: 'Water can', unit: 'PCS', hsnCode: '2201', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', can)
  // Five cans are with her from the start, so that there are some to take back.
  const order = { contactId, productId, quantity: '1', tracksCans: true, openingCans: 5 }
  await send('POST /delivery/subscriptions', order)
  const user = showScreen(<SheetTab online shopName="Corner Dairy" />)
  const door = within(await screen.findByRole('group', { name: 'Meena' }))
  await user.type(door.getByLabelText('Quantity today'), '3')
  await user.type(door.getByLabelText('Empty cans taken back'), '3')
  // The count holds both doors, also that of Asha Rao, where nothing was typed.
  await user.click(screen.getByRole('button', { name: 'Mark the whole round delivered (2)' }))
  // The mocked alert shows nothing, so its last button, the one that goes ahead, is pressed here
  // by hand.
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()
  // Empty boxes stand for the usual quantity and no cans, hence 1.5 and 0 for Asha Rao, while
  // Meena gets the typed 3 and 3. The order of the marks does not matter.
  await waitFor(() =>
    expect(
      marks(shop)
        .list()
        .map(({ quantity, cansReturned }) => [quantity, cansReturned]),
    ).toEqual(
      expect.arrayContaining([
        ['1.5', 0],
        ['3', 3],
      ]),
    ),
  )
})

it('marks the whole round, but not the door that another phone has marked since the sheet was read', async () => {
  const { send, id: subscriptionId } = await openDairy()
  const user = showScreen(<SheetTab online shopName="Corner Dairy" />)
  // Finding the button first makes sure that the sheet was read while the door was still open.
  const whole = await screen.findByRole('button', { name: 'Mark the whole round delivered (1)' })
  const skipped = { subscriptionId, day: indiaDay(), status: 'SKIPPED' }
  // This goes straight to the server, as from another phone, so the sheet on the screen still
  // counts one open door.
  await send('PUT /delivery/marks', { marks: [skipped] })
  await user.click(whole)
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()
  await screen.findByText('Skipped')
})

it('counts the empty cans of somebody who has stopped', async () => {
  const { make, send, shop } = await openDairy()
  const { id: contactId } = await make('/contacts', { displayName: 'Meena' })
  const can = { name: 'Water can', unit: 'PCS', hsnCode: '2201', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', can)
  const order = { contactId, productId, quantity: '1', tracksCans: true, openingCans: 3 }
  const { id } = await make('/delivery/subscriptions', order)
  // Stopped before the screen is opened: there is no further delivery whose mark could carry the
  // returned cans.
  await send(`POST /delivery/subscriptions/${id}/stop`, {})
  const user = showScreen(<SubView id={id} />)
  await screen.findByText('3 cans with them')
  await user.type(screen.getByLabelText('Empty cans taken back'), '2')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('1 cans with them')
  // Cans that come back after the stop are counted on the subscription itself: 3 at the start less
  // these 2 leaves the 1 on the screen.
  expect(subscriptions(shop).get(id).cansAfter).toBe(2)
})

it('bills what was delivered yesterday and is marked today, also over the end of a month', async () => {
  // Only Date is faked, because findBy and waitFor need running timers. 02:00 UTC is 07:30 in
  // India, so it is 1 January there too and "Yesterday" falls into the old month and year.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-01-01T02:00:00Z') })
  // Registered at once, so the real clock comes back for the next test even if this one fails.
  onTestFinished(() => void vi.useRealTimers())
  const { shop, send } = await openDairy()
  const user = showScreen(<SheetTab online shopName="Corner Dairy" />)
  await user.click(await screen.findByText('Yesterday'))
  const door = within(await screen.findByRole('group', { name: 'Asha Rao' }))
  await user.click(await door.findByText('Delivered'))
  await door.findByText('Delivered 1.5 LTR')
  await waitFor(() => expect(marks(shop).list()).toMatchObject([{ day: '2026-12-31' }]))
  // The mark was made in January but belongs to 31 December, so the bill for December must hold
  // it: 1.5 × ₹58.00.
  await send('POST /delivery/month-bills', { month: '2026-12' })
  expect(bills(shop).list()).toMatchObject([{ totalPaise: 1.5 * 58_00 }])
})

it('marks a round that was forgotten for some days', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-01-10T02:00:00Z') })
  onTestFinished(() => void vi.useRealTimers())
  const { shop } = await openDairy()
  const user = showScreen(<SheetTab online shopName="Corner Dairy" />)
  // This opens on the day before yesterday, 8 January, as today and yesterday have their own
  // buttons. Two days back needs no reason.
  await user.click(await screen.findByText('Another day'))
  const door = within(await screen.findByRole('group', { name: 'Asha Rao' }))
  await user.click(await door.findByText('Delivered'))
  await door.findByText('Delivered 1.5 LTR')
  await waitFor(() => expect(marks(shop).list()).toMatchObject([{ day: '2027-01-08' }]))

  // Days that are only looked up leave those of the next rounds on the phone.
  const sheets = () => listsFile.get().store?.shops[shop.id]?.sheets ?? {}
  // The sheet of a day still to come, three days ahead, is on the phone although nobody opened it;
  // a round without a signal depends on that.
  const known = sheets()['2027-01-13']!
  for (let at = 1; at <= 20; at += 1) {
    const day = dayPlus('2027-01-08', -at)
    // Each looked-up day is kept with a later time than the one before. If age alone decided what
    // is dropped, the sheet of the 13th would go before these twenty.
    await keepLists((lists) => keepSheet(lists, shop.id, day, { ...known, at: known.at + at }))
    expect(sheets()).toHaveProperty(day)
  }
  expect(sheets()).toHaveProperty('2027-01-13')
})

it('marks a round that is older than a week once somebody says why', async () => {
  // From 20 January, the 5th is 15 days back: past the 7 days that need no reason, but within the
  // 62 that can be marked at all.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-01-20T02:00:00Z') })
  onTestFinished(() => void vi.useRealTimers())
  const { shop } = await openDairy()
  const user = showScreen(<SheetTab online shopName="Corner Dairy" />)
  await user.click(await screen.findByText('Another day'))
  await user.click(await screen.findByLabelText('Day'))
  await user.click(await screen.findByText('5'))
  const door = within(await screen.findByRole('group', { name: 'Asha Rao' }))
  // The first tap is refused and only brings up the field for the reason; the same door has to be
  // tapped again once it is filled.
  await user.click(await door.findByText('Delivered'))
  await screen.findByText('A mark more than 7 days back needs a reason')
  await user.type(screen.getByLabelText('Reason'), 'The boy was ill')
  await user.click(door.getByText('Delivered'))
  await door.findByText('Delivered 1.5 LTR')
  await waitFor(() =>
    expect(marks(shop).list()).toMatchObject([{ day: '2027-01-05', reason: 'The boy was ill' }]),
  )
})

it('still has the list of who owes after many names were searched', async () => {
  const { shop, goOffline } = await openDairy()
  // Shown once with a signal, so that the list of who owes is read and a copy of it stays on the
  // phone.
  showScreen(<CollectionTab online shop="Corner Dairy" />)
  await screen.findByText(/^0 of 1 owe money/)
  cleanup()
  const user = showScreen(<CustomersTab online onOpen={vi.fn()} onNew={vi.fn()} />)
  await user.type(await screen.findByLabelText('Search delivery customers'), 'Asha')
  // The key is made of the parts of the list joined by "|", with the typed word in small letters.
  const searched = () => listsFile.get().store?.shops[shop.id]?.lists['customers|open|asha']
  // The copy is written after the list is shown and nobody waits for that, so the test has to.
  await waitFor(() => expect(searched()).toBeDefined())
  // Fourteen more searches, each a copy of the real one with a later time. The list of who owes is
  // older than all of them and must still outlast them.
  for (let at = 1; at < 15; at += 1) {
    const list = { ...searched()!, at: Date.now() + at }
    await keepLists((lists) => keepList(lists, shop.id, `customers|open|asha ${at}`, list))
  }
  cleanup()
  await goOffline()
  const again = showScreen(<CollectionTab online={false} shop="Corner Dairy" />)
  await screen.findByText(/^0 of 1 owe money/)
  // Also of a route that was never chosen before, and a customer whom nobody has searched.
  await again.click(screen.getByText('North'))
  await screen.findByText(/^0 of 1 owe money/)
  cleanup()
  const offline = showScreen(<CustomersTab online={false} onOpen={vi.fn()} onNew={vi.fn()} />)
  const box = await screen.findByLabelText('Search delivery customers')
  await offline.clear(box)
  // Both words have to fit the same customer: "north" is the route, and "mil" only the beginning
  // of the product Milk. This search was never made online, so it is answered from the whole list.
  await offline.type(box, 'north mil')
  await screen.findByText('Asha Rao')
  // The letter is added to what stands there. "north milx" fits nobody, and the list has to say so
  // instead of keeping the last result.
  await offline.type(box, 'x')
  await screen.findByText('Nobody here.')
})

it('takes the money for the deliveries where the name is pressed', async () => {
  const { id: subscriptionId, day, make, send } = await openDairy()
  // Depending on the date of the test run, the 28th of last month can be more than 7 days back,
  // and then a mark without a reason is refused.
  const reason = { backdateReason: 'Found in the notebook' }
  const mark = { subscriptionId, day, status: 'DELIVERED', ...reason }
  await send('PUT /delivery/marks', { marks: [mark] })
  const month = monthOf(day)
  await make('/delivery/month-bills', { month })
  // Bills are made as drafts, and this second step issues them; the money is then taken for an
  // issued bill.
  await make('/delivery/month-bills/issue', { month })
  const { data } = await send<{ items: { id: string; contactId: string }[] }>('GET /invoices')
  const [bill] = data.items
  const open = vi.fn<Shell['open']>()
  const draw = (online: boolean) =>
    showScreen(
      <Desk inputs={{}} shell={{ back: vi.fn(), open, mayShow: () => true }}>
        <CollectionTab online={online} shop="Corner Dairy" />
      </Desk>,
    )
  const user = draw(true)
  await screen.findByText('Press a name to take the money.')
  await user.click(screen.getByText('Asha Rao'))
  // The payment screen opens filled in with the bill and its whole amount, 1.5 × ₹58.00 = ₹87.00.
  expect(open).toHaveBeenCalledWith({
    name: 'recordPayment',
    direction: 'in',
    prefill: {
      contactId: bill?.contactId,
      party: 'Asha Rao',
      amountPaise: 87_00,
      mode: 'CASH',
      invoiceId: bill?.id,
    },
  })
  cleanup()
  // Without a signal the names still come from the copy on the phone, but a press could record
  // nothing, so the hint is gone.
  draw(false)
  await screen.findByText('Asha Rao')
  expect(screen.queryByText('Press a name to take the money.')).toBeNull()
})

it('bills a month only once all that was marked on this phone is sent', async () => {
  const { shop, id, day, send } = await openDairy()
  const mark = { subscriptionId: id, day, status: 'DELIVERED' } as const
  const reason = { backdateReason: 'Found in the notebook' }
  // Two days are marked in two ways: the 27th is already on the server, while the 28th waits in
  // the queue of this phone. The start moves back a day so that the 27th can be marked.
  const before = { ...mark, day: dayPlus(day, -1), ...reason }
  subscriptions(shop).change(id, { startOn: before.day })
  await send('PUT /delivery/marks', { marks: [before] })
  await marksFile.change((store) =>
    queueMark(store, shop.id, { ...mark, ...reason, at: Date.now() }),
  )

  const onDay = vi.fn<(day: string) => void>()
  const user = showScreen(<BillsTab online shop="Corner Dairy" onDay={onDay} />)
  const make = async () => user.click(await screen.findByRole('button', { name: 'Make 1 bill' }))
  const answer = globalThis.fetch
  // Only the sending of marks fails and every other request is answered, so what holds the bills
  // back is the waiting mark alone.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (url.endsWith('/delivery/marks')) throw new TypeError('No signal')
    return answer(url, init)
  })
  await make()
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toContain('have to be sent first'))
  // Nothing may be made before the mark is sent: a bill made now would hold the 27th without the
  // 28th.
  expect(months(shop).count()).toBe(0)

  // With the signal back, the same button sends the waiting mark first and then goes on to the
  // question about unmarked days.
  vi.stubGlobal('fetch', answer)
  await make()
  // The last mornings of that month were forgotten.
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toContain('will be on no bill'))
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toBe('1 bill made as a draft.'))
  const [forgotten] = await screen.findAllByText(/: 1 not marked$/)
  await user.click(forgotten!)
  expect(onDay).toHaveBeenCalledWith(dayPlus(day, 1))
  // Both marks are on the one bill, also the one that had waited on the phone: 2 × 1.5 × ₹58.00 =
  // ₹174.00.
  expect(bills(shop).list()).toMatchObject([{ status: 'DRAFT', totalPaise: 2 * 1.5 * 58_00 }])
})

it('thanks for a month that is paid, and says what is still due from before', async () => {
  const { shop, id, day, send, make } = await openDairy()
  const { contactId } = subscriptions(shop).get(id)
  // This debt is older than the bill and stays open when the bill is paid, so the message has two
  // amounts to tell apart.
  const before = { openingBalancePaise: 640_00, openingBalanceDate: day }
  await send(`PATCH /contacts/${contactId}`, { phone: '9825012345', ...before })
  const mark = { subscriptionId: id, day, status: 'DELIVERED', backdateReason: 'Found in a book' }
  await send('PUT /delivery/marks', { marks: [mark] })
  const month = monthOf(day)
  await send('POST /delivery/month-bills', { month })
  await send('POST /delivery/month-bills/issue', { month })
  const [bill] = bills(shop).list()
  const money = { source: 'CASH', amountPaise: 87_00, contactId }
  const { id: payment } = await make('/payments', money)
  // The payment is set against the bill in full. That makes the month paid, while the ₹640.00 from
  // before remain due.
  const allocations = [{ invoiceId: bill?.id, amountPaise: 87_00 }]
  await send(`POST /payments/${payment}/allocate`, { allocations })

  const user = showScreen(<BillsTab online shop="Corner Dairy" onDay={vi.fn()} />)
  await user.click(await screen.findByRole('button', { name: 'Paid, thank you on WhatsApp' }))
  // The message travels encoded inside the link, so it is decoded before its words are compared.
  const said = decodeURIComponent(openLink.mock.lastCall?.[0] ?? '')
  expect(said).toContain('we received ₹87.00')
  expect(said).toContain('Still due: ₹640.00.')
})
