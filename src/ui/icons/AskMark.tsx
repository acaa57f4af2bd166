/*
 * Draws the bubble as an outline with its tail at the lower left; the spark is filled, and its own
 * thin stroke keeps its points fine.
 */
import { Path } from 'react-native-svg'
import { Drawing } from './Drawing'
import type { IconProps } from './IconProps'

/** A speech bubble with a spark in it. */
export function AskMark({ c }: IconProps) {
  return (
    <Drawing size={18} box={18} colour={c} weight={1.5}>
      <Path d="M3.5 2.5h11a2 2 0 0 1 2 2v6.6a2 2 0 0 1-2 2H8.2L4.6 16v-2.9H3.5a2 2 0 0 1-2-2V4.5a2 2 0 0 1 2-2z" />
      <Path d="M9 4.6l.9 2.3 2.3.9-2.3.9L9 11l-.9-2.3-2.3-.9 2.3-.9z" fill={c} strokeWidth={0.4} />
    </Drawing>
  )
}
