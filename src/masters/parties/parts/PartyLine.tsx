/*
 * Draws one party as a row that can be pressed: initials, name, a line of facts, and whatever the
 * caller puts at the right. The row itself goes back to the caller through onOpen, and the open
 * one keeps the colour of a pressed row.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Avatar } from '#/ui/signin/Avatar'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import type { PartyRow } from '../PartyRow'
import { initialsOf } from '../rules/initialsOf'

export interface PartyLineProps {
  row: PartyRow
  /**
   * Its place in the list, from 0. The first row has no line above it, and the avatar takes the
   * number as its index.
   */
  at: number
  isOpen: boolean
  onOpen: (row: PartyRow) => void
  /** Before the phone or the GSTIN. */
  about?: string | undefined
  /** At the right. */
  children?: ReactNode
}

export function PartyLine({ row, at, isOpen, onOpen, about = '', children }: PartyLineProps) {
  const t = useTheme()
  // The facts show the first that applies: the phone, the GSTIN, nothing for a row that is name
  // only, or a note that no phone is on file. About is joined on without a space, so the caller
  // brings its own separator. A name that gives no initials shows ??.
  const { name, phone, gstin, isNameOnly } = row
  return (
    <Pressable
      role="button"
      aria-current={isOpen || undefined}
      onPress={() => onOpen(row)}
      android_ripple={ripple(t.textPrimary)}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: pressed || isOpen ? t.hover : t.surface },
        at > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
      ]}
    >
      <Avatar initials={initialsOf(name) || '??'} index={at} size={36} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
          {name}
        </Text>
        <Text style={[styles.facts, { color: t.textTertiary }]}>
          {about}
          {phone || (gstin ? `GSTIN ${gstin}` : isNameOnly ? '' : tr('No phone on file'))}
        </Text>
      </View>
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 9,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
