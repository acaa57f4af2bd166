import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { GstFlag } from '../client'
import { ResolveFlag } from './ResolveFlag'

it('books one correction of a rate, though its answer gets lost and another rate is typed', async () => {
  const { make, send } = await openShop('retail', '2026-08-05T06:00:00Z')
  const { id: productId } = await make('/products', {
    name: 'Cement',
    hsnCode: '2523',
    sellingPricePaise: 1_000_00,
    defaultGstRateBps: 500,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-08-05T06:00:00Z', lines })
  await send(`POST /invoices/${bill.id}/issue`, {})
  const { data } = await send<{ items: GstFlag[] }>('GET /gst-review/flags')
  const [flag] = data.items
  if (!flag?.line) throw new Error('The rate was not questioned.')

  const onDone = vi.fn<(sentence: string) => void>()
  const user = showScreen(<ResolveFlag flag={{ ...flag, line: flag.line }} onDone={onDone} />)
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    await reach(url, init)
    throw new TypeError('Network request failed')
  })
  await user.click(screen.getByText('Correct it'))
  await user.click(screen.getByText('Book correction'))
  await screen.findByText(/not confirmed yet. Press again/)
  vi.stubGlobal('fetch', reach)
  await user.type(screen.getByLabelText('CORRECT GST RATE, %'), '.5')
  await user.click(screen.getByText('Book correction'))
  await screen.findByText(/^Your first press was booked: SDN\S+\. What you changed/)
  expect((await send<{ items: unknown[] }>('GET /sales-debit-notes')).data.items).toHaveLength(1)
})
