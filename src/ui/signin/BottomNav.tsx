/*
 * Draws a tab bar fixed to the bottom of its parent, with a round button that stands out over its
 * top edge. It keeps no selection of its own: the active name comes in as a prop, a press goes out
 * through a callback, and the highlight moves when the parent passes the new name back. The one
 * state held here is the keyboard's height, which takes the whole bar away while the keyboard is
 * up. The round button has two forms, chosen by whether a voice callback is given.
 */
import { type ComponentType, useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { keyboardHeight, onKeyboardHeight } from '#/platform/keyboard'
import { AiPressable } from '#/shell/consent/AiPressable'
import { HomeIcon } from '../icons/HomeIcon'
import type { IconProps } from '../icons/IconProps'
import { InvoicesIcon } from '../icons/InvoicesIcon'
import { ItemsIcon } from '../icons/ItemsIcon'
import { MenuIcon } from '../icons/MenuIcon'
import { Mic } from '../icons/Mic'
import { Plus } from '../icons/Plus'
import { fonts, soft, type ThemeTokens } from '../theme/theme'
import { Fitted } from '../Fitted'

/** The bar's height above the safe-area bottom. */
const BOTTOM_NAV = 74

/** Width and height of the voice button. */
const MIC = 58

/**
 * These keys go to onTab and are compared with the active name; the words on show are chosen apart
 * from them, so 'account' is labelled Menu.
 */
type Tab = 'home' | 'invoices' | 'items' | 'account'

interface BottomNavProps {
  t: ThemeTokens
  /** The screen on show; one that is no tab lights none. */
  active: string
  /**
   * Called on every press of a tab, also of the one already lit.
   */
  onTab: (tab: Tab) => void
  /** Undefined while nothing can be spoken: the button then adds by hand. */
  onMic: (() => void) | undefined
  /**
   * Reached by a long press while onMic is given, and by a plain press when it is not.
   */
  onAdd: () => void
  /** What the shop calls its items. */
  itemsLabel?: string
}

/**
 * The state starts from keyboardHeight rather than from zero, so that a bar mounted while the
 * keyboard is open need not wait for the next change to hide.
 */
function useKeyboardShown(): boolean {
  const [height, setHeight] = useState(keyboardHeight)
  // What onKeyboardHeight returns becomes the effect's cleanup; the empty list keeps one
  // subscription for the life of the bar.
  useEffect(() => onKeyboardHeight(setHeight), [])
  return height > 0
}

/** The full application's tabs, with the round button for voice billing above their middle. */
export function BottomNav({ t, active, onTab, onMic, onAdd, itemsLabel }: BottomNavProps) {
  const safe = useSafeAreaInsets()
  // The hook runs on every render and only its result is tested. Any hook added below this return
  // would be skipped while the keyboard is up, which React does not allow.
  if (useKeyboardShown()) return null
  // A plain function, not a component: a component defined in here would be a new type on each
  // render, and React would mount the tabs afresh.
  const tab = (key: Tab, label: string, Icon: ComponentType<IconProps>) => (
    <TabButton t={t} label={label} Icon={Icon} on={key === active} onPress={() => onTab(key)} />
  )
  const round = ({ pressed }: { pressed: boolean }) => [
    styles.mic,
    { backgroundColor: t.mic, borderColor: t.micRing, opacity: pressed ? 0.88 : 1 },
    t.soft ? soft(t, 'raise', true) : styles.micShadow,
  ]
  // The button's place starts 42 above the inset and is 58 high, so it ends at 100, which is 26
  // above the bar's 74. The gap of 52 and the 3 of margin on the tab at each side make 58, the
  // button's own width.
  return (
    <View style={[styles.place, { height: BOTTOM_NAV + safe.bottom }]}>
      <View
        role="tablist"
        style={[
          styles.bar,
          { backgroundColor: t.surface, paddingBottom: safe.bottom },
          soft(t, 'bar'),
          { borderTopColor: t.divider },
        ]}
      >
        {tab('home', tr('Dashboard'), HomeIcon)}
        {tab('invoices', tr('Invoices'), InvoicesIcon)}
        <View style={styles.gap} />
        {tab('items', itemsLabel ?? tr('Items'), ItemsIcon)}
        {tab('account', tr('Menu'), MenuIcon)}
      </View>
      {/* Switched off the button is half clear; the bar's edge must not show through it. */}
      <View style={[styles.micPlace, { bottom: safe.bottom + 42, backgroundColor: t.surface }]}>
        {onMic ? (
          <AiPressable
            kind="voice"
            aria-label={tr('Speak an invoice')}
            accessibilityHint={tr('Add transaction')}
            onGo={onMic}
            onLongPress={onAdd}
            style={round}
          >
            <Mic c={t.onMic} s={26} />
          </AiPressable>
        ) : (
          <Pressable role="button" aria-label={tr('Add transaction')} onPress={onAdd} style={round}>
            <Plus c={t.onMic} s={26} />
          </Pressable>
        )}
      </View>
    </View>
  )
}

interface TabButtonProps {
  t: ThemeTokens
  label: string
  Icon: ComponentType<IconProps>
  on: boolean
  onPress: () => void
}

function TabButton({ t, label, Icon, on, onPress }: TabButtonProps) {
  // One colour for icon and label, so that both change together with the selection.
  const ink = on ? t.accentInk : t.textSecondary
  return (
    <Pressable
      role="tab"
      aria-label={label}
      aria-selected={on}
      onPress={onPress}
      style={[
        styles.tab,
        on && { backgroundColor: t.soft ? t.surface : t.accentSoft },
        on && soft(t, 'raiseSm'),
      ]}
    >
      <View style={styles.well}>
        <Icon c={ink} />
      </View>
      <Fitted
        least={0.8}
        style={[styles.label, { color: ink, fontFamily: on ? fonts.semibold : fonts.medium }]}
      >
        {label}
      </Fitted>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-around',
    paddingTop: 9,
    paddingHorizontal: 8,
    borderTopWidth: 1,
  },
  gap: { width: 52 },
  tab: {
    flex: 1,
    minWidth: 52,
    minHeight: 44,
    alignItems: 'center',
    marginHorizontal: 3,
    paddingTop: 5,
    paddingBottom: 4,
    gap: 3,
    borderRadius: 8,
  },
  well: { paddingHorizontal: 12, paddingVertical: 2 },
  label: { fontSize: 12, textAlign: 'center' },
  micPlace: {
    position: 'absolute',
    left: '50%',
    width: MIC,
    height: MIC,
    marginLeft: -MIC / 2,
    borderRadius: MIC / 2,
  },
  mic: {
    width: MIC,
    height: MIC,
    borderRadius: MIC / 2,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  micShadow: { boxShadow: '0px 2px 4px rgba(0,0,0,0.14)' },
})
