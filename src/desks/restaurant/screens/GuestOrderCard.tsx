/*
 * Lists the dishes guests have ordered themselves and asks the staff to accept or decline them
 * together. The card changes nothing itself: both answers go to the parent through onAccept and
 * onDecline.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { RestItem } from '#/store/records/restaurant'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { useTheme } from '#/ui/theme/theme'

interface GuestOrderCardProps {
  /**
   * The heading counts these entries and not portions: 3 × naan and 1 × soup read as 2 items.
   */
  dishes: readonly RestItem[]
  /**
   * While one answer is being worked on, Accept shows it and Decline is disabled, so the two
   * cannot cross.
   */
  busy: boolean
  onAccept: () => void
  onDecline: () => void
}

/** What the guests have ordered from the table's code. Nothing of it is cooked before somebody accepts it. */
export function GuestOrderCard({ dishes, busy, onAccept, onDecline }: GuestOrderCardProps) {
  const t = useTheme()
  return (
    <Card style={{ borderColor: t.danger }}>
      <Body strong>{trf('Guest ordered from the table QR ({0} items)', dishes.length)}</Body>
      {dishes.map(({ id, qty, name, note }) => (
        <Body key={id}>{[`${qty} × ${name}`, note].filter(Boolean).join(' — ')}</Body>
      ))}
      <View style={styles.buttons}>
        <View style={styles.half}>
          <Btn label={tr('Accept & send KOT')} busy={busy} onPress={onAccept} />
        </View>
        <View style={styles.half}>
          <Btn danger ghost label={tr('Decline')} disabled={busy} onPress={onDecline} />
        </View>
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
})
