/*
 * Draws the top of the home page: the logo, the shop's name over the date, the theme button and
 * the bell. A blank name gives way to a general title. The bell is a component of its own, so its
 * hook for unread alerts runs here only when there is a handler to open them.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { istDate } from '#/ui/dates'
import { Headline } from '#/ui/Headline'
import { AnimatedLogo } from '#/ui/icons/AnimatedLogo'
import { Bell } from '#/ui/icons/Bell'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { soft, useTheme } from '#/ui/theme/theme'
import { useShopName } from '#/billing/useSeller'
import { useUnreadAlerts } from './useUnreadAlerts'

interface HomeHeadProps {
  now: number
  online: boolean
  onAlerts: (() => void) | undefined
}

/** Whose shop it is, and which day. */
export function HomeHead({ now, online, onAlerts }: HomeHeadProps) {
  // The row starts 10 below what the system keeps for its status bar: an inset of 47 gives a
  // padding of 57.
  const safe = useSafeAreaInsets()
  return (
    <View style={[styles.row, { paddingTop: safe.top + 10 }]}>
      <AnimatedLogo size={32} />
      <Headline
        title={useShopName() || tr('Your business')}
        titleLines={1}
        sub={istDate(now, { day: 'numeric', month: 'short', year: 'numeric' })}
      />
      <ThemeStatusButton />
      {onAlerts && <AlertsBell online={online} onPress={onAlerts} />}
    </View>
  )
}

/**
 * Unread alerts show as a dot and are also told in the label, because a screen reader gets nothing
 * from the dot.
 */
function AlertsBell({ online, onPress }: { online: boolean; onPress: () => void }) {
  const t = useTheme()
  const hasUnread = useUnreadAlerts(online)
  // The bell is 30 wide, and the hitSlop of 10 on each side makes it 50 to the finger.
  return (
    <Pressable
      role="button"
      aria-label={hasUnread ? tr('Alerts, some unread') : tr('Alerts')}
      onPress={onPress}
      hitSlop={10}
      style={({ pressed }) => [
        styles.bell,
        { backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    >
      <Bell c={t.textSecondary} s={16} />
      {hasUnread && <View style={[styles.dot, { backgroundColor: t.accent }]} />}
    </Pressable>
  )
}

/**
 * The width of 1180 and the padding of 16 match those of the wide dashboard, so the head lines up
 * with the columns under it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    width: '100%',
    maxWidth: 1180,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingBottom: 10,
  },
  bell: {
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { position: 'absolute', top: 0, right: 0, width: 9, height: 9, borderRadius: 5 },
})
