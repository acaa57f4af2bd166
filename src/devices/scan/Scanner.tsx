import { useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { vibrate } from '#/platform/vibrate'
import { Btn } from '#/ui/page/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'
import { TYPES } from './codeTypes'
import { cameraProblem, type CameraUse } from './useCamera'
import { useCodeReader } from './useCodeReader'

/** What the caller makes of the codes. */
export interface CodeAnswers {
  /**
   * Answers at once with the text to show (the empty one shows the code), or with null when the code is
   * of no use.
   */
  onCode: (code: string) => string | null
  /** Goes on after a code that was taken. */
  continuous?: boolean | undefined
  /** What to say of a code that is of no use. */
  miss?: ((code: string) => string) | undefined
  /** A line that the caller keeps up to date, such as a total. */
  status?: string | undefined
}

interface ScannerProps extends CodeAnswers {
  camera: CameraUse
  onClose: () => void
}

export function Scanner({
  camera: use,
  onCode,
  continuous = false,
  miss = (code) => trf('No item with code {0}', code),
  status,
  onClose,
}: ScannerProps) {
  const t = useTheme()
  const [last, setLast] = useState<{ text: string; isTaken: boolean } | null>(null)
  const [count, setCount] = useState(0)
  // A busy phone hands over several codes at once, and the box of a phone has four.
  const isDone = useRef(false)
  const reader = useCodeReader((code) => {
    if (isDone.current) return
    const answer = onCode(code)
    const isTaken = answer !== null
    setLast({ text: isTaken ? answer || code : miss(code), isTaken })
    if (isTaken) vibrate(60)
    else vibrate(60, 80, 60)
    if (!isTaken) return
    setCount((before) => before + 1)
    if (continuous) return
    isDone.current = true
    onClose()
  })
  const { camera, state } = use
  return (
    <View style={styles.column}>
      <View
        style={[styles.frame, { backgroundColor: t.surface2, borderColor: t.divider }]}
        onLayout={reader.onLayout}
      >
        {camera && state === 'granted' ? (
          <camera.CameraView types={TYPES} onRead={reader.onRead} />
        ) : (
          <Text style={[styles.problem, { color: t.textSecondary }]}>{cameraProblem(use)}</Text>
        )}
      </View>
      <View style={styles.result} aria-live="polite">
        <Text
          style={[
            styles.text,
            { color: !last ? t.textSecondary : last.isTaken ? t.success : t.danger },
          ]}
        >
          {last?.text ??
            (continuous
              ? tr('Hold each packet up to the camera. Every new packet adds one.')
              : tr('Point the camera at the barcode.'))}
        </Text>
        {status ? <Text style={[styles.status, { color: t.textPrimary }]}>{status}</Text> : null}
        {continuous && count > 0 && (
          <Text style={[styles.count, { color: t.textSecondary }]}>
            {trf('{0} scanned', count)}
          </Text>
        )}
      </View>
      <Btn label={tr('Done')} onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1, gap: 14 },
  frame: {
    flex: 1,
    borderWidth: 1,
    borderRadius: 18,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  problem: {
    fontFamily: fonts.medium,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    padding: 24,
    maxWidth: 380,
  },
  result: { minHeight: 64, gap: 4, alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: fonts.semibold, fontSize: 16, lineHeight: 22, textAlign: 'center' },
  status: { fontFamily: fonts.bold, fontSize: 16, textAlign: 'center' },
  count: { fontFamily: fonts.medium, fontSize: 13 },
})
