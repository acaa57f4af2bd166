/*
 * Runs the project forms and pages against a shop made by openShop and, where a form saves, reads
 * the record back from the server to see what was stored. Each test begins with openSite, adds
 * what else it needs through send, then draws one component and works it as a user would. Saving
 * takes time, so results are awaited with until or a findBy query. The clock, the database, the
 * network state and the person at the till outlive a single test, so each is put back after use.
 */
import { act, cleanup, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { formatPaise } from '#/billing/units'
import type { Bill } from '#server/core/bills/bills'
import { setNetworkState } from '#/platform/network.node'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { database } from '#/store/database'
import { RaDetail } from './bills/parts/RaDetail'
import { RaForm } from './bills/parts/RaForm'
import { BoqForm } from './project/parts/BoqForm'
import { OpenProject } from './project/parts/OpenProject'
import { ProjectForm } from './project/parts/ProjectForm'
import { ProjectSteps } from './project/parts/ProjectSteps'
import { ProjectReports } from './site/parts/ProjectReports'
import type { ContractProject } from './types/project'
import type { RaBill } from './types/raBills'

/**
 * In India this is 11:30 on the same date, so the "Today" button gives 2026-12-24 whether the day
 * is reckoned there or in UTC.
 */
const NOW = '2026-12-24T06:00:00Z'

// Only Date is faked. Timers stay real, because the findBy queries and the other waits need them
// to run.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  await database.reset()
})

/**
 * Gives each test one contact and one project in an empty shop. The contract is worth 2,00,00,000
 * paise, that is ₹2,00,000.00, and has neither lines of work nor bills yet.
 */
async function openSite() {
  const { make, send } = await openShop('contractor', NOW)
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  const { id } = await make('/contract-projects', {
    contactId,
    name: 'Patel residence',
    contractValuePaise: 2_00_000_00,
    // In its second year.
    startOn: '2025-06-01',
    siteStateCode: '27',
  })
  // Asks the server anew on every call, so a wait that calls it sees a save as soon as it has
  // landed.
  const read = async () => (await send<ContractProject>(`GET /contract-projects/${id}`)).data
  return { id, send, read }
}

it('changes a contract in its second year, and takes away what was emptied', async () => {
  const { id, read } = await openSite()
  const user = showScreen(
    <OpenProject id={id}>{(project) => <ProjectForm existing={project} />}</OpenProject>,
  )
  const name = await screen.findByLabelText('Project name')
  await user.clear(name)
  await user.type(name, 'Patel villa')
  // Several fields have a button of this name. The first one empties the state of the site, which
  // is why null is expected below.
  await user.click(screen.getAllByRole('button', { name: 'Clear' })[0]!)
  await user.click(screen.getByRole('button', { name: 'Save project' }))
  await until(async () => {
    expect(await read()).toMatchObject({ name: 'Patel villa', siteStateCode: null })
  })
})

it('names the line of work that says too little, and keeps what was typed', async () => {
  const { id, read } = await openSite()
  const user = showScreen(
    <OpenProject id={id}>{(project) => <BoqForm project={project} />}</OpenProject>,
  )
  const type = async (field: string, text: string) => user.type(screen.getByLabelText(field), text)
  await user.click(await screen.findByRole('button', { name: '+ Add a line' }))
  await type('Work on line 1', 'Brick masonry')
  // Quantity is typed with a comma on purpose: it has to reach the server as 1017.279. The rate is
  // left empty, so it is the first box that badBox finds wrong.
  await type('Contract quantity on line 1', '1,017.279')
  await user.click(screen.getByRole('button', { name: 'Save bill of quantities' }))
  await screen.findByText(/^Rate on line 1 · Brick masonry: List the work/)
  await type('Rate on line 1', '5,340')
  await user.click(screen.getByRole('button', { name: 'Save bill of quantities' }))
  await until(async () => {
    const { boq } = await read()
    // Matching against an array also fixes its length, so the refused first attempt must not have
    // left a second line. ₹5,340 is 5,34,000 paise, and SQM is the unit a new row starts with.
    expect(boq).toMatchObject([{ contractQty: '1017.279', ratePaise: 5_340_00, unit: 'SQM' }])
  })
})

it('says what is still open before a project is closed', async () => {
  const { id, send, read } = await openSite()
  // Done through the server and not on the screen, so that the project read for ProjectSteps
  // already stands at the step before closing.
  await send(`POST /contract-projects/${id}/status`, { status: 'COMPLETED' })
  const user = showScreen(<ProjectSteps project={await read()} />)
  await user.click(screen.getByRole('button', { name: 'Close project' }))
  // No RA bill was made, so the whole contract value is still unbilled: ₹2,00,000.00 less nothing.
  await screen.findByText(/^₹2,00,000.00 of the contract value is not billed yet. A closed project/)
  await user.click(screen.getByRole('button', { name: 'Yes, close the project' }))
  await until(async () => expect((await read()).status).toBe('CLOSED'))
})

it('lets an RA bill go whose days were put right', async () => {
  const { id, send } = await openSite()
  const line = { description: 'Wall', unit: 'SQM', contractQty: '100', ratePaise: 1000_00 }
  const { data } = await send<ContractProject>(`PUT /contract-projects/${id}/boq`, {
    lines: [line],
  })
  const lines = [{ boqLineId: data.boq[0]?.id, cumulativeQty: '10' }]
  const { data: ra } = await send<RaBill>(`POST /contract-projects/${id}/ra-bills`, {
    measuredOn: '2026-12-10',
    certifiedOn: '2026-12-12',
    lines,
  })
  const user = showScreen(<RaForm projectId={id} raId={ra.id} />)
  await user.click(await screen.findByRole('button', { name: /^Measured on/ }))
  // Moves the measuring to 24 December while the certification stays at 12 December, which puts
  // the two days in the wrong order.
  await user.click(screen.getByRole('button', { name: 'Today' }))
  // The server has heard of them by then.
  const wrong = 'The certification day cannot be before the day the work was measured'
  await screen.findByText(wrong)
  // The last of these buttons belongs to the certification day, as the null in the saved bill
  // shows.
  await user.click(screen.getAllByRole('button', { name: 'Clear' }).at(-1)!)
  // The old message must go before saving, or the form would still be showing a refusal that no
  // longer holds.
  await until(() => expect(screen.queryByText(wrong)).toBeNull())
  await user.click(await screen.findByRole('button', { name: 'Save RA bill' }))
  await until(async () => {
    const { data: saved } = await send<RaBill>(`GET /contract-ra-bills/${ra.id}`)
    expect(saved).toMatchObject({ measuredOn: '2026-12-24', certifiedOn: null })
  })
})

it('measures nothing without a signal that the server would not take', async () => {
  const { id, send } = await openSite()
  const line = { description: 'Wall', unit: 'SQM', contractQty: '100', ratePaise: 1000_00 }
  const at = `/contract-projects/${id}`
  const { data } = await send<ContractProject>(`PUT ${at}/boq`, { lines: [line] })
  const lines = [{ boqLineId: data.boq[0]?.id, cumulativeQty: '10' }]
  // This bill is measured but never invoiced, and that is what stands in the way of the next one.
  await send(`POST ${at}/ra-bills`, { measuredOn: '2026-12-10', lines })
  const user = showScreen(<RaForm projectId={id} />)
  const typed = await screen.findByLabelText(/^Quantity to date on line 1/)
  // Registered before the signal is cut, so the connection comes back for later tests even if an
  // expectation here fails.
  onTestFinished(() => setNetworkState({ connected: true, reachable: true }))
  // Cut only after the quantity box has appeared, so the form has loaded its project and bills by
  // then.
  act(() => setNetworkState({ connected: false, reachable: false }))
  await user.type(typed, '12')
  await user.click(screen.getByRole('button', { name: 'Save RA bill' }))
  await screen.findByText(/^An RA bill of this project has no bill yet/)
})

it('says of an RA bill that it is the last, and what its prices stood at', async () => {
  const { id, send } = await openSite()
  const line = { description: 'Wall', unit: 'SQM', contractQty: '100', ratePaise: 1000_00 }
  const at = `/contract-projects/${id}`
  const { data } = await send<ContractProject>(`PUT ${at}/boq`, { lines: [line] })
  // The share of 8500 and the fixed 1500 make 10,000, the sum that formulaProblem demands. For 10
  // units at ₹1,000, a move from 120 to 132.5 comes to 88,542 paise by escalationPaise.
  const parts = [{ name: 'Steel', weightBps: 8500, baseIndex: '120' }]
  await send(`PUT ${at}/escalation`, { formula: { kind: 'INDEX', fixedBps: 1500, parts } })
  const { data: ra } = await send<RaBill>(`POST ${at}/ra-bills`, {
    measuredOn: '2026-12-24',
    isFinal: true,
    lines: [{ boqLineId: data.boq[0]?.id, cumulativeQty: '10' }],
    escalation: [{ name: 'Steel', currentIndex: '132.5' }],
  })
  showScreen(<RaDetail id={ra.id} onProject={vi.fn()} onEdit={vi.fn()} />)
  await screen.findByText('132.5')
  screen.getByText(/Final bill/)
  const { data: made } = await send<{ invoiceId: string }>(
    `POST /contract-ra-bills/${ra.id}/invoice`,
    {},
  )
  const { data: bill } = await send<Bill>(`GET /invoices/${made.invoiceId}`)
  // Takes the first drawing away, so that the texts below are found once and come from a page
  // opened after the invoice was made.
  cleanup()
  showScreen(<RaDetail id={ra.id} onProject={vi.fn()} onEdit={vi.fn()} />)
  await screen.findByText('Open the bill')
  // Looks in the row of the GST label, so an equal amount elsewhere on the page cannot satisfy the
  // check.
  const { parentElement: row } = screen.getByText('GST')
  within(row!).getByText(formatPaise(bill.totalTaxPaise))
})

it('shows no cashier at a till what a project earns, though the owner has signed it in', async () => {
  const { read } = await openSite()
  showScreen(<ProjectReports project={await read()} />)
  await screen.findByText('Total cost')
  // The person at the till is kept outside the component and would otherwise follow into the next
  // test.
  onTestFinished(() => setAtTheTill(null))
  const at = (posRole: 'cashier' | 'manager') =>
    act(() => setAtTheTill({ id: posRole, name: 'Ravi', posRole, pin: null, isActive: true }))
  at('cashier')
  expect(screen.queryByText('Total cost')).toBeNull()
  // Two parts of the reports are refused, each with its own message. The figures were already
  // drawn, so they must vanish as soon as the role changes.
  expect(screen.getAllByText('Your account cannot see this. Ask the owner.')).toHaveLength(2)
  at('manager')
  screen.getByText('Total cost')
})
