import type { ReactNode } from 'react'
import { StyleSheet, Text, type TextInputProps, View } from 'react-native'
import { Input } from '../../../ui/doc/Input'
import { fonts, useTheme } from '../../../ui/theme/theme'

interface NamedProps {
  label: string
  isFilled: boolean
  children: ReactNode
}

/** Writes the name of a box into its upper edge once its hint has given way to a value. */
function Named({ label, isFilled, children }: NamedProps) {
  const t = useTheme()
  return (
    <View>
      {children}
      {isFilled && (
        // The box itself says its name to whoever cannot see it.
        <Text aria-hidden numberOfLines={1} style={[styles.label, { color: t.textTertiary }]}>
          {label}
        </Text>
      )}
    </View>
  )
}

/** The same for a box that opens a sheet to choose from. */
export const NamedPick = (props: NamedProps) => (
  <View style={styles.pick}>
    <Named {...props} />
  </View>
)

interface NamedInputProps extends TextInputProps {
  label: string
  value: string
}

export function NamedInput({ label, value, ...input }: NamedInputProps) {
  const isFilled = value !== ''
  return (
    <Named label={label} isFilled={isFilled}>
      <Input placeholder={label} value={value} {...input} style={isFilled && styles.filled} />
    </Named>
  )
}

const styles = StyleSheet.create({
  label: {
    position: 'absolute',
    top: 5,
    left: 13,
    right: 13,
    pointerEvents: 'none',
    fontFamily: fonts.medium,
    fontSize: 10,
    lineHeight: 13,
  },
  // The box keeps room below itself, which a column with gaps has already.
  pick: { marginBottom: -13 },
  filled: { paddingTop: 17, paddingBottom: 3 },
})
