/*
 * Lists the newest bills and payments, with the server's feed ahead of the phone's own records.
 * Both are asked for at the same time and come as the same event type, so one set of rows draws
 * either. The feed takes the list over as soon as it has data; until then, or when it fails, the
 * local events stand in. The subtitle tells which of the two is on show.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { isOwnRecordScope } from '#/store/sync/pullState'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { isForbidden, problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { type ActivityEvent, getActivityFeed } from '#/money/dues/client'
import { whenLabel } from '../whenLabel'
import { useLocalActivity } from './useLocalActivity'

function titleOf({ kind, partyName: name, invoiceNumber }: ActivityEvent): string {
  // An empty name passes through `&&` as it is and then counts as no name in the choices below, as
  // null does.
  const partyName = name && shownName(name)
  if (kind === 'PAYMENT_RECEIVED') {
    return partyName ? trf('Payment received from {0}', partyName) : tr('Payment received')
  }
  const number = invoiceNumber ?? ''
  return partyName
    ? trf('Bill {0} issued to {1}', number, partyName)
    : trf('Bill {0} issued', number)
}

/** The latest bills and payments, of the whole shop where the server can be reached. */
export function ActivityScreen({ onBack }: { onBack: () => void }) {
  const t = useTheme()
  const { online } = useConnection()
  // The same 25 that `useLocalActivity` cuts its list to, so both sources have the same upper
  // limit.
  const feed = useLoad(() => getActivityFeed(25))
  const local = useLocalActivity()
  const isOwnOnly = useLoad(isOwnRecordScope).data
  // Only a missing answer falls back to the phone. An empty list from the server is an answer and
  // leads to the empty state, even if the phone holds rows.
  const events = feed.data?.events ?? local

  // Undefined events show the loading rows, a length of 0 the empty state, and anything else the
  // card, so these three exclude one another. The note needs a connection as well as an error:
  // offline, the subtitle alone says that the rows are the phone's.
  return (
    <Page
      title={tr('Activity')}
      sub={
        feed.data
          ? isOwnOnly
            ? tr('Bills and payments · yours')
            : tr('Bills and payments · the whole shop')
          : tr('Bills and payments · from this phone')
      }
      onBack={onBack}
      online={online}
    >
      {!feed.data && online && feed.error ? (
        <Note>
          {isForbidden(feed.error)
            ? problemText(feed.error, tr("the whole shop's activity"))
            : tr(
                'Could not reach the server, so this is what this phone holds. A bill made on another device shows once it syncs.',
              )}
        </Note>
      ) : null}
      {!events && <LoadingRows rows={6} />}
      {events?.length === 0 && (
        <EmptyState
          title={tr('Nothing yet')}
          body={tr(
            'Every bill you issue and every payment you record shows up here, newest first.',
          )}
        />
      )}
      {events && events.length > 0 && (
        <Card style={styles.rows}>
          {events.map((event, at) => {
            // Decides both the plus sign and the colour, so that money received stands apart from
            // money billed.
            const isMoney = event.kind === 'PAYMENT_RECEIVED'
            return (
              <Row key={event.id} first={at === 0}>
                <View style={styles.words}>
                  <Body strong lines={1}>
                    {titleOf(event)}
                  </Body>
                  <Body dim>{whenLabel(event.at)}</Body>
                </View>
                <Money style={[styles.amount, { color: isMoney ? t.success : t.textPrimary }]}>
                  {isMoney ? '+ ' : ''}
                  {formatPaise(event.amountPaise)}
                </Money>
              </Row>
            )
          })}
        </Card>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  rows: { paddingVertical: 4 },
  words: { flex: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
