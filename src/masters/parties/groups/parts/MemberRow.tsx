/*
 * Draws one member of a group with a Remove button; the press only passes the member up, and the
 * asking and removing are done by the owner.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { k } from '#/ui/compact/k'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { GroupMember } from '../client'

interface MemberRowProps {
  member: GroupMember
  isFirst: boolean
  /**
   * True for the one row whose member is being taken out.
   */
  busy: boolean
  /**
   * True for all rows while any removal runs, so a second one cannot be started from another row.
   */
  disabled: boolean
  /**
   * Gets the whole member, since the question that follows names them.
   */
  onRemove: (member: GroupMember) => void
}

export function MemberRow({ member, isFirst, busy, disabled, onRemove }: MemberRowProps) {
  const t = useTheme()
  // A deleted customer can still be in the group: their words are faded, but the Remove button
  // stays at full strength and works.
  const { displayName, phone, isActive } = member
  return (
    <View
      style={[
        k.row,
        !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
      ]}
    >
      <View style={[styles.words, !isActive && styles.faded]}>
        <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
          {displayName}
        </Text>
        {phone ? <Text style={[styles.phone, { color: t.textSecondary }]}>{phone}</Text> : null}
      </View>
      <Btn
        kind="ghost"
        label={tr('Remove')}
        busy={busy}
        disabled={disabled}
        onPress={() => onRemove(member)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1, minWidth: 0, gap: 2 },
  faded: { opacity: 0.55 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  phone: { fontFamily: fonts.medium, fontSize: textSize.label },
})
