/*
 * Checks that a busy button ignores presses both as a plain button and as one that leads to AI,
 * while its file name stays on show.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { FilePickButton } from './FilePickButton'

it.each([undefined, 'scan'] as const)('takes no press while it works (ai: %s)', async (ai) => {
  await openShop()
  const onPress = vi.fn<() => void>()
  const button = (busy: boolean) => (
    <FilePickButton ai={ai} busy={busy} label="Scan bill" fileName="bill.pdf" onPress={onPress} />
  )
  showScreen(button(true))
  // One query by name covers the label and the picked file together.
  const named = screen.getByRole('button', { name: 'Scan bill. Picked: bill.pdf' })
  named.click()
  screen.getByText('bill.pdf')
  expect(named.getAttribute('aria-disabled')).toBe('true')
  expect(onPress).not.toHaveBeenCalled()
})
