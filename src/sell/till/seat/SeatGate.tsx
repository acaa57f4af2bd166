/*
 * Shows the question that `useSeat` raises when the server has no free counter seat for this
 * phone. Either one counter can still take a floor phone, and the user may join it, or each has
 * its phone and the user can only try again. Both cases offer to sign out. The answers go back
 * through `join` and `retry` of the state, and the page vanishes once `ask` is null.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { SeatQuestion } from '../rules/seats'
import type { SeatState } from './useSeat'

interface SeatGateInputs {
  state: SeatState
  online: boolean
  onSignOut: () => void
}

/**
 * Uses `||` and not `??`, because a label of blanks trims to an empty string: ' ' gives 'the
 * counter', ' Front till ' gives 'Front till'.
 */
const counterWord = (label: string | null | undefined): string => label?.trim() || tr('the counter')

/** What a phone is asked when the shop has no more room for a counter of its own. */
export function SeatGate({ state, online, onSignOut }: SeatGateInputs) {
  const safe = useSafeAreaInsets()
  const { ask, busy, error, join, retry } = state
  // With no question open nothing is drawn, so the gate may be mounted at any time.
  if (!ask) return null
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: safe.bottom + 24 }]}>
      <View style={styles.column}>
        {ask.kind === 'join' ? (
          <Join
            ask={ask}
            error={error}
            busy={busy}
            online={online}
            onJoin={() => join(ask.counter)}
          />
        ) : (
          <Full ask={ask} busy={busy} online={online} onRetry={retry} />
        )}
        <Btn kind="ghost" label={tr('Sign out')} onPress={onSignOut} />
      </View>
    </ScrollView>
  )
}

/**
 * Offers the one counter that the question names. The button is off without a connection, since
 * joining registers the phone with the server, and a line below says why. An error from an earlier
 * try stays above the button, even when the question now names another counter.
 */
function Join({
  ask,
  error,
  busy,
  online,
  onJoin,
}: {
  ask: Extract<SeatQuestion, { kind: 'join' }>
  error: string
  busy: boolean
  online: boolean
  onJoin: () => void
}) {
  // The heading and the button use the same word, so a nameless counter reads alike in both.
  const name = counterWord(ask.counter.label)
  return (
    <>
      <Heading>{trf('Join {0} as its phone?', name)}</Heading>
      <Words>
        {tr(
          'This shop already has its counter. This phone can be that counter’s floor phone: check prices, count stock, list labels, send a basket to the counter and show the payment QR. It does not make bills.',
        )}
      </Words>
      {error ? <Words danger>{error}</Words> : null}
      <Btn label={trf('Join {0}', name)} onPress={onJoin} busy={busy} disabled={!online} />
      {!online && <Words>{tr('Joining needs the internet once.')}</Words>}
    </>
  )
}

/**
 * Lists each counter with the phone that it has. When no counter could be named, the server's own
 * message takes the place of the list. Trying again registers anew, so it is off without a
 * connection as well.
 */
function Full({
  ask: { counters, message },
  busy,
  online,
  onRetry,
}: {
  ask: Extract<SeatQuestion, { kind: 'full' }>
  busy: boolean
  online: boolean
  onRetry: () => void
}) {
  return (
    <>
      <Heading>{tr('This shop’s counter already has its phone')}</Heading>
      {counters.map(({ id, label, companion }) => (
        <Words key={id}>
          {trf(
            '{0}: its phone is {1}.',
            counterWord(label),
            companion?.label?.trim() || tr('another phone'),
          )}
        </Words>
      ))}
      {counters.length === 0 && <Words>{message}</Words>}
      <Words>{tr('Ask the owner to replace it in Orvanta › POS › Stores & counters.')}</Words>
      <Btn kind="ghost" label={tr('Try again')} onPress={onRetry} busy={busy} disabled={!online} />
    </>
  )
}

function Heading({ children }: { children: ReactNode }) {
  const t = useTheme()
  return (
    <Text style={[styles.heading, { color: t.textPrimary }]} role="heading">
      {children}
    </Text>
  )
}

/**
 * A paragraph in the quiet colour, or in the danger colour for an error.
 */
function Words({ danger = false, children }: { danger?: boolean; children: ReactNode }) {
  const t = useTheme()
  return (
    <Text style={[styles.words, { color: danger ? t.danger : t.textSecondary }]}>{children}</Text>
  )
}

/**
 * `flexGrow` centres a short page on the screen, while a long list of counters can still scroll.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', padding: 24 },
  column: { width: '100%', maxWidth: 480, gap: 14 },
  heading: { fontFamily: fonts.heading, fontSize: 20, lineHeight: 27 },
  words: { fontFamily: fonts.medium, fontSize: textSize.body, lineHeight: 21 },
})
