import { Pressable, StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Icon } from '#/sell/till/look/Icon'
import { fonts, ripple, useTheme } from '#/ui/theme/theme'

interface SaleRemindersProps {
  changePaise: number
  missed: readonly string[] | undefined
  onChangeGiven: () => void
  onMissedSeen: () => void
}

/** What a cashier still has in hand while the next goods are scanned. Each stays until it is pressed. */
export function SaleReminders({ changePaise, missed, ...on }: SaleRemindersProps) {
  return (
    <>
      {changePaise > 0 && (
        <Reminder
          tone="success"
          text={trf('Last sale: change {0}', formatPaise(changePaise))}
          onPress={on.onChangeGiven}
        />
      )}
      {missed && (
        <Reminder
          tone="warning"
          text={trf('Not on the bill: {0}', missed.join(', '))}
          onPress={on.onMissedSeen}
        />
      )}
    </>
  )
}

interface ReminderProps {
  tone: 'success' | 'warning'
  text: string
  onPress: () => void
}

function Reminder({ tone, text, onPress }: ReminderProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.box, { borderColor: t[tone], backgroundColor: t[`${tone}Bg`] }]}
    >
      <Text style={[styles.text, { color: t.textPrimary }]} aria-live="polite">
        {text}
      </Text>
      <Icon name="close" size={18} color={t.textSecondary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 48,
    borderWidth: 1,
    borderRadius: 12,
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  text: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: 15, lineHeight: 21 },
})
