import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Words } from '#/ui/Words'

interface CardFootProps {
  busy: boolean
  /** Whether a press was booked nobody knows yet: it can no longer be declined. */
  isOpen?: boolean
  onDecline: () => void
  /** Said under the buttons, as long as something can be saved. */
  hint: string | false
  children: ReactNode
}

/** The buttons of a card that waits for an answer; to decline is always one of them. */
export function CardFoot({ busy, isOpen = false, onDecline, hint, children }: CardFootProps) {
  return (
    <>
      <View style={styles.buttons}>
        {children}
        {!isOpen && (
          <Btn flex={1} kind="ghost" label={tr('Decline')} disabled={busy} onPress={onDecline} />
        )}
      </View>
      {hint && !isOpen ? <Words tone="quiet">{hint}</Words> : null}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
})
