/*
 * Mounts a desk of tabs and works it by its buttons and labels, to check when it asks before typed
 * text is lost, what a refused write opens, and where a new record begins. The ways out of the
 * desk and the making of a bill are spies that show whether either happened. The tests share these
 * spies, so a count in one can hold calls of another.
 */
import { cleanup, screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { NetworkError } from '#/net/errors'
import type { Again } from '#/net/keep/again'
import { BillButton } from './BillButton'
import { Boxes } from './Boxes'
import { Desk } from './Desk'
import { FormFoot } from './FormFoot'
import { type Panel, Panels } from './Panels'
import { Register } from './Register'
import { needed, words } from './rules/fields'
import { useDeskForm } from './useDeskForm'

// Vitest lifts this above the imports, so the desk's modules load this client. A bill asked for is
// a draft, as the `draftInvoice` below expects.
vi.mock('#/documents/server-bills/client', () => ({
  getServerInvoice: async () => ({ status: 'DRAFT' }),
}))

const FIELDS = { name: needed(words('Doctor')) }

function AddDoctor() {
  const form = useDeskForm({
    sends: 'POST /doctors',
    record: 'new',
    fields: FIELDS,
    doing: 'add doctors',
    send: async (doctor) => doctor,
  })
  return (
    <>
      <Boxes of={form} names={['name']} />
      <FormFoot form={form} />
      <BillButton item={{ id: '7' }} sends="POST /visits/7/bill" make={bill} />
    </>
  )
}

const bill = vi.fn(async () => ({ invoiceId: 'b1' }))

/**
 * Patients is first, so a plain visit opens there. `writes` repeats what the form sends: by it a
 * refused write finds its tab.
 */
const PANELS: readonly Panel[] = [
  { key: 'list', label: 'Patients', Body: () => null },
  { key: 'doctors', label: 'Doctors', Body: AddDoctor, writes: ['POST /doctors'] },
]

const shell = { back: vi.fn<() => void>(), open: vi.fn<() => void>() }
const show = (inputs: { again?: Again }) =>
  showScreen(
    <Desk inputs={inputs} shell={shell}>
      <Panels title="Pharmacy" panels={PANELS} />
    </Desk>,
  )

it('asks before typed text goes with its tab, and is still on it after a look at a bill', async () => {
  const visit = {}
  const user = show(visit)
  await user.click(screen.getByRole('radio', { name: 'Doctors' }))
  await user.type(screen.getByLabelText('Doctor'), 'Rao')
  await user.click(screen.getByRole('radio', { name: 'Patients' }))
  await user.click(await screen.findByText('Not now'))
  expect(screen.getByLabelText('Doctor')).toHaveProperty('value', 'Rao')
  await user.click(screen.getByRole('button', { name: 'Back' }))
  await user.click(await screen.findByText('Leave'))
  expect(shell.back).toHaveBeenCalledOnce()

  // Only the screen goes. The same `visit` is handed in again, and the open tab must come back
  // with it: `getByLabelText` throws if it does not.
  cleanup()
  show(visit)
  screen.getByLabelText('Doctor')
})

it('asks before typed text goes with the bill that is made, once, and before it is made', async () => {
  const user = show({})
  // Two questions follow the press: whether to make the bill, in a dialog whose button is named
  // like the one outside, hence `within`, and then whether to leave the typed text, which `answer`
  // settles.
  const makeBill = async (answer: string) => {
    await user.click(screen.getByRole('button', { name: 'Make draft bill' }))
    const question = await screen.findByRole('alertdialog', { name: 'Make draft bill' })
    await user.click(within(question).getByRole('button', { name: 'Make draft bill' }))
    await user.click(await screen.findByText(answer))
  }
  await user.click(screen.getByRole('radio', { name: 'Doctors' }))
  await user.type(screen.getByLabelText('Doctor'), 'Rao')
  await makeBill('Not now')
  expect(bill).not.toHaveBeenCalled()
  await makeBill('Leave')
  const draft = { name: 'draftInvoice', serverInvoiceId: 'b1' }
  await waitFor(() => expect(shell.open).toHaveBeenCalledWith(draft))
})

it('asks nothing when a bill is made again whose answer got lost', async () => {
  const user = show({})
  await user.click(screen.getByRole('radio', { name: 'Doctors' }))
  // Nothing is typed here, so only the bill's own question is answered. Were leaving asked about
  // too, nobody would answer and `open` would stay uncalled.
  const makeBill = async () => {
    await user.click(screen.getByRole('button', { name: 'Make draft bill' }))
    const question = await screen.findByRole('alertdialog', { name: 'Make draft bill' })
    await user.click(within(question).getByRole('button', { name: 'Make draft bill' }))
  }
  // An earlier test opened a bill through this spy, and one call is counted below.
  shell.open.mockClear()
  bill.mockRejectedValueOnce(new NetworkError())
  await makeBill()
  await screen.findByText(/not confirmed/i)
  await makeBill()
  await waitFor(() => expect(shell.open).toHaveBeenCalledOnce())
})

it('opens the tab and the form of what the server refused, once', async () => {
  const write = { method: 'POST', path: '/doctors', key: 'a', label: '', at: 0, body: null }
  // The method and path match the `writes` of Doctors, so that tab opens instead of Patients, its
  // form filled from the body.
  const user = show({ again: { write: { ...write, reason: 'No number' }, body: { name: 'Rao' } } })
  expect(screen.getByLabelText('Doctor')).toHaveProperty('value', 'Rao')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.getByLabelText('Doctor')).toHaveProperty('value', ''))
  await user.click(screen.getByRole('radio', { name: 'Patients' }))
  // Coming back mounts the form anew; the refused text, saved by now, must not fill it again.
  await user.click(screen.getByRole('radio', { name: 'Doctors' }))
  expect(screen.getByLabelText('Doctor')).toHaveProperty('value', '')
})

it('begins a new record of the open tab at the top right, and in its empty list', async () => {
  const Doctors = () => (
    <Register
      read={async () => ({ items: [] })}
      add={{ label: 'New doctor', form: <AddDoctor /> }}
      empty={{ title: 'No doctor yet' }}
      renderEntry={() => null}
    />
  )
  const panels: readonly Panel[] = [
    { key: 'doctors', label: 'Doctors', Body: Doctors },
    { key: 'visits', label: 'Visits', Body: () => null },
  ]
  const user = showScreen(
    <Desk inputs={{}} shell={shell}>
      <Panels title="Pharmacy" panels={panels} />
    </Desk>,
  )
  await user.click(await screen.findByRole('button', { name: 'New doctor' }))
  screen.getByLabelText('Doctor')
  await user.click(screen.getByRole('button', { name: 'Close' }))
  expect(screen.queryByLabelText('Doctor')).toBeNull()
  await user.click(screen.getByRole('button', { name: 'New' }))
  screen.getByLabelText('Doctor')
  await user.click(screen.getByRole('radio', { name: 'Visits' }))
  // The button is named by whether the form is open, and the tab was left with it open, so both
  // names are ruled out.
  expect(screen.queryByRole('button', { name: /^(New|Close)$/ })).toBeNull()
})
