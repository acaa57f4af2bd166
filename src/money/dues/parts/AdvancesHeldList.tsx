/*
 * Shows the money customers have paid ahead, as the server reports it. `noteOf` gives each advance
 * a sentence on how it stands to the dues, and the rows are grouped by that sentence, which is
 * both the key of a group and its heading. `originOf` writes the second line of each row. The card
 * covers its own loading, offline and empty states.
 */
import { StyleSheet, Text, View } from 'react-native'
import { sumOf } from '#/billing/sumOf'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf, trk } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { shortDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type AdvancesHeld, getAdvancesHeld } from '../client'
import { MONEY_SOURCES } from '../rules/moneySources'

type Advance = AdvancesHeld['items'][number]

/**
 * Says what the money was taken for and when. A source of 'rental-deposit' with reference "R-12"
 * gives "Rental deposit R-12" before the date; without a source the reference stands alone, and
 * without either it reads "Paid on account".
 */
function originOf({ source, reference, receivedAt }: Advance): string {
  const label = source && MONEY_SOURCES[source]
  const origin = label
    ? [tr(label), reference].filter(Boolean).join(' ')
    : reference || tr('Paid on account')
  return `${origin} · ${shortDate(receivedAt)}`
}

/** Whoever reads the list must not take money off the dues that is off them already. */
function noteOf({ source, isTakenOff, isFree = false }: Advance): string {
  // Comes first, so an advance that is off the dues already gets this note whatever its source.
  // The text is translated only where it is shown.
  if (isTakenOff) return trk('Already taken off what they owe')
  // A missing `isFree` counts as false. Money on account, or free for the next bill, gets the
  // empty note: its group has no heading.
  return source && !isFree
    ? trk('Kept for an order, a job or a deposit. Not taken off what customers owe.')
    : ''
}

/** Money that customers have paid ahead and that no bill has used. */
export function AdvancesHeldList() {
  const t = useTheme()
  const { online } = useConnection()
  const noGst = useNoGst()
  const { data, error } = useLoad(getAdvancesHeld)
  // A failed read while online takes the whole card away, and the screen around it goes on without
  // it. Offline the card stays and says that it needs a connection.
  if (!data && error && online) return null
  const ink = { color: t.textPrimary }
  // The total in the head leaves out what is taken off the dues already, so that group shows a sum
  // of its own. With 50000 paise free and 20000 taken off, the head shows 50000 and the group
  // 20000. Looking at the first advance is enough, as all in a group share one note. `Map.groupBy`
  // keeps the order in which the notes first appear, and the server's order within each group.
  return (
    <Card>
      <View style={styles.head}>
        <Text style={[styles.title, ink]} role="heading">
          {tr('Advances held')}
        </Text>
        {data && data.count > 0 ? (
          <Money paise={data.totalPaise} style={[styles.title, ink]} />
        ) : null}
      </View>
      <Body dim>{tr('Paid ahead and not yet put against a bill.')}</Body>
      {!noGst && (
        <Body dim>
          {tr('An advance for a service may need GST when you receive it. Ask your CA.')}
        </Body>
      )}
      {!data && (
        <Body style={styles.state}>
          {online ? tr('Reading…') : trf('{0} needs a connection.', tr('Advances held'))}
        </Body>
      )}
      {data?.count === 0 && <Body style={styles.state}>{tr('No advances or deposits held.')}</Body>}
      {data &&
        [...Map.groupBy(data.items, noteOf)].map(([note, advances]) => (
          <View key={note} style={styles.group}>
            {advances[0]?.isTakenOff ? (
              <View style={styles.head}>
                <Body dim style={styles.words}>
                  {tr(note)}
                </Body>
                <Money
                  paise={sumOf(advances, ({ heldPaise }) => heldPaise)}
                  style={[styles.amount, ink]}
                />
              </View>
            ) : (
              note !== '' && <Body dim>{tr(note)}</Body>
            )}
            {advances.map((advance, at) => (
              <Row key={advance.paymentId} first={at === 0}>
                <View style={styles.words}>
                  <Body strong>{advance.customer ?? '—'}</Body>
                  <Body dim>{originOf(advance)}</Body>
                </View>
                <Money paise={advance.heldPaise} style={[styles.amount, ink]} />
              </Row>
            ))}
          </View>
        ))}
    </Card>
  )
}

/**
 * In a `head` row, `words` takes the width that the amount leaves, so a long note wraps beside the
 * sum.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 10, marginBottom: 4 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  state: { marginTop: 10 },
  group: { marginTop: 10 },
  words: { flex: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
