/*
 * Shows a card about access until somebody taps it away, and keeps that answer in a file on the
 * phone through accessNotice.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { markNoticeSeen, noticeSeen } from '../accessNotice'

/** Tells once on each phone that access is the owner's to choose. */
export function AccessNotice() {
  const t = useTheme()
  // Counts as seen until the file has been looked for, so the card does not flash up for those who
  // put it away.
  const { data: isSeen = true, setData } = useLoad(noticeSeen)
  if (isSeen) return null
  return (
    <Card style={{ borderColor: t.accent }}>
      <Body strong>{tr('Access is now fully in your hands')}</Body>
      <Body>
        {tr(
          'Open any person and choose exactly what they can do. Everyone keeps what they have today until you change it.',
        )}
      </Body>
      <View style={styles.button}>
        <Btn
          small
          label={tr('Got it')}
          onPress={() => {
            // Hides the card first, without waiting for the file. A failed write is swallowed in
            // markNoticeSeen, so nothing is left to catch here.
            setData(true)
            void markNoticeSeen()
          }}
        />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-start', marginTop: 10 } })
