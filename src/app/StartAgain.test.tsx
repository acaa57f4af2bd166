/*
 * Lets a child of StartAgain fail while it is drawn, then mends its data and presses the button,
 * to see that the same child comes back.
 */
import { render, screen } from '@testing-library/react'
import { userEvent } from '../../scripts/test/userEvent'
import { Text } from 'react-native'
import { expect, it, vi } from 'vitest'
import { setUncaughtHandler } from '../platform/uncaughtErrors'
import { StartAgain } from './StartAgain'

it('offers to start again where a screen failed, and reports why', async () => {
  const report = vi.fn<(error: unknown) => void>()
  setUncaughtHandler(report)
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Reading a name from null is what throws the TypeError.
  let answer: { name: string } | null = null
  const Shop = () => <Text>{(answer as { name: string }).name}</Text>
  render(
    <StartAgain>
      <Shop />
    </StartAgain>,
  )
  expect(report).toHaveBeenCalledWith(expect.any(TypeError), false)
  // Mended before the click, since starting again draws Shop at once.
  answer = { name: 'Patel General Store' }
  await userEvent.click(screen.getByRole('button', { name: 'Start again' }))
  expect(screen.getByText('Patel General Store')).toBeTruthy()
})
