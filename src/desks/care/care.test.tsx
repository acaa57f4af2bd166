/*
 * Drives the view of a dental plan against a test shop: planning several visits at once, and
 * moving a planned visit. Each test sets up its plan through requests, then works the screen as a
 * user would. The second one also reads the server again, to see that the move was stored and that
 * its limits hold.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { PlanView } from './parts/PlanView'
import type { CareDueVisit, CarePlan } from './rules/plan'

/**
 * The desk's way to the rest of the app, cut down to functions that do nothing and one that allows
 * all.
 */
const shell = { back: () => {}, open: () => {}, mayShow: () => true }

const showPlan = (id: string) =>
  showScreen(
    <Desk inputs={{ name: 'dental', id }} shell={shell}>
      <PlanView section="dental" id={id} />
    </Desk>,
  )

it('several visits say what they cost in all, GST too, before and after they are planned', async () => {
  const { send } = await openShop('clinic', '2027-02-09T05:00:00Z')
  // Bleach is on the price list at ₹2,000 with a SAC code; Crown is not on it.
  const procedures = [{ section: 'dental', name: 'Bleach', ratePaise: 2000_00, sac: '999799' }]
  await send('PUT /care/settings/dental', { procedures })
  const { data: plan } = await send<CarePlan>('POST /care/plans', {
    section: 'dental',
    patientName: 'Harsh Mehta',
    visits: [{ plannedOn: '2027-02-08', procedure: 'X-ray', ratePaise: 500_00 }],
  })
  // The ₹500 X-ray is skipped, so it must stay out of the totals checked below.
  await send(`POST /care/visits/${plan.visits?.[0]?.id}/complete`, { status: 'SKIPPED' })

  const user = showPlan(plan.id)
  const times = await screen.findByLabelText('How many times')
  // Typing adds to what a box holds, so the second call relies on the form being emptied after the
  // first save. The sum may not show before the count is raised, as a single visit has none.
  const type = async (procedure: string, price: string, count: string) => {
    await user.type(screen.getByLabelText('Procedure'), procedure)
    if (price) await user.type(screen.getByLabelText('Price'), price)
    expect(pageText(document.body)).not.toContain('in all')
    await user.clear(times)
    await user.type(times, count)
  }
  // 4 × ₹3,600 is ₹14,400, with no tax added for a typed procedure.
  await type('Crown', '3600', '4')
  screen.getByText('4 visits: ₹14,400.00 in all.')
  await user.click(screen.getByRole('button', { name: 'Plan the visits' }))
  await screen.findByText('₹14,400.00')

  // With no price typed, the listed one counts: 2 × ₹2,000 is ₹4,000, and 18% GST brings it to
  // ₹4,720. Together with the crowns the plan comes to ₹19,120.
  await type('Bleach', '', '2')
  await screen.findByText('2 visits: ₹4,720.00 in all.')
  await user.click(screen.getByRole('button', { name: 'Plan the visits' }))
  await screen.findByText('₹19,120.00')
})

it('a planned visit moves to another day, at its old price, and is done on neither', async () => {
  const { send } = await openShop('clinic', '2027-02-14T05:00:00Z')
  // One visit was due yesterday and the other is 13 days ahead, so neither can be mistaken for the
  // moved one.
  const { data: plan } = await send<CarePlan>('POST /care/plans', {
    section: 'dental',
    patientName: 'Harsh Mehta',
    visits: ['2027-02-13', '2027-02-27'].map((plannedOn) => ({
      plannedOn,
      procedure: 'Crown',
      ratePaise: 3600_00,
      toothNo: '36',
    })),
  })
  const user = showPlan(plan.id)
  const [record] = await screen.findAllByRole('button', { name: 'Record' })
  await user.click(record!)
  await user.click(screen.getByRole('button', { name: 'Planned for' }))
  await user.click(screen.getByRole('button', { name: '20-02-2027' }))
  // Once another day is picked, the visit can only be moved, not saved as done or skipped.
  expect(screen.queryByRole('button', { name: 'Save the visit' })).toBeNull()
  expect(screen.queryByRole('button', { name: 'Skip this visit' })).toBeNull()
  await user.click(screen.getByRole('button', { name: 'Move the visit' }))
  // The button goes when the move is through; the server is read only after that.
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Move the visit' })).toBeNull())

  const dueWithin = async (days: number) => {
    const due = `GET /care/due?section=dental&days=${days}` as const
    const { data } = await send<{ items: CareDueVisit[] }>(due)
    return data.items.map(({ plannedOn, toothNo, late }) => ({ plannedOn, toothNo, late }))
  }
  // Five days from the 14th end on the 19th, six on the 20th, so the visit appears exactly at the
  // edge. The old day would have shown up as late.
  expect(await dueWithin(5)).toEqual([])
  expect(await dueWithin(6)).toEqual([{ plannedOn: '2027-02-20', toothNo: '36', late: false }])
  const { data: after } = await send<CarePlan>(`GET /care/plans/${plan.id}`)
  expect(after.visits?.map(({ ratePaise }) => ratePaise)).toEqual([3600_00, 3600_00])
  // Who has come, or will not come any more, has no other day.
  const first = `POST /care/visits/${plan.visits?.[0]?.id}/complete` as const
  await send(first, { status: 'DONE', doneOn: '2027-02-20' })
  // A visit that is done cannot go back to planned, and the refusal names its procedure.
  const again = await send(first, { status: 'PLANNED', plannedOn: '2027-02-22' })
  expect(again.error).toBe('Crown is no longer planned.')
})
