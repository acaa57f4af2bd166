import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'

interface TagProps {
  label: string
  onRemove: () => void
}

/** A picked value, with a cross that takes it out. */
export function Tag({ label, onRemove }: TagProps) {
  const t = useTheme()
  return (
    <View style={[styles.tag, { backgroundColor: t.hover, borderColor: t.accent }]}>
      <Text style={[styles.label, { color: t.accentInk }]} numberOfLines={1}>
        {label}
      </Text>
      <Pressable
        role="button"
        aria-label={`${tr('Remove')} ${label}`}
        hitSlop={8}
        onPress={onRemove}
        style={styles.cross}
      >
        <Text style={{ fontSize: 13, color: t.accentInk }}>✕</Text>
      </Pressable>
    </View>
  )
}

/** The picked values of a box. */
export const tagRow = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 7 },
}).row

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    minHeight: control.chip,
    borderWidth: 1,
    borderRadius: control.chip / 2,
    paddingLeft: 13,
  },
  label: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.chip },
  cross: { alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 9, paddingRight: 12 },
})
