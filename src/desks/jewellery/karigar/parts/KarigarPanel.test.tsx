/*
 * Tests the karigar panel through its screen, against a jewellery shop opened afresh in each test.
 * The contacts, jobs and stock are made through the shop's API first, then the panel is shown and
 * worked as a user would. The tests cover the GST choice that follows the picked karigar, a part
 * payment of labour, and the stock item that given metal is taken from.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { syncNow } from '#/store/sync/syncNow'
import type { KarigarJob } from '../client'
import { KarigarPanel } from './KarigarPanel'

// Picks a karigar without a GSTIN and then one with it, in the same form. The first pick has to
// move the choice to no GST and the second has to move it to 5 %, so the rule is seen to work both
// ways.
it('pays no GST on the labour of a karigar without a GSTIN', async () => {
  const { make } = await openShop('jewellery')
  await make('/contacts', { type: 'VENDOR', displayName: 'Bhola' })
  await make('/contacts', { type: 'VENDOR', displayName: 'Sona Works', gstin: '24AAACC1206D1ZM' })
  await syncNow()
  const user = showScreen(<KarigarPanel />)
  await user.click(await screen.findByRole('button', { name: 'New karigar job' }))
  const isOn = (name: string) => screen.getByRole('radio', { name }).getAttribute('aria-checked')
  // `shown` is the text that the field bears at that moment: the placeholder at first, then the
  // name picked before. That is why the second call starts from 'Bhola'. It ends by waiting for
  // the new name, so that the radios are read after the pick has taken hold.
  const choose = async (shown: string, name: string) => {
    await user.click(screen.getByText(shown))
    await user.click(await screen.findByRole('button', { name: new RegExp(name) }))
    await screen.findByText(name)
  }
  await choose('Choose supplier', 'Bhola')
  expect(isOn('Karigar not registered: no GST')).toBe('true')
  await choose('Bhola', 'Sona Works')
  expect(isOn('Gold, silver, platinum: 5 %')).toBe('true')
})

// The job pays ₹400 a gram without GST, and 10 g net came back, so ₹4,000 is due. Paying ₹1,500 of
// it has to leave ₹2,500. The 20 g given play no part in the labour.
it('pays a part of the labour, and shows what is left', async () => {
  const { make } = await openShop('jewellery')
  const { id: contactId } = await make('/contacts', { type: 'VENDOR', displayName: 'Bhola' })
  const { id } = await make('/jewellery/karigar-jobs', {
    contactId,
    title: 'Rings',
    metal: 'GOLD',
    purity: '22k',
    labourMode: 'PER_GRAM',
    gstKind: 'NONE',
    labourRateRs: '400',
  })
  await make(`/jewellery/karigar-jobs/${id}/issue`, { weightG: '20' })
  await make(`/jewellery/karigar-jobs/${id}/receive`, { netG: '10' })
  const user = showScreen(<KarigarPanel />)
  const open = async () => user.click(await screen.findByText('Metal and ornaments'))
  await open()
  const amount = await screen.findByLabelText('Amount (₹)')
  await user.clear(amount)
  await user.type(amount, '1500')
  await user.click(screen.getByText('Pay the labour: ₹1,500.00'))
  // The button that asks and the one that confirms bear the same words, so the last match is taken
  // to confirm.
  await user.click((await screen.findAllByText('Pay the labour: ₹1,500.00')).at(-1)!)
  await open()
  await screen.findByText('Pay the labour: ₹2,500.00')
})

// Two items of the same metal and purity are in stock, so the form cannot settle on one by itself
// and has to ask. The items say 916 and the job says 22k, which is the same fineness: 22 / 24 is
// about 0.916.
it('takes the metal off the stock of the item that somebody picks, or of none', async () => {
  const { make, send } = await openShop('jewellery')
  const { id: contactId } = await make('/contacts', { type: 'VENDOR', displayName: 'Bhola' })
  const tradeFields = { metal: 'GOLD', purity: '916' }
  for (const name of ['Gold bar', 'Chain by weight']) {
    const item = { name, hsnCode: '7108', unit: 'GMS', tradeFields }
    const { id: productId } = await make('/products', item)
    await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '80' })
  }
  const job = { contactId, title: 'Rings', metal: 'GOLD', purity: '22k', gstKind: 'NONE' }
  await make('/jewellery/karigar-jobs', { ...job, labourMode: 'PER_GRAM' })
  // Reads the issues back from the server instead of the screen, as pairs of weight and stock
  // item. The shop has one job, so the first is the one under test.
  const given = async () => {
    const { data } = await send<{ items: KarigarJob[] }>('GET /jewellery/karigar-jobs')
    return data.items[0]?.issues.map(({ weightGrams, takenOff }) => [weightGrams, takenOff])
  }
  const user = showScreen(<KarigarPanel />)
  await user.click(await screen.findByText('Metal and ornaments'))
  await user.type(await screen.findByLabelText('Grams given'), '50')
  await user.click(screen.getByText('Give metal'))
  await screen.findAllByText(/Choose where the metal comes from/)
  // The message alone would not prove that nothing was sent. An empty list shows that the job is
  // there and has no metal on it yet.
  expect(await given()).toEqual([])
  await user.click(screen.getByRole('radio', { name: 'Gold bar' }))
  await user.click(screen.getByText('Give metal'))
  // Its next metal comes from the same bar, unless somebody says otherwise.
  await waitFor(() => expect(screen.queryByRole('radio', { name: 'Chain by weight' })).toBeNull())
  expect(screen.getByRole('radio', { name: 'Gold bar' }).getAttribute('aria-checked')).toBe('true')
  await user.click(screen.getByRole('radio', { name: 'None of these' }))
  // The box is not cleared first: it has to be empty after the last save, or the weight would not
  // come out as 10.000.
  await user.type(screen.getByLabelText('Grams given'), '10')
  await user.click(screen.getByText('Give metal'))
  // The save ends some time after the click, so the server is asked again until both lines are
  // there. The second has null for its item, as 'None of these' was picked.
  await waitFor(async () =>
    expect(await given()).toEqual([
      ['50.000', 'Gold bar'],
      ['10.000', null],
    ]),
  )
})
