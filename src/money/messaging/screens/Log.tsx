/*
 * Lists the messages in the outbox, with what became of each one. The items are loaded when the
 * tab is mounted, and an empty list gets an explanation instead of blank space. Each entry turns
 * two fields into one line: status tells how far the server got with sending, and delivery refines
 * it once the message is sent.
 */
import { StyleSheet, Text } from 'react-native'
import { said } from '#/net/said'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { shortWhen } from '#/ui/page/shortWhen'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { outbox, type OutboxItem } from '../client'
import { CHANNEL_NAMES, isMessageKind, KIND_WORDS } from '../rules/messageKinds'
import { outboxReasonText } from '../rules/outboxReasonText'

/** What was sent by itself, and why anything was not. */
export function Log() {
  const load = useLoad(() => outbox())
  return (
    <LoadedTab load={load} refused={tr('Your role cannot see sent messages.')}>
      {({ items }) =>
        items.length === 0 ? (
          <EmptyState
            title={tr('No messages yet')}
            body={tr(
              'Messages sent on their own and by "Remind all" show here, with why any were skipped.',
            )}
          />
        ) : (
          items.map((item) => <Entry key={item.id} item={item} />)
        )
      }
    </LoadedTab>
  )
}

/**
 * Both states count as not yet sent, so the wording and the colour of an entry use this one test
 * and cannot disagree about what is waiting.
 */
const isWaiting = ({ status }: OutboxItem): boolean => status === 'QUEUED' || status === 'SENDING'

/**
 * Checks run from waiting to sent, and delivery is looked at only after status is known to be
 * SENT. For example, SENT with delivery "read" gives "Read", while FAILED gives "Failed" whatever
 * delivery says.
 */
function statusLine(item: OutboxItem): string {
  const { status, delivery, notBefore } = item
  // notBefore is the earliest time for sending, so it is shown only while the message still waits.
  if (isWaiting(item)) return trf('Waiting · goes {0}', shortWhen(notBefore))
  if (status === 'FAILED') return tr('Failed')
  // Any status not handled above ends here, so a new one would read as skipped until it gets its
  // own line.
  if (status !== 'SENT') return tr('Skipped')
  if (delivery === 'read') return tr('Read')
  if (delivery === 'delivered') return tr('Delivered')
  // A sent message with no delivery news, or with a value not named here, stays at plain "Sent".
  return delivery === 'failed' ? tr('Not delivered') : tr('Sent')
}

function Entry({ item }: { item: OutboxItem }) {
  const t = useTheme()
  const { kind, channel, status, partyName, sentAt, createdAt } = item
  const color = status === 'SENT' ? t.success : isWaiting(item) ? t.textSecondary : t.warning
  // May give nothing, and then the line for the reason is left out.
  const reason = outboxReasonText(item.reason)
  // A kind unknown to this app is shown by its raw key rather than hidden. Parts without a value
  // are filtered out before joining, so a missing name leaves no dangling dot.
  const about = [
    isMessageKind(kind) ? tr(KIND_WORDS[kind]) : kind,
    CHANNEL_NAMES[channel],
    partyName,
  ]
  return (
    <Card style={[styles.card, { borderLeftColor: t.chan[channel] }]}>
      <Text style={[styles.status, { color }]}>{statusLine(item)}</Text>
      <Body>{about.filter(Boolean).join(' · ')}</Body>
      {reason && <Body>{said(reason)}</Body>}
      <Body dim>{shortWhen(sentAt ?? createdAt)}</Body>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { borderLeftWidth: 4, gap: 2 },
  status: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
