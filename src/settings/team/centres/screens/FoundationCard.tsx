/*
 * Shows a centre's score beside a coloured word for its state, then a bullet for each blocker and
 * a row for each piece of evidence. Blockers, labels and details pass through serverSentence on
 * their way to the screen, while the score and the values appear as they came. A blocker's
 * sentence is also its React key, so the sentences of one centre have to differ.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { type Colour, fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { CentreFoundation } from '../client'

/**
 * Whatever is not one of the two known codes ends as Locked, so a status that this screen does not
 * know is not shown as ready.
 */
function stateOf(status: string): { word: string; colour: Colour } {
  if (status === 'ready') return { word: tr('Ready'), colour: 'success' }
  if (status === 'partial') return { word: tr('Partly ready'), colour: 'warning' }
  return { word: tr('Locked'), colour: 'danger' }
}

/** How ready a centre is, what is still to do, and the figures behind both. */
export function FoundationCard({ f }: { f: CentreFoundation }) {
  const t = useTheme()
  const { word, colour } = stateOf(f.status)
  // The colour depends on the theme of this render, so it cannot sit in the static styles.
  const figure = [styles.figure, { color: t.textPrimary }]
  return (
    <Card>
      <View style={styles.head}>
        <Text style={[styles.score, { color: t.textPrimary }]}>{f.readinessScore}</Text>
        <Text style={[styles.status, { color: t[colour] }]}>{word}</Text>
      </View>
      <View style={styles.blockers}>
        {f.blockers.map((blocker) => (
          <Body key={blocker}>{`• ${serverSentence(blocker, tr, trf)}`}</Body>
        ))}
      </View>
      {f.evidence.map(({ key, label, detail, value }) => (
        <Row key={key}>
          <View style={styles.words}>
            <Body strong>{serverSentence(label, tr, trf)}</Body>
            {detail ? <Body dim>{serverSentence(detail, tr, trf)}</Body> : null}
          </View>
          <Text style={figure}>{value}</Text>
        </Row>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 10, marginBottom: 6 },
  score: { fontFamily: fonts.bold, fontSize: 30 },
  status: { fontFamily: fonts.semibold, fontSize: textSize.body },
  blockers: { gap: 4, marginBottom: 10 },
  words: { flex: 1 },
  figure: { fontFamily: fonts.bold, fontSize: 17 },
})
