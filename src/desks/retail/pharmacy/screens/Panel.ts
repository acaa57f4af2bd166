import type { ComponentType } from 'react'
import type { Again } from '#/net/keep/again'

export interface PanelProps {
  /** A refused change of this panel, to be entered again. */
  again?: Again | undefined
  /** Says whether something typed is not saved: it is not left without a question. */
  onTyped: (isTyped: boolean) => void
}

export interface Panel {
  readonly key: string
  readonly label: string
  readonly Body: ComponentType<PanelProps>
  /** What its forms send, as far as that may wait for a connection. */
  readonly writes?: readonly string[]
}
