/*
 * Draws one list row with an item's name, a line of facts and a field for the quantity. It keeps
 * no state: each keystroke goes through `quantityTyped` and up through `onQty`, and the field
 * shows whatever `qty` the parent hands back.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { quantityTyped } from '../rules/quantityTyped'
import { RowPlate } from './RowPlate'

interface QtyRowProps {
  name: string
  /** How much there is. */
  facts?: string
  /**
   * The text of the field and not a number, so that a half-typed entry can stand as it is.
   */
  qty: string
  onQty: (qty: string) => void
  /**
   * Decided by the parent. When true, the hint about valid quantities takes the place of `facts`.
   */
  isWrong: boolean
  isFirst: boolean
  isLast?: boolean
  children?: ReactNode
}

/** An item, and how much of it is to be moved. */
export function QtyRow({
  name,
  facts,
  qty,
  onQty,
  isWrong,
  isFirst,
  isLast = false,
  children,
}: QtyRowProps) {
  const t = useTheme()
  return (
    <RowPlate isFirst={isFirst} isLast={isLast}>
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        {isWrong ? (
          <Words tone="danger">{tr('A quantity like 2 or 1.5, up to 3 decimals')}</Words>
        ) : (
          facts && <Words>{facts}</Words>
        )}
      </View>
      <Input
        placeholder="0"
        name=""
        aria-label={name}
        keyboardType="decimal-pad"
        textAlign="right"
        value={qty}
        onChangeText={(text) => onQty(quantityTyped(text))}
        style={styles.qty}
      />
      {children}
    </RowPlate>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  qty: { width: 92 },
})
