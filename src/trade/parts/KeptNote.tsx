import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '../../i18n/tr'
import { dismissKeptRefusals } from '../../net/keep/store'
import { Note } from '../../ui/doc/Note'
import { dotted } from '../../ui/dotted'
import { fonts, useTheme } from '../../ui/theme/theme'
import { useKeptWaiting } from './useKeptWaiting'

interface KeptNoteProps {
  /** The desk's records in the plural, already translated. */
  what: string
  online: boolean
  /** A desk whose records get their amounts and numbers only from the server. */
  serverFigures?: boolean
}

const REFUSALS_SHOWN = 3

/** Tells a desk's user what this phone shows and holds while it cannot reach the server. */
export function KeptNote({ what, online, serverFigures = false }: KeptNoteProps) {
  const t = useTheme()
  const { shop, kept } = useKeptWaiting()
  const waiting = kept?.waiting ?? []
  const refused = kept?.refused ?? []
  const shown = refused.slice(0, REFUSALS_SHOWN)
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
      {refused.length > 0 && (
        <Note>
          {shown
            .map(({ label, whose, reason }) => `${dotted([tr(label), whose])}: ${reason}`)
            .join('\n')}{' '}
          <Text
            role="button"
            onPress={() => void dismissKeptRefusals(shop, shown)}
            style={[styles.ok, { color: t.accentInk }]}
          >
            {tr('OK')}
          </Text>
        </Note>
      )}
    </>
  )
}

const styles = StyleSheet.create({ ok: { fontFamily: fonts.semibold } })
