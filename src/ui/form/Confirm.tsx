import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useSeenToEnd } from '../surfaces/ScrollAround'
import { fonts, useTheme } from '../theme/theme'
import { Button } from './Button'

interface ConfirmProps {
  text: string
  confirmLabel: string
  onConfirm: () => void
  onCancel: () => void
  busy?: boolean | undefined
  busyLabel?: string | undefined
  danger?: boolean | undefined
  /** What is still to be filled in before it is confirmed. */
  children?: ReactNode
}

/** Asks once more, in its place on the screen. */
export function Confirm({
  text,
  confirmLabel,
  onConfirm,
  onCancel,
  busy = false,
  busyLabel,
  danger = false,
  children,
}: ConfirmProps) {
  const t = useTheme()
  // It is longer than the button in whose place it stands.
  const box = useSeenToEnd()
  return (
    <View
      ref={box}
      collapsable={false}
      style={[styles.box, { backgroundColor: t.chipBg, borderColor: danger ? t.danger : t.accent }]}
    >
      <Text style={[styles.text, { color: t.textPrimary }]}>{text}</Text>
      {children}
      <View style={styles.buttons}>
        <View style={styles.button}>
          <Button label={tr('Not now')} kind="ghost" disabled={busy} onPress={onCancel} />
        </View>
        <View style={styles.button}>
          <Button
            label={confirmLabel}
            kind={danger ? 'danger' : 'primary'}
            busy={busy}
            busyLabel={busyLabel}
            onPress={onConfirm}
          />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 12, padding: 13, marginTop: 12 },
  text: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18 },
  // The buttons bring 8 of the 12 above themselves.
  buttons: { flexDirection: 'row', gap: 10, marginTop: 4 },
  button: { flex: 1 },
})
