/*
 * Lists the shop's alerts under day headings, with filters by state and by category, and opens
 * what an alert is about. useAlerts holds the filter, the category and the loaded page; this
 * screen turns that page into rows and passes taps back to it. A tap goes through open, which
 * marks the alert as read and then picks a callback by its resourceType. Without a connection the
 * list gives way to a note, while an available update is still offered.
 */
import { openDrafts } from '#/assistant/drafts/draftsOpen'
import { Fragment } from 'react'
import { StyleSheet } from 'react-native'
import { useUpdateCheck } from '#/app/updates/useUpdateCheck'
import { tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import type { EmptyStateProps } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { timeText } from '#/ui/dates'
import { Segment } from '#/ui/page/Segment'
import { useToday } from '#/ui/useToday'
import { AlertRow } from './AlertRow'
import type { ShopNotification } from './client'
import { LicenceAlerts } from './LicenceAlerts'
import { alertDay } from './rules/alertDay'
import { NOTIFICATION_CATEGORIES } from './rules/categories'
import { UpdateCard } from './UpdateCard'
import { type AlertFilter, useAlerts } from './useAlerts'

/**
 * Chip key for "no category", which the hook holds as null. It must differ from each id in
 * NOTIFICATION_CATEGORIES, or that category could not be chosen.
 */
const ALL = 'ALL'

const emptyOf = (filter: AlertFilter): EmptyStateProps => {
  // There is no default on purpose of the types: with strict null checks, a new AlertFilter
  // without a case here fails to compile, since the function would then return undefined.
  switch (filter) {
    case 'unread':
      return {
        title: tr('Nothing new'),
        body: tr(
          'You have read everything Orvanta has flagged. New alerts about payments, stock, GST and your staff will land here.',
        ),
      }
    case 'upcoming':
      return {
        title: tr('Nothing scheduled'),
        body: tr(
          'Alerts dated for a later day appear here — a GST deadline, a licence running out, a payment falling due.',
        ),
      }
    case 'all':
      return {
        title: tr('No alerts yet'),
        body: tr(
          'Orvanta will tell you here when a payment is due, stock runs low, a GST deadline nears or somebody joins your shop.',
        ),
      }
  }
}

/**
 * The openers are optional. Where one is not given, a tap on such an alert still marks it as read
 * and goes nowhere. onOpenDocuments is handed to the licence alerts and is not reached from a row
 * of the list.
 */
interface NotificationsScreenProps {
  onBack: () => void
  onOpenInvoice?: ((id: string) => void) | undefined
  onOpenDraft?: ((serverInvoiceId: string) => void) | undefined
  onOpenFees?: ((tab: 'fees' | 'instalments') => void) | undefined
  onOpenPlans?: (() => void) | undefined
  onOpenStore?: (() => void) | undefined
  onOpenRateChange?: ((id: string) => void) | undefined
  onOpenDocuments?: (() => void) | undefined
}

/** What the shop's people should know today: money due, stock running low, days of the law. */
export function NotificationsScreen({
  onBack,
  onOpenInvoice,
  onOpenDraft,
  onOpenFees,
  onOpenPlans,
  onOpenStore,
  onOpenRateChange,
  onOpenDocuments,
}: NotificationsScreenProps) {
  const { online } = useConnection()
  const now = useToday()
  const release = useUpdateCheck()
  const alerts = useAlerts(online)
  const { data, error, loading, filter, category } = alerts
  // Forced to 0 offline, where data from an earlier load may still be held. That hides both the
  // "new" count and "Mark all read", which needs the server.
  const unread = online ? (data?.unreadCount ?? 0) : 0

  // Marking comes first and is not awaited, so a slow answer cannot hold up the opening, and an
  // alert that opens nothing is marked too. An alert without a resourceId stops there, even for
  // the types that do not pass the id on, such as fee_drafts, which only picks the "fees" tab. An
  // unknown resourceType matches no line and opens nothing.
  function open(alert: ShopNotification): void {
    alerts.read(alert)
    const { resourceType, resourceId } = alert
    if (!resourceId) return
    if (resourceType === 'invoice') onOpenInvoice?.(resourceId)
    if (resourceType === 'draft_invoice') onOpenDraft?.(resourceId)
    if (resourceType === 'fee_drafts') onOpenFees?.('fees')
    if (resourceType === 'fee_instalments') onOpenFees?.('instalments')
    if (resourceType === 'recurring_run') onOpenPlans?.()
    if (resourceType === 'store_order') onOpenStore?.()
    if (resourceType === 'agent_draft') openDrafts(true)
    if (resourceType === 'gst_rate_change') onOpenRateChange?.(resourceId)
  }
  const listed = data?.notifications ?? []
  const rows = listed.map((alert) => {
    const { scheduledFor, createdAt } = alert
    // The day an alert is about wins over the day it was made. A scheduled one gets null for its
    // time, as it stands for a whole day: one dated 24 December reads "In 2 days" with its date on
    // the 22nd, under COMING UP. One without a date, made today, reads "Today" with its clock
    // time.
    return {
      alert,
      ...alertDay(scheduledFor ?? createdAt, now, scheduledFor ? null : timeText(createdAt)),
    }
  })
  // What the server counts beyond the rows held: 74 in total with 30 listed leaves 44. It is 0
  // before the first load, so no button shows then.
  const older = (data?.meta.total ?? 0) - listed.length
  // A 403 replaces the filters as well as the list, since no other choice would help. Other errors
  // show only while there is no data, so a failed reload leaves the old rows standing, and the
  // skeleton likewise appears only before the first data. A heading is drawn where the group
  // differs from that of the row before, so it relies on the order of the list: alerts of one
  // group that are not adjacent would get their heading twice. Tapping the chosen chip again
  // clears the category.
  return (
    <Screen
      title={tr('Alerts')}
      sub={unread > 0 ? trf('{0} new', unread) : undefined}
      onBack={onBack}
      online={online}
      right={
        unread > 0 && <Btn kind="ghost" label={tr('Mark all read')} onPress={alerts.readAll} />
      }
    >
      {release?.latest && <UpdateCard release={release.latest} />}
      {online && <LicenceAlerts onOpen={onOpenDocuments} />}
      {!online ? (
        <Note>
          {tr(
            'Your alerts are worked out on the server from everything happening in the shop, so there is nothing to show without a connection. Billing carries on as normal.',
          )}
        </Note>
      ) : is403(error) ? (
        <Note>
          {tr(
            "Your account cannot see the shop's alerts. Ask the owner to give you dashboard access.",
          )}
        </Note>
      ) : (
        <>
          <Segment
            items={[
              ['all', tr('Everything')],
              ['unread', tr('New')],
              ['upcoming', tr('Coming up')],
            ]}
            value={filter}
            onChange={alerts.setFilter}
          />
          <Chips
            label={tr('Kind')}
            items={[
              { key: ALL, label: tr('All') },
              ...NOTIFICATION_CATEGORIES.map(({ id, label }) => ({
                key: id,
                label: tr(label),
                count: data?.groups[id],
              })),
            ]}
            value={category ?? ALL}
            onChange={(key) => alerts.setCategory(key === ALL || key === category ? null : key)}
            style={styles.chips}
          />
          <ScreenState
            loading={loading && !data}
            error={data ? undefined : error}
            isEmpty={listed.length === 0}
            empty={emptyOf(filter)}
            onRetry={() => void alerts.reload()}
            skeletonRows={5}
          >
            {rows.map(({ alert, group, text }, at) => (
              <Fragment key={alert.id}>
                {group !== rows[at - 1]?.group && <Label>{tr(group)}</Label>}
                <AlertRow alert={alert} when={text} onPress={() => open(alert)} />
              </Fragment>
            ))}
            {older > 0 && (
              <Btn
                kind="ghost"
                label={trf('Show older ({0} more)', older)}
                onPress={() => void alerts.showOlder()}
              />
            )}
          </ScreenState>
        </>
      )}
      <Foot>
        {tr(
          'These alerts are for you and your staff — Orvanta does not message your customers from here. Payment reminders, what they say, and the hours they must never go out in are set in Menu › Payment reminders and Notifications, and a customer who has not agreed to be contacted is never contacted.',
        )}
      </Foot>
    </Screen>
  )
}

const styles = StyleSheet.create({ chips: { marginTop: 12 } })
