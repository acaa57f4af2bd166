import { tr, trf } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { KeptRefusals } from './KeptRefusals'
import { useKeptWaiting } from './useKeptWaiting'

interface KeptNoteProps {
  /** The desk's records in the plural, already translated. */
  what: string
  online: boolean
  /** A desk whose records get their amounts and numbers only from the server. */
  serverFigures?: boolean
}

/** Tells a desk's user what this phone shows and holds while it cannot reach the server. */
export function KeptNote({ what, online, serverFigures = false }: KeptNoteProps) {
  const waiting = useKeptWaiting().kept?.waiting ?? []
  const labels = [...new Set(waiting.map(({ label }) => tr(label)))]
  const offlineWords = serverFigures
    ? trf(
        'You are offline. {0} show what this phone saved the last time they were open. Making one needs the signal: the server works out the amounts and gives the number.',
        what,
      )
    : trf(
        'You are offline. {0} show what this phone saved the last time they were open. A change you make is saved here, gets its number and price when it reaches the server, and is sent when the signal returns.',
        what,
      )
  return (
    <>
      {!online && <Note>{offlineWords}</Note>}
      {waiting.length > 0 && (
        <Note>
          {trf(
            '{0} saved on this phone, waiting to be sent: {1}',
            waiting.length,
            labels.join(' · '),
          )}
        </Note>
      )}
      <KeptRefusals />
    </>
  )
}
