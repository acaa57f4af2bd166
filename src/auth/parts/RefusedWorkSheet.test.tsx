import { act, screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { until } from '#test/until'
import { api } from '#/net/client'
import { type Again, enteredAgain, setFindForm } from '#/net/keep/again'
import { keptRefusals } from '#/net/keep/store'
import { newPress } from '#/net/requestHeaders'
import { getToken } from '#/net/session'
import { useCounterSignOut } from '#/sell/till/seat/useCounterSignOut'
import { AuthProvider } from '../AuthProvider'
import { useOtherShop } from '../session/useOtherShop'
import { useSignOut } from '../session/useSignOut'
import { RefusedWorkSheet } from './RefusedWorkSheet'

type Way = 'signOut' | 'tillOut' | 'otherShop'

/** The three ways in which a phone leaves its shop. */
function showWays() {
  const ways = {} as Record<Way, () => void>
  function Ways() {
    const signOut = useSignOut()
    const tillOut = useCounterSignOut()
    const { go } = useOtherShop(() => ['', ''])
    Object.assign(ways, {
      signOut: () => void signOut(),
      tillOut,
      otherShop: () => void go(() => Promise.reject(new Error('It went.'))),
    })
    return <RefusedWorkSheet />
  }
  const user = showScreen(
    <AuthProvider>
      <Ways />
    </AuthProvider>,
  )
  return { ways, user }
}

it('shows cash that the server refused to whoever leaves, until it is entered again', async () => {
  const { make, shop, goOffline, goOnline } = await openShop('mandi', '2026-12-22T06:00:00Z')
  const farmer = await make('/contacts', { displayName: 'Ramesh Patel', type: 'VENDOR' })
  const advance = { amountPaise: 1_275_00, source: 'CASH', paidOn: '2026-12-24' }
  const give = async (body: object) =>
    api.post(`/mandi/farmers/${farmer.id}/advance`, body, await newPress())
  await api.get(`/mandi/farmers/${farmer.id}`)
  await goOffline()
  await give(advance)
  await goOnline()

  const { ways, user } = showWays()
  for (const way of ['signOut', 'tillOut', 'otherShop'] as const) {
    act(() => ways[way]())
    if (way === 'tillOut') await user.click(await screen.findByText('Sign out'))
    await screen.findByText(/Farmer advance · Ramesh Patel · ₹1,275\.00/)
    await user.click(screen.getByText('Close'))
    await waitFor(() => expect(screen.queryByText(/Ramesh Patel/)).toBeNull())
    expect(await keptRefusals(shop.id)).toHaveLength(1)
  }

  let again: Again | undefined
  setFindForm(() => (found) => void (again = found))
  act(() => ways.signOut())
  await user.click(await screen.findByText('Enter it again'))
  await until(() => expect(again?.body).toEqual(advance))
  setFindForm(null)
  await enteredAgain(again!, await give({ ...again?.body, paidOn: '2026-12-22' }))
  act(() => ways.signOut())
  await until(async () => expect(await getToken(), pageText(document.body)).toBeNull())
})
