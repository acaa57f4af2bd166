/*
 * Draws one row of a tax list from texts that the caller has already formatted, and keeps no
 * state. The name stands over the parts on the left with the total on the right, and whatever the
 * caller nests, such as buttons, goes below them.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { k } from '#/ui/compact/k'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface TaxRowProps {
  name: string
  /**
   * A finished, translated line; the row neither splits it nor works anything out from it.
   */
  parts: string
  total: string
  /**
   * True leaves out the line above the row. The caller has to say so, since a row cannot know its
   * place in the list.
   */
  first: boolean
  /**
   * Dims the texts but not the children, so the button that switches a rate on again keeps its
   * full strength.
   */
  faded?: boolean
  children?: ReactNode
}

/** A rate or a group of them: what it is called, what it is made of, and what it comes to. */
export function TaxRow({ name, parts, total, first, faded = false, children }: TaxRowProps) {
  const t = useTheme()
  // When first is true the style is the value false, which React Native ignores.
  return (
    <View style={!first && [styles.line, { borderTopColor: t.divider }]}>
      <View style={[k.row, faded && styles.faded]}>
        <View style={styles.words}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
          <Text style={[styles.parts, { color: t.textSecondary }]}>{parts}</Text>
        </View>
        <Text style={[styles.total, { color: t.textPrimary }]}>{total}</Text>
      </View>
      {children}
    </View>
  )
}

/**
 * The words take the width that the total leaves, and minWidth 0 lets them shrink so that a long
 * name wraps and does not push the total out of the row.
 */
const styles = StyleSheet.create({
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  faded: { opacity: 0.5 },
  words: { flex: 1, minWidth: 0 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  parts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17, marginTop: 2 },
  total: { fontFamily: fonts.semibold, fontSize: 15 },
})
