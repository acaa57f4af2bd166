/*
 * Draws the two sign-in tabs and reports a press through onTab. The chosen tab is the parent's
 * state, so the underline moves only when a new tab prop comes back.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { LoginTab } from './useLogin'

interface LoginTabsProps {
  tab: LoginTab
  onTab: (tab: LoginTab) => void
}

export function LoginTabs({ tab, onTab }: LoginTabsProps) {
  const t = useTheme()
  // The const assertion keeps each key a literal, 'email' or 'otp', so onTab(key) fits LoginTab;
  // plain strings wouldn't compile.
  const tabs = [
    { key: 'email', label: tr('Email / Mobile') },
    { key: 'otp', label: tr('Use OTP') },
  ] as const
  return (
    <View role="tablist" style={[styles.row, { borderBottomColor: t.divider }]}>
      {tabs.map(({ key, label }) => {
        const active = key === tab
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={active}
            onPress={() => onTab(key)}
            style={[styles.tab, { borderBottomColor: active ? t.accent : 'transparent' }]}
          >
            <Text style={[styles.label, { color: active ? t.accentInk : t.textSecondary }]}>
              {label}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

/**
 * The tab's marginBottom of -1 pulls its 2-wide underline down over the row's 1-wide border, so
 * the accent covers the divider; the other tab's transparent border lets it show through.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, marginBottom: 16 },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    marginBottom: -1,
  },
  label: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
