/*
 * Draws a card for each line of a booking with three boxes for how much came back, is damaged or
 * is missing. It holds no state: the counts come from the caller, and each keystroke hands back a
 * whole new list. The texts are passed on as typed, without checking or adding up.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { RentalBooking, ReturnedLine } from '../../rules/booking'

/**
 * The first of each pair is a key of ReturnedLine, used both to read the count and to write it.
 */
const COUNTED = [
  ['back', trk('Came back')],
  ['damaged', trk('Damaged')],
  ['missing', trk('Missing')],
] as const

interface ReturnCountsProps {
  booking: RentalBooking
  /**
   * Matched to booking.lines by position, not by id, so the two lists must keep the same order.
   */
  counts: readonly ReturnedLine[]
  onChange: (counts: readonly ReturnedLine[]) => void
  disabled: boolean
}

/** Of each line how much is back, broken and gone. */
export const ReturnCounts = ({ booking, counts, onChange, disabled }: ReturnCountsProps) =>
  booking.lines.map(({ name, quantity }, at) => {
    // Stands in when the list of counts is shorter than the booking's lines, so that the boxes
    // start empty instead of failing.
    const count = counts[at] ?? { back: '', damaged: '', missing: '' }
    return (
      <Card key={at} gap={6}>
        <Body strong>{trf('{0} out', `${name || tr('Item')} × ${quantity}`)}</Body>
        <Words>{tr('Back / damaged / missing')}</Words>
        <View style={styles.row}>
          {COUNTED.map(([field, label]) => (
            <Input
              key={field}
              placeholder={tr(label)}
              value={count[field]}
              onChangeText={(text) =>
                onChange(counts.toSpliced(at, 1, { ...count, [field]: text }))
              }
              editable={!disabled}
              maxLength={12}
              keyboardType="decimal-pad"
              style={styles.box}
            />
          ))}
        </View>
      </Card>
    )
  })

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  box: { flex: 1, minWidth: 0 },
})
