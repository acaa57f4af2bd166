import { render } from '@testing-library/react'
import { userEvent } from './userEvent'
import type { ReactElement, ReactNode } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

const noInsets = { top: 0, right: 0, bottom: 0, left: 0 }

const Phone = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={noInsets}>{children}</SafeAreaInsetsContext>
)

/** Draws a whole screen, and gives the person who uses it. */
export function showScreen(drawn: ReactElement) {
  render(drawn, { wrapper: Phone })
  return userEvent.setup()
}
