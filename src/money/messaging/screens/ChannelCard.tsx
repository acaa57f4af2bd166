/*
 * Draws the card of one message channel: its connection state, a switch for each kind of message
 * that can go out by itself, and a button for a test. Two sources meet here. The settings say what
 * is connected, while the form holds the choices being edited, and each switch builds its change
 * from that form and passes it up through onChange. Nothing is saved from the card. Whatever
 * belongs to a single channel comes in as children and sits between the switches and the hints.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { AfterRegistrationNote } from '#/growth/parts/AfterRegistration'
import { AFTER_REGISTRATION, type RegistrationFlags } from '#/growth/rules/registration'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { alpha } from '#/ui/theme/alpha'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { MessageChannel, MessagingSettings } from '../client'
import { CHANNEL_HINTS } from '../rules/channelHints'
import { CHANNEL_NAMES, KIND_WORDS, type MessageKind } from '../rules/messageKinds'
import { type SendingForm, withChannel } from '../rules/sendingForm'
import { ChanRow } from './ChanRow'
import { TestMessage } from './TestMessage'

/** The sign on each channel's badge. */
const CHANNEL_BADGES: Readonly<Record<MessageChannel, string>> = {
  whatsapp: 'W',
  sms: 'S',
  email: '@',
}

/** A service that waits until the server is registered with it. */
const waits = (channel: MessageChannel, flags: RegistrationFlags): boolean =>
  channel !== 'email' && !flags[channel]

/**
 * Picks the line under the channel's name, and the order of the checks matters. A connected
 * channel says so whatever its flag is; only an unconnected one goes on to ask whether
 * registration is still awaited. Email has no registration to wait for, so it ends at its own
 * sentence.
 */
function statusOf(channel: MessageChannel, settings: MessagingSettings, flags: RegistrationFlags) {
  const { channels, activeWhatsApp, whatsappProviders } = settings
  if (channels[channel]) {
    // Plain "Connected" covers SMS, email, and WhatsApp when no active provider is named.
    if (channel !== 'whatsapp' || !activeWhatsApp) return tr('Connected')
    const provider = whatsappProviders.find(({ key }) => key === activeWhatsApp)
    // If the active key is not among the listed providers, the channel's own name fills the gap.
    // With a provider found, the line reads like "Connected · Interakt".
    return trf('Connected · {0}', provider?.name ?? CHANNEL_NAMES.whatsapp)
  }
  if (waits(channel, flags)) return tr(AFTER_REGISTRATION)
  return channel === 'email'
    ? tr('Not switched on yet — share the link instead')
    : tr('Not connected yet')
}

interface ChannelCardProps {
  channel: MessageChannel
  /**
   * Gives the connection state; the switch positions come from form instead.
   */
  settings: MessagingSettings
  flags: RegistrationFlags
  /** That go out by themselves, of those that this trade makes. */
  kinds: readonly MessageKind[]
  form: SendingForm
  /**
   * Takes only the fields that change, not a whole form.
   */
  onChange: (changes: Partial<SendingForm>) => void
  isLocked: boolean
  /** What only this channel has. */
  children?: ReactNode
}

/** What goes out by itself on one channel. */
export function ChannelCard({
  channel,
  settings,
  flags,
  kinds,
  form,
  onChange,
  isLocked,
  children,
}: ChannelCardProps) {
  const t = useTheme()
  const color = t.chan[channel]
  // Without a connection each switch shows off and cannot be moved, whatever form.autoSend holds.
  // The choice in the form is not altered by this, so it shows again when the channel is
  // connected.
  const isConnected = settings.channels[channel]
  // Pairs of key and label. The key is also the one looked up in form.autoSend, so it must match
  // the name the form uses. The alerts row comes last and does not depend on the trade; it also
  // means the list is not empty when there are no kinds, so the first row without a line above
  // always exists.
  const rows: [string, string][] = [
    ...kinds.map((kind): [string, string] => [kind, tr(KIND_WORDS[kind])]),
    ['alerts', tr('Credit sale and payment alerts')],
  ]
  return (
    <Card style={{ borderColor: color }}>
      <View style={[styles.head, { backgroundColor: alpha(color, 0.12) }]}>
        <Text style={[styles.badge, { backgroundColor: color, color: t.act.onAct }]}>
          {CHANNEL_BADGES[channel]}
        </Text>
        <View style={styles.words}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{CHANNEL_NAMES[channel]}</Text>
          <Text style={[styles.status, { color: isConnected ? t.success : t.textSecondary }]}>
            {statusOf(channel, settings, flags)}
          </Text>
        </View>
      </View>
      <Body strong style={styles.title}>
        {tr('Send on its own when saved')}
      </Body>
      {rows.map(([kind, label], at) => (
        <ChanRow
          key={kind}
          label={label}
          color={color}
          first={at === 0}
          value={isConnected && (form.autoSend[kind] ?? []).includes(channel)}
          disabled={isLocked || !isConnected}
          onChange={(isOn) => onChange(withChannel(form, kind, channel, isOn))}
        />
      ))}
      {!isConnected &&
        (waits(channel, flags) ? <AfterRegistrationNote /> : <Body>{howToConnect(channel)}</Body>)}
      {children}
      <View style={styles.hints}>
        {CHANNEL_HINTS[channel].map((hint) => (
          <Body key={hint} dim>
            {tr(hint)}
          </Body>
        ))}
      </View>
      <TestMessage channel={channel} disabled={isLocked} />
    </Card>
  )
}

/**
 * Used only for an unconnected channel that is not waiting for registration. The sender sentence
 * therefore serves email, and SMS once its flag is set. Standing below the component is fine, as
 * it is called during render, after the module has loaded.
 */
const howToConnect = (channel: MessageChannel): string =>
  channel === 'whatsapp'
    ? tr('Without your own number, WhatsApp opens with the message ready and you press Send.')
    : tr('Needs a connected sender — set it up under Integrations')

/**
 * The badge is a circle because its radius is half of its 30 by 30 box. A line height equal to the
 * box centres the single sign vertically, and overflow clips the background to the round edge.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, borderRadius: 9 },
  badge: {
    width: 30,
    height: 30,
    lineHeight: 30,
    borderRadius: 15,
    overflow: 'hidden',
    textAlign: 'center',
    fontFamily: fonts.bold,
    fontSize: textSize.body,
  },
  words: { flex: 1 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  status: { fontFamily: fonts.medium, fontSize: textSize.label },
  title: { marginTop: 12 },
  hints: { gap: 6, marginTop: 12 },
})
