/*
 * Draws two components on the same hook and follows their text from the first draw through the
 * stored copy and the server's answer to later changes. The stored copy has the switch on and the
 * server's map is empty, so the text tells which one is showing. The server's promise stays open
 * until the stored copy has been seen.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { Text } from 'react-native'
import { expect, it, vi } from 'vitest'
import { showScreen } from '../../scripts/test/showScreen'
import { getBusinessPreferences, saveTradePrefs } from '../billing/client'
import { database } from '../store/database'
import { holdTrade } from './currentTrade'
import { changeTradePrefs } from './tradePrefs'
import { useTradeView } from './useTradeView'

vi.mock(import('../billing/client'), async (original) => ({
  ...(await original()),
  getBusinessPreferences: vi.fn<typeof getBusinessPreferences>(),
  saveTradePrefs: vi.fn<typeof saveTradePrefs>(),
}))

function Switch() {
  const { ready, trade, prefOn, fieldOn } = useTradeView()
  const words = [trade ?? 'no trade', prefOn('line.warranty'), fieldOn('line.warrantyTill')]
  return <Text>{`${ready ? 'ready' : 'waiting'}: ${words.join(' ')}`}</Text>
}

it('shows the phone’s copy, then the server’s, and follows every change', async () => {
  const value = { tradePrefs: { 'line.warranty': true } }
  await database.kv.set('business_preferences_v1', JSON.stringify({ shop: null, value }))
  const answer = Promise.withResolvers<Awaited<ReturnType<typeof getBusinessPreferences>>>()
  vi.mocked(getBusinessPreferences).mockReturnValue(answer.promise)
  showScreen(
    <>
      <Switch />
      <Switch />
    </>,
  )
  // The store is read asynchronously, so the first draw has null preferences and shows false
  // although the row says true.
  expect(screen.getAllByText('waiting: no trade false false')).toHaveLength(2)
  // No one sets line.warrantyTill: the field comes on with the line.warranty switch.
  await waitFor(() => expect(screen.getAllByText('ready: no trade true true')).toHaveLength(2))
  await act(async () => answer.resolve({ tradePrefs: {} }))
  await waitFor(() => expect(screen.getAllByText('ready: no trade false false')).toHaveLength(2))
  // Two mounted components share one request.
  expect(getBusinessPreferences).toHaveBeenCalledTimes(1)

  vi.mocked(saveTradePrefs).mockResolvedValue({ 'line.warranty': true })
  await act(() => changeTradePrefs({ 'line.warranty': true }))
  expect(screen.getAllByText('ready: no trade true true')).toHaveLength(2)
  // The saved switch is still true here; the new trade alone turns both words false.
  act(() => holdTrade({ industryType: 'restaurant' }))
  expect(screen.getAllByText('ready: restaurant false false')).toHaveLength(2)
})
