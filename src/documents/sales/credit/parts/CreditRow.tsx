/*
 * Draws one billed line with the fields that say how much of it comes back: a quantity, in some
 * cases an amount instead, the serial numbers and a printed description. The row is controlled:
 * each edit builds a new CreditLineRow, mostly through rowWithQty and rowWithAmount, and passes it
 * to onChange, so the parent must store it for the field to change. The billed line is read for
 * limits, units and wording and is not altered. Chosen serial numbers travel apart from the row,
 * through onChoose.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf, trk } from '#/i18n/tr'
import { jewelWeightsLine } from '#/sell/bill/rules/jewelBlock'
import { Words } from '#/ui/Words'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { eq, take } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import type { CreditLineRow } from '#/documents/rules/creditLine'
import { trimQty } from '#/documents/rules/savedLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { BilledLine } from '#/documents/sales/notes/client'
import { returnPieces } from '#/documents/sales/notes/rules/supplierReturn'
import { amountProblem, isServiceLine } from '../rules/amounts'
import { codeLabel } from '../rules/codes'
import { needsPieces, rowWithAmount, rowWithQty } from '../rules/creditRows'
import { isPack } from '../rules/pieces'

interface CreditRowProps {
  /**
   * Must belong to the same bill line as the line below; nothing here checks that the two match.
   */
  row: CreditLineRow
  line: BilledLine
  /**
   * The first row goes without the dividing rule above it.
   */
  first: boolean
  disabled: boolean
  /** What the quantity's field asks for. */
  asks: string
  /** Whoever pays early, or owes the last few rupees, may have something off the price, and keeps the goods. */
  hasMoneyOff: boolean
  /** The serial numbers that can come back, and those that do. */
  pieces: readonly string[]
  /**
   * A subset of pieces, held by the parent.
   */
  chosen: readonly string[]
  onChange: (row: CreditLineRow) => void
  onChoose: (pieces: readonly string[]) => void
}

/**
 * Builds the quiet line under the name. Parts that do not apply are null and are filtered out, so
 * no stray separator is left.
 */
function aboutLine(row: CreditLineRow, line: BilledLine, hasGst: boolean): string {
  // A shop without GST still sees the rate if the line was billed with one. The rate is in
  // hundredths of a percent: 1800 / 100 prints 18, and 250 prints 2.5. The unit brings its own
  // leading space, so a line without a unit leaves no gap.
  const billed = trf(
    hasGst || line.gstRateBps !== 0
      ? trk('Billed {0}{1} × {2} · GST {3}%')
      : trk('Billed {0}{1} × {2}'),
    trimQty(row.invoicedQty),
    line.unit ? ` ${line.unit}` : '',
    formatPaise(line.unitPricePaise),
    line.gstRateBps / 100,
  )
  const batch = line.batchNo ? trf('Batch {0}', line.batchNo) : null
  // Onions of three farmers are three lines, and one of them bears what comes back.
  const lotNo = line.tradeFields?.['lotNo']
  // Trade fields are loosely typed, so anything but a non-empty string counts as no lot.
  const lot = typeof lotNo === 'string' && lotNo ? trf('Lot {0}', lotNo) : null
  return [lot, billed, batch, codeLabel(line)].filter(Boolean).join(' · ')
}

/** In what an item is counted that was sold in a larger unit. */
function useOwnUnit(productId: string | null | undefined): string | undefined {
  const build = () => products.query(eq('server_id', productId ?? ''), take(1))
  // The id is compared once more, so a row still held from another product cannot lend its unit.
  // Undefined makes the chip fall back to the word for pieces.
  return useQuery(build, [productId])?.find(({ serverId }) => serverId === productId)?.unit
}

/** How much of one line of the bill comes back. */
export function CreditRow(props: CreditRowProps) {
  const { row, line, first, disabled, asks, hasMoneyOff, pieces, chosen } = props
  const { onChange, onChoose } = props
  const t = useTheme()
  const hasGst = !useNoGst()
  // The hook has to run on each render, so a line that is not a pack passes null rather than
  // skipping the call.
  const ownUnit = useOwnUnit(isPack(line.unitFactor) ? line.productId : null)
  // A line with jewel weights shows them and is not offered the choice between pack and piece.
  const weights = jewelWeightsLine(line.tradeFields ?? {})
  // A blank amount is no problem, since the field is optional. A typed one is checked in paise
  // against the line's total; where the bill has no total, the largest safe integer takes its
  // place, which in practice sets no ceiling.
  const problem = row.amount?.trim()
    ? amountProblem(rupeesToPaise(row.amount), line.lineTotalPaise ?? Number.MAX_SAFE_INTEGER)
    : undefined
  // The quantity field shows the loose text while pieces are counted, and row.qty otherwise; an
  // empty loose text stays empty instead of falling back. The amount field is for services, and
  // for goods that are no charge when money off is allowed. The description appears once the
  // quantity can be read or the row is money off.
  return (
    <View style={[styles.row, !first && [styles.rule, { borderTopColor: t.divider }]]}>
      <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
        {row.name}
      </Text>
      {weights !== null && <Words>{weights}</Words>}
      <Words tone="quiet">{aboutLine(row, line, hasGst)}</Words>
      <Input
        placeholder={asks}
        aria-label={`${row.name}: ${asks}`}
        keyboardType="decimal-pad"
        value={row.loose?.typed ?? row.qty}
        editable={!disabled}
        onChangeText={(typed) => onChange(rowWithQty(row, typed))}
      />
      {line.unit && isPack(line.unitFactor) && weights === null && (
        <Chips
          options={[
            ['pack', line.unit],
            ['piece', ownUnit ?? tr('pieces')],
          ]}
          value={row.loose ? 'piece' : 'pack'}
          onChange={(unit) => {
            // For a box of 12, choosing the piece gives 12 here; choosing the pack gives false,
            // and loose is then removed from the row.
            const perUnit = unit === 'piece' && line.unitFactor
            const loose = perUnit ? { typed: '', perUnit } : undefined
            // The quantity is emptied on each switch, because 2 boxes must not turn into 2 pieces
            // unnoticed. The new unit is put on the row first, so that rowWithQty works with it.
            onChange(rowWithQty({ ...row, loose }, ''))
          }}
        />
      )}
      {(isServiceLine(line) || (hasMoneyOff && !line.isCharge)) && (
        <Input
          placeholder={
            isServiceLine(line)
              ? tr('Or credit an amount (GST included)')
              : tr('Or money off, nothing comes back (GST included)')
          }
          keyboardType="decimal-pad"
          value={row.amount ?? ''}
          editable={!disabled}
          onChangeText={(amount) => onChange(rowWithAmount(row, line, amount))}
        />
      )}
      {problem && <Words tone="danger">{tr(problem)}</Words>}
      {needsPieces(row, line) && (
        <Pieces
          count={returnPieces(row.qty, line.unitFactor)}
          pieces={pieces}
          chosen={chosen}
          disabled={disabled}
          onChoose={onChoose}
        />
      )}
      {(qtyToMillis(row.qty) !== null || row.isMoneyOff) && (
        <Input
          placeholder={tr('Description printed under the item')}
          value={row.description ?? ''}
          maxLength={500}
          editable={!disabled}
          onChangeText={(description) => onChange({ ...row, description })}
        />
      )}
    </View>
  )
}

interface PiecesProps extends Pick<CreditRowProps, 'pieces' | 'chosen' | 'disabled' | 'onChoose'> {
  /** Null when the quantity makes no whole pieces. */
  count: number | null
}

/**
 * Lets the user mark which serial numbers return. With two chosen and a quantity that makes no
 * whole pieces, the heading reads 2 of ?.
 */
function Pieces({ count, pieces, chosen, disabled, onChoose }: PiecesProps) {
  return (
    <>
      <Words>{trf('Which pieces are coming back? {0} of {1}', chosen.length, count ?? '?')}</Words>
      <View style={styles.pieces}>
        {pieces.map((piece) => {
          // The serial number is both the identity and the React key, so the list must hold no
          // duplicates. A tap makes a new array, with an added piece at the end.
          const isOn = chosen.includes(piece)
          return (
            <Chip
              key={piece}
              role="switch"
              label={piece}
              isOn={isOn}
              disabled={disabled}
              onPress={() =>
                onChoose(isOn ? chosen.filter((one) => one !== piece) : [...chosen, piece])
              }
            />
          )
        })}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingVertical: 10 },
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  pieces: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
