import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, TextInput, type TextInputInstance, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import { selectOnFocus } from '../../../platform/selectOnFocus'
import { selectText } from '../../../platform/selectText'
import { onStrayKeys } from '../../../platform/strayKeys'
import { fonts, ripple, soft, useTheme } from '../../../ui/theme/theme'
import { Icon } from '../look/Icon'
import { useSteady } from '../look/useSteady'
import { useSettled } from './useSettled'

interface SearchRowProps {
  /** Told once the typing has paused. */
  onSearch: (text: string) => void
  /** Enter, which a barcode reader presses too. */
  onEnter: (text: string) => void
  /** Another number empties the field. */
  clears?: number
  /** Another value: something was found and taken, so that the next key begins a new search. */
  taken?: unknown
  disabled?: boolean
  /** In place of the sale screen's words; also the spoken name. */
  hint?: string
  /** Shown inside the box where the camera can scan. */
  onScan?: (() => void) | undefined
}

/** Where items are searched by name and codes are typed or read. */
export function SearchRow({
  onSearch,
  onEnter,
  clears = 0,
  taken,
  disabled = false,
  hint,
  onScan,
}: SearchRowProps) {
  const t = useTheme()
  const [text, setText] = useState('')
  // While drawing, so that the emptied field is in the same picture as the scanned line.
  const [cleared, setCleared] = useState(clears)
  if (clears !== cleared) {
    setCleared(clears)
    setText('')
  }
  const settled = useSettled(text)
  useEffect(() => onSearch(settled), [onSearch, settled])
  const field = useRef<TextInputInstance>(null)
  const beginAnew = useSteady(() => {
    if (text !== '' && field.current?.isFocused()) selectText(field.current, text)
  })
  useEffect(beginAnew, [taken, beginAnew])
  useEffect(() => (disabled ? undefined : onStrayKeys(() => field.current?.focus())), [disabled])
  return (
    <View
      style={[
        styles.box,
        { backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, 'press'),
      ]}
    >
      <Icon name="search" color={t.textTertiary} />
      <TextInput
        ref={field}
        value={text}
        onChangeText={setText}
        {...selectOnFocus()}
        onSubmitEditing={({ nativeEvent }) => {
          onEnter(nativeEvent.text)
          // A code that no item has stays to be read, and the next one takes its place.
          selectText(field.current, nativeEvent.text)
        }}
        editable={!disabled}
        placeholder={hint ?? tr('Type an item name')}
        placeholderTextColor={t.textTertiary}
        aria-label={hint ?? tr('Scan or search')}
        autoCorrect={false}
        autoCapitalize="none"
        enterKeyHint="search"
        submitBehavior="submit"
        // The browser's field knows only the older name: it would leave after the first code.
        blurOnSubmit={false}
        style={[styles.input, { color: t.textPrimary }]}
      />
      {text !== '' && (
        <Pressable
          role="button"
          aria-label={tr('Clear')}
          onPress={() => setText('')}
          android_ripple={ripple(t.textPrimary)}
          style={styles.button}
        >
          <Icon name="close" size={18} color={t.textTertiary} />
        </Pressable>
      )}
      {onScan && (
        <Pressable
          role="button"
          aria-label={tr('Scan barcode')}
          onPress={onScan}
          android_ripple={ripple(t.accentInk)}
          style={styles.button}
        >
          <Icon name="scan" size={24} color={t.accentInk} />
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    borderWidth: 1,
    borderRadius: 16,
    paddingLeft: 14,
    paddingRight: 4,
  },
  input: {
    flex: 1,
    alignSelf: 'stretch',
    fontFamily: fonts.medium,
    fontSize: 16,
    // The box is what looks like the field.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
