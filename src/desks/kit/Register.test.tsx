/*
 * Tries picking for one bill in a `Register`, against a list and a billing call that both work on
 * `yard` in memory. Picks are made under one filter, carried through another and added to under a
 * third. The bill that comes of them then has to be opened, and picking has to begin again from
 * none.
 */
import { screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { Chips } from '#/ui/doc/Chips'
import { Desk } from './Desk'
import { Entry } from './Entry'
import { Register } from './Register'

interface Hire {
  id: string
  customer: string
  invoiceId: string | null
}

/**
 * `billed` gets one entry per call, so comparing it whole also shows that billing ran just once.
 */
const yard = { hires: [] as Hire[], billed: [] as string[][] }

/**
 * Pages count from 1 and hold two: page 2 is `slice(2, 4)`. Five hires make `totalPages` 3, with
 * the last hire alone on page 3. An empty customer matches everyone.
 */
const listHires = async (customer: string, page: number) => {
  const all = yard.hires.filter((hire) => !customer || hire.customer === customer)
  return {
    items: all.slice(page * 2 - 2, page * 2),
    pagination: { total: all.length, totalPages: Math.ceil(all.length / 2) },
  }
}

/**
 * Billed hires get an `invoiceId`, so after the next read `canPick` refuses them.
 */
async function billHires(ids: readonly string[]) {
  yard.billed.push([...ids])
  yard.hires = yard.hires.map((hire) =>
    ids.includes(hire.id) ? { ...hire, invoiceId: 'bill-1' } : hire,
  )
  return { invoiceId: 'bill-1' }
}

function HireRegister() {
  const [customer, setCustomer] = useState('')
  return (
    <Register
      read={(page) => listHires(customer, page)}
      question={[customer]}
      top={
        <Chips
          options={[
            ['', 'All'],
            ['Ravi', 'Of Ravi'],
            ['Meena', 'Of Meena'],
          ]}
          value={customer}
          onChange={setCustomer}
        />
      }
      empty={{ title: 'No hire yet', body: '' }}
      bill={{
        label: 'Pick hires for one bill',
        canPick: ({ invoiceId }) => invoiceId === null,
        // With nothing picked `first` is undefined and any hire may begin the bill. After that its
        // customer decides, so comparing with the first one is enough.
        canAdd: (hire, [first]) => !first || hire.customer === first.customer,
        sends: 'POST /hires/bill',
        make: billHires,
      }}
      renderEntry={(hire) => (
        <Entry key={hire.id} item={hire} name={hire.id} what={hire.customer} />
      )}
    />
  )
}

it('makes one bill of what was picked, also in another search, from a list read to its end', async () => {
  // H0, H1 and H4 are Ravi's, H2 and H3 Meena's.
  const customers = ['Ravi', 'Ravi', 'Meena', 'Meena', 'Ravi']
  yard.hires = customers.map((customer, at) => ({ id: `H${at}`, customer, invoiceId: null }))
  // The hires are read and billed without `fetch`. Whatever else asks for something gets this
  // draft, under the id that `billHires` returns.
  vi.stubGlobal('fetch', async () => Response.json({ id: 'bill-1', status: 'DRAFT' }))
  onTestFinished(() => void vi.unstubAllGlobals())
  const shell = { back: vi.fn<() => void>(), open: vi.fn<() => void>() }
  const user = showScreen(
    <Desk inputs={{}} shell={shell}>
      <HireRegister />
    </Desk>,
  )
  // H4 is on the third page, so seeing it proves that the list was read to its end.
  await screen.findByText('H4')
  await user.click(screen.getByText('Pick hires for one bill'))
  await user.click(screen.getByRole('checkbox', { name: 'H0' }))
  expect(screen.getByRole('checkbox', { name: 'H2' }).getAttribute('aria-disabled')).toBe('true')
  await user.click(screen.getByText('Of Meena'))
  // H0 has to leave the screen before the count is read, or the count would not show that a pick
  // outlives its row.
  await waitFor(() => expect(screen.queryByText('H0')).toBeNull())
  screen.getByText('1 picked for one bill')
  await user.click(screen.getByText('Of Ravi'))
  await user.click(await screen.findByRole('checkbox', { name: 'H4' }))
  await user.click(screen.getByRole('button', { name: 'Make draft bill' }))
  const question = await screen.findByRole('alertdialog')
  // The bar's button and the one in the question have the same words, so the answer is found by
  // its place: the last button.
  await user.click([...question.querySelectorAll('button')].at(-1)!)
  await waitFor(() =>
    expect(shell.open).toHaveBeenCalledWith({ name: 'draftInvoice', serverInvoiceId: 'bill-1' }),
  )
  // H1 is Ravi's too but was not picked, so it must not be on the bill.
  expect(yard.billed).toEqual([['H0', 'H4']])
  // Saving ends picking, so it is begun anew. H1 is still unbilled and has a checkbox again, and
  // the count of 0 shows that the old picks were dropped.
  await user.click(await screen.findByText('Pick hires for one bill'))
  await waitFor(() => expect(screen.getByRole('checkbox', { name: 'H1' })).not.toBeNull())
  screen.getByText('0 picked for one bill')
})
