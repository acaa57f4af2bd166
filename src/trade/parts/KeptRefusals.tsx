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

interface KeptRefusalsProps {
  /** Called before a form opens: what lies over the screen has to go. */
  onOpen?: () => void
}

const SHOWN = 3

/** What the server refused of what was done without a signal, until somebody enters it again or has seen it. */
export function KeptRefusals({ onOpen }: KeptRefusalsProps) {
  const { shop, kept } = useKeptWaiting()
  const shown = refusedWithRoots(kept?.refused ?? []).slice(0, SHOWN)
  if (shown.length === 0) return null
  const enter = (write: RefusedWrite) =>
    leaveForms(() => {
      onOpen?.()
      openForm(write)
    })
  return (
    <Note whole>
      {shown.map(([write, ...along]) => (
        <Fragment key={[write.at, write.path, write.key].join(' ')}>
          {`${refusalLine(write)} `}
          {canEnterAgain(write) && (
            <Link name={tr('Enter it again')} onPress={() => enter(write)} />
          )}
          {along.map((one) => `\n↳ ${aboutLine(one)}`).join('')}
          {'\n'}
        </Fragment>
      ))}
      <Link name={tr('OK')} onPress={() => letGo(shop, shown)} />
    </Note>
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
