/*
 * Plays the memberships desks through whole screens: attendance, enrolling, two ways of taking
 * money at the door, and a connection card. `openDesk` sets up a shop with one service and one
 * plan, and its helpers add payers and enrolments; a test then draws a screen, types and clicks,
 * and checks the texts or asks the server again. The plan costs ₹900 plus 18% tax, which makes the
 * ₹1,062.00 that recurs below. Bad lines are played by replacing the global fetch or by
 * `goOffline`.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { enrolWordsFor } from '#/trade/rules/tradeWordsFor'
import { setCurrentTrade } from '#/trade/useTrade'
import { ConnectionCard } from './cable/parts/ConnectionCard'
import { CollectorTab } from './cable/parts/CollectorTab'
import { AttendanceTab } from './classes/parts/AttendanceTab'
import { CollectionTab } from './fees/parts/CollectionTab'
import { EnrolForm } from './members/parts/EnrolForm'
import type { BillRef, Enrolment } from './rules/enrolment'

const NOW = '2027-03-01T04:00:00Z'

// Only the date is faked; timers stay real, so the waiting of `findBy…` and `waitFor` still works.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// The database and the current trade outlive a screen, so they are put back for the next test.
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  await database.reset()
})

async function openDesk(section: string, terms: object) {
  const server = await openShop('services', NOW)
  const service = { name: 'Fee', sacCode: '999723', defaultGstRateBps: 1800 }
  const { id: serviceItemId } = await server.make('/service-items', service)
  const about = { name: 'Plan', section, serviceItemId, pricePaise: 900_00, cycle: 'MONTHLY' }
  // `terms` comes last and so wins over the defaults: `{ cycle: 'ONE_TIME' }` replaces MONTHLY.
  const { id: feePlanId } = await server.make('/fee-plans', { ...about, ...terms })
  const payer = async (displayName: string) =>
    (await server.make('/contacts', { displayName, phone: '9825000001' })).id
  const enrol = async (name: string, tradeFields = {}) => {
    const body = { contactId: await payer(name), feePlanId, startOn: '2027-03-01', tradeFields }
    return (await server.make('/enrolments', body)).id
  }
  return { ...server, feePlanId, payer, enrol }
}

it('takes one card after the other, and shows what was ticked without a signal', async () => {
  const { enrol, goOffline } = await openDesk('gym', { durationDays: 30 })
  await enrol('Asha Rao')
  await enrol('Ravi Rao')
  const user = showScreen(<AttendanceTab shop="Iron House" sections={['gym']} />)
  await screen.findByText('0 present, 2 absent, of 2')
  const field = screen.getByLabelText('Member no. or card (scan or type)')
  // Three codes in one go, without waiting for answers. The first two are the same card in two
  // spellings, the third belongs to nobody.
  await user.type(field, 'gym 0001{Enter}GYM0001{Enter}GYM-9{Enter}')
  await screen.findByText('Asha Rao is marked present.')
  await screen.findByText('Asha Rao was already marked present today.')
  await screen.findByText('GYM-9: No member has the card GYM-9.')
  await screen.findByText('1 present, 1 absent, of 2')

  await goOffline()
  await user.click(screen.getAllByRole('button', { name: 'Mark present' }).at(-1)!)
  await screen.findByText('2 present, 0 absent, of 2')
  // The second mark waits: it is not made twice.
  expect(screen.getAllByRole('button', { name: 'Mark present' })).toHaveLength(1)
})

it('enrols nobody while the parts of the fee are not known', async () => {
  const { feePlanId, payer, send } = await openDesk('coaching', { cycle: 'ONE_TIME' })
  // The fetch in place after `openDesk`, kept so that requests other than the preview still get
  // through.
  const answered = fetch
  let isBad = true
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (isBad && url.includes('/preview')) throw new TypeError('The line is bad')
    return answered(url, init)
  })
  const onSaved = vi.fn<(id: string) => void>()
  const start = { customer: { id: await payer('Lata'), name: 'Lata' }, feePlanId }
  const desk = {
    words: enrolWordsFor(['coaching']),
    sections: ['coaching'] as const,
    shop: 'Class',
    openBill: vi.fn<() => void>(),
    onPlans: vi.fn<() => void>(),
  }
  const user = showScreen(<EnrolForm {...desk} start={start} onSaved={onSaved} />)
  const toggle = await screen.findByRole('switch', { name: 'Pay the fee in instalments' })
  await user.click(toggle)
  const again = await screen.findByRole('button', { name: 'Try again' })
  // Pressed while the preview has failed: the form must answer with a message and save nothing.
  await user.click(screen.getByRole('button', { name: 'Enrol and make the first bill' }))
  await screen.findByText(/still being worked out/)
  expect(onSaved).not.toHaveBeenCalled()
  isBad = false
  await user.click(again)
  // The ₹1,062.00 in three parts is ₹354.00 each.
  await screen.findByText(/^3.*₹354.00$/)
  await user.click(screen.getByRole('button', { name: 'Enrol and make the first bill' }))
  await until(() => expect(onSaved).toHaveBeenCalledOnce())
  const schedule = await send(`GET /enrolments/${onSaved.mock.calls[0]?.[0]}/instalments`)
  // Three parts are planned, but only the first is billed by enrolling.
  expect(schedule.data).toMatchObject({ count: 3, billedPaise: 354_00 })
})

it('takes money at the door, and says what it has paid', async () => {
  const { enrol, send } = await openDesk('subscription', {})
  const id = await enrol('Manjula', { accountNo: 'C-7' })
  const { data } = await send<{ bills: { id: string }[] }>(`GET /enrolments/${id}`)
  // The first bill is issued here, so that the receipt has a bill to go against.
  await send(`POST /invoices/${data.bills[0]?.id}/issue`, {})
  const user = showScreen(<CollectorTab />)
  await user.type(await screen.findByLabelText('Name, account no. or area'), 'c-7{Enter}')
  await user.click(await screen.findByRole('button', { name: /^Manjula.*C-7$/ }))
  // ₹38 more than the bill, to see the rest go to the account while the collector answers for the
  // whole ₹1,100.
  await user.type(screen.getByLabelText('Amount received (₹)'), '1100')
  await user.click(screen.getByRole('button', { name: 'Take the receipt' }))
  await screen.findByText(/₹1,062.00 against bill .*₹38.00 stays on their account/s)
  await screen.findByText('Still with the collector: ₹1,100.00')
})

it('takes the money at each door, also after an answer got lost, and without a signal', async () => {
  const { enrol, send, goOffline } = await openDesk('subscription', {})
  for (const name of ['Asha', 'Gopal', 'Hari']) {
    const { data } = await send<Enrolment>(`GET /enrolments/${await enrol(name)}`)
    const [bill] = data.bills
    await send(`POST /invoices/${bill?.id}/issue`, {})
    // Gopal owes ₹100 from before, so his door asks for ₹1,162 and not ₹1,062.
    if (name === 'Gopal') {
      await send(`PATCH /contacts/${data.contactId}`, { openingBalancePaise: 100_00 })
    }
  }
  const draw = () => showScreen(<CollectionTab shop="City Cable" onOpen={vi.fn()} />)
  /** At the first door that still owes something. */
  const take = async (user: ReturnType<typeof draw>, left: number) => {
    const doors = () => screen.getAllByRole('button', { name: 'Take money' })
    // Waits for the number of doors first, which shows whether the payments before were counted.
    await waitFor(() => expect(doors()).toHaveLength(left))
    await user.click(doors()[0]!)
    // Read before the press: this is the amount that the form filled in by itself.
    const { value } = screen.getByLabelText<HTMLInputElement>('Amount received (₹)')
    await user.click(screen.getByRole('button', { name: 'Take the receipt' }))
    return value
  }
  const answered = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The real answer is awaited first, so the server has handled the payment before the 502 takes
    // its place.
    const answer = await answered(url, init)
    return url.endsWith('/cable/collect') ? new Response('', { status: 502 }) : answer
  })
  expect(await take(draw(), 3)).toBe('1062')
  await screen.findByText(/^The answer got lost/)
  cleanup()

  vi.stubGlobal('fetch', answered)
  const user = draw()
  // Two doors and not three: the payment with the lost answer was counted, and Asha is not asked
  // again.
  expect(await take(user, 2)).toBe('1162')
  await screen.findByText(/₹1,162.00 from Gopal./)
  await user.click(screen.getByRole('button', { name: 'OK' }))
  await goOffline()
  // The last door, without a signal: the receipt waits on the phone, and the form must be gone
  // afterwards.
  expect(await take(user, 1)).toBe('1062')
  await screen.findByText(/^Saved on this phone/)
  expect(screen.queryByRole('button', { name: 'Take the receipt' })).toBeNull()
})

it('names the bill that was made before a connection was cut', async () => {
  const { enrol, send } = await openDesk('subscription', {})
  const id = await enrol('Gita')
  // Cut while the first bill is still a draft, which the card then has to offer.
  await send(`POST /enrolments/${id}/disconnect`, { reason: 'Has not paid' })
  const { data: e } = await send<Enrolment>(`GET /enrolments/${id}`)
  const openBill = vi.fn<(bill: BillRef) => void>()
  const user = showScreen(
    <ConnectionCard e={e} open onChanged={vi.fn()} onNote={vi.fn()} openBill={openBill} />,
  )
  screen.getByText(/^A bill of ₹1,062.00 was made before/)
  await user.click(screen.getByRole('button', { name: 'Open the draft bill' }))
  expect(openBill).toHaveBeenCalledWith(e.bills[0])
})
