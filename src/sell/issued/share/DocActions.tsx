import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import { PushButton } from '../../../ui/PushButton'
import { Sheet } from '../../../ui/surfaces/Sheet'
import { SheetScroll } from '../../../ui/surfaces/SheetScroll'
import { fonts, ripple, slop, soft, useTheme } from '../../../ui/theme/theme'
import type { DocRef } from '../types'
import { docText, hasFile, linkable } from './docRef'
import { ShareSheet } from './ShareSheet'
import { useFileActions } from './useFileActions'

export interface DocMenuRow {
  label: string
  onPress: () => void
  danger?: boolean | undefined
}

interface DocActionsProps {
  doc: DocRef
  /** Absent where the document may not be edited. */
  onEdit?: (() => void) | undefined
  /** What else the screen can do with it. */
  menu?: readonly DocMenuRow[] | undefined
  /** "dots" is a single button, for a row of a list. */
  variant?: 'bar' | 'dots'
}

/** What can be done with an issued document, wherever one is shown. */
export function DocActions({ doc, onEdit, menu = [], variant = 'bar' }: DocActionsProps) {
  const t = useTheme()
  const [open, setOpen] = useState<'share' | 'menu' | null>(null)
  const { isRunning, run } = useFileActions(doc)
  const close = () => setOpen(null)
  const share = () => setOpen('share')
  const print = hasFile(doc) ? () => void run('print') : null

  const rows: DocMenuRow[] = []
  if (variant === 'dots') {
    rows.push({ label: tr('Share'), onPress: share })
    if (print) rows.push({ label: tr('Print'), onPress: print })
    if (onEdit) rows.push({ label: tr('Edit'), onPress: onEdit })
  }
  rows.push(...menu)
  if (linkable(doc)) rows.push({ label: tr('Share as image'), onPress: () => void run('image') })
  if (hasFile(doc)) rows.push({ label: tr('Save or share PDF'), onPress: () => void run('pdf') })

  const button = (label: string, onPress: () => void, fill?: string) => (
    <PushButton
      label={label}
      onPress={onPress}
      disabled={isRunning}
      ink={fill ? t.act.onAct : t.textPrimary}
      faded={0.6}
      style={(pressed) => [
        styles.button,
        { backgroundColor: fill ?? t.chipBg, borderColor: fill ?? t.cardBorder },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    />
  )
  const dots = rows.length > 0 && (
    <Pressable
      role="button"
      aria-label={tr('More actions')}
      hitSlop={slop.chip}
      onPress={() => setOpen('menu')}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.dots, variant === 'bar' && [styles.barDots, { borderColor: t.cardBorder }]]}
    >
      <Text style={[styles.dotsText, { color: t.textSecondary }]}>⋮</Text>
    </Pressable>
  )

  return (
    <>
      {variant === 'dots' ? (
        dots
      ) : (
        <View style={styles.bar}>
          {button(isRunning ? tr('Working…') : tr('Share'), share, t.act.share)}
          {print && button(tr('Print'), print, t.act.print)}
          {onEdit && button(tr('Edit'), onEdit)}
          {dots}
        </View>
      )}
      {open === 'menu' && (
        <Sheet visible title={docText(doc)} onClose={close}>
          <SheetScroll>
            {rows.map(({ label, onPress, danger }) => (
              <Pressable
                key={label}
                role="button"
                android_ripple={ripple(t.textPrimary)}
                onPress={() => {
                  close()
                  onPress()
                }}
                style={[styles.row, { borderBottomColor: t.divider }]}
              >
                <Text style={[styles.label, { color: danger ? t.act.delete : t.textPrimary }]}>
                  {label}
                </Text>
              </Pressable>
            ))}
          </SheetScroll>
        </Sheet>
      )}
      {open === 'share' && <ShareSheet visible doc={doc} onClose={close} />}
    </>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 8 },
  button: {
    flex: 1,
    minHeight: 48,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 8,
    borderWidth: 1,
  },
  dots: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  barDots: { height: 48, borderWidth: 1, borderRadius: 8 },
  dotsText: { fontFamily: fonts.bold, fontSize: 20 },
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  label: { fontFamily: fonts.semibold, fontSize: 15 },
})
