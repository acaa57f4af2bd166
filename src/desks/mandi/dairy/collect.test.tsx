/*
 * Plays a morning at the collection desk against a test shop, from the kept milk to what the
 * server has afterwards. It checks that choosing a farmer sets the kind of milk he brought last,
 * that a second can of the same kind is asked about first, and that another kind is not. The steps
 * build on each other, so their order matters.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { Desk } from '#/desks/kit/Desk'
import { syncNow } from '#/store/sync/syncNow'
import { Collect } from './parts/Collect'
import type { MilkEntry } from './rules/milk'

it('begins with the milk that the farmer brought last, and asks before a can is written down twice', async () => {
  const { make, send } = await openShop('mandi', new Date().toISOString())
  await send('PUT /dairy/settings', {
    cowFatPaise: 320_00,
    cowSnfPaise: 210_00,
    buffaloFatPaise: 410_00,
    buffaloSnfPaise: 240_00,
  })
  // Farmers are contacts of the vendor type, and the id is what ties a can to one of them.
  const farmer = async (displayName: string) =>
    (await make('/contacts', { displayName, type: 'VENDOR' })).id
  const [savita, lakha] = [await farmer('Savitaben'), await farmer('Lakhabhai')]
  const today = indiaDay()
  const pour = (farmerContactId: string, milkType: string, collectedOn: string) =>
    make('/dairy/collections', {
      farmerContactId,
      milkType,
      collectedOn,
      shift: 'AM',
      litresMl: 9_500,
      fatTenths: 72,
      snfTenths: 90,
    })
  // Lakhabhai has milk only from yesterday and Savitaben only from today, so both lists that the
  // form looks through are put to use.
  await pour(lakha, 'BUFFALO', dayPlus(today, -1))
  await pour(savita, 'COW', today)

  await syncNow()
  const user = showScreen(
    <Desk inputs={{}} shell={{ back: vi.fn(), open: vi.fn() }}>
      <Collect />
    </Desk>,
  )
  // The form picks the shift by the clock. Pressing Morning makes the test independent of the hour
  // it runs at.
  await user.click(await screen.findByRole('radio', { name: 'Morning' }))
  await screen.findByText('Morning: 9.5 litres')
  // The same words can stand on the screen more than once, so the last match is pressed.
  const press = async (name: string) =>
    user.click((await screen.findAllByRole('button', { name })).at(-1)!)
  const chosen = (name: string) =>
    screen.getByRole('radio', { name }).getAttribute('aria-checked') === 'true'
  // The button bears the name of the farmer chosen at the moment, which is why the second argument
  // changes once one is chosen.
  const take = async (name: string, before = 'Choose farmer') => {
    await press(before)
    await user.click((await screen.findAllByText(name)).at(-1)!)
  }
  await take('Lakhabhai')
  await waitFor(() => expect(chosen('Buffalo')).toBe(true))
  const keep = async () => {
    await user.type(screen.getByLabelText('Litres'), '9.5')
    await user.type(screen.getByLabelText('Fat %'), '7.2')
    await user.type(screen.getByLabelText('SNF %'), '9')
    await press('Keep this milk')
  }
  await keep()
  const own = async () => {
    // Only today's cans are counted, so the one from yesterday does not spoil the number.
    const { data } = await send<{ items: MilkEntry[] }>(`GET /dairy/collections?date=${today}`)
    return data.items.filter(({ farmerContactId }) => farmerContactId === lakha)
  }
  // 9.5 litres come to 500.18 rupees, or about 52.65 a litre. With the 9.5 of Savitaben the
  // morning then stands at 19 litres.
  await waitFor(async () => expect(await own()).toMatchObject([{ amountPaise: 500_18 }]))
  await screen.findByText('Morning: 19 litres')

  await take('Savitaben')
  await waitFor(() => expect(chosen('Cow')).toBe(true))
  await take('Lakhabhai', 'Savitaben')
  await keep()
  await screen.findByText('Lakhabhai: 9.5 litres are written down already.')
  await press('Not now')
  // Declining must leave the server as it was, with one can of his for today.
  expect(await own()).toHaveLength(1)
  // What is pressed afterwards stays: cow's milk of the same farmer is no second can.
  await user.click(screen.getByRole('radio', { name: 'Cow' }))
  await press('Keep this milk')
  await waitFor(async () => expect(await own()).toHaveLength(2))
})
