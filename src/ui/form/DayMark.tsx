import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { CalendarIcon } from '../icons/CalendarIcon'
import { Sheet } from '../surfaces/Sheet'
import { useTheme } from '../theme/theme'
import { Days } from './Days'

/** What the text beside it leaves free. */
export const DAY_MARK_WIDTH = 42

interface DayMarkProps {
  /** "YYYY-MM-DD", or what has been typed of it. */
  value: string | undefined
  onPick: ((day: string) => void) | undefined
}

/** At the end of a box in which a day can be typed: nobody has to know how it is written. */
export function DayMark({ value = '', onPick }: DayMarkProps) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Pressable
        role="button"
        aria-label={tr('Calendar')}
        hitSlop={6}
        onPress={() => setOpen(true)}
        style={styles.mark}
      >
        <CalendarIcon c={t.textSecondary} />
      </Pressable>
      <Sheet visible={isOpen} title={tr('Calendar')} onClose={() => setOpen(false)}>
        <Days
          value={value}
          onPick={(day) => {
            onPick?.(day)
            setOpen(false)
          }}
        />
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: DAY_MARK_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
