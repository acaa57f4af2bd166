/*
 * Draws up to two bands, one for change and one for missing codes, and keeps no state: a press
 * calls the owner, and the band goes once its value does.
 */
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Icon } from '#/sell/till/look/Icon'
import { useTheme } from '#/ui/theme/theme'
import { Band } from './Band'

interface SaleRemindersProps {
  /**
   * In paise. Zero draws nothing; 16200 reads as ₹162.00.
   */
  changePaise: number
  /**
   * Undefined hides the band. An empty list would still draw it, with no code named.
   */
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

/**
 * The tone names both colours: 'warning' takes the border from warning and the ground from
 * warningBg.
 */
function Reminder({ tone, text, onPress }: ReminderProps) {
  const t = useTheme()
  return (
    <Band
      text={text}
      ink={t.textPrimary}
      ground={{ borderWidth: 1, borderColor: t[tone], backgroundColor: t[`${tone}Bg`] }}
      end={<Icon name="close" size={18} color={t.textSecondary} />}
      onPress={onPress}
    />
  )
}
