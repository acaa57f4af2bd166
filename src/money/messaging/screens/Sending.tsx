/*
 * Edits what goes to customers by itself: switches per channel, WhatsApp provider, email
 * addresses, quiet hours, numbers abroad and quotation follow-up. The useSending hook supplies the
 * loaded settings, a draft form and the save action. Every part shows the draft and sends back
 * only the fields it changes, so one Save button at the end covers them all. The settings
 * themselves are read for facts such as which channels are connected and who may edit.
 */
import { useEffect } from 'react'
import { useRegistrationFlags } from '#/growth/useRegistration'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { messageKindOffered } from '#/trade/rules/messageKindOffered'
import { useTradeView } from '#/trade/useTradeView'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import type { MessagingSettings } from '../client'
import { AUTO_KINDS, MESSAGE_CHANNELS } from '../rules/messageKinds'
import type { SendingForm } from '../rules/sendingForm'
import { ChannelCard } from './ChannelCard'
import { useSending } from './useSending'

interface SendingProps {
  onIntegrations: (() => void) | undefined
  /**
   * Tells the screen whether there are unsaved changes, so that it can ask before leaving.
   */
  onTyped: (isTyped: boolean) => void
}

/** What goes to customers by itself, and on which channel. */
export function Sending({ onIntegrations, onTyped }: SendingProps) {
  const { online } = useConnection()
  const { flags } = useRegistrationFlags()
  // The trade's documents decide which kinds of message are offered, both in the channel cards and
  // for the follow-up section.
  const { docs } = useTradeView().profile
  const { load, draft, save, isSaving } = useSending()
  // change takes a partial form: a switch that calls it with only foreignNumbers leaves the other
  // fields as typed.
  const { value: form, change, isTyped } = draft
  // Reported in an effect because it sets state in the parent, which must not happen while this
  // component renders.
  useEffect(() => onTyped(isTyped), [isTyped, onTyped])
  return (
    <LoadedTab load={load} refused={tr('Your role cannot see message settings. Ask the owner.')}>
      {(settings) => {
        // The draft can still be missing although the settings have arrived, and every part below
        // needs a form to read.
        if (!form) return null
        // Offline or without the right to edit, the fields stay readable but cannot be changed.
        // The note about owner and admin appears only for the second case.
        const isLocked = !online || !settings.canEdit
        // The props that all parts share, spread into each one so that they work on the same draft
        // and lock together.
        const part = { settings, form, isLocked, onChange: change }
        return (
          <>
            {MESSAGE_CHANNELS.map((channel) => (
              <ChannelCard
                key={channel}
                {...part}
                channel={channel}
                flags={flags}
                kinds={AUTO_KINDS.filter((kind) => messageKindOffered(kind, docs))}
              >
                {channel === 'whatsapp' && (
                  <Providers {...part} isOpen={flags.whatsapp} onIntegrations={onIntegrations} />
                )}
                {channel === 'email' && <EmailFields {...part} />}
              </ChannelCard>
            ))}
            <QuietHours {...part} />
            <Card>
              <ToggleRow
                first
                label={tr('Customers abroad')}
                sub={tr(
                  'Off: only Indian mobile numbers are messaged. On: a number typed with + and the country code, like +1 415 555 2671, is messaged too.',
                )}
                value={form.foreignNumbers}
                onChange={(foreignNumbers) => change({ foreignNumbers })}
                disabled={isLocked}
              />
            </Card>
            {messageKindOffered('quotation_followup', docs) && <FollowUp {...part} />}
            {!settings.canEdit && <Note>{tr('Only the owner or an admin can change these.')}</Note>}
            <Btn label={tr('Save')} disabled={isLocked} busy={isSaving} onPress={save} />
          </>
        )
      }}
    </LoadedTab>
  )
}

/**
 * What each part of the tab is given. The parts keep no copy of the form, so what they show is
 * always the current draft.
 */
interface PartProps {
  /**
   * As loaded from the server, not the edited values; those are in form.
   */
  settings: MessagingSettings
  form: SendingForm
  isLocked: boolean
  onChange: (changes: Partial<SendingForm>) => void
}

interface ProvidersProps extends PartProps {
  /** The server is registered with WhatsApp. */
  isOpen: boolean
  /**
   * When undefined, the button that opens Integrations is left out.
   */
  onIntegrations: (() => void) | undefined
}

/**
 * Chooses which provider carries WhatsApp messages. A null in the form stands for the first
 * connected one, and that chip stays available before registration, whereas the named providers
 * also need isOpen. A provider that is not connected can still be picked; its label says so.
 */
function Providers({ settings, form, isLocked, isOpen, onChange, onIntegrations }: ProvidersProps) {
  return (
    <>
      <Body strong style={{ marginTop: 12 }}>
        {tr('WhatsApp provider')}
      </Body>
      <Chips>
        <Chip
          label={tr('First connected')}
          active={form.whatsappProvider === null}
          disabled={isLocked}
          onPress={() => onChange({ whatsappProvider: null })}
        />
        {settings.whatsappProviders.map(({ key, name, connected }) => (
          <Chip
            key={key}
            label={connected ? name : trf('{0} (not connected)', name)}
            active={form.whatsappProvider === key}
            disabled={isLocked || !isOpen}
            onPress={() => onChange({ whatsappProvider: key })}
          />
        ))}
      </Chips>
      {onIntegrations && (
        <Chips>
          <Btn small ghost label={tr('Open Integrations')} onPress={onIntegrations} />
        </Chips>
      )}
    </>
  )
}

/**
 * Shown within the email card. The fields lock with the rest of the tab but do not depend on email
 * being connected, so they can be filled in beforehand.
 */
function EmailFields({ form, isLocked, onChange }: PartProps) {
  const shared = { editable: !isLocked }
  // The two copy fields hold their addresses as one typed string, not a list. The const assertion
  // keeps values such as "none" as literal types; widened to string they would not fit the field's
  // props after spreading.
  const addresses = {
    ...shared,
    autoCapitalize: 'none',
    keyboardType: 'email-address',
    hint: tr('Up to 5, separated by commas'),
  } as const
  return (
    <>
      <Field
        {...shared}
        label={tr('Sender name customers see')}
        placeholder={tr('Your shop name')}
        maxLength={80}
        value={form.emailFromName}
        onChangeText={(emailFromName) => onChange({ emailFromName })}
      />
      <Field
        {...shared}
        label={tr('Replies go to')}
        placeholder="shop@example.com"
        keyboardType="email-address"
        autoCapitalize="none"
        maxLength={254}
        value={form.emailReplyTo}
        onChangeText={(emailReplyTo) => onChange({ emailReplyTo })}
      />
      <Field
        {...addresses}
        label={tr('Copy to (CC)')}
        value={form.cc}
        onChangeText={(cc) => onChange({ cc })}
      />
      <Field
        {...addresses}
        label={tr('Hidden copy to (BCC)')}
        value={form.bcc}
        onChangeText={(bcc) => onChange({ bcc })}
      />
    </>
  )
}

/**
 * Switching quiet hours off hides both times but leaves them in the draft, since only isQuiet
 * changes. Switching on again shows the same times. A period such as 21:00 to 08:00 runs past
 * midnight, so the start may be later than the end.
 */
function QuietHours({ form, isLocked, onChange }: PartProps) {
  // Five characters are just enough for a time like 21:00. The times stay plain text while typed,
  // so a half-written one is allowed here.
  const time = {
    keyboardType: 'numbers-and-punctuation',
    maxLength: 5,
    editable: !isLocked,
  } as const
  return (
    <Card guide="messages.quiet">
      <ToggleRow
        first
        label={tr('Quiet hours')}
        sub={tr(
          'No message goes out at night. A message due in these hours waits and goes when they end. India time.',
        )}
        value={form.isQuiet}
        onChange={(isQuiet) => onChange({ isQuiet })}
        disabled={isLocked}
      />
      {form.isQuiet && (
        <>
          <Field
            {...time}
            label={trc('period', 'From')}
            placeholder="21:00"
            value={form.quietStart}
            onChangeText={(quietStart) => onChange({ quietStart })}
          />
          <Field
            {...time}
            label={trc('period', 'To')}
            placeholder="08:00"
            value={form.quietEnd}
            onChangeText={(quietEnd) => onChange({ quietEnd })}
          />
        </>
      )}
    </Card>
  )
}

/**
 * Drawn only when the trade offers quotation follow-ups. The days are kept as text so that the
 * field can be empty, which means no follow-up, and two characters are enough for the upper limit
 * of 90.
 */
function FollowUp({ settings, form, isLocked, onChange }: PartProps) {
  // One connected channel of any sort is enough. With none, the switch shows off and is locked,
  // while the draft keeps its own followUpAuto value.
  const isConnected = MESSAGE_CHANNELS.some((channel) => settings.channels[channel])
  return (
    <>
      <Section>{tr('Quotation follow-up')}</Section>
      <Card>
        <Field
          label={tr('Follow up after how many days?')}
          hint={tr('Leave empty for no follow-up. 1 to 90 days.')}
          keyboardType="number-pad"
          maxLength={2}
          editable={!isLocked}
          value={form.followUpDays}
          onChangeText={(followUpDays) => onChange({ followUpDays })}
        />
        <ToggleRow
          first
          label={tr('Send the follow-up on its own')}
          sub={tr('Off: it waits in Payment reminders → Remind all for you to send.')}
          value={form.followUpAuto && isConnected}
          onChange={(followUpAuto) => onChange({ followUpAuto })}
          disabled={isLocked || !isConnected}
        />
      </Card>
    </>
  )
}
