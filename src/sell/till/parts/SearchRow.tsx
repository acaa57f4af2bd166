import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Platform, Pressable, StyleSheet, type TextInputInstance, View } from 'react-native'
import { TextInput } from '#/ui/TextInput'
import { tr } from '#/i18n/tr'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { selectText } from '#/platform/selectText'
import { onStrayKeys } from '#/platform/strayKeys'
import { usePaused } from '#/ui/page/usePaused'
import { fonts, ripple, soft, themed } from '#/ui/theme/theme'
import { ReaderField } from '#/ui/reader/ReaderField'
import { useCodeAware } from '#/ui/reader/useCodeAware'
import { Icon } from '../look/Icon'

/**
 * A barcode reader types a key every few milliseconds, a person hardly ever two within this time. A code on its
 * way to its Enter is so never searched for by name, which would draw all the items anew for each of its digits.
 */
const QUIET_MS = 50

/** What the screen does to its search. */
export interface SearchField {
  clear: () => void
  /** The next key begins a new search. */
  beginAnew: () => void
}

interface SearchRowProps {
  ref?: Ref<SearchField>
  /** Told once the typing has paused. */
  onSearch: (text: string) => void
  /**
   * Enter, which a barcode reader presses too. False for a code that no item has: it stays to be read, and
   * the next one takes its place.
   */
  onEnter: (text: string) => boolean
  disabled?: boolean
  /** In place of the sale screen's words; also the spoken name. */
  hint?: string
  /** Shown inside the box where the camera can scan. */
  onScan?: (() => void) | undefined
}

/** Where items are searched by name and codes are typed or read. */
export const SearchRow = memo(function SearchRow({
  ref,
  onSearch,
  onEnter,
  disabled = false,
  hint,
  onScan,
}: SearchRowProps) {
  const { colours, ripples, styles } = useLook()
  const [text, setText] = useState('')
  const settled = usePaused(text, QUIET_MS)
  useEffect(() => onSearch(settled), [onSearch, settled])
  const field = useRef<TextInputInstance>(null)
  useImperativeHandle(
    ref,
    () => ({
      clear: () => setText(''),
      beginAnew: () => {
        if (text !== '' && field.current?.isFocused()) selectText(field.current, text)
      },
    }),
    [text],
  )
  const typing = useCodeAware({
    value: text,
    onChangeText: setText,
    onSubmitEditing: ({ nativeEvent }) => {
      if (!onEnter(nativeEvent.text)) selectText(field.current, nativeEvent.text)
    },
    enterKeyHint: 'search',
  })
  useEffect(() => (disabled ? undefined : onStrayKeys(() => field.current?.focus())), [disabled])
  return (
    <View style={styles.box}>
      <Icon name="search" color={colours.quiet} />
      <TextInput
        ref={field}
        value={text}
        {...typing}
        {...selectOnFocus()}
        editable={!disabled}
        placeholder={hint ?? tr('Type an item name')}
        placeholderTextColor={colours.quiet}
        aria-label={hint ?? tr('Scan or search')}
        autoCorrect={false}
        autoCapitalize="none"
        enterKeyHint="search"
        submitBehavior="submit"
        // The browser's field knows only the older name: it would leave after the first code.
        blurOnSubmit={false}
        style={styles.input}
      />
      {Platform.OS !== 'web' && !disabled && <ReaderField onScreen />}
      {text !== '' && settled !== '' && (
        <Pressable
          role="button"
          aria-label={tr('Clear')}
          onPress={() => setText('')}
          android_ripple={ripples.clear}
          style={styles.button}
        >
          <Icon name="close" size={18} color={colours.quiet} />
        </Pressable>
      )}
      {onScan && (
        <Pressable
          role="button"
          aria-label={tr('Scan barcode')}
          onPress={onScan}
          android_ripple={ripples.scan}
          style={styles.button}
        >
          <Icon name="scan" size={24} color={colours.scan} />
        </Pressable>
      )}
    </View>
  )
})

const useLook = themed((t) => ({
  colours: { quiet: t.textTertiary, scan: t.accentInk },
  ripples: { clear: ripple(t.textPrimary), scan: ripple(t.accentInk) },
  styles: StyleSheet.create({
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
      backgroundColor: t.inputBg,
      borderColor: t.inputBorder,
      ...soft(t, 'press'),
    },
    input: {
      flex: 1,
      minWidth: 0,
      alignSelf: 'stretch',
      fontFamily: fonts.medium,
      fontSize: 16,
      color: t.textPrimary,
      // The box is what looks like the field.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  }),
}))
