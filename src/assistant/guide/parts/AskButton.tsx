/*
 * Draws the floating button that opens the guide, with its word on the home screen and as a bare
 * picture elsewhere. It follows two outside stores, the guide's shell for the screen on top and
 * the typing state, and disappears while a page hides it or a field being typed in lies beneath
 * it.
 */
import { useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { isTypedAt, onTyping } from '#/platform/typing'
import { AskMark } from '#/ui/icons/AskMark'
import { useAskBottom, useAskHidden } from '#/ui/page/askRoom'
import { fonts, soft, textSize, useTheme } from '#/ui/theme/theme'
import { guideShell, onGuideShell } from '../guideShell'

/**
 * Both measures serve the style and the `isTypedAt` check, so the place that is tested moves along
 * with the button.
 */
const EDGE = 14
const SIZE = 44

/** Floats over every screen that does not need its place. */
export function AskButton({ onPress }: { onPress: () => void }) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // `guideShell` returns the same object until `setGuideShell` replaces it, which
  // `useSyncExternalStore` needs: a new object on each call would make it render without end.
  const { top } = useSyncExternalStore(onGuideShell, guideShell, guideShell)
  // Over a list its word would hide an amount. Whoever has seen it at home knows the picture.
  const isWhole = top.name === 'home'
  const bottom = useAskBottom(safe.bottom)
  // The snapshot is a plain boolean, so typing draws the button anew only when the answer flips.
  const isInTheWay = useSyncExternalStore(
    onTyping,
    () => isTypedAt({ right: EDGE, bottom, size: SIZE }),
    () => false,
  )
  // `useAskHidden` is a hook and has to stay first: after `isInTheWay ||` it would be skipped on
  // some renders, and React needs the same hooks each time.
  if (useAskHidden() || isInTheWay) return null
  return (
    <Pressable
      role="button"
      testID="ask-guide"
      aria-label={tr('Ask how to do anything')}
      accessibilityHint={tr('Ask where something is, or ask me to fill it in')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        isWhole && styles.whole,
        {
          bottom,
          backgroundColor: t.accent,
          opacity: pressed ? 0.88 : 1,
        },
        soft(t, 'raise', true),
      ]}
    >
      <AskMark c={t.accentText} />
      {isWhole && <Text style={[styles.label, { color: t.accentText }]}>{tr('Ask')}</Text>}
    </Pressable>
  )
}

/**
 * The sizes are minimums, so the pill grows with its word, and half of `SIZE` as radius makes the
 * bare picture a circle.
 */
const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    right: EDGE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
    minWidth: SIZE,
    minHeight: SIZE,
    borderRadius: SIZE / 2,
  },
  whole: { paddingHorizontal: 15 },
  label: { fontFamily: fonts.bold, fontSize: textSize.button },
})
