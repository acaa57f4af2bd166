/*
 * Gives customers and quotations the same card: a title, an optional Send/Skip chip and whatever
 * children the caller adds. It holds no state; a press on the chip calls onToggle, and the new
 * choice returns as isChosen.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'

export interface Choice {
  /** Undefined where nothing is sent from here. */
  isChosen: boolean | undefined
  onToggle: () => void
}

interface ReminderCardProps extends Choice {
  title: string
  children?: ReactNode
}

/** One customer who can be left out before all are reminded. */
export function ReminderCard({ title, isChosen, onToggle, children }: ReminderCardProps) {
  // The test is against undefined and not for truth, because false must still show a "Skip" chip,
  // or a customer left out could not be put back.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Body strong style={styles.title}>
          {title}
        </Body>
        {isChosen !== undefined && (
          <Chip label={isChosen ? tr('Send') : tr('Skip')} active={isChosen} onPress={onToggle} />
        )}
      </View>
      {children}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1 },
})
