/*
 * Drives the bill list through what a user reads and presses, with the store filled by hand and
 * the server replaced by a stub. Before a test, `beforeEach` empties the shared records and lays
 * down two customers, three bills and three payments; tests that need more write them before
 * `open`, so the first drawing can already have them. Requests end in `answer`, which reads the
 * job's state from `server`, while sent bodies gather in `server.sent` and the names of shared
 * files in `phone.shared`. `shown` gives the bill numbers in screen order, which is how searching,
 * filtering and sorting are checked.
 */
import { act, render, screen, within } from '@testing-library/react'
import { until } from '#test/until'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, vi } from 'vitest'
import { setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { customers, database, invoices, payments } from '#/store/database'
import { InvoiceListScreen } from './InvoiceListScreen'

/**
 * Vitest moves `vi.mock` above the imports, so what its factory refers to is made with
 * `vi.hoisted`, which moves up with it.
 */
const phone = vi.hoisted(() => ({ shared: [] as string[] }))
vi.mock('../files/shareFiles', () => ({
  downloadAndShare: async (_: string, _headers: object, name: string) => {
    phone.shared.push(name)
    return { ok: true }
  },
}))

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}
const NOW = Date.parse('2026-12-22T06:00:00Z')
const LONG_ID = '7a1e7a1e-0000-4000-8000-00000000000a'

const server = { jobStatus: 'READY', sent: [] as string[] }

function answer(path: string): unknown {
  if (path.endsWith('/team-members')) {
    const member = (userId: string, name: string) => ({ userId, isActive: true, user: { name } })
    return [member('u1', 'Asha'), member('u2', 'Nilesh')]
  }
  // Starting a job and asking after it end differently: the first hands out `j1`, the second
  // reports on `j1` from `server.jobStatus`, which a test may change between two requests.
  if (path.endsWith('/INVOICE/bulk-pdf')) return { jobId: 'j1' }
  if (path.endsWith('/bulk-pdf/j1')) {
    return { status: server.jobStatus, done: 1, total: 2, fileName: 'bills.pdf' }
  }
  return {}
}

const party = (id: string, name: string, number: string | null) => ({
  id,
  name,
  phone: number,
  type: 'CUSTOMER',
  sync_status: 'synced',
  created_at: NOW,
  updated_at: NOW,
})

/**
 * The total also sets the date: a bill is as many milliseconds old as it has paise. So 9900 stands
 * above 20,050, and that above 165,200, where the newest comes first. `more` is spread last and
 * replaces any default, such as `server_id`.
 */
const bill = (id: string, customer_id: string, total_paise: number, more: object = {}) => ({
  id,
  server_id: id,
  customer_id,
  invoice_number: `INV/26/${id}`,
  local_number: `INV/26/${id}`,
  invoice_date: NOW - total_paise,
  total_paise,
  sync_status: 'synced',
  created_at: NOW,
  updated_at: NOW,
  ...more,
})

beforeEach(async () => {
  Object.assign(server, { jobStatus: 'READY', sent: [] })
  phone.shared.length = 0
  // Only text bodies are noted, so a request without one, such as asking after the job, does not
  // push the last sent body out of last place.
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit = {}) => {
    const { pathname } = new URL(url)
    if (typeof body === 'string') server.sent.push(`${pathname} ${body}`)
    return Response.json(answer(pathname))
  })
  await database.reset()
  // The middle part of the token names the user: `u1` is Asha in the team list, and so the one
  // behind the `Me` chip.
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  setNetworkState({ connected: true, reachable: true })
  await database.write(() => {
    // The alias is in Gujarati script, while the search test types the same name in Devanagari.
    customers.create({ ...party('c1', 'Meena Shah', '98250 11111'), aliases: 'જશોદાબેન' })
    customers.create(party('c2', 'Walk-in customer', null))
    invoices.create(bill('0007', 'c1', 165_200, { bill_options: '{"salespersonUserId":"u2"}' }))
    invoices.create(bill('0008', 'c2', 20_050))
    // Without a server id or an invoice number, and with its own id as local number, this bill has
    // one readable number: `P1/26/0031`, inside `bill_options`.
    invoices.create(
      bill(LONG_ID, 'c2', 9900, {
        server_id: null,
        invoice_number: null,
        local_number: LONG_ID,
        sync_status: 'pending',
        bill_options:
          '{"offline":{"series":"P1","fiscalYear":"2026-27","sequence":7,"number":"P1/26/0031"}}',
      }),
    )
    // Paid in two equal parts, which is two payments.
    for (const id of ['p1', 'p2']) {
      // 82,600 twice makes the 165,200 of bill 0007, so it is `Paid` only if both allocations are
      // added up.
      payments.create({
        id,
        server_id: id,
        sync_status: 'synced',
        status: 'MATCHED',
        source: 'UPI',
        amount_paise: 82_600,
        allocations: '[{"invoiceId":"0007","amountPaise":82600}]',
        received_at: NOW,
        created_at: NOW,
        updated_at: NOW,
      })
    }
    // This payment names its bill by `invoice_id` and has empty allocations. 5000 of 20,050 makes
    // bill 0008 `Part paid`.
    payments.create({
      id: 'p3',
      server_id: '',
      invoice_id: '0008',
      sync_status: 'pending',
      status: 'UNMATCHED',
      source: 'CASH',
      amount_paise: 5000,
      allocations: '',
      received_at: NOW,
      created_at: NOW,
      updated_at: NOW,
    })
  })
})

const open = () => {
  const onOpen = vi.fn<(id: string) => void>()
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <InvoiceListScreen onOpen={onOpen} onNew={() => {}} onEdit={() => {}} bottomPad={0} />
    </SafeAreaProvider>,
  )
  return { user: userEvent.setup(), onOpen }
}

const NUMBER = /(INV|P1)\/26\/\d+/
/**
 * Cuts the number out of whatever else the matched element says. It counts any element with such a
 * number, not just bill rows.
 */
const shown = () => screen.queryAllByText(NUMBER).map((row) => NUMBER.exec(row.textContent)?.[0])

it('finds a bill by whatever the customer can say of it', async () => {
  const { user, onOpen } = open()
  await until(() => expect(shown()).toEqual(['P1/26/0031', 'INV/26/0008', 'INV/26/0007']))
  expect(screen.getByText('3 total · 1 awaiting sync')).toBeDefined()
  expect(await screen.findByText('Paid')).toBeDefined()
  expect(screen.getByText('Part paid')).toBeDefined()

  const field = screen.getByRole('searchbox')
  // Phone digits match across the space in `98250 11111`. Amounts match in rupees: 165,200 paise
  // is 1,652, and 20,050 is found by `200` as well as `200.50`, but a wrong paisa, `200.51`, finds
  // nothing.
  const cases = [
    ['26/0007', ['INV/26/0007']],
    ['0031', ['P1/26/0031']],
    ['meena', ['INV/26/0007']],
    ['9825011', ['INV/26/0007']],
    ['1,652', ['INV/26/0007']],
    ['200', ['INV/26/0008']],
    ['200.50', ['INV/26/0008']],
    ['जशोदा', ['INV/26/0007']],
    ['walk-in', ['P1/26/0031', 'INV/26/0008']],
    ['200.51', []],
  ] as const
  for (const [text, found] of cases) {
    await user.clear(field)
    await user.type(field, text)
    // The typed text is compared along with the result, so that a failure says which case it was.
    await until(() => expect([text, shown()]).toEqual([text, found]))
  }
  expect(screen.getByText('No bill with “200.51” on this phone.')).toBeDefined()
  await user.clear(field)
  await user.click(await screen.findByText('Meena Shah'))
  expect(onOpen).toHaveBeenCalledWith('0007')
})

it('calls a walk-in’s bill by its patient, and finds it by their name alone', async () => {
  const patient = (patientName: string) => ({
    bill_options: JSON.stringify({ patientName, patientAge: '34' }),
  })
  await database.write(() => {
    invoices.create(bill('0011', 'c2', 30_000, patient('Leela Rana')))
    // Meena Shah is a named customer, so her bill keeps her name although it has a patient. With
    // bill 0007 that makes the two rows expected below.
    invoices.create(bill('0012', 'c1', 40_000, patient('Rohan')))
  })
  const { user } = open()
  await screen.findByText('Leela Rana')
  expect(screen.getAllByText('Meena Shah')).toHaveLength(2)
  const field = screen.getByRole('searchbox')
  for (const [text, found] of [
    ['leela', ['INV/26/0011']],
    ['34', []],
  ] as const) {
    await user.clear(field)
    await user.type(field, text)
    await until(() => expect([text, shown()]).toEqual([text, found]))
  }
})

it('calls no bill overdue that money on account has paid', async () => {
  // Bill 0009 fell due three days ago and 0010 one day ago. The 30,000 on account covers 0009 in
  // full and leaves nothing for the 40,000 of 0010, which stays overdue.
  const late = { due_date: NOW - 3 * 86_400_000 }
  await database.write(() => {
    invoices.create(bill('0009', 'c1', 30_000, late))
    invoices.create(bill('0010', 'c1', 40_000, { due_date: NOW - 86_400_000 }))
    payments.create({
      id: 'p4',
      server_id: 'p4',
      contact_id: 'c1',
      sync_status: 'synced',
      status: 'UNMATCHED',
      source: 'CASH',
      amount_paise: 30_000,
      unapplied_paise: 30_000,
      received_at: NOW,
      created_at: NOW,
      updated_at: NOW,
    })
    // A colleague took it, whose payments this phone does not get: only the customer tells of them.
    customers.create({ ...party('c3', 'Farida Khan', null), paid_before_paise: -50_000 })
    // Farida's 50,000 is known only from `paid_before_paise`, with no payment record, and it
    // covers this bill exactly. By date the order is 0009, 0010, 0011, 0007, which gives the
    // badges below.
    invoices.create(bill('0011', 'c3', 50_000, late))
  })
  open()
  const badges = () =>
    screen.queryAllByText(/^(Paid|Overdue)$/).map(({ textContent }) => textContent)
  // What is due first is paid first; the newest bill stands on top.
  await until(() => expect(badges()).toEqual(['Paid', 'Overdue', 'Paid', 'Paid']))
})

it('knows whose bills they are', async () => {
  const { user } = open()
  await user.click(await screen.findByRole('radio', { name: 'Nilesh' }))
  await until(() => expect(shown()).toEqual(['INV/26/0007']))
  // What was made here without a name is his who is signed in.
  await user.click(screen.getByRole('radio', { name: 'Me' }))
  // Bill 0008 has no salesperson either, but it carries a server id, so it is not counted as made
  // here.
  await until(() => expect(shown()).toEqual(['P1/26/0031']))
})

it('makes one PDF of the picked bills, and none once the selection has ended', async () => {
  const { user } = open()
  const shareOne = () => screen.getByRole('button', { name: 'Share one PDF' })
  await user.click(await screen.findByRole('button', { name: 'Select' }))
  await user.click(screen.getByText(/P1\/26/))
  expect(screen.getByText(/This bill has not synced yet/)).toBeDefined()
  // The bill picked so far has no server id, so there is nothing the server could put into a PDF.
  expect(shareOne().getAttribute('aria-disabled')).toBe('true')

  server.jobStatus = 'RUNNING'
  // `All` takes the two synced bills and leaves out the pending one, hence `2 picked` from a list
  // of three.
  await user.click(screen.getByRole('button', { name: 'All' }))
  expect(await screen.findByText('2 picked · up to 200')).toBeDefined()
  await user.click(shareOne())
  expect(await screen.findByText('Making one PDF… 1 of 2')).toBeDefined()
  await user.click(screen.getByRole('button', { name: 'Cancel' }))
  server.jobStatus = 'READY'
  // The job now answers `READY`, so a screen that still asked after it would get a file to share.
  // Waiting in real time gives it the chance to do so.
  await act(() => new Promise((later) => setTimeout(later, 1700)))
  expect(phone.shared).toEqual([])

  await user.click(screen.getByRole('button', { name: 'Select' }))
  await user.click(screen.getByText('Meena Shah'))
  await user.click(shareOne())
  await until(() => expect(phone.shared).toEqual(['bills.pdf']))
  expect(server.sent.at(-1)).toMatch(/"ids":\["0007"\]/)
  expect(within(document.body).queryByText(/picked/)).toBeNull()
})

it('shows refused money with its bill, also once no list leads to that any more', async () => {
  // The 5000 paise of `p3` belong to bill 0008, whose number and customer are shown beside the
  // refused money.
  const refused = { sync_status: 'error', sync_error: 'This bill is not issued.' }
  await database.write(async () => {
    const payment = await payments.find('p3')
    payment.update(refused)
  })
  const { user } = open()
  await screen.findByText('₹50.00 cash not applied')
  screen.getByText('INV/26/0008 · Walk-in customer')
  await database.write(async () => {
    const cancelled = await invoices.find('0008')
    cancelled.update({ deleted_at: NOW })
  })
  // Two bills are left, and the third match is the line of the refused payment, which still names
  // `INV/26/0008`.
  await until(() => expect(shown()).toHaveLength(3))
  expect(screen.getByText('₹50.00 cash not applied')).toBeDefined()
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await until(async () => expect((await payments.find('p3')).syncState).toBe('pending'))
})

it('colours the circle of a bill by how it stands, whoever its customer is', async () => {
  await database.write(() => {
    invoices.create(bill('0011', 'c1', 500))
    // Ten days overdue. Together with 0007, paid, and 0011, unpaid, Meena Shah has a bill in each
    // of the three states, so a difference in colour cannot come from the customer.
    invoices.create(bill('0012', 'c1', 600, { due_date: NOW - 864_000_000 }))
  })
  open()
  const colourOf = async (badge: string) => {
    // Walk-in bills can carry the same badge, so the row is chosen by the customer's name as well.
    const row = (await screen.findAllByText(badge))
      .map((words) => words.closest('[role=button]'))
      .find((one) => one?.textContent?.includes('Meena Shah'))
    return within(row as HTMLElement).getByText('MS').parentElement?.className
  }
  const colours = [await colourOf('Paid'), await colourOf('Unpaid'), await colourOf('Overdue')]
  expect(new Set(colours).size).toBe(3)
})
