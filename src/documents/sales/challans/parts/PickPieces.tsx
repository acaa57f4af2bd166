/*
 * Shows a card for each row whose item is tracked by batch or by serial number, and lets the user
 * say which pieces go out. The picks live with the caller under the key of the row; a row without
 * any starts from NOT_PICKED. Every change hands back a whole new Picked for that key, so the
 * caller just replaces the old one.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { trf } from '#/i18n/tr'
import { BatchChips } from '#/masters/stock/parts/BatchChips'
import type { StockSerial } from '#/masters/stock/client'
import type { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { SerialPicker } from '#/sell/bill/pickers/serials/SerialPicker'
import { wholePieces } from '#/sell/bill/rules/imei'
import { Card } from '#/ui/doc/Card'
import { type DocLineRow, rowKeyOf } from '#/documents/rules/docLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import { NOT_PICKED, type Picked } from '../rules/challanForm'

interface PickPiecesProps {
  rows: readonly DocLineRow[]
  tracked: ReturnType<typeof useTrackedItems>
  /**
   * Keyed by rowKeyOf, the same key that challanBody looks them up with.
   */
  picked: Readonly<Record<string, Picked>>
  onPick: (rowKey: string, picked: Picked) => void
  /** Told of each chosen piece that is in stock. */
  onPickUnit?: (rowKey: string, unit: StockSerial) => void
  /** The pieces are vehicles. */
  chassis: boolean
  disabled: boolean
}

/** Which batch of an item goes out, and which of its pieces. */
export function PickPieces(props: PickPiecesProps) {
  // What is left in look, chassis and disabled, goes to the rows as it is.
  const { rows, tracked, picked, onPick, onPickUnit, ...look } = props
  return rows.map((row) => {
    const isSerial = tracked.serial.has(row.productId)
    const isBatch = tracked.batch.has(row.productId)
    // Untracked items have nothing to choose, so they get no card.
    if (!isSerial && !isBatch) return null
    // The product's id would not do: two batches of one medicine are two rows and need picks of
    // their own.
    const key = rowKeyOf(row)
    return (
      <RowPieces
        key={key}
        {...look}
        row={row}
        isSerial={isSerial}
        isBatch={isBatch}
        value={picked[key] ?? NOT_PICKED}
        onChange={(next) => onPick(key, next)}
        onPickUnit={(unit) => onPickUnit?.(key, unit)}
      />
    )
  })
}

interface RowPiecesProps {
  row: DocLineRow
  isSerial: boolean
  isBatch: boolean
  value: Picked
  onChange: (picked: Picked) => void
  onPickUnit: (unit: StockSerial) => void
  chassis: boolean
  disabled: boolean
}

/**
 * A component of its own because it holds state: hooks cannot be called inside the map above,
 * where the number of rows changes. An item tracked both ways shows both parts, and each onChange
 * spreads value first, so that choosing a batch keeps the serials and the other way round.
 */
function RowPieces(props: RowPiecesProps) {
  const { row, isSerial, isBatch, value, onChange, onPickUnit, chassis, disabled } = props
  const t = useTheme()
  // Each row opens its own picker.
  const [isOpen, setOpen] = useState(false)
  // Follows the quantity typed in the row. Where no count comes out of it, the text shows "?" and
  // stays in the danger colour, since no number of chosen pieces equals it; challanBody refuses
  // such a row of a serial-tracked item too.
  const need = wholePieces(row.qty)
  const chosen = value.serials.length
  return (
    <Card gap={8}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{row.name}</Text>
      {isBatch && (
        <BatchChips
          productServerId={row.productId}
          value={value.batchId}
          onChange={(batchId) => onChange({ ...value, batchId })}
        />
      )}
      {isSerial && (
        <>
          <Pressable
            role="button"
            aria-disabled={disabled}
            disabled={disabled}
            onPress={() => setOpen(true)}
            style={styles.choose}
          >
            <Text style={[styles.chosen, { color: chosen === need ? t.success : t.danger }]}>
              {chassis
                ? trf('Chassis no.: {0} of {1} — tap to choose', chosen, need ?? '?')
                : trf('Serial / IMEI: {0} of {1} — tap to choose', chosen, need ?? '?')}
            </Text>
          </Pressable>
          <SerialPicker
            visible={isOpen}
            onClose={() => setOpen(false)}
            productServerId={row.productId}
            productName={row.name}
            need={need}
            value={value.serials}
            onChange={(serials) => onChange({ ...value, serials })}
            onPickUnit={onPickUnit}
            mode="sell"
            chassis={chassis}
          />
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  choose: { minHeight: 44, justifyContent: 'center' },
  chosen: { fontFamily: fonts.semibold, fontSize: 13 },
})
