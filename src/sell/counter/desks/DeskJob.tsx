/*
 * Wraps whatever it is given in a button that opens a counter job, so that cards and chips share
 * one rule for what a press does and what is read out.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { ripple, useTheme } from '#/ui/theme/theme'
import { deskScreen } from './deskScreen'
import { deskWord } from './deskWord'
import type { DeskInputs } from './DeskFamily'

interface DeskJobProps extends Pick<DeskInputs, 'sections' | 'trade' | 'onOpen'> {
  job: string
  style: StyleProp<ViewStyle>
  children: ReactNode
}

/** A counter job to press, however it looks. */
export function DeskJob({ job, sections, trade, onOpen, style, children }: DeskJobProps) {
  const t = useTheme()
  // Null for an unknown key, or where the trade offers none of the job's screens. The button is
  // then drawn but disabled, and `onPress` tests again, which also narrows the type for `onOpen`.
  const target = deskScreen(job, sections, trade)
  return (
    <Pressable
      role="button"
      aria-label={deskWord(job, sections)}
      aria-disabled={!target}
      disabled={!target}
      onPress={() => target && onOpen(target)}
      android_ripple={ripple(t.textPrimary)}
      style={style}
    >
      {children}
    </Pressable>
  )
}
