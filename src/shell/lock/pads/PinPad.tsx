/*
 * Collects a PIN digit by digit and hands it to the caller: by itself at the last digit where
 * `size` is known, otherwise through the OK key. The digits and the busy flag are held twice, in
 * state for drawing and in a ref that the handlers read. `submit` blocks the keys until the
 * caller's promise settles, then empties the pad.
 */
import { type ReactNode, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { KEY_SIZE, OkKey, PinKey } from './PinKey'

/**
 * Without a known size, OK stays disabled below this many digits, and at least this many dots are
 * drawn.
 */
const SHORTEST = 4
const LONGEST = 6
const GAP = 16
const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'] as const

interface PinPadProps {
  title: string
  subtitle?: string
  error?: string | undefined
  disabled?: boolean
  /** Where it is known, the pad submits by itself. */
  size?: number | null
  /**
   * Awaited, so a returned promise keeps the pad busy until it settles; its value is ignored.
   */
  onSubmit: (pin: string) => unknown
  /** Tries what stands so far; the digits go when it was the PIN. */
  onTyped?: (pin: string) => Promise<boolean>
  footer?: ReactNode
}

export function PinPad({
  title,
  subtitle,
  error,
  disabled = false,
  size = null,
  onSubmit,
  onTyped,
  footer,
}: PinPadProps) {
  const t = useTheme()
  const [pin, setPin] = useState('')
  const [busy, setBusy] = useState(false)
  // Two quick presses can come before the pad is drawn again.
  const latest = useRef({ pin: '', busy: false })
  const idle = disabled || busy

  // Writes the ref together with the state. With the state alone, the second of two quick digits
  // would be added to the old text and replace the first.
  function show(next: string): void {
    latest.current.pin = next
    setPin(next)
  }

  function work(now: boolean): void {
    latest.current.busy = now
    setBusy(now)
  }

  async function submit(): Promise<void> {
    // Reads the ref, since a second press on OK may come before the key is drawn as disabled, and
    // would send the PIN twice.
    if (latest.current.busy) return
    work(true)
    try {
      // `press` calls this right after `show`, when the `pin` of this drawing still lacks the last
      // digit; the ref has it already.
      await onSubmit(latest.current.pin)
    } finally {
      // Runs after a failure too, so the next try starts from an empty pad with working keys.
      show('')
      work(false)
    }
  }

  // Does not set the busy flag, so typing goes on during the check. Without `onTyped`, or after a
  // miss, the digits stay.
  async function tryTyped(typed: string): Promise<void> {
    if (await onTyped?.(typed)) show('')
  }

  function press(digit: string): void {
    const before = latest.current
    // With a size of 4 a fifth digit is dropped; without a size, a seventh.
    if (disabled || before.busy || before.pin.length >= (size ?? LONGEST)) return
    const next = before.pin + digit
    show(next)
    // With a size of 5 the fifth digit submits, and nothing is tried before it. Without a size,
    // entries of 4 and 5 digits are tried quietly, as either may be the whole PIN, while 6 digits
    // wait for OK.
    if (size) {
      if (next.length === size) void submit()
    } else if (next.length >= SHORTEST && next.length < LONGEST) void tryTyped(next)
  }

  return (
    <View style={styles.pad}>
      <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
        {title}
      </Text>
      {subtitle ? (
        <Text style={[styles.subtitle, { color: t.textSecondary }]}>{subtitle}</Text>
      ) : null}
      <Dots typed={pin.length} size={size ?? Math.max(SHORTEST, pin.length)} />
      <Text role="alert" style={[styles.error, { color: t.danger }]}>
        {busy ? '' : error}
      </Text>
      <View style={styles.keys}>
        {DIGITS.map((digit) => (
          <PinKey key={digit} name={digit} idle={idle} onPress={() => press(digit)}>
            {digit}
          </PinKey>
        ))}
        <PinKey
          name={tr('Delete')}
          idle={idle}
          onPress={() => show(latest.current.pin.slice(0, -1))}
        >
          ⌫
        </PinKey>
        <PinKey name="0" idle={idle} onPress={() => press('0')}>
          0
        </PinKey>
        {size ? (
          <View style={styles.empty} />
        ) : (
          <OkKey
            ready={!idle && pin.length >= SHORTEST}
            busy={busy}
            spinner={<ActivityIndicator color={t.accentText} />}
            onPress={() => void submit()}
          />
        )}
      </View>
      {footer}
    </View>
  )
}

/**
 * Where the size is unknown the row grows with the entry: two digits fill 2 of 4 dots, five digits
 * fill 5 of 5. The spoken label gives the count, not the digits.
 */
function Dots({ typed, size }: { typed: number; size: number }) {
  const { accent, inputBorder } = useTheme()
  return (
    <View role="img" aria-label={trf('{0} digits entered', typed)} style={styles.dots}>
      {Array.from({ length: size }, (_, at) => {
        const colour = at < typed ? accent : 'transparent'
        const edge = at < typed ? accent : inputBorder
        return (
          <View key={at} style={[styles.dot, { backgroundColor: colour, borderColor: edge }]} />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  pad: { alignItems: 'center', paddingHorizontal: 20 },
  title: { fontFamily: fonts.heading, fontSize: 20, textAlign: 'center' },
  subtitle: {
    fontFamily: fonts.medium,
    fontSize: 13.5,
    lineHeight: 19,
    textAlign: 'center',
    marginTop: 6,
    maxWidth: 320,
  },
  dots: { flexDirection: 'row', gap: 14, marginTop: 18 },
  dot: { width: 14, height: 14, borderRadius: 7, borderWidth: 1.5 },
  error: {
    fontFamily: fonts.medium,
    fontSize: 13,
    lineHeight: 18,
    minHeight: 36,
    maxWidth: 320,
    textAlign: 'center',
    marginTop: 10,
    marginBottom: 6,
  },
  keys: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, width: 3 * KEY_SIZE + 2 * GAP },
  empty: { width: KEY_SIZE, height: KEY_SIZE },
})
