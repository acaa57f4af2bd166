import { Fragment } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { aboutLine, refusalLine } from '#/net/keep/about'
import { canEnterAgain, enterAgain } from '#/net/keep/again'
import { type RefusedWrite, refusedWithRoots } from '#/net/keep/model'
import { dismissKeptRefusals } from '#/net/keep/store'
import { alert } from '#/platform/alert'
import { Note } from '#/ui/doc/Note'
import { leaveForms } from '#/ui/page/useAskedBack'
import { fonts, useTheme } from '#/ui/theme/theme'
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
  const { shop, kept } = useKeptWaiting()
  const waiting = kept?.waiting ?? []
  const refused = refusedWithRoots(kept?.refused ?? [])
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
        <Note whole>
          {shown.map(([write, ...along]) => (
            <Fragment key={[write.at, write.path, write.key].join(' ')}>
              {`${refusalLine(write)} `}
              {canEnterAgain(write) && (
                <Link
                  name={tr('Enter it again')}
                  onPress={() => leaveForms(() => openForm(write))}
                />
              )}
              {along.map((one) => `\n↳ ${aboutLine(one)}`).join('')}
              {'\n'}
            </Fragment>
          ))}
          <Link name={tr('OK')} onPress={() => letGo(shop, shown)} />
        </Note>
      )}
    </>
  )
}

/** What hangs on something else, such as money that was taken for it, never goes by one press. */
function letGo(
  shop: string | null,
  shown: readonly (readonly [RefusedWrite, ...RefusedWrite[]])[],
): void {
  const along = shown.flatMap(([, ...rest]) => rest)
  const dismiss = () => void dismissKeptRefusals(shop, shown.flat())
  if (along.length === 0) return dismiss()
  alert(
    tr('Forget this for good?'),
    trf(
      'This is forgotten with it, and stands in no book: {0}. If you enter the first one again, all of it goes along.',
      along.map(aboutLine).join(', '),
    ),
    [
      { text: tr('Keep it'), style: 'cancel' },
      { text: tr('Discard'), style: 'destructive', onPress: dismiss },
    ],
  )
}

/** The same desk may be on show with something else typed: it makes room for the form. */
const openForm = (write: RefusedWrite): void =>
  void enterAgain(write).catch(() => alert(tr(write.label), tr('That did not work. Try again.')))

function Link({ name, onPress }: { name: string; onPress: () => void }) {
  const t = useTheme()
  return (
    <Text role="button" onPress={onPress} style={[styles.link, { color: t.accentInk }]}>
      {name}
    </Text>
  )
}

const styles = StyleSheet.create({ link: { fontFamily: fonts.semibold } })
