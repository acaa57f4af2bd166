/*
 * Shows and records what a customer agreed to, channel by channel, and whether they get sale and
 * payment alerts. `CustomerConsent` loads the consents and passes each channel its own record;
 * `Alerts` loads its setting apart from them. Both save to the server first and then load again,
 * so what is drawn is what the server holds and not a guess. Without the right to edit, the same
 * facts appear as plain words.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { partyAlerts, putPartyAlerts } from '#/money/messaging/client'
import {
  CONSENT_CHANNELS,
  type ConsentChannel,
  type ConsentStatus,
  contactConsents,
  type ContactConsent,
  optOutLink,
  setContactConsent,
} from '#/money/reminders/client'
import { shareText } from '#/platform/share'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { shortDate } from '#/ui/dates'
import { Chip } from '#/ui/doc/Chip'
import { isForbidden, problemText } from '#/ui/page/failures'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'

const CHANNEL_NAME = { whatsapp: 'WhatsApp', sms: 'SMS', email: trk('Email') } as const

/**
 * The order here is the order of the chips. `satisfies` checks each key against `ConsentStatus`
 * yet keeps the exact tuples, so `key` can be passed to `record` without a cast.
 */
const STATUSES = [
  ['granted', trk('Agreed')],
  ['opted_out', trk('Said no')],
  ['unknown', trk('Not asked')],
] as const satisfies readonly (readonly [ConsentStatus, string])[]

interface CustomerConsentProps {
  /** The server's id. */
  contactId: string
  /**
   * Opens the message that goes out with the opt-out link.
   */
  name: string
}

/** What a customer said to being reminded of their bills: the server writes to nobody else. */
export function CustomerConsent({ contactId, name }: CustomerConsentProps) {
  // This decides only between controls and words; being refused the consents altogether is a
  // separate case, handled by `isForbidden` below.
  const mayEdit = canDo(useMyBoxes(), 'contacts.edit')
  const { data, error, reload } = useLoad(() => contactConsents(contactId), [contactId])
  // This comes before the general failure branch, because trying again would not help someone who
  // lacks the right.
  if (isForbidden(error)) {
    return (
      <Card>
        <Words>{tr('Only the owner or an admin can record reminder consent.')}</Words>
      </Card>
    )
  }
  // Covers both the first load and a failed one; only a failure brings the button to try again.
  if (!data) {
    return (
      <Card style={styles.card}>
        <Words>{error ? problemText(error) : tr('Checking…')}</Words>
        {error ? <Btn kind="ghost" label={tr('Try again')} onPress={() => void reload()} /> : null}
      </Card>
    )
  }
  // The channels come from the fixed list and not from the answer, so one that the server has no
  // record of still gets its row, with `consent` undefined.
  return (
    <Card style={styles.card}>
      <Alerts contactId={contactId} mayEdit={mayEdit} />
      <Words>
        {mayEdit
          ? tr('Payment reminders only go to a customer who agreed. Record what they told you.')
          : tr('Payment reminders only go to a customer who agreed.')}
      </Words>
      {CONSENT_CHANNELS.map((channel) => (
        <ChannelConsent
          key={channel}
          contactId={contactId}
          name={name}
          mayEdit={mayEdit}
          channel={channel}
          consent={data.find((one) => one.channel === channel)}
          onSaved={reload}
        />
      ))}
    </Card>
  )
}

/**
 * The switch for sale and payment alerts, kept apart from reminder consent: it has its own request
 * and its own right to fail. Until its data is there it draws nothing, so the consents below are
 * usable without it.
 */
function Alerts({ contactId, mayEdit }: { contactId: string; mayEdit: boolean }) {
  const { data, reload } = useLoad(() => partyAlerts(contactId), [contactId])
  const { busy: isBusy, book } = useBooking({
    why: (error) => problemText(error, tr('alerts')),
    failed: tr('Could not save'),
  })
  if (!data) return null
  if (!mayEdit) {
    return (
      <Words>
        {data.transactionAlerts
          ? tr('This party gets sale and payment alerts.')
          : tr('This party gets no sale and payment alerts.')}
      </Words>
    )
  }

  async function save(isOn: boolean): Promise<void> {
    // The reload depends on what `book` returns, so a save that did not go through leaves the
    // switch at the value last loaded.
    if (await book(() => putPartyAlerts(contactId, isOn))) await reload()
  }
  return (
    <ToggleRow
      first
      label={tr('Send this party sale and payment alerts')}
      sub={tr('Their balance and a pay link, when alerts are on in Messages to customers.')}
      value={data.transactionAlerts}
      disabled={isBusy}
      onChange={(isOn) => void save(isOn)}
    />
  )
}

interface ChannelConsentProps extends CustomerConsentProps {
  mayEdit: boolean
  channel: ConsentChannel
  consent: ContactConsent | undefined
  onSaved: () => Promise<void>
}

/**
 * One channel's row: the status, the chips to change it, and the link by which the customer can
 * opt out themselves. The link can be shared without the right to edit; only the status chips need
 * it.
 */
function ChannelConsent(props: ChannelConsentProps) {
  const { contactId, name, mayEdit, channel, consent, onSaved } = props
  const t = useTheme()
  // Saving and sharing are booked separately because each has its own words for a failure.
  const saving = useBooking({
    why: (error) => problemText(error, tr('reminder consent')),
    failed: tr('Could not save'),
  })
  const sharing = useBooking({
    why: (error) => problemText(error, tr('opt-out links')),
    failed: tr('Could not make the link'),
  })
  // Either action disables all the chips of this channel, so a status can't be changed while its
  // link is being made. Other channels stay usable.
  const isBusy = saving.busy || sharing.busy
  // No record is treated as not asked, never as agreement.
  const status = consent?.status ?? 'unknown'

  const record = async (next: ConsentStatus) => {
    // Pressing the chip that is already on sends nothing, so the date of the last update does not
    // move.
    if (next === status) return
    if (await saving.book(() => setContactConsent(contactId, channel, next))) await onSaved()
  }
  // The link has to be fetched before the share sheet can open. Errors are not caught here,
  // because `share` runs inside `sharing.book`, which words them.
  const share = async () => {
    const { url } = await optOutLink(contactId, channel)
    await shareText(
      trf(
        '{0}, if you do not want payment reminders on {1}, tap here: {2}',
        name,
        tr(CHANNEL_NAME[channel]),
        url,
      ),
    )
  }
  return (
    <View style={styles.channel}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{tr(CHANNEL_NAME[channel])}</Text>
      {consent?.updatedAt ? (
        <Words tone="quiet">{trf('Updated {0}', shortDate(consent.updatedAt))}</Words>
      ) : null}
      {!mayEdit && <Words>{tr(STATUSES.find(([key]) => key === status)?.[1] ?? '')}</Words>}
      <ChipWrap label={tr(CHANNEL_NAME[channel])}>
        {mayEdit &&
          STATUSES.map(([key, label]) => (
            <Chip
              key={key}
              role="radio"
              label={tr(label)}
              isOn={key === status}
              disabled={isBusy}
              onPress={() => void record(key)}
            />
          ))}
        <Chip
          label={tr('Share opt-out link')}
          disabled={isBusy}
          onPress={() => void sharing.book(share)}
        />
      </ChipWrap>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  channel: { gap: 6 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
