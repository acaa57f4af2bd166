/*
 * Tests what a bill takes over from its customer and what it asks about its lines. The first two
 * run the hooks for prescription and agent against customers in the local database, with a plain
 * variable as the bill's header that the hooks change through a callback. The last two show the
 * real components and type into them as a user would. All start from an emptied database, and
 * build their fields from a trade plan.
 */
import { renderHook, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { customers, database } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { clearQueryCache } from '#/store/useQuery'
import { tradeView } from '#/trade/rules/tradeView'
import type { FieldValues } from '#/trade/rules/withField'
import { billTradePlan } from '../rules/billTradePlan'
import { RxChip } from './header/RxChip'
import { useAgentFromCustomer } from './header/useAgentFromCustomer'
import { useRxFromCustomer } from './header/useRxFromCustomer'
import { TradeLine } from './line/TradeLine'
import { withPastPrescription } from './optical/rxWords'

const plan = billTradePlan(tradeView('retail', ['optical'], {}), null)

/**
 * Trade fields are stored as a JSON string, as the hooks find them on a customer's row. Without a
 * `server_id` the customer exists on this device alone.
 */
const addCustomer = (name: string, tradeFields: object, server_id: string | null = null) =>
  database.write(() =>
    customers.create({
      name,
      type: 'CUSTOMER',
      server_id,
      trade_fields: JSON.stringify(tradeFields),
      sync_status: SYNC_SYNCED,
      created_at: 1,
      updated_at: 1,
    }),
  )

// Both the cached queries and the stored rows go, so that no test meets the customers of the one
// before.
afterEach(async () => {
  clearQueryCache()
  await database.write((block) => block.reset())
})

it('never makes spectacles by the prescription of the customer before', async () => {
  const asha = await addCustomer('Asha', { rxRightSph: '-1.25' })
  const ravi = await addCustomer('Ravi', { rxRightSph: '+2.00', rxLeftSph: '+1.00' })
  const nisha = await addCustomer('Nisha', {})
  let header: FieldValues = { jobCardNo: 'J1' }
  const { rerender } = renderHook(
    ({ id }: { id: string | null }) =>
      useRxFromCustomer(plan, id, (change) => {
        // The hook hands over a function from the old header to the new, so fields that are not
        // its own, such as the job card number, can stay.
        header = change(header)
      }),
    { initialProps: { id: asha.id } },
  )
  const settles = (expected: object) => waitFor(() => expect(header).toEqual(expected))
  await settles({ jobCardNo: 'J1', rxRightSph: '-1.25' })
  // The second change overtakes the first.
  rerender({ id: nisha.id })
  // Nisha has no prescription and Ravi has two values: whichever lookup ends last, the header must
  // hold Ravi's.
  rerender({ id: ravi.id })
  await settles({ jobCardNo: 'J1', rxRightSph: '+2.00', rxLeftSph: '+1.00' })
  // With a customer who has none, the values of the one before are taken out again and only J1 is
  // left.
  rerender({ id: nisha.id })
  await settles({ jobCardNo: 'J1' })

  // A value that did not come from a customer, as if typed by hand: Asha's -1.25 must not replace
  // it.
  header = { rxRightSph: '-3.00' }
  rerender({ id: asha.id })
  // Nothing is expected to change, so there is nothing to wait for; the pause gives an unwanted
  // write time to arrive.
  await new Promise((resolve) => setTimeout(resolve, 30))
  expect(header).toEqual({ rxRightSph: '-3.00' })
})

it('names the customer’s own agent, and the next one’s with the next customer', async () => {
  const { id: roop } = await addCustomer('Roop Sangam', { agentName: 'Suresh Dalal' })
  const { id: meera } = await addCustomer('Meera', { agentName: 'Kanubhai' })
  const garments = billTradePlan(tradeView('garments', null, {}), null)
  let header: FieldValues = null
  // Each call mounts the hook with no customer yet, so that the first `rerender` is the first
  // choice of one.
  const open = (isSaved: boolean) =>
    renderHook(
      ({ id }: { id: string | null }) =>
        useAgentFromCustomer(garments, id, (change) => void (header = change(header)), isSaved),
      { initialProps: { id: null as string | null } },
    )
  const shows = (expected: FieldValues) => waitFor(() => expect(header).toEqual(expected))
  const bill = open(false)
  bill.rerender({ id: roop })
  await shows({ agentName: 'Suresh Dalal' })
  bill.rerender({ id: meera })
  await shows({ agentName: 'Kanubhai' })
  // Without a customer the agent goes too, and as it was the only field the header is null again,
  // not an empty object.
  bill.rerender({ id: null })
  await shows(null)
  // An agent that the hook did not fill in stays when a customer is chosen.
  header = { agentName: 'Ramesh' }
  bill.rerender({ id: roop })
  await new Promise((resolve) => setTimeout(resolve, 30))
  expect(header).toEqual({ agentName: 'Ramesh' })

  // One that was saved has whom it names, until it is somebody else's.
  header = null
  // On a saved bill the first customer to appear is its own, so an empty agent stays empty; only
  // the change to Meera fills one in.
  const saved = open(true)
  saved.rerender({ id: roop })
  await new Promise((resolve) => setTimeout(resolve, 30))
  expect(header).toBeNull()
  saved.rerender({ id: meera })
  await shows({ agentName: 'Kanubhai' })
})

it('keeps a prescription with its customer, and the one before it in the history', async () => {
  const { make } = await openShop('retail')
  const { id } = await make('/contacts', { displayName: 'Asha' })
  // The row carries the id of the contact made on the server, so both are the same Asha.
  const asha = await addCustomer('Asha', { rxRightSph: '-1.25' }, id)
  function Bill() {
    const [header, setHeader] = useState<FieldValues>({ jobCardNo: 'J1' })
    const customer = { id: asha.id, name: 'Asha' }
    return <RxChip fields={plan.rx} value={header} onChange={setHeader} customer={customer} />
  }
  const user = showScreen(<Bill />)
  await user.click(screen.getByText('Prescription'))
  // The letter is dropped while typing: the box holds 180, as the history shows further down, and
  // nothing is marked as wrong.
  await user.type(screen.getByLabelText('Right eye AXIS'), '1a80')
  expect(screen.queryByRole('alert')).toBeNull()
  // A third decimal gets the box marked; one Backspace makes it -1.25, and only then is it saved.
  await user.type(screen.getByLabelText('Right eye SPH'), '-1.255')
  screen.getByText(/Check the marked boxes/)
  await user.type(screen.getByLabelText('Right eye SPH'), '{Backspace}')
  await user.click(await screen.findByText('Save this prescription for Asha'))
  await screen.findByText('This is the prescription already saved for this customer.')

  await user.click(await screen.findByText("Record this prescription as today's eye-test visit"))
  await screen.findByText(/· Right eye -1.25 \/ - x 180/)
  // The box is emptied first, so the 180 found after "Use" can only have come out of the history.
  await user.clear(screen.getByLabelText('Right eye AXIS'))
  await user.click(screen.getAllByText('Use')[0]!)
  expect(screen.getByLabelText<HTMLInputElement>('Right eye AXIS').value).toBe('180')

  // A past prescription replaces the whole of the present one: the left eye's value goes although
  // the past one has none to put there, while the job card number stays.
  expect(withPastPrescription({ rxLeftSph: '1', jobCardNo: 'J1' }, { rxRightSph: '2' })).toEqual({
    jobCardNo: 'J1',
    rxRightSph: '2',
  })
  expect(withPastPrescription(null, {})).toBeNull()
})

it('warns of a warranty that ends before the bill, and asks more of used goods than of new', async () => {
  // Only the fields of a line are needed here, not those of the header.
  const fields = billTradePlan(tradeView('retail', ['electronics'], {}), null).line
  function Line() {
    const [value, setValue] = useState<FieldValues>({
      warrantyTill: '2026-01-01',
      warrantyAuto: true,
    })
    return (
      <TradeLine
        fields={fields}
        value={value}
        onChange={setValue}
        billDay="2026-03-05"
        canReset
        onReset={() => {}}
      />
    )
  }
  // The warranty ends on 2026-01-01 and the bill is of 2026-03-05, so the warning stands there
  // before anything is typed.
  const user = showScreen(<Line />)
  screen.getByText('This is before the bill date')
  await user.click(screen.getByRole('button', { name: 'More details · 1' }))
  // What is only asked of used goods comes with their price.
  expect(screen.queryByLabelText('Margin scheme note')).toBeNull()
  // The price alone brings up the note, without any other sign that the goods are used.
  await user.type(screen.getByLabelText('Used item: bought for (₹)'), '500')
  await screen.findByLabelText('Margin scheme note')
})
