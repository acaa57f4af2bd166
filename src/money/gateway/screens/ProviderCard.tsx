/*
 * Presents one payment gateway and, once the shop's account there is connected, offers to test its
 * keys, use it for payment links or disconnect it. `ProviderCard` chooses between the two forms,
 * and `Connected` holds the actions, which all pass through `run`. After a test or an activation
 * that brings back a setting, `onChanged` reads the settings again, so the new state arrives
 * through the `setting` prop and is not copied here. Only the words of a rejection are kept in
 * local state.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { AfterRegistrationNote } from '#/growth/parts/AfterRegistration'
import { WebhookCard } from '#/growth/parts/WebhookCard'
import type { PaymentProvider } from '#/growth/paymentProviders'
import { CONNECT_WORDS, GATEWAY_RULE_WORDS } from '#/growth/rules/gatewayWords'
import { AFTER_REGISTRATION } from '#/growth/rules/registration'
import { webhookKindOf } from '#/growth/rules/webhookWords'
import { useRegistration } from '#/growth/useRegistration'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { activateGateway, type GatewaySetting, removeGateway, testGateway } from '../client'

/**
 * Names the step handed to `book`, and is compared with the running one to find the button that is
 * busy.
 */
type Action = 'test' | 'activate' | 'remove'

interface ProviderCardProps {
  provider: PaymentProvider
  /**
   * Undefined when the list has no entry for this gateway or has not been read; the card treats
   * both like an account that is not connected.
   */
  setting: GatewaySetting | undefined
  /** Reads the settings again. */
  onChanged: () => Promise<void>
}

/** One payment gateway: what it does for the shop, and how the shop's account there stands. */
export function ProviderCard({ provider, setting, onChanged }: ProviderCardProps) {
  const t = useTheme()
  // Testing and activating depend on this registration, but disconnecting does not, so a connected
  // account can be taken away either way.
  const isOpen = useRegistration('collect')
  const quiet = [styles.text, { color: t.textSecondary }]
  // The button of an unconnected gateway is disabled in both cases; `isOpen` changes only its
  // label.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{provider.name}</Text>
        {setting?.connected && (
          <Text style={[styles.text, { color: t.success }]}>{tr('Connected')}</Text>
        )}
      </View>
      <Text style={quiet}>{tr(provider.line)}</Text>
      <Text style={quiet}>{tr(CONNECT_WORDS.straight)}</Text>
      <Pressable role="link" hitSlop={10} onPress={() => void openLink(provider.pricingUrl)}>
        <Text
          style={[styles.text, { color: t.accentInk }]}
        >{`${tr(CONNECT_WORDS.charges)} ↗`}</Text>
      </Pressable>
      {setting?.connected ? (
        <Connected provider={provider} setting={setting} isOpen={isOpen} onChanged={onChanged} />
      ) : (
        <>
          <Btn label={tr(isOpen ? CONNECT_WORDS.soon : AFTER_REGISTRATION)} kind="ghost" disabled />
          <Text style={quiet}>{tr(CONNECT_WORDS.soonWhy)}</Text>
        </>
      )}
    </Card>
  )
}

/**
 * An active live account with the masked key "k••1" reads "Connected · Live · k••1 · collecting
 * payments". Any mode other than "live", null included, is shown as a test account.
 */
function stateLine({ mode, keyIdMasked, isActive }: GatewaySetting): string {
  const parts = [tr('Connected'), mode === 'live' ? tr('Live') : tr('Test'), keyIdMasked ?? '']
  return [...parts, ...(isActive ? [tr('collecting payments')] : [])].join(' · ')
}

interface ConnectedProps {
  provider: PaymentProvider
  setting: GatewaySetting
  isOpen: boolean
  onChanged: () => Promise<void>
}

function Connected({ provider: { id, name }, setting, isOpen, onChanged }: ConnectedProps) {
  const t = useTheme()
  // Kept apart from `booking.problem` because a rejection comes in an answer that did arrive: the
  // request worked, but the keys did not.
  const [rejected, setRejected] = useState('')
  const booking = useBooking({
    form: `gateway ${id}`,
    doing: tr('connect a payment gateway'),
  })
  const { running: action, book } = booking
  // A rejection hides the problem of the booking, so `run` has to clear it first, or an old
  // rejection would cover the next problem.
  const problem = rejected || booking.problem
  const { lastTestOk, lastTestMessage, isActive, webhookUrl, webhookEvents } = setting
  const kind = webhookKindOf(id)
  // Only an explicit `false` is a rejection. Null or a missing value means that no test was made,
  // so the usual state line is shown, yet the button for activating stays away because it needs
  // `true`.
  const isRejected = lastTestOk === false

  // The parameter is typed after `testGateway`, and the other two calls fit the same shape, so one
  // function can serve all three buttons. `book` supplies the `keyed` value that each request
  // needs.
  async function run(step: Action, send: typeof testGateway): Promise<void> {
    setRejected('')
    const answer = await book((keyed) => send(id, keyed), { step })
    if (answer === null) return
    if (answer.lastTestOk === false) {
      setRejected(answer.lastTestMessage || tr('The gateway rejected these keys.'))
    }
    // A rejection does not return early: the settings are read again after it too, so the state
    // line can follow what the server now holds.
    await onChanged()
  }
  // Opens the question and sends nothing; the request starts only from the confirming button.
  const disconnect = () =>
    alert(tr('Disconnect'), trf(GATEWAY_RULE_WORDS.confirm, name), [
      { text: tr('Cancel'), style: 'cancel' },
      {
        text: tr('Disconnect'),
        style: 'destructive',
        onPress: () => void run('remove', removeGateway),
      },
    ])
  // Only the button of the running step looks busy, while `action !== null` disables all three, so
  // a second step cannot be started from here during the first.
  const button = (of: Action) => ({ busy: action === of, style: styles.button })
  const quiet = [styles.text, { color: t.textSecondary }]
  // A rejection replaces the whole state line, even for the account that is active. Activation is
  // offered only for an inactive account with a passed test. The webhook card needs both an
  // address and a known kind, and a missing list of events becomes an empty one.
  return (
    <>
      <Text style={[styles.text, { color: isRejected ? t.danger : t.textSecondary }]}>
        {isRejected
          ? trf('Keys rejected — {0}', lastTestMessage || tr('check them'))
          : stateLine(setting)}
      </Text>
      <View style={styles.buttons}>
        <Btn
          {...button('test')}
          label={tr('Test keys')}
          kind="ghost"
          disabled={!isOpen || action !== null}
          onPress={() => void run('test', testGateway)}
        />
        {!isActive && lastTestOk && (
          <Btn
            {...button('activate')}
            label={tr('Use for links')}
            disabled={!isOpen || action !== null}
            onPress={() => void run('activate', activateGateway)}
          />
        )}
        <Btn
          {...button('remove')}
          label={tr('Disconnect')}
          kind="ghost"
          disabled={action !== null}
          onPress={disconnect}
        />
      </View>
      {!isOpen && <AfterRegistrationNote />}
      {webhookUrl && kind && (
        <WebhookCard kind={kind} url={webhookUrl} events={webhookEvents ?? []} />
      )}
      <Text style={quiet}>{tr(GATEWAY_RULE_WORDS.removed)}</Text>
      <Text style={quiet}>{tr(GATEWAY_RULE_WORDS.switched)}</Text>
      {problem !== '' && (
        <Text role="alert" style={[styles.text, { color: t.danger }]}>
          {problem}
        </Text>
      )}
    </>
  )
}

/**
 * The buttons grow to fill their row and wrap on a narrow screen, so the row stays filled whether
 * or not the button for activating is there.
 */
const styles = StyleSheet.create({
  card: { gap: 8, marginBottom: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  name: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1 },
})
