import { expect, test } from 'vitest'
import type { CareDueVisit, CarePlan } from '#/desks/care/rules/plan'
import type { Bill } from '../../core/bills/bills'
import { testShop } from '../../demo/testShop'

test('visits have the price of their planning, and those that are done go on one bill', async () => {
  const { make, send } = testShop('clinic', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Ravi Desai' })
  const list = (ratePaise: number) =>
    send('PUT /care/settings/physio', {
      procedures: [{ section: 'physio', name: 'Shoulder', ratePaise, sac: null }],
    })
  await list(320_00)
  const visit = { plannedOn: '2026-12-20', procedure: 'shoulder' }
  const { id } = await make('/care/plans', {
    section: 'physio',
    patientName: 'Ravi Desai',
    visits: [visit],
  })
  await list(900_00)
  const more = { procedure: 'Taping', startOn: '2026-12-30', everyDays: 2, times: 2 }
  const repeat = (sent: object) => send<CarePlan>(`POST /care/plans/${id}/repeat`, sent)
  expect((await repeat(more)).details?.code).toBe('NO_PRICE')
  const { data: plan } = await repeat({ ...more, ratePaise: 110_00 })
  expect(plan.visits?.map(({ plannedOn, ratePaise }) => [plannedOn, ratePaise])).toEqual([
    ['2026-12-20', 320_00],
    ['2026-12-30', 110_00],
    ['2027-01-01', 110_00],
  ])
  const due = await send<{ items: CareDueVisit[] }>('GET /care/due?section=physio&days=7')
  expect(due.data.items.filter(({ planId }) => planId === id)).toMatchObject([{ late: true }])

  const [first, second, third] = plan.visits?.map((one) => one.id) ?? []
  const complete = (of: string | undefined, body: object) =>
    send(`POST /care/visits/${of}/complete`, body)
  await complete(first, { status: 'DONE', doneOn: '2026-12-22' })
  await complete(second, { status: 'DONE', doneOn: '2026-12-22' })
  await complete(second, { status: 'SKIPPED' })
  const bill = (visitIds: unknown[]) =>
    send<{ invoiceId: string }>(`POST /care/plans/${id}/bill`, { visitIds, contactId })
  expect((await bill([first, third])).details?.code).toBe('NOT_DONE')
  const { data: made } = await bill([first, second])
  const { data } = await send<Bill>(`GET /invoices/${made.invoiceId}`)
  expect([data.totalPaise, data.totalTaxPaise]).toEqual([430_00, 0])
  const { data: closed } = await send<CarePlan>(`POST /care/plans/${id}/close`, {})
  expect([closed.status, closed.done, closed.planned, closed.unbilled]).toEqual(['CLOSED', 2, 0, 0])
})
