/*
 * Turns the state of a server read into either a message or the real content. The children
 * function runs only in the ok state, so it can count on having data.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { CardNote } from './CardNote'
import { serverUpdateWords } from './failWords'
import type { ServerRead } from './useServer'

interface GateProps<Data> {
  r: ServerRead<Data>
  /** A kept copy can be looked at and not changed. */
  children: (data: Data, kept: boolean) => ReactNode
}

/** Shows what was read from the server, or why there is nothing. */
export function Gate<Data>({ r, children }: GateProps<Data>) {
  // Each case narrows the union, which is why msg and data are read only inside their own case.
  switch (r.s) {
    case 'loading':
      return <Body dim>{tr('Reading…')}</Body>
    case 'older':
      return <CardNote tone="warning">{serverUpdateWords()}</CardNote>
    case 'offline':
      return <CardNote tone="warning">{tr('This part needs the internet.')}</CardNote>
    case 'error':
      return <CardNote tone="warning">{r.msg}</CardNote>
    // A kept copy is drawn like fresh data under a warning. Gate only passes the flag on; the
    // child has to lock its own controls.
    case 'ok':
      return (
        <>
          {r.kept && (
            <CardNote tone="warning">
              {tr(
                'The server was not reached. This is what this phone read last. Changes need the internet.',
              )}
            </CardNote>
          )}
          {children(r.data, r.kept)}
        </>
      )
  }
}
