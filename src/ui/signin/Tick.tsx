/*
 * Narrows ToggleLine to a callback without a value; content, style and disabled state pass through
 * unchanged in `row`.
 */
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ToggleLine } from './ToggleLine'

interface TickProps {
  on: boolean
  onToggle: () => void
  children?: ReactNode
  disabled?: boolean | undefined
  style?: StyleProp<ViewStyle>
}

export const Tick = ({ on, onToggle, ...row }: TickProps) => (
  <ToggleLine value={on} onChange={() => onToggle()} {...row} />
)
