import { qtyText } from '#/billing/units'
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Words } from '#/ui/Words'
import { dotted } from '#/ui/dotted'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { RowPlate } from '#/masters/stock/parts/RowPlate'
import { stockInPacks } from '#/masters/stock/rules/stockInPacks'
import { lineKey, type StockCountLine } from '#/masters/stock/rules/countSheets'
import { batchText, differenceText, factsOf, systemText } from '../rules/rowFacts'
import { CountedBox } from './CountedBox'

export interface CountRowProps {
  row: StockCountLine
  /** Those that its item is sold in. */
  packs: readonly unknown[] | undefined
  /** What the server has of it. */
  onSheet: string | null | undefined
  isBlind: boolean
  /** While the count is open. */
  onType: ((key: string, quantity: string | null) => void) | null
  isFirst: boolean
  isLast: boolean
}

/** One item, or one batch of it, and what was found of it. */
export const CountRow = memo(function CountRow(props: CountRowProps) {
  const { row, packs, onSheet, isBlind, onType, isFirst, isLast } = props
  const t = useTheme()
  const name = dotted([row.name, batchText(row)])
  const facts = factsOf(row, onSheet, isBlind)
  const difference = differenceText(facts)
  const inPacks = row.countedQty && stockInPacks(row.countedQty, row.unit, packs)
  return (
    <RowPlate isFirst={isFirst} isLast={isLast}>
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        <Words>{dotted(systemText(facts, row.unit ?? ''))}</Words>
        {difference && (
          <Words tone={facts.difference?.startsWith('-') ? 'danger' : 'warning'}>
            {difference}
          </Words>
        )}
      </View>
      {onType ? (
        <View style={styles.typed}>
          <CountedBox
            name={name}
            quantity={row.countedQty}
            onType={(quantity) => onType(lineKey(row.productId, row.batchId), quantity)}
          />
          {/* Whoever counts 45 strips and types 45 sees that it was 45 tablets. */}
          {inPacks ? <Words tone="quiet">{inPacks}</Words> : null}
        </View>
      ) : (
        <Text style={[styles.counted, { color: t.textPrimary }]}>
          {row.countedQty === null ? '—' : qtyText(row.countedQty)}
        </Text>
      )}
    </RowPlate>
  )
})

const styles = StyleSheet.create({
  words: { flex: 1, minWidth: 0, gap: 2 },
  // A long pack takes a second line, not the room of the item's name.
  typed: { alignItems: 'flex-end', gap: 2, maxWidth: 120 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  counted: { fontFamily: fonts.bold, fontSize: textSize.body, marginRight: 6 },
})
