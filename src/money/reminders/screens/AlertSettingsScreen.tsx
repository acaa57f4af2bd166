/*
 * Lets a shop choose who gets alerts, whether customers are reminded, and between which hours
 * nothing goes to them. The stored preferences are loaded into one draft; the sections show that
 * draft and hand back partial changes, so they keep no state of their own. Save sends the whole
 * set, takes the server's answer as the new loaded data and then settles the draft. Editing works
 * offline, but saving needs a connection and two times that are blank or well formed. The daily
 * report card stands outside the loaded part, so it does not depend on how that load ends.
 */
import { View } from 'react-native'
import { DailyReportCard } from '#/books/reports/parts/DailyReportCard'
import { tr, trc, trk } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { useDraft } from '#/money/parts/useDraft'
import { useBooking } from '#/ui/page/useBooking'
import {
  type AlertChannel,
  type DigestCadence,
  getNotificationPreferences,
  type NotificationPreferences,
  putNotificationPreferences,
} from '../client'
import { ALERT_CHANNELS, DIGEST_CADENCES } from '../rules/channels'
import { isQuietTime } from '../rules/quietTime'

/**
 * Marked here and translated on rendering. The `Record` over DigestCadence makes the type checker
 * ask for a word when a cadence is added.
 */
const CADENCE_WORDS: Readonly<Record<DigestCadence, string>> = {
  off: trk('None'),
  daily: trk('Daily'),
  weekly: trk('Weekly'),
}

/**
 * The same holds for channels: one that is added to ALERT_CHANNELS needs its word here before the
 * code compiles.
 */
const CHANNEL_WORDS: Readonly<Record<AlertChannel, string>> = {
  in_app: trk('In the app'),
  email: 'Email',
  whatsapp: 'WhatsApp',
  sms: 'SMS',
}

/**
 * Null and the empty string both pass, as a blank field means no quiet time. Otherwise two digits
 * are needed on each side: "21:30" fits, "9:00" and "24:00" do not.
 */
const fits = (time: string | null): boolean => !time || isQuietTime(time)

/** Who hears what from the shop, and when. */
export function AlertSettingsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const load = useLoad(getNotificationPreferences)
  const draft = useDraft(load.data)
  const { busy, book } = useBooking<NotificationPreferences>({
    form: 'alert settings',
    doing: tr('change alert settings'),
    failed: tr('Could not save'),
  })
  const { value, changed, change, isTyped } = draft
  const back = useAskedBack(isTyped, onBack)

  async function save(preferences: NotificationPreferences): Promise<void> {
    // The fields are picked one by one, so anything more that the server's answer may have carried
    // is not sent back to it. A new preference has to be added here too, or it is not saved.
    const { ownerAlertsEnabled, staffAlertsEnabled, digestCadence, channels } = preferences
    const { receivableRemindersEnabled, customerReminderConsentRequired } = preferences
    // A cleared field leaves an empty string in the draft; `|| null` turns it into the null that
    // stands for no time.
    const whole = {
      ownerAlertsEnabled,
      staffAlertsEnabled,
      digestCadence,
      channels,
      receivableRemindersEnabled,
      customerReminderConsentRequired,
      quietHoursStart: preferences.quietHoursStart || null,
      quietHoursEnd: preferences.quietHoursEnd || null,
    }
    const saved = await book((keyed) => putNotificationPreferences(whole, keyed), {
      replaces: true,
    })
    // Without an answer the draft is not settled and "Saved" is not shown, so the edits stay for
    // another try.
    if (!saved) return
    // What the server returned, not the copy that was sent, becomes the loaded data.
    load.setData(saved)
    // This is `changed` as the render saw it when Save was pressed, so the edits that are settled
    // are the ones that went out with the call.
    draft.settle(changed)
    alert(tr('Saved'))
  }
  return (
    <Page
      title={tr('Notifications')}
      sub={tr('Who hears what, and when')}
      onBack={back}
      online={online}
    >
      <LoadedTab
        load={load}
        refused={tr("Your role cannot change the shop's alert settings. Ask the owner.")}
      >
        {() =>
          value && (
            <>
              <ShopAlerts value={value} onChange={change} />
              <CustomerReminders value={value} onChange={change} />
              <QuietHours value={value} onChange={change} />
              <Btn
                guide="alertSettings.save"
                label={tr('Save')}
                disabled={!online || !fits(value.quietHoursStart) || !fits(value.quietHoursEnd)}
                busy={busy}
                onPress={() => void save(value)}
              />
            </>
          )
        }
      </LoadedTab>
      <View style={{ marginTop: 18 }}>
        <DailyReportCard />
      </View>
    </Page>
  )
}

interface PartProps {
  value: NotificationPreferences
  /**
   * Takes only the fields that a section touched; the others keep their value in the draft.
   */
  onChange: (changes: Partial<NotificationPreferences>) => void
}

/**
 * The chips follow the order of the constant lists, not that of `value.channels`, so they stay in
 * place when one is switched.
 */
function ShopAlerts({ value, onChange }: PartProps) {
  const { channels } = value
  // Builds a new list instead of altering the one in the draft. A channel that is on is taken out,
  // one that is off goes to the end: from in_app and whatsapp, pressing in_app twice gives
  // whatsapp, in_app. The last one can be taken out too, which leaves an empty list.
  const toggle = (channel: AlertChannel) =>
    onChange({
      channels: channels.includes(channel)
        ? channels.filter((one) => one !== channel)
        : [...channels, channel],
    })
  return (
    <>
      <Section>{tr('Alerts for the shop')}</Section>
      <Card guide="alertSettings.shop">
        <ToggleRow
          first
          guide="alertSettings.owner"
          label={tr('Alerts for the owner')}
          value={value.ownerAlertsEnabled}
          onChange={(ownerAlertsEnabled) => onChange({ ownerAlertsEnabled })}
        />
        <ToggleRow
          guide="alertSettings.staff"
          label={tr('Alerts for staff')}
          value={value.staffAlertsEnabled}
          onChange={(staffAlertsEnabled) => onChange({ staffAlertsEnabled })}
        />
        <GuideAnchor id="alertSettings.digest">
          <Body style={{ marginTop: 12 }}>{tr('Summary')}</Body>
          <Chips>
            {DIGEST_CADENCES.map((cadence) => (
              <Chip
                key={cadence}
                label={tr(CADENCE_WORDS[cadence])}
                active={value.digestCadence === cadence}
                onPress={() => onChange({ digestCadence: cadence })}
              />
            ))}
          </Chips>
        </GuideAnchor>
        <GuideAnchor id="alertSettings.channels">
          <Body style={{ marginTop: 12 }}>{tr('Send alerts by')}</Body>
          <Chips>
            {ALERT_CHANNELS.map((channel) => (
              <Chip
                key={channel}
                label={tr(CHANNEL_WORDS[channel])}
                active={channels.includes(channel)}
                onPress={() => toggle(channel)}
              />
            ))}
          </Chips>
        </GuideAnchor>
        <Body dim style={{ marginTop: 12 }}>
          {tr('WhatsApp and SMS work once connected in Menu › Integrations.')}
        </Body>
      </Card>
    </>
  )
}

/**
 * Neither switch depends on the other: the rule about consent can be set while reminders are off.
 * Both only change the draft, so nothing takes effect before Save.
 */
function CustomerReminders({ value, onChange }: PartProps) {
  return (
    <>
      <Section>{tr('Payment reminders to customers')}</Section>
      <Card guide="alertSettings.reminders">
        <ToggleRow
          first
          guide="alertSettings.remindOn"
          label={tr('Remind customers who owe money')}
          sub={tr('Off means nothing is ever queued for a customer, whatever the rules say.')}
          value={value.receivableRemindersEnabled}
          onChange={(receivableRemindersEnabled) => onChange({ receivableRemindersEnabled })}
        />
        <ToggleRow
          guide="alertSettings.agreed"
          label={tr('Only customers who agreed')}
          sub={tr('A customer who has not said yes is never contacted.')}
          value={value.customerReminderConsentRequired}
          onChange={(customerReminderConsentRequired) =>
            onChange({ customerReminderConsentRequired })
          }
        />
      </Card>
    </>
  )
}

/**
 * Each time is checked by itself. One may be blank while the other is set, and the two are not
 * compared, since a period over midnight ends earlier on the clock than it starts.
 */
function QuietHours({ value, onChange }: PartProps) {
  // Gives both fields the same behaviour. Null is shown as an empty text, and five characters are
  // just enough for "21:00". A half-typed "21:" does go into the draft, but it marks the field,
  // shows the hint and keeps Save disabled until the time is complete or cleared.
  const fieldOf = (time: string | null) => ({
    value: time ?? '',
    maxLength: 5,
    danger: !fits(time),
    keyboardType: 'numbers-and-punctuation' as const,
    hint: fits(time) ? undefined : tr('Use HH:MM'),
  })
  return (
    <>
      <Section>{tr('Quiet hours')}</Section>
      <Card guide="alertSettings.quiet">
        <Body>
          {tr(
            'Nothing goes to a customer between these times. 24-hour clock, e.g. 21:00 to 09:00. Leave blank for none.',
          )}
        </Body>
        <Field
          {...fieldOf(value.quietHoursStart)}
          guide="alertSettings.from"
          label={trc('period', 'From')}
          placeholder="21:00"
          onChangeText={(quietHoursStart) => onChange({ quietHoursStart })}
        />
        <Field
          {...fieldOf(value.quietHoursEnd)}
          guide="alertSettings.until"
          label={trc('period', 'Until')}
          placeholder="09:00"
          onChangeText={(quietHoursEnd) => onChange({ quietHoursEnd })}
        />
      </Card>
    </>
  )
}
