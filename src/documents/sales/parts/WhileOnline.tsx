import { Activity, type ReactNode } from 'react'
import { Note } from '#/ui/doc/Note'

interface WhileOnlineProps {
  online: boolean
  /** What stands there without a connection. */
  note: string
  children: ReactNode
}

/**
 * A document that is kept on the server. Without a connection it is hidden and not taken away: an advance whose
 * answer was lost is still typed, and pressed again it is not taken twice.
 */
export function WhileOnline({ online, note, children }: WhileOnlineProps) {
  return (
    <>
      {!online && <Note whole>{note}</Note>}
      <Activity mode={online ? 'visible' : 'hidden'}>{children}</Activity>
    </>
  )
}
