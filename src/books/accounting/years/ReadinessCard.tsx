/*
 * Shows a readiness score, the state of each source behind it and whatever still stands in the
 * way, all from a single load. Placeholder rows hold the space until the answer comes, and the
 * card disappears if the first load fails.
 */
import { StyleSheet, Text, View } from 'react-native'
import { said } from '#/net/said'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { type Colour, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getFoundation } from '../client'

/**
 * The words are only marked for translation here and are translated when a row is drawn, since
 * this table is built once, when the module loads.
 */
const STATUS: Readonly<Record<string, [word: string, tone: Colour]>> = {
  ready: [trk('Ready'), 'success'],
  partial: [trk('Partly'), 'warning'],
  missing: [trk('books|Missing'), 'danger'],
  locked: [trk('Locked'), 'warning'],
}

/** How far the books can be believed. */
export function ReadinessCard() {
  const t = useTheme()
  const { data, error } = useLoad(getFoundation)
  // A failed load hides the card only when there is nothing to show. If data from an earlier
  // answer is still held, it stays.
  if (error && !data) return null
  return (
    <View style={styles.card}>
      <Label>{tr('ARE THE BOOKS READY')}</Label>
      {data ? (
        <Card>
          <Row
            strong
            label={tr('Readiness')}
            value={`${data.readinessScore}%`}
            tone={data.blockers.length > 0 ? 'warning' : 'success'}
          />
          {data.sourceCoverage.map(({ id, label, status }) => {
            // A status outside the table is shown as its own word in the warning colour, so an
            // unexpected value doesn't break the row.
            const [word, tone] = STATUS[status] ?? [status, 'warning' as const]
            return <Row key={id} label={said(label)} value={tr(word)} tone={tone} />
          })}
          {data.blockers.map((blocker) => (
            <Text key={blocker} style={[styles.blocker, { color: t.warning }]}>
              {`• ${said(blocker)}`}
            </Text>
          ))}
        </Card>
      ) : (
        <LoadingRows rows={1} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: 16 },
  blocker: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 6 },
})
