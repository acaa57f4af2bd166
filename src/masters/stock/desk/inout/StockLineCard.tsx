/*
 * Draws the card of one item in a stock entry and reports edits upward without keeping any state.
 * The direction and the product's tracking flags choose the fields: a new batch is typed for goods
 * coming in, an existing one is picked for goods going out, and serials are asked for both ways.
 * Edits travel as partial lines through onChange, which the owner merges into the draft.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { wholePieces } from '#/sell/bill/rules/imei'
import { Link } from '#/ui/Link'
import { Card } from '#/ui/compact/Card'
import { Input } from '#/ui/doc/Input'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { BatchChips } from '#/masters/stock/parts/BatchChips'
import { TakeInFirst, type TakeInFirstProps } from '#/masters/stock/parts/TakeInFirst'
import { isLotOnly, type StockLine } from '../rules/stockEntry'

/**
 * Serials are chosen outside the card, so it gets a callback for them where the other fields
 * report their values.
 */
interface StockLineCardProps {
  line: StockLine
  isIn: boolean
  /** The goods leave because they expired. */
  isExpired: boolean
  /** Medicines have three prices on the pack. */
  hasPackPrices: boolean
  /** On a supplier's bill, and not taken in from there yet. */
  onBill: TakeInFirstProps['goods'] | undefined
  onOpenBill: TakeInFirstProps['onOpenBill']
  /**
   * A partial line is merged into the current one; null removes the item from the entry.
   */
  onChange: (changes: Partial<StockLine> | null) => void
  onSerials: () => void
}

export function StockLineCard({
  line,
  isIn,
  isExpired,
  hasPackPrices,
  onBill,
  onOpenBill,
  onChange,
  onSerials,
}: StockLineCardProps) {
  const t = useTheme()
  const { product, qty, batchId } = line
  const { name, unit, tracksBatches, tracksSerials, serverId } = product
  // The supplier's bill is mentioned just for goods coming in, where booking by hand could count
  // the same delivery twice. The chips for an outgoing batch need the product's server id, so an
  // item that has not synced yet shows none.
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        <Link label={tr('Remove')} onPress={() => onChange(null)} />
      </View>
      {isIn && onBill && <TakeInFirst goods={onBill} unit={unit} onOpenBill={onOpenBill} />}
      <Input
        placeholder={trf('Quantity ({0})', unit)}
        keyboardType="decimal-pad"
        value={qty}
        onChangeText={(next) => onChange({ qty: next })}
      />
      {isIn && tracksBatches && (
        <ReceivedBatch line={line} hasPrices={hasPackPrices} onChange={onChange} />
      )}
      {!isIn && tracksBatches && serverId && (
        <BatchChips
          productServerId={serverId}
          value={batchId}
          onChange={(next) => onChange({ batchId: next })}
          expiredWriteOff={isExpired}
        />
      )}
      {tracksSerials && <SerialsLink line={line} onPress={onSerials} />}
    </Card>
  )
}

/**
 * Takes no null, unlike the card's own onChange: these fields can edit the line but not remove it.
 */
interface ReceivedBatchProps {
  line: StockLine
  hasPrices: boolean
  onChange: (changes: Partial<StockLine>) => void
}

/**
 * The fields for a batch that arrives. Text is kept as typed, even half finished; whether number,
 * expiry and prices can be read is judged when the whole entry is checked.
 */
function ReceivedBatch({ line, hasPrices, onChange }: ReceivedBatchProps) {
  const { product, batchNo, expiry } = line
  // Goods kept in lots have no expiry field, and the check of the entry does not ask them for one.
  const lotOnly = isLotOnly(product)
  // The expiry field takes 7 characters, just enough for MM/YYYY. The price fields are built from
  // PRICES, and the field name serves as the key of the change, so typing in the first one reports
  // { mrp: '12' }.
  return (
    <>
      <View style={styles.row}>
        <Input
          placeholder={lotOnly ? tr('Lot / shade no. *') : tr('Batch no. *')}
          autoCapitalize="characters"
          value={batchNo}
          onChangeText={(next) => onChange({ batchNo: next })}
          style={styles.wide}
        />
        {!lotOnly && (
          <Input
            placeholder={tr('Expiry * (MM/YYYY)')}
            maxLength={7}
            value={expiry}
            onChangeText={(next) => onChange({ expiry: next })}
            style={styles.wide}
          />
        )}
      </View>
      {hasPrices && (
        <View style={styles.row}>
          {PRICES.map(([field, label]) => (
            <Input
              key={field}
              placeholder={tr(label)}
              keyboardType="decimal-pad"
              value={line[field] ?? ''}
              onChangeText={(next) => onChange({ [field]: next })}
              style={styles.wide}
            />
          ))}
        </View>
      )}
    </>
  )
}

/**
 * The names must be fields of StockLine, since they are used both to read the line and to write
 * the change.
 */
const PRICES = [
  ['mrp', 'MRP ₹'],
  ['ptr', 'PTR ₹'],
  ['pts', 'PTS ₹'],
] as const

/**
 * Tells how many serials are chosen out of how many are needed, and opens the picker when tapped.
 */
function SerialsLink({ line, onPress }: { line: StockLine; onPress: () => void }) {
  const t = useTheme()
  const { qty, serials } = line
  // Has no value when the quantity gives no whole number of pieces. The text then shows '?' and
  // the colour stays that of danger, as no length equals a missing number. With quantity 3 and 2
  // serials it reads "2 of 3", also in danger; the third one turns it to success.
  const pieces = wholePieces(qty)
  return (
    <Text
      role="button"
      onPress={onPress}
      style={[styles.serials, { color: serials.length === pieces ? t.success : t.danger }]}
    >
      {trf('Serial / IMEI: {0} of {1} — tap to choose', serials.length, pieces ?? '?')}
    </Text>
  )
}

const styles = StyleSheet.create({
  card: { gap: 10, marginBottom: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { flex: 1, minWidth: 0 },
  name: { flex: 1, minWidth: 0, fontFamily: fonts.semibold, fontSize: 15 },
  serials: { fontFamily: fonts.semibold, fontSize: textSize.label, paddingVertical: 10 },
})
