/*
 * Runs the staff commission card and the job work card against a test shop, from the user's clicks
 * to the words on the screen. Each test opens its shop and fills it through requests before it
 * draws the card, because the cards load their data from there. The clock, the chosen trade and
 * the database are shared, so they are put back after each test.
 */
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { setCurrentTrade } from '#/trade/useTrade'
import { JobWorkCard } from './parts/JobWorkCard'
import { StaffCommissionCard } from './people/parts/StaffCommissionCard'

// Already January in India.
const NOW = '2026-12-31T20:00:00Z'

// Just Date is faked. Real timers must go on running, or the findBy queries, which poll while they
// wait, could hang.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  await database.reset()
})

it('lets a month be typed key by key, and asks before anybody is taken off the staff', async () => {
  const { send } = await openShop('services', NOW)
  await send('PUT /staff', { name: 'Farida' })
  const user = showScreen(<StaffCommissionCard />)
  const month = screen.getByLabelText('Month (like 2026-11)')
  // 20:00 UTC on 31 December is 01:30 on 1 January in India, so the month must come from Indian
  // time.
  expect(month).toHaveProperty('value', '2027-01')
  await user.clear(month)
  await user.type(month, '2026-1')
  // "2026-1" is not a whole month yet, so the card stays on the current one and says so.
  screen.getByText('Until you have typed it, this is 2027-01.')
  await user.type(month, '2')
  expect(month).toHaveProperty('value', '2026-12')
  expect(screen.queryByText(/Until you have typed it/)).toBeNull()

  const rate = await screen.findByLabelText('Rate')
  // Saved with the rate still empty, to see the refusal before a good value is typed.
  await user.click(screen.getByRole('button', { name: 'Save rule' }))
  await screen.findByText('Rate: Give the commission percent, like 10 or 7.5')
  await user.type(rate, '7.5')
  await user.click(screen.getByRole('button', { name: 'Save rule' }))
  await screen.findByText('7.5%')

  await user.click(screen.getByRole('button', { name: /^Farida/ }))
  await screen.findByText('Take Farida off the staff list?')
  await user.click(screen.getByRole('button', { name: 'Not now' }))
  // Declining the question must leave Farida on the list.
  screen.getByRole('button', { name: /^Farida/ })
})

it('asks why a job is closed while the worker holds material', async () => {
  const { make } = await openShop('garments', NOW)
  const { id: contactId } = await make('/contacts', { displayName: 'Salim' })
  const issues = [{ itemName: 'Silk', unit: 'MTR', qty: '55' }]
  await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Blouses', issues })
  const user = showScreen(<JobWorkCard kind="JOB_WORK" />)
  await user.click(await screen.findByRole('button', { name: /Blouses/ }))
  await user.type(screen.getByLabelText('Material used'), '41.25')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  // 55 given less 41.25 used leaves 13.75.
  await screen.findByText(/Still held 13.75/)
  await user.click(screen.getByRole('button', { name: 'Cancel this entry' }))
  // The question has a button of the same name as the entry, so the last one found is the one that
  // confirms.
  await user.click((await screen.findAllByRole('button', { name: 'Cancel this entry' })).at(-1)!)
  // Cancelling the entry gives the 41.25 back, so the worker holds all 55 again.
  await screen.findByText(/Still held 55/)
  await user.click(screen.getByRole('button', { name: 'Close the job' }))
  await user.click(await screen.findByRole('button', { name: 'Written off' }))
  // The card still filters by open jobs, so the closed one drops out of the list.
  await screen.findByText('No jobs here yet.')
})

it('says that a worker had too much once labour is cancelled that was paid, and that this opens the job', async () => {
  const { make } = await openShop('garments', NOW)
  const { id: contactId } = await make('/contacts', { displayName: 'Salim' })
  const issues = [{ itemName: 'Silk', unit: 'MTR', qty: '5' }]
  const job = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Blouses', issues })
  const act = (step: string, body: object) => make(`/job-work/${job.id}/${step}`, body)
  // Labour of 90000 paise is earned and paid in full, so the due is zero when the job closes.
  // Cancelling the labour leaves the payment, which makes the due -90000 and brings up the words
  // on overpayment.
  await act('receive', { unit: 'MTR', used: '5', labourPaise: 900_00 })
  await act('pay', { amountPaise: 900_00 })
  await act('close', {})
  const user = showScreen(<JobWorkCard kind="JOB_WORK" />)
  // A closed job is not under the first filter, "Open".
  await user.click(await screen.findByText('All'))
  await user.click(await screen.findByRole('button', { name: /Blouses/ }))
  await user.click(screen.getByRole('button', { name: 'Cancel this entry' }))
  await screen.findByText(/This opens the job again/)
  await user.click(screen.getAllByRole('button', { name: 'Cancel this entry' }).at(-1)!)
  await screen.findByText(/The worker was paid ₹900.00 too much/)
})
