/*
 * Checks which body ScreenState picks when several states hold at once, and that the offline
 * sentence comes and goes with the network state.
 */
import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { expect, it } from 'vitest'
import { setNetworkState } from '#/platform/network.node'
import { ScreenState } from './ScreenState'

const empty = { title: 'No bills yet', actionLabel: 'Make a bill' }
const error = new Error('no')

it.each([
  ['loading before an error', { loading: true, error }, 'Loading'],
  ['an error before emptiness', { error, isEmpty: true, empty }, "That didn't load"],
  ['the empty note', { isEmpty: true, empty }, 'No bills yet'],
  ['the content, when nothing is said about emptiness', { isEmpty: true }, 'content'],
])('shows %s', (_what, state, shown) => {
  render(
    <ScreenState {...state}>
      <Text>content</Text>
    </ScreenState>,
  )
  const texts = ['Loading', "That didn't load", 'No bills yet', 'content']
  // The loading rows carry their name only as an aria-label, so a search by text alone would miss
  // them.
  const seen = texts.filter((text) => screen.queryByText(text) ?? screen.queryByLabelText(text))
  expect(seen).toEqual([shown])
  // No row passes onRetry or onAction, so no button may appear, not even for the actionLabel in
  // the empty note.
  expect(screen.queryByRole('button')).toBeNull()
})

it('says why a new phone goes on loading once its signal is gone', async () => {
  setNetworkState({ connected: false, reachable: false })
  render(<ScreenState loading />)
  // The sentence comes only after 1000 ms, as long as findByRole waits by default, hence the
  // longer timeout.
  expect((await screen.findByRole('alert', {}, { timeout: 3000 })).textContent).toMatch(
    /^What is not on this phone/,
  )
  await act(async () => setNetworkState({ connected: true, reachable: true }))
  expect(screen.queryByRole('alert')).toBeNull()
})
