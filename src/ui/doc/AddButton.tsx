/*
 * Draws a dashed button with a plus sign and a label, and passes each press straight to the
 * caller. It holds no list and adds nothing itself; its one visible answer is to fade while it is
 * held down.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { Plus } from '../icons/Plus'
import { control, fonts, useTheme } from '../theme/theme'

interface AddButtonProps {
  label: string
  /**
   * Memo compares this by identity: a function made anew in each render of the parent makes the
   * button render again too.
   */
  onPress: () => void
}

/** Adds one more to what stands above or below it. */
export const AddButton = memo(function AddButton({ label, onPress }: AddButtonProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: t.surface, borderColor: t.accent, opacity: pressed ? 0.7 : 1 },
      ]}
    >
      <Plus c={t.accentInk} s={13} />
      <Text style={[styles.label, { color: t.accentInk }]}>{label}</Text>
    </Pressable>
  )
})

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
    minHeight: control.btn,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 9,
  },
  label: { fontFamily: fonts.semibold, fontSize: 13 },
})
