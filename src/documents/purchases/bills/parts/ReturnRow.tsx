/*
 * Draws one line of a bill in a return: what came in, a field for how much goes back, and where
 * they apply a choice of unit and a picker of serial numbers. The typed text, the unit and the
 * chosen numbers all belong to the owner, which gets changes through callbacks and decides whether
 * they are good. The only state kept here is whether the picker is open.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { SerialPicker } from '#/sell/bill/pickers/serials/SerialPicker'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { trimQty } from '#/documents/rules/savedLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PurchaseBillLine } from '#/documents/purchases/client'

/**
 * The first row has no rule above it; the others draw a hairline to part them from the row before.
 */
interface ReturnRowProps {
  line: PurchaseBillLine
  first: boolean
  /**
   * Kept as typed text and not as a number, so half-finished input such as "2." can stand in the
   * field.
   */
  quantity: string
  /** What is typed is no quantity. */
  isBad: boolean
  disabled: boolean
  onType: (quantity: string) => void
  /** Money comes off, and no goods go back. */
  inRupees: boolean
  /** Single pieces are typed, of what was bought in boxes. */
  inPieces: boolean
  /**
   * Gets true for single pieces and false for the unit of the bill.
   */
  onCount: (inPieces: boolean) => void
  /** Absent for goods without serial numbers, and while none go back. */
  pieces?: Omit<PiecesProps, 'line' | 'disabled'> | undefined
}

/** How much of one line of the bill goes back. */
export function ReturnRow(props: ReturnRowProps) {
  const { line, first, quantity, isBad, disabled, onType, inRupees, pieces } = props
  const t = useTheme()
  const name = line.description || trf('Item {0}', line.lineNumber)
  const came = `${trimQty(line.quantity)}${line.unit ? ` ${line.unit}` : ''}`
  // The choice of unit appears only when goods go back, the line names a unit, and one unit is not
  // one piece. The factor is compared as a number: "10" shows the choice, while "1.000" or a
  // missing factor counts as 1 and hides it.
  return (
    <View style={!first && [styles.rule, { borderTopColor: t.divider }]}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
            {name}
          </Text>
          <Words tone="quiet">
            {trf('{0} came in at {1} each.', came, formatPaise(line.unitCostPaise))}
          </Words>
        </View>
        <Input
          placeholder={inRupees ? '₹0' : '0'}
          name=""
          aria-label={`${name}: ${inRupees ? tr('Rupees that come off') : tr('Items going back')}`}
          keyboardType="decimal-pad"
          textAlign="right"
          value={quantity}
          editable={!disabled}
          onChangeText={onType}
          style={[styles.quantity, isBad && { borderColor: t.danger }]}
        />
      </View>
      {!inRupees && line.unit && Number(line.unitFactor ?? 1) !== 1 && (
        <Chips
          options={[
            ['pack', line.unit],
            ['piece', tr('pieces')],
          ]}
          value={props.inPieces ? 'piece' : 'pack'}
          onChange={(unit) => props.onCount(unit === 'piece')}
        />
      )}
      {pieces && <Pieces {...pieces} line={line} disabled={disabled} />}
    </View>
  )
}

interface PiecesProps {
  line: PurchaseBillLine
  disabled: boolean
  /**
   * Null while the count of pieces is not known; the label then shows a question mark in its
   * place.
   */
  need: number | null
  chosen: readonly string[]
  /**
   * Only colours the label, red when true and green when false; nothing here compares the chosen
   * numbers with the need.
   */
  isMissing: boolean
  onChoose: (serials: readonly string[]) => void
}

function Pieces({ line, disabled, need, chosen, isMissing, onChoose }: PiecesProps) {
  const t = useTheme()
  // The picker stays mounted and is shown through its visible flag, so closing it changes this
  // flag alone and leaves the chosen numbers with the owner.
  const [isOpen, setOpen] = useState(false)
  const name = line.description || tr('Item')
  return (
    <>
      <Pressable
        role="button"
        aria-disabled={disabled}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={styles.choose}
      >
        <Text style={[styles.chosen, { color: isMissing ? t.danger : t.success }]}>
          {trf('{0} — serial / IMEI: {1} of {2} — tap to choose', name, chosen.length, need ?? '?')}
        </Text>
      </Pressable>
      <SerialPicker
        visible={isOpen}
        onClose={() => setOpen(false)}
        productServerId={line.productId ?? null}
        productName={name}
        need={need}
        value={chosen}
        onChange={onChoose}
        mode="sell"
      />
    </>
  )
}

const styles = StyleSheet.create({
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  quantity: { width: 96 },
  choose: { minHeight: 44, justifyContent: 'center' },
  chosen: { fontFamily: fonts.semibold, fontSize: 13 },
})
