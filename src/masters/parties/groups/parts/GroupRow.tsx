/*
 * Draws one group as a row to press, with its name, its note if it has one, and its member count,
 * and hands the whole group to onOpen.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { k } from '#/ui/compact/k'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import type { ContactGroup } from '../client'

interface GroupRowProps {
  group: ContactGroup
  /**
   * The first row has no line above it; every later row draws its own, so no line is left under
   * the last.
   */
  isFirst: boolean
  /**
   * May decline to open the group: the screen first asks about unsaved text in the group already
   * open.
   */
  onOpen: (group: ContactGroup) => void
}

export function GroupRow({ group, isFirst, onOpen }: GroupRowProps) {
  const t = useTheme()
  // The count comes with the group from the server and is not worked out here, so it is as old as
  // the loaded list.
  const { name, description, memberCount } = group
  return (
    <Pressable
      role="button"
      onPress={() => onOpen(group)}
      android_ripple={ripple(t.textPrimary)}
      style={[
        k.row,
        !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
      ]}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
          {name}
        </Text>
        {description ? (
          <Text numberOfLines={1} style={[styles.about, { color: t.textTertiary }]}>
            {description}
          </Text>
        ) : null}
      </View>
      <Text style={[styles.about, { color: t.textSecondary }]}>
        {memberCount === 1 ? tr('1 member') : trf('{0} members', memberCount)}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  about: { fontFamily: fonts.medium, fontSize: textSize.label },
})
