/*
 * Shows that a customer's promised rate is asked for again by itself after the server has failed
 * to answer. Promised prints what useHeldRates returns, so the test follows the hook's state on
 * the screen.
 */
import { screen } from '@testing-library/react'
import { it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Words } from '#/ui/Words'
import { useHeldRates } from './heldRates'

function Promised({ contactId }: { contactId: string }) {
  const { rates, isUnchecked } = useHeldRates(contactId)
  return <Words>{isUnchecked ? 'Nobody knows' : String(rates?.[0]?.ratePerGramPaise)}</Words>
}

it('asks for a promised rate until the server has answered', async () => {
  const { make, send } = await openShop('jewellery')
  const gold = { metal: 'GOLD', purity: '22K' }
  await send('PUT /metal-rates', {
    rates: [{ ...gold, kind: 'SELL', ratePerGramPaise: 13_050_00 }],
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Meena' })
  await send('POST /jewellery/rate-locks', { ...gold, contactId, validTill: '2999-12-31' })
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async () => Response.json({ error: 'Away' }, { status: 503 }))
  showScreen(<Promised contactId={contactId} />)
  await screen.findByText('Nobody knows')
  vi.stubGlobal('fetch', answered)
  // The hook asks again 5000 ms after an error, longer than findByText waits by default, hence the
  // timeout. The rate 13_050_00 prints as 1305000.
  await screen.findByText('1305000', undefined, { timeout: 20_000 })
})
