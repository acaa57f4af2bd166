/*
 * Shows the reminders already made, with filters by status and buttons to look for due ones, send
 * them or cancel one. State and server calls live in useQueue; this code turns them into chips,
 * cards and disabled or busy buttons. A press goes to the hook, which asks or acts and then reads
 * the list again, and the new data comes back through load.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { shortWhen } from '#/ui/page/shortWhen'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { CHANNEL_NAMES } from '#/money/messaging/rules/messageKinds'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import type { DueReminder, ReminderStatus } from '../client'
import { offsetText, reminderLine } from '../rules/reminderWords'
import { useQueue } from './useQueue'

/**
 * Labels are stored as keys and translated with tr while rendering. An undefined status stands for
 * no filter.
 */
const FILTERS: readonly { status: ReminderStatus | undefined; label: string }[] = [
  { status: undefined, label: trk('All') },
  { status: 'QUEUED', label: trk('Waiting') },
  { status: 'SKIPPED', label: trk('Skipped') },
  { status: 'SENT', label: trk('Sent') },
  { status: 'CANCELLED', label: trk('Cancelled') },
]

/** The reminders that the rules have made. Nothing goes out before somebody says so. */
export function Queue({ online }: { online: boolean }) {
  const queue = useQueue()
  const { load, status: chosen, running } = queue
  // Checking and sending share one running value, so while either runs both buttons are shut, and
  // only the one that was pressed shows as busy.
  const isShut = !online || running !== null
  // Undefined until the first load answers; the chips then show their labels without numbers.
  const counts = load.data?.counts
  return (
    <>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <Btn
            ghost
            label={tr('Check who is due')}
            disabled={isShut}
            busy={running === 'check'}
            onPress={queue.check}
          />
        </View>
        <View style={styles.button}>
          <Btn
            guide="reminders.send"
            label={tr('Send due now')}
            disabled={isShut}
            busy={running === 'send'}
            onPress={queue.send}
          />
        </View>
      </View>
      <View style={styles.filters}>
        <Chips>
          {FILTERS.map(({ status, label }) => {
            // "All" has no status and so gets no number, and a count of 0 is hidden too. With
            // three queued reminders the chip reads "Waiting 3", with none just "Waiting".
            const count = status && counts?.[status]
            return (
              <Chip
                key={label}
                label={count ? `${tr(label)} ${count}` : tr(label)}
                active={status === chosen}
                onPress={() => queue.show(status)}
              />
            )
          })}
        </Chips>
      </View>
      <LoadedTab
        load={load}
        refused={tr('Your role cannot see the reminder queue. Ask the owner.')}
      >
        {({ items, meta }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={chosen ? tr('None here') : tr('Nothing queued')}
                body={tr(
                  'The queue fills when reminders are switched on, a rule is on, and you tap "Check who is due". Who owes you is always on Payment Collection.',
                )}
              />
            )}
            {items.map((reminder) => (
              <Entry
                key={reminder.id}
                reminder={reminder}
                online={online}
                isCancelling={queue.cancelling === reminder.id}
                onCancel={() => queue.cancel(reminder.id)}
              />
            ))}
            {meta.page < meta.totalPages && (
              <Btn ghost label={tr('Show more')} busy={load.loading} onPress={queue.showMore} />
            )}
          </>
        )}
      </LoadedTab>
    </>
  )
}

interface EntryProps {
  reminder: DueReminder
  online: boolean
  /**
   * True for the one entry whose id matches the cancellation under way, so the other cards do not
   * look busy.
   */
  isCancelling: boolean
  onCancel: () => void
}

function Entry({ reminder, online, isCancelling, onCancel }: EntryProps) {
  const t = useTheme()
  const { status, skipReason, channel, sentAt, scheduledFor, renderedBody } = reminder
  // A reminder can still be QUEUED and carry a skipReason. It then gets the warning colour like a
  // skipped one, but keeps its Cancel button, because that depends on the status alone.
  const isHeld = status !== 'QUEUED' || skipReason
  const color = status === 'SENT' ? t.success : isHeld ? t.warning : t.textSecondary
  // The sent time is used only when the status is SENT and a time is present. Otherwise the line
  // falls back to the time the reminder is scheduled for.
  const when =
    status === 'SENT' && sentAt
      ? trf('sent {0}', shortWhen(sentAt))
      : trf('for {0}', shortWhen(scheduledFor))
  return (
    <Card style={styles.card}>
      <Text style={[styles.line, { color }]}>{reminderLine(reminder)}</Text>
      <Body>{renderedBody}</Body>
      <Body dim>{[CHANNEL_NAMES[channel], offsetText(reminder), when].join(' · ')}</Body>
      {status === 'QUEUED' && (
        <Btn
          small
          ghost
          danger
          label={tr('Cancel')}
          disabled={!online}
          busy={isCancelling}
          onPress={onCancel}
        />
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
  filters: { marginVertical: 12 },
  card: { gap: 6 },
  line: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
