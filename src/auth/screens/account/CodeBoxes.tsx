import { useRef } from 'react'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { trf } from '#/i18n/tr'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { spreadCode } from '#/auth/rules/spreadCode'

interface CodeBoxesProps {
  boxes: readonly string[]
  onChange: (boxes: string[]) => void
  onSubmit: () => void
}

/** A box for each digit; the whole code can be pasted into any of them. */
export function CodeBoxes({ boxes, onChange, onSubmit }: CodeBoxesProps) {
  const t = useTheme()
  const inputs = useRef<(TextInputInstance | null)[]>([])

  const type = (at: number, text: string) => {
    // After a wrong code the last box still has the focus: what is typed there is its first digit.
    const isFirst = boxes.every((digit) => digit === '')
    const next = spreadCode(boxes, isFirst ? 0 : at, text)
    onChange(next.boxes)
    inputs.current[next.focus]?.focus()
  }

  return (
    <View style={styles.row}>
      {boxes.map((digit, at) => (
        <TextInput
          // The boxes never change their places.
          key={at}
          ref={(input) => void (inputs.current[at] = input)}
          // An effect may come after the first quick digit, and take the focus back.
          autoFocus={at === 0}
          aria-label={trf('Digit {0} of {1}', at + 1, boxes.length)}
          value={digit}
          onChangeText={(text) => type(at, text)}
          onKeyPress={({ nativeEvent }) => {
            // Nothing is left to delete here, so the box before is meant.
            if (nativeEvent.key === 'Backspace' && digit === '') inputs.current[at - 1]?.focus()
          }}
          onSubmitEditing={onSubmit}
          keyboardType="number-pad"
          autoComplete={at === 0 ? 'one-time-code' : 'off'}
          {...selectOnFocus()}
          style={[
            styles.box,
            {
              color: t.textPrimary,
              outlineColor: t.accent,
              backgroundColor: t.inputBg,
              borderColor: digit ? t.accent : t.inputBorder,
            },
            soft(t, 'press', digit !== ''),
          ]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginBottom: 13 },
  box: {
    flex: 1,
    maxWidth: 54,
    minWidth: 0,
    height: 54,
    borderWidth: 1,
    borderRadius: 8,
    textAlign: 'center',
    fontFamily: fonts.semibold,
    fontSize: 20,
  },
})
