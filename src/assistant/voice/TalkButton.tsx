import type { ComponentType } from 'react'
import { notBuilt } from '#/shell/areaRoutes'

export interface TalkButtonProps {
  disabled: boolean
  /** What was heard, in which language ("hi-IN"), and in that language's own script. */
  onHeard: (text: string, languageCode: string | null, asSpoken: string | null) => void
}

export const TalkButton = notBuilt as ComponentType<TalkButtonProps> | typeof notBuilt
