import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { tr } from '#/i18n/tr'
import { FieldName, underName } from '../FieldName'
import { Sheet } from '../surfaces/Sheet'
import { fonts, soft, useTheme } from '../theme/theme'

/** What a picker lets its caller say of the box. */
export interface PickBoxLook {
  /** What a filled box is called; its label, unless that stands above it: then empty. */
  name?: string | undefined
  style?: StyleProp<ViewStyle>
}

interface PickBoxProps extends PickBoxLook {
  /** Title of the sheet, and the spoken name of the box. */
  label: string
  hint: string
  /** The chosen value as it is read; empty while there is none. */
  text: string
  onClear?: (() => void) | undefined
  /** What the sheet offers. */
  children: (close: () => void) => ReactNode
}

/** Shows a choice that is made in a sheet. */
export function PickBox({
  label,
  hint,
  text,
  onClear,
  name = label,
  style,
  children,
}: PickBoxProps) {
  const t = useTheme()
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)
  const isNamed = text !== '' && name !== ''
  return (
    <View
      style={[
        styles.box,
        { backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, 'press'),
        style,
      ]}
    >
      <Pressable
        role="button"
        aria-label={label}
        aria-valuetext={text}
        onPress={() => setOpen(true)}
        style={[styles.value, isNamed && underName]}
      >
        <Text style={[styles.text, { color: text ? t.textPrimary : t.textTertiary }]}>
          {text || hint}
        </Text>
        {isNamed && <FieldName>{name}</FieldName>}
      </Pressable>
      {text && onClear ? (
        <Pressable
          role="button"
          aria-label={tr('Clear')}
          hitSlop={10}
          onPress={onClear}
          style={styles.clear}
        >
          <Text style={{ fontSize: 16, color: t.textSecondary }}>✕</Text>
        </Pressable>
      ) : null}
      <Sheet visible={open} title={label} onClose={close}>
        {children(close)}
      </Sheet>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderRadius: 12,
    marginBottom: 13,
  },
  // A day and its cross fit into half a small phone.
  value: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingLeft: 13,
    paddingRight: 4,
  },
  text: { fontFamily: fonts.medium, fontSize: 14 },
  clear: { paddingLeft: 6, paddingRight: 12 },
})
