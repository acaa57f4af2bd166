/*
 * Tries the desk forms from the outside: it types into the boxes, presses the buttons, and looks
 * at what a pretended server has booked. Three small forms cover a payment, a change to a saved
 * record and a sale that moves from lot to lot; the last test takes the picks of a list by
 * themselves. All forms send through `pay`, which shares the state in `bank`. That state outlives
 * a test, so it is put back before each one, while a test itself may turn it bad, newer or slow
 * halfway through.
 */
import { act, cleanup, render, renderHook, screen } from '@testing-library/react'
import { until } from '#test/until'
import { userEvent } from '#test/userEvent'
import { beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { ApiError, NetworkError } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { pressBack } from '#/shell/backGuards'
import { Boxes } from './Boxes'
import { Desk } from './Desk'
import { FormFoot } from './FormFoot'
import { choice, money, needed, whole, words } from './rules/fields'
import { useDeskForm } from './useDeskForm'
import { usePicks } from './usePicks'

/**
 * The number of the cheque is not marked as needed, so a form that does not show its box can still
 * be sent.
 */
const FIELDS = {
  to: needed(words('Paid to')),
  paise: needed(money('Amount')),
  mode: choice(
    'Paid by',
    [
      ['CASH', 'Cash'],
      ['CHEQUE', 'Cheque'],
    ],
    'CASH',
  ),
  chequeNo: whole('Cheque no.'),
}

/** Books what it is sent once for each key, and loses its answers while the line is bad. */
const bank = {
  booked: new Map<string, object>(),
  isBad: false,
  /** Another device has saved the record since. */
  isNewer: false,
  answers: Promise.withResolvers<void>(),
}

/**
 * Books before it waits, so an answer can be lost although the payment is in. The same key with
 * the same body is then answered as a success, and with another body it is refused with what was
 * booked first.
 */
async function pay(body: object, { headers }: Keyed): Promise<object> {
  const key = headers['Idempotency-Key']
  // Refused before anything is booked, and only where the form names the version it began from: a
  // request without that header goes through even while `isNewer` is set.
  if (bank.isNewer && 'X-Base-Version' in headers) {
    throw new ApiError(409, 'Changed.', { code: 'CHANGED_MEANWHILE' })
  }
  // The first body under a key is kept, so a second press cannot overwrite it and the map counts
  // payments, not presses.
  const before = bank.booked.get(key)
  bank.booked.set(key, before ?? body)
  await bank.answers.promise
  if (bank.isBad) throw new NetworkError()
  if (!before || JSON.stringify(before) === JSON.stringify(body)) return body
  throw new ApiError(409, 'Booked.', { code: 'ALREADY_BOOKED', booked: before })
}

/**
 * Without `duePaise` any amount passes the check, as none is above Infinity.
 */
function PayForm({ duePaise = Infinity }) {
  const form = useDeskForm({
    sends: 'POST /suppliers/pay',
    record: '7',
    fields: FIELDS,
    doing: 'pay suppliers',
    check: ({ paise }) => ((paise ?? 0) > duePaise ? 'That is not due.' : null),
    tell: () => 'the first',
    send: pay,
  })
  return (
    <>
      <Boxes of={form} names={['to', 'paise', 'mode']} />
      {form.values.mode === 'CHEQUE' && <Boxes of={form} names={['chequeNo']} />}
      <FormFoot form={form} label="Pay" />
    </>
  )
}

// Resolving lets `pay` answer at once. A test that wants to hold an answer back puts a new promise
// in its place.
beforeEach(() => {
  bank.booked.clear()
  bank.isBad = false
  bank.isNewer = false
  bank.answers.resolve()
})

const press = (user: ReturnType<typeof userEvent.setup>, name: string) =>
  user.click(screen.getByRole('button', { name }))

it('pays once: the form that is left before its answer came goes on where it was', async () => {
  const user = showScreen(<PayForm />)
  await user.type(screen.getByLabelText('Paid to'), 'Exo')
  await user.type(screen.getByLabelText('Amount'), '1500')
  bank.isBad = true
  await press(user, 'Pay')
  await screen.findByText(/not confirmed yet/)

  // The first press of back is declined with "Not now", which keeps the form; the second one
  // leaves it while the payment is still unconfirmed.
  act(pressBack)
  await user.click(await screen.findByText('Not now'))
  act(pressBack)
  screen.getByText('Leave before the answer is there?')
  await user.click(screen.getByText('Leave'))
  cleanup()

  bank.isBad = false
  // What was paid is not due any more, and the form asks after it all the same.
  const later = showScreen(<PayForm duePaise={0} />)
  // Read without waiting: the notice and the old amount have to be there as soon as the form is
  // drawn again.
  screen.getByText(/^Your last press here got no answer/)
  expect(screen.getByLabelText('Amount')).toHaveProperty('value', '1500')
  await press(later, 'Pay')
  await until(() => expect(screen.getByLabelText('Amount')).toHaveProperty('value', ''))
  // One entry shows that the second press used the key of the first. A new key would have booked
  // 150000 paise twice.
  expect([...bank.booked.values()]).toEqual([{ to: 'Exo', paise: 150_000, mode: 'CASH' }])
})

it('names the box that it cannot read, and leaves out the one that another choice hides', async () => {
  const user = showScreen(<PayForm />)
  await press(user, 'Pay')
  screen.getByText('Paid to: Fill this in.')
  await user.type(screen.getByLabelText('Paid to'), 'Exo')
  await user.type(screen.getByLabelText('Amount'), '500')
  await user.click(screen.getByText('Cheque'))
  await user.type(screen.getByLabelText('Cheque no.'), '26.5')
  await press(user, 'Pay')
  screen.getByText('Cheque no.: Type a whole number, like 26.')
  expect(bank.booked.size).toBe(0)
  // The hidden box no longer stops the form, though 26.5 was typed there, and the body has no
  // `chequeNo`.
  await user.click(screen.getByText('Cash'))
  await press(user, 'Pay')
  await until(() => expect(bank.booked.size).toBe(1))
  expect([...bank.booked.values()]).toEqual([{ to: 'Exo', paise: 50_000, mode: 'CASH' }])
})

it('begins with what the server refused of this form, until that is booked', async () => {
  const write = { method: 'POST', path: '/suppliers/pay', key: 'a', label: '', at: 0, body: null }
  // Taken up because method and path make up what the form sends, and because its record, 7, is
  // among the values of the body.
  const again = {
    write: { ...write, reason: 'Too much' },
    body: { supplierId: '7', to: 'Exo', paise: 99_950 },
  }
  const shell = { back: vi.fn<() => void>(), open: vi.fn<() => void>() }
  const drawn = (
    <Desk inputs={{ again }} shell={shell}>
      <PayForm />
    </Desk>
  )
  const amount = () => screen.getByLabelText('Amount')
  const user = showScreen(drawn)
  expect(amount()).toHaveProperty('value', '999.50')
  await press(user, 'Pay')
  await until(() => expect(amount()).toHaveProperty('value', ''))
  cleanup()
  // The same `again` object is handed in a second time. It is remembered as booked outside the
  // component, so drawing the form afresh does not bring 999.50 back.
  showScreen(drawn)
  expect(amount()).toHaveProperty('value', '')
})

interface RateFormProps {
  record: { name: string; paise: number; updatedAt: string }
  sends?: 'PATCH /rates/1' | 'PUT /rates/1'
}

function RateForm({ record, sends = 'PATCH /rates/1' }: RateFormProps) {
  const form = useDeskForm({
    sends,
    record: '1',
    fields: { name: words('Name'), paise: money('Rate') },
    start: record,
    began: record.updatedAt,
    doing: 'change rates',
    // The headers are put into the body so that a test can read from `bank.booked` which version
    // was sent.
    send: (changes, { headers }) => pay({ ...changes, ...headers }, { headers }),
  })
  return (
    <>
      <Boxes of={form} names={['name', 'paise']} />
      <FormFoot form={form} />
    </>
  )
}

it('goes with its record where nobody has typed, and leaves what was typed', async () => {
  const record = { name: 'Wheat', paise: 100, updatedAt: 'v1' }
  const user = userEvent.setup()
  const { rerender } = render(<RateForm record={record} />)
  const box = (name: string) => screen.getByLabelText<HTMLInputElement>(name)
  rerender(<RateForm record={{ ...record, paise: 200, updatedAt: 'v2' }} />)
  expect(box('Rate').value).toBe('2')
  await user.type(box('Name'), ' new')
  rerender(<RateForm record={{ name: 'Bajra', paise: 300, updatedAt: 'v3' }} />)
  // The name was typed in and stays; the rate was not, and follows the record from 200 to 300
  // paise.
  expect([box('Name').value, box('Rate').value]).toEqual(['Wheat new', '3'])
  await press(user, 'Save')
  // The server is told what the name was changed from.
  await until(() => expect(bank.booked.size).toBe(1))
  const [sent] = [...bank.booked.values()]
  // v2 is what the form showed when the typing began. Sending v3 would hide from the server that
  // the name has become Bajra since.
  expect(sent).toMatchObject({ name: 'Wheat new', 'X-Base-Version': 'v2' })
  expect(sent).not.toHaveProperty('paise')
})

it('replaces of what another device has saved only what was typed', async () => {
  const record = { name: 'Wheat', paise: 100, updatedAt: 'v1' }
  const user = userEvent.setup()
  const { rerender } = render(<RateForm sends="PUT /rates/1" record={record} />)
  await user.type(screen.getByLabelText('Name'), ' new')
  bank.isNewer = true
  await press(user, 'Save')
  rerender(
    <RateForm sends="PUT /rates/1" record={{ name: 'Bajra', paise: 300, updatedAt: 'v2' }} />,
  )
  // `isNewer` is still set, so this second request is booked only because it comes without a base
  // version.
  await user.click(await screen.findByText('Save mine'))
  await until(() => expect(bank.booked.size).toBe(1))
  // A PUT carries the rate as well, and it has to be the newer 300: the 100 that the form began
  // with would undo the other device's change.
  expect([...bank.booked.values()][0]).toMatchObject({ name: 'Wheat new', paise: 300 })
})

/**
 * The lot is part of the path, so another lot makes it another form, though the component stays
 * mounted.
 */
function LotForm({ lot, left }: { lot: string; left: number }) {
  const form = useDeskForm({
    sends: `POST /lots/${lot}/sales`,
    fields: { to: needed(words('Buyer')), bags: whole('Bags'), paise: needed(money('Rate')) },
    start: { bags: left },
    stays: ['to', 'paise'],
    doing: 'sell lots',
    send: pay,
  })
  return (
    <>
      <Boxes of={form} names={['to', 'bags', 'paise']} />
      <FormFoot form={form} />
    </>
  )
}

it('begins anew for another record, with what stays, and without what the last one was saved with', async () => {
  const user = userEvent.setup()
  const { rerender } = render(<LotForm lot="1" left={40} />)
  const boxes = () =>
    ['Buyer', 'Bags', 'Rate'].map((name) => screen.getByLabelText<HTMLInputElement>(name).value)
  await user.clear(screen.getByLabelText('Bags'))
  await user.type(screen.getByLabelText('Bags'), '12')
  // Nothing is sent here, as the buyer and the rate are still missing.
  await press(user, 'Save')
  await user.type(screen.getByLabelText('Buyer'), 'Exo')
  rerender(<LotForm lot="2" left={30} />)
  // The buyer stays for the next lot, while the 12 bags typed for lot 1 give way to the 30 left in
  // lot 2.
  expect(boxes()).toEqual(['Exo', '30', ''])

  await user.type(screen.getByLabelText('Rate'), '25')
  bank.answers = Promise.withResolvers()
  await press(user, 'Save')
  rerender(<LotForm lot="3" left={50} />)
  // The answer for lot 2 is still out, so the buyer and the rate are carried over for now.
  expect(boxes()).toEqual(['Exo', '50', '25'])
  await act(async () => bank.answers.resolve())
  // Once lot 2 is booked, the buyer and the rate it was saved with are cleared from lot 3 too; its
  // own 50 bags are left alone.
  expect(boxes()).toEqual(['', '50', ''])
  expect([...bank.booked.values()]).toEqual([{ to: 'Exo', bags: 30, paise: 2500 }])
})

it('keeps what is picked through a search, until its row is gone', () => {
  const [a, b] = [{ id: 'a' }, { id: 'b' }]
  const { result, rerender } = renderHook(
    ({ rows, search }) => usePicks(rows, search, () => true),
    { initialProps: { rows: [a, b], search: '' } },
  )
  act(() => result.current.toggle(a))
  // A search may merely hide a row, so its absence says nothing about whether it still exists.
  // With the search empty, a missing row is gone and its pick goes with it.
  rerender({ rows: [b], search: 'b' })
  expect(result.current.picked).toEqual([a])
  rerender({ rows: [b], search: '' })
  expect(result.current.picked).toEqual([])
})
