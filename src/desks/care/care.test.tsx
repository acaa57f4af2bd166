import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { PlanView } from './parts/PlanView'
import type { CarePlan } from './rules/plan'

const shell = { back: () => {}, open: () => {}, mayShow: () => true }

const showPlan = (id: string) =>
  showScreen(
    <Desk inputs={{ name: 'dental', id }} shell={shell}>
      <PlanView section="dental" id={id} />
    </Desk>,
  )

it('several visits say what they cost in all, GST too, before and after they are planned', async () => {
  const { send } = await openShop('clinic', '2027-02-09T05:00:00Z')
  const procedures = [{ section: 'dental', name: 'Bleach', ratePaise: 2000_00, sac: '999799' }]
  await send('PUT /care/settings/dental', { procedures })
  const { data: plan } = await send<CarePlan>('POST /care/plans', {
    section: 'dental',
    patientName: 'Harsh Mehta',
    visits: [{ plannedOn: '2027-02-08', procedure: 'X-ray', ratePaise: 500_00 }],
  })
  await send(`POST /care/visits/${plan.visits?.[0]?.id}/complete`, { status: 'SKIPPED' })

  const user = showPlan(plan.id)
  const times = await screen.findByLabelText('How many times')
  const type = async (procedure: string, price: string, count: string) => {
    await user.type(screen.getByLabelText('Procedure'), procedure)
    if (price) await user.type(screen.getByLabelText('Price'), price)
    expect(pageText(document.body)).not.toContain('in all')
    await user.clear(times)
    await user.type(times, count)
  }
  await type('Crown', '3600', '4')
  screen.getByText('4 visits: ₹14,400.00 in all.')
  await user.click(screen.getByRole('button', { name: 'Plan the visits' }))
  await screen.findByText('₹14,400.00')

  await type('Bleach', '', '2')
  await screen.findByText('2 visits: ₹4,720.00 in all.')
  await user.click(screen.getByRole('button', { name: 'Plan the visits' }))
  await screen.findByText('₹19,120.00')
})
