/*
 * Draws a row of large buttons for the tasks a member may begin, one for each handler that is
 * given. The handlers are the only switch: the caller leaves one out and its button is gone. All
 * share the look built by `tile` and the icon over label of `Face`, so a new action needs only a
 * handler and one more block in the row.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { homeCountry } from '#/net/country'
import { AiPressable } from '#/shell/consent/AiPressable'
import { Camera } from '#/ui/icons/Camera'
import { Plus } from '#/ui/icons/Plus'
import { fonts, soft, useTheme } from '#/ui/theme/theme'

/** Each is left out for whoever may not do it. */
interface QuickActionsProps {
  /**
   * This and `onTables` are both drawn as the main tile, so a caller that gives both gets two
   * filled tiles side by side.
   */
  onNewInvoice?: (() => void) | undefined
  /** What a waiter begins instead. */
  onTables?: (() => void) | undefined
  /**
   * Goes to AiPressable as `onGo` with the kind "scan", while the others are plain `onPress`
   * handlers.
   */
  onScanDocument?: (() => void) | undefined
  onGotPaid?: (() => void) | undefined
}

/** What is begun most often. */
export function QuickActions({
  onNewInvoice,
  onTables,
  onScanDocument,
  onGotPaid,
}: QuickActionsProps) {
  const t = useTheme()
  // Gives props to spread on a pressable. The style is a function of `pressed`, so the shadow and
  // the opacity change under the finger without any state here. The main tile takes the accent for
  // its border too, so that no pale edge shows around it.
  const tile = (isMain = false) => ({
    role: 'button' as const,
    style: ({ pressed }: { pressed: boolean }) => [
      styles.tile,
      isMain
        ? { backgroundColor: t.accent, borderColor: t.accent }
        : { backgroundColor: t.surface, borderColor: t.cardBorder },
      soft(t, pressed ? 'press' : 'raiseSm'),
      pressed && styles.pressed,
    ],
  })
  // An empty row would still keep its bottom margin of 20 and leave a gap on the screen.
  if (!onNewInvoice && !onTables && !onScanDocument && !onGotPaid) return null
  return (
    <View style={styles.row}>
      {onNewInvoice && (
        <Pressable {...tile(true)} onPress={onNewInvoice}>
          <Face label={tr('New Invoice')} ink={t.accentText}>
            <Plus c={t.accentText} s={22} />
          </Face>
        </Pressable>
      )}
      {onTables && (
        <Pressable {...tile(true)} onPress={onTables}>
          <Face label={tr('Tables · take orders')} ink={t.accentText}>
            <Plus c={t.accentText} s={22} />
          </Face>
        </Pressable>
      )}
      {onScanDocument && (
        <AiPressable {...tile()} kind="scan" aria-label={tr('Scan Document')} onGo={onScanDocument}>
          <Face label={tr('Scan')} ink={t.textPrimary}>
            <Camera c={t.accentInk} s={22} />
          </Face>
        </AiPressable>
      )}
      {onGotPaid && (
        <Pressable {...tile()} onPress={onGotPaid}>
          <Face label={tr('Got paid')} ink={t.textPrimary}>
            <Text style={[styles.sign, { color: t.accentInk }]} aria-hidden>
              {homeCountry().money.symbol}
            </Text>
          </Face>
        </Pressable>
      )}
    </View>
  )
}

/**
 * Returns a fragment and no view of its own, so the tile's `gap` and centring apply to the icon
 * and the label directly.
 */
function Face({ label, ink, children }: { label: string; ink: string; children: ReactNode }) {
  return (
    <>
      <View style={styles.icon}>{children}</View>
      <Text numberOfLines={2} style={[styles.label, { color: ink }]}>
        {label}
      </Text>
    </>
  )
}

/**
 * `flex: 1` shares the width among however many tiles there are. The icon box and the line of the
 * currency sign are both 26 high, so the labels of one line stand level whether a tile has an icon
 * or a sign.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, marginBottom: 20 },
  tile: {
    flex: 1,
    minHeight: 76,
    paddingVertical: 12,
    paddingHorizontal: 8,
    gap: 6,
    borderWidth: 1,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.9 },
  icon: { height: 26, justifyContent: 'center' },
  sign: { fontFamily: fonts.semibold, fontSize: 21, lineHeight: 26 },
  label: { fontFamily: fonts.semibold, fontSize: 13, textAlign: 'center' },
})
