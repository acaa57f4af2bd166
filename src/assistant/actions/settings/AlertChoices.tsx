/*
 * Offers the notification settings as tiles: two on and off switches, then three digest cadences
 * of which one is in use. The preferences are loaded once for drawing and read again just before
 * each save, and a reload afterwards brings the tiles up to date. Until they have loaded the list
 * is empty, which Choices shows as loading or as an error.
 */
import { tr, trf, trk } from '#/i18n/tr'
import {
  getNotificationPreferences,
  type NotificationPreferences,
  putNotificationPreferences,
} from '#/money/reminders/client'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import type { ChangeCardProps } from '../parts/cardProps'
import { type ChoiceItem, Choices } from './parts/Choices'

/**
 * Each row holds the tile key, the words and the preference it flips; as const keeps the last one
 * usable as a typed field name.
 */
const ALERTS = [
  ['owner_alerts', trk('Alerts for the owner'), 'ownerAlertsEnabled'],
  ['staff_alerts', trk('Alerts for staff'), 'staffAlertsEnabled'],
] as const

const DIGESTS = [
  ['off', trk('Digest: off')],
  ['daily', trk('Digest: every day')],
  ['weekly', trk('Digest: every week')],
] as const

export function AlertChoices({ change: { option, value }, ...card }: ChangeCardProps) {
  const { online } = useConnection()
  const { data: now, error, reload } = useLoad(getNotificationPreferences)

  const itemsOf = (preferences: NotificationPreferences): ChoiceItem[] => {
    const put = async (changed: Partial<NotificationPreferences>, done: string) => {
      // All of them are sent: what another phone has changed since the card was drawn stays.
      await putNotificationPreferences({ ...(await getNotificationPreferences()), ...changed })
      // Not awaited, so the sentence is given without waiting for the tiles to refresh.
      void reload()
      return done
    }
    return [
      ...ALERTS.map(([key, words, flag]) => {
        const label = tr(words)
        const isOn = preferences[flag]
        // A said value wins for the alert it was said about: "off" stays off even if it is off
        // already. Every other tile offers the opposite of its present state.
        const next = option === key && value ? value === 'on' : !isOn
        return {
          key,
          label,
          hint: isOn ? tr('On now') : tr('Off now'),
          current: false,
          confirm: next ? trf('Turn on: {0}', label) : trf('Turn off: {0}', label),
          apply: () =>
            put(
              { [flag]: next },
              next ? trf('Done. {0} is on.', label) : trf('Done. {0} is off.', label),
            ),
        }
      }),
      ...DIGESTS.map(([cadence, words]) => ({
        key: `digest:${cadence}`,
        label: tr(words),
        current: preferences.digestCadence === cadence,
        confirm: trf('Use: {0}', tr(words)),
        apply: () => put({ digestCadence: cadence }, trf('Done. {0}.', tr(words))),
      })),
    ]
  }
  // A digest asked for as plain "on" selects digest:daily; "off", "daily" and "weekly" select the
  // tile of that name. For other options the option is itself the tile key.
  return (
    <Choices
      {...card}
      preselect={
        option === 'digest' && value ? `digest:${value === 'on' ? 'daily' : value}` : option
      }
      offline={!online}
      error={error ? tr('Could not load this. Try again.') : undefined}
      items={now ? itemsOf(now) : []}
    />
  )
}
