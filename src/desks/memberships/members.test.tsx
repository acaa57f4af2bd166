/*
 * Runs the members' screens against a test server with a gym, one member and a 30-day pack.
 * openGym builds that state through the server's own paths, and each test then draws one form,
 * view or row and presses its buttons as a user would. The clock stands still on one day, as much
 * of what is checked depends on today. The reminder test needs no server and only replaces the
 * opening of links.
 */
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { openLink } from '#/platform/links'
import { database } from '#/store/database'
import { enrolWordsFor } from '#/trade/rules/tradeWordsFor'
import { setCurrentTrade } from '#/trade/useTrade'
import { dotted } from '#/ui/dotted'
import { EnrolForm } from './members/parts/EnrolForm'
import { EnrolRow } from './members/parts/EnrolRow'
import { EnrolView } from './members/parts/EnrolView'
import { RemindQueue } from './parts/RemindQueue'
import type { EnrolmentsPage } from './rules/enrolment'

// The rest of the module stays real; only openLink is replaced, so no test opens a real link and
// one can make it fail.
vi.mock('#/platform/links', async (real) => ({
  ...(await real<object>()),
  openLink: vi.fn<typeof openLink>(),
}))

/**
 * Falls on 1 March 2027, the day on which openGym lets the pack start.
 */
const NOW = '2027-03-01T04:00:00Z'

// Only Date is faked. The waiting in findBy and until needs timers that really run.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// The trade and the local database outlive a single test, so both are put back here; otherwise the
// next test would start with what this one left.
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  await database.reset()
})

const desk = {
  words: enrolWordsFor(['gym']),
  sections: ['gym'] as const,
  shop: 'Iron House',
  openBill: vi.fn<() => void>(),
}

/**
 * Order matters: the plan needs the id of the service item, and the enrolment needs those of the
 * plan and the contact. The body of the enrolment is returned as "asked", so tests can enrol the
 * same person on the same plan again.
 */
async function openGym() {
  const server = await openShop('services', NOW)
  const service = { name: 'Gym fee', sacCode: '999723', defaultGstRateBps: 500 }
  const { id: serviceItemId } = await server.make('/service-items', service)
  const pack = { name: 'Month', section: 'gym', cycle: 'MONTHLY', durationDays: 30 }
  // Prices are in paise: 1500_00 is 150000 paise, or 1500 rupees.
  const plan = await server.make('/fee-plans', { ...pack, serviceItemId, pricePaise: 1500_00 })
  const payer = await server.make('/contacts', { displayName: 'Asha Rao', phone: '9825000001' })
  const asked = { contactId: payer.id, feePlanId: plan.id, startOn: '2027-03-01' }
  const { id } = await server.make('/enrolments', asked)
  return { ...server, asked, id }
}

it('shows what was done without a signal, and renews once', async () => {
  const { id, send, goOffline } = await openGym()
  const { data } = await send<{ bills: { id: string }[] }>(`GET /enrolments/${id}`)
  // The first bill exists from the enrolment on; it is issued here before the view is drawn and
  // offers the renewal.
  await send(`POST /invoices/${data.bills[0]?.id}/issue`, {})
  const user = showScreen(<EnrolView {...desk} id={id} />)
  const renew = () => screen.findByRole('button', { name: 'Renew (make the next bill)' })
  // Waits for the view to load while there is still a connection, and only then goes offline.
  await renew()
  await goOffline()
  await user.click(await renew())
  // The question that follows has a button of the same name, so the last one found is the one that
  // confirms.
  await user.click(
    (await screen.findAllByRole('button', { name: 'Renew (make the next bill)' })).at(-1)!,
  )
  await user.click(await screen.findByRole('button', { name: 'OK' }))
  await screen.findByText('The bill is made when it reaches the server.')
  // The waiting renewal must block the button, or a second press offline would ask for another
  // bill.
  expect((await renew()).getAttribute('aria-disabled')).toBe('true')

  await user.click(screen.getByRole('button', { name: 'Edit details' }))
  await user.type(await screen.findByLabelText('Locker no.'), '14')
  await user.click(screen.getByRole('button', { name: 'Save details' }))
  // Still offline: the new locker number has to show from what is kept on the device.
  await screen.findByText('14')
})

it('asks before somebody is enrolled on the same plan again', async () => {
  const { asked, send } = await openGym()
  const onSaved = vi.fn<(id: string) => void>()
  // The same contact and plan as in openGym, which is what brings up the question.
  const start = { customer: { id: asked.contactId, name: 'Asha Rao' }, feePlanId: asked.feePlanId }
  const user = showScreen(
    <EnrolForm {...desk} start={start} onSaved={onSaved} onPlans={vi.fn<() => void>()} />,
  )
  const save = () =>
    user.click(screen.getByRole('button', { name: 'Enrol and make the first bill' }))
  await screen.findByText(/A 30-day pack/)
  await save()
  // Declining must save nothing and must leave the form usable, so that the next save asks once
  // more.
  await user.click(await screen.findByRole('button', { name: 'Not now' }))
  expect(onSaved).not.toHaveBeenCalled()
  await save()
  await user.click(await screen.findByRole('button', { name: 'Enrol again' }))
  await until(() => expect(onSaved).toHaveBeenCalledOnce())
  // One enrolment from openGym and one from "Enrol again".
  expect((await send('GET /enrolments')).data).toMatchObject({ pagination: { total: 2 } })
})

it('promises no bill only to whom the old register has as paid', async () => {
  const { asked } = await openGym()
  // The start lies one day before the fixed today, so the switch for the old register is offered;
  // with it on, the button says "Add" and speaks of no bill.
  const start = {
    customer: { id: asked.contactId, name: 'Asha Rao' },
    feePlanId: asked.feePlanId,
    startOn: '2027-02-28',
  }
  const none = vi.fn<() => void>()
  const user = showScreen(<EnrolForm {...desk} start={start} onSaved={none} onPlans={none} />)
  await user.click(await screen.findByRole('switch', { name: /^Paid in the old register/ }))
  await screen.findByRole('button', { name: 'Add' })
  // From today on.
  await user.click(screen.getByRole('button', { name: 'Clear' }))
  await screen.findByRole('button', { name: 'Enrol and make the first bill' })
})

// Monthly from 5 January, seen on 1 March: the periods begin on 5 January and 5 February, and the
// next only on 5 March. The one running now began on 5 February, so that is the day to be named.
it('says from which day somebody is billed who is entered months late', async () => {
  const { asked, make, send } = await openGym()
  const { data } = await send<{ items: { serviceItemId: string }[] }>('GET /fee-plans')
  const { serviceItemId } = data.items[0]!
  const monthly = { name: 'Zumba', section: 'gym', cycle: 'MONTHLY', pricePaise: 900_00 }
  const { id: feePlanId } = await make('/fee-plans', { ...monthly, serviceItemId })
  const customer = { id: asked.contactId, name: 'Asha Rao' }
  const start = { customer, feePlanId, startOn: '2027-01-05' }
  const none = vi.fn<() => void>()
  const user = showScreen(<EnrolForm {...desk} start={start} onSaved={none} onPlans={none} />)
  await screen.findByText(/^The first bill is from 05 Feb 2027 on\./)
  await user.click(screen.getByRole('button', { name: 'Clear' }))
  // queryByText gives null where getByText would throw, which lets until wait for the sentence to
  // go.
  await until(() => expect(screen.queryByText(/^The first bill is from/)).toBeNull())
})

it('tells how often a plan is billed, and not of a pack', async () => {
  const { send } = await openGym()
  const { data } = await send<EnrolmentsPage>('GET /enrolments')
  const [pack] = data.items
  if (!pack) throw new Error('Nobody is enrolled')
  // Both rows come from one enrolment and differ in billingMode alone, so the added "Monthly" can
  // come from nothing else.
  showScreen(
    <>
      <EnrolRow e={pack} />
      <EnrolRow e={{ ...pack, billingMode: 'recurring' }} />
    </>,
  )
  expect(screen.getAllByText(/^Month/).map((line) => line.textContent)).toEqual([
    'Month',
    dotted(['Month', 'Monthly']),
  ])
})

it('goes on to the next reminder only when WhatsApp has opened', async () => {
  // The second number is too short to be used, so the queue counts two and not three. The first
  // has a leading 0 and a space and still counts.
  const items = [
    { key: '1', name: 'Asha', phone: '098250 00001', text: 'Hello' },
    { key: '2', name: 'Ravi', phone: '123', text: 'Hello' },
    { key: '3', name: 'Mira', phone: '9825000003', text: 'Hello' },
  ]
  const user = showScreen(
    <RemindQueue title="Renewals" items={items} onClose={vi.fn<() => void>()} />,
  )
  const next = () => user.click(screen.getByRole('button', { name: /^Open WhatsApp/ }))
  // Only the first try fails; later calls go through the plain mock.
  vi.mocked(openLink).mockRejectedValueOnce(new Error('none'))
  await next()
  await user.click(await screen.findByRole('button', { name: 'OK' }))
  // Still on the first one after the failure, so nobody is passed over unreminded.
  screen.getByText('1 of 2: Asha')
  await next()
  await screen.findByText('2 of 2: Mira')
  await next()
  await screen.findByText('All 2 reminders were opened.')
  screen.getByText('1 have no phone number and are left out.')
})
