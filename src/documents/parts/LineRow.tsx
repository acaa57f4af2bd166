/*
 * Draws one line of a document: its name, quantity, rate, description, trade fields and GST
 * switch. It keeps no copy of the figures: an edit goes up through onEdit with the changed values
 * alone, and is seen once the row comes back as a new prop. Trade fields and quantity hang
 * together, so a change in the former passes through several rules before it goes up. A disabled
 * row takes no edits and shows just those trade fields that hold something.
 */
import { memo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NO_GST_RATE } from '#/billing/noGstRate'
import { serviceIdOfKey } from '#/billing/serviceItem'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { makingDiscOver, WEIGHT_LOCK_KEYS } from '#/trade/rules/jewels/jewelLocks'
import { netFollows } from '#/trade/rules/jewels/netFollows'
import { tr, trf } from '#/i18n/tr'
import { TradeLine } from '#/sell/bill/addons/line/TradeLine'
import { boxNeedsWeightUnit, boxQuantity, qtyByBoxes } from '#/sell/bill/rules/boxQuantity'
import { isGiven } from '#/sell/bill/rules/given'
import { lineDefaults, onlyFields } from '#/sell/bill/rules/lineDefaults'
import { lineSuggest } from '#/sell/bill/rules/lineSuggest'
import { overCapWords } from '#/sell/bill/rules/jewelWords'
import { resetWarranty } from '#/sell/bill/rules/lineWarranty'
import { FieldBox } from '#/trade/parts/FieldBox'
import { fieldsOfService } from '#/trade/rules/fieldsOfService'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { TradeView } from '#/trade/rules/tradeView'
import { warrantyMonthsOf } from '#/trade/rules/warranty'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Input } from '#/ui/doc/Input'
import { type DocLineRow, isTextRow, LINE_DESCRIPTION_MAX } from '../rules/docLine'
import { lacksWeight, weighedRow } from '../rules/weighedRow'
import type { JewelLimits } from './useJewelLimits'

/**
 * memo compares these props by identity: a list, object or function made anew by the parent at
 * each render would have every row drawn again.
 */
interface LineRowProps {
  row: DocLineRow
  first: boolean
  /**
   * The document takes prices; without it neither the rate nor the GST switch is drawn.
   */
  rate: boolean
  /** The shop charges GST. */
  hasGst: boolean
  /** What the shop's prices are, where the row does not say. */
  usuallyInclusive: boolean
  disabled: boolean
  /**
   * Left out, no trade fields are drawn, even if fields are given.
   */
  trade?: TradeView | undefined
  /** What the trade asks on this document's lines. */
  fields?: readonly TradeFieldDef[] | undefined
  limits?: JewelLimits | undefined
  billDay?: string | undefined
  /** Given what changed alone, or null to take the row off. */
  onEdit: (row: DocLineRow, values: Partial<DocLineRow> | null) => void
}

/**
 * One shared object for rows without limits. Its empty list locks nothing, and the null cap leaves
 * no words on a limit to show.
 */
const NO_LIMITS: JewelLimits = { locked: [], capBps: null }

/** The other forty rows of a document are not drawn again for a figure in one. */
export const LineRow = memo(function LineRow({
  row,
  first,
  rate,
  hasGst,
  usuallyInclusive,
  disabled,
  trade,
  fields: asked = [],
  limits = NO_LIMITS,
  billDay = '',
  onEdit,
}: LineRowProps) {
  const t = useTheme()
  // When trade fields change, netFollows has the first say over the new values, weighedRow makes
  // row values of the result, and qty is spread last, so the quantity from qtyByBoxes wins over
  // one that weighedRow may have set.
  const change = (values: Partial<DocLineRow>) => onEdit(row, values)
  const { product, tradeFields } = row
  // The line's own fields are asked as well, since a row may come without its product. An ornament
  // gets another rate label and no GST switch.
  const isOrnament = isJewelItem(product?.tradeFields) || isJewelItem(tradeFields)
  // With the unit 'kg' this reads 'Qty (kg)', and without a unit just 'Qty'. The same words go to
  // the placeholder and, with the item's name behind them, to the screen reader.
  const qtyLabel = trf('Qty{0}', row.unit ? ` (${row.unit})` : '')
  const rateLabel = isOrnament ? tr('Rate ₹ (by rate board)') : tr('Rate ₹ (list price)')
  // A null id means that the row is no service, and it is asked all the fields; a service is asked
  // those that fieldsOfService leaves.
  const fields = serviceIdOfKey(row.productId) === null ? asked : fieldsOfService(asked)
  const asksTrade = trade !== undefined && fields.length > 0
  // An ornament that is still to be made, or has no weight yet, is weighed by whoever writes it down.
  const [hasWeight] = useState(isGiven(tradeFields?.['netWt']))
  // hasWeight is taken once, when the row is first drawn. Read anew at each render, it would turn
  // true at the first digit of a weight and lock the field in the middle of typing. A row that
  // began without netWt drops the keys of WEIGHT_LOCK_KEYS from its locks and keeps the others; a
  // row that began with one keeps them all.
  const locked = limits.locked.filter(
    (key) => hasWeight || !WEIGHT_LOCK_KEYS.some((one) => one === key),
  )
  // The row's own false counts, too; the shop's habit steps in only where the row says nothing.
  // Typing a rate writes this value onto the row where GST is charged, so the figure keeps its
  // meaning if the habit changes later. Emptying the rate writes no such mark.
  const isInclusive = row.inclusive ?? usuallyInclusive
  // Marks the field makingDisc as bad and, where there is a cap, adds the note that names it.
  const isOver = makingDiscOver(limits.capBps, tradeFields?.['makingDisc'], true)
  // Works out the defaults again for billDay, from what resetWarranty gives back for the present
  // fields, and keeps only the fields asked on this line. A null result is stored as undefined,
  // the row's way of having no trade fields.
  const resetWarrantyDay = () => {
    if (!trade) return
    const start = lineDefaults(trade, product, billDay, resetWarranty(tradeFields), true)
    change({ tradeFields: onlyFields(start, fields) ?? undefined })
  }
  return (
    <View style={[styles.line, !first && [styles.rule, { borderTopColor: t.divider }]]}>
      <View style={styles.row}>
        <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
          {row.name}
        </Text>
        {!disabled && (
          <Link
            label={tr('Remove')}
            spoken={`${tr('Remove')} ${row.name}`}
            danger
            onPress={() => onEdit(row, null)}
          />
        )}
      </View>
      {row.noRate && <Text style={[styles.noRate, { color: t.danger }]}>{tr(NO_GST_RATE)}</Text>}
      <View style={styles.row}>
        <Input
          placeholder={qtyLabel}
          aria-label={`${qtyLabel} ${row.name}`}
          keyboardType="decimal-pad"
          editable={!disabled}
          value={row.qty}
          onChangeText={(qty) => change({ qty })}
          style={styles.qty}
        />
        {rate && (
          <Input
            placeholder={rateLabel}
            aria-label={`${rateLabel} ${row.name}`}
            keyboardType="decimal-pad"
            editable={!disabled}
            value={row.rate}
            onChangeText={(typed) =>
              // It is meant as the switch below it says.
              change({ rate: typed, ...(hasGst && typed && { inclusive: isInclusive }) })
            }
            style={styles.rate}
          />
        )}
      </View>
      {row.description !== undefined && (
        <Input
          placeholder={tr('Description printed under the item')}
          maxLength={LINE_DESCRIPTION_MAX}
          editable={!disabled}
          value={row.description}
          onChangeText={(description) => change({ description })}
        />
      )}
      {row.description === undefined && !disabled && !isTextRow(row) && (
        <Link label={tr('+ Add description')} onPress={() => change({ description: '' })} />
      )}
      {asksTrade && disabled && (
        <FieldBox
          fields={fields
            .filter(({ key }) => isGiven(tradeFields?.[key]))
            .map((field) => ({ ...field, readOnly: true }))}
          value={tradeFields}
          onChange={() => {}}
        />
      )}
      {asksTrade && !disabled && (
        <TradeLine
          fields={fields}
          value={tradeFields}
          onChange={(values) =>
            change({
              ...weighedRow(row, netFollows(tradeFields, values, row.unit) ?? undefined),
              qty: qtyByBoxes(row.qty, tradeFields, values, row.unit),
            })
          }
          weight={boxQuantity(tradeFields, row.unit)}
          weightNeedsUnit={boxNeedsWeightUnit(tradeFields, row.unit)}
          onUseWeight={(qty) => change({ qty })}
          billDay={billDay}
          bad={[...(lacksWeight(row) ? ['netWt'] : []), ...(isOver ? ['makingDisc'] : [])]}
          locked={locked}
          note={
            isOver && limits.capBps !== null
              ? { text: overCapWords(limits.capBps), isWarning: true }
              : null
          }
          suggest={{ ...lineSuggest(null, product?.tradeFields['finish']) }}
          canReset={warrantyMonthsOf(product) !== null}
          onReset={resetWarrantyDay}
        />
      )}
      {rate && hasGst && !isOrnament && (
        <ToggleLine
          value={isInclusive}
          onChange={(inclusive) => change({ inclusive })}
          disabled={disabled}
          style={styles.toggle}
        >
          <Text style={[styles.toggleLabel, { color: t.textSecondary }]}>
            {tr('Price includes GST')}
          </Text>
        </ToggleLine>
      )}
    </View>
  )
})

interface LinkProps {
  label: string
  /**
   * Said by a screen reader in place of the label, where several links read alike: 'Remove' on the
   * line 'Sugar' is spoken as 'Remove Sugar'.
   */
  spoken?: string
  danger?: boolean
  onPress: () => void
}

/**
 * The hitSlop lets a touch count up to 12 units outside the small words.
 */
function Link({ label, spoken = label, danger = false, onPress }: LinkProps) {
  const t = useTheme()
  return (
    <Pressable role="button" aria-label={spoken} hitSlop={12} onPress={onPress} style={styles.link}>
      <Text style={[styles.linkLabel, { color: danger ? t.danger : t.accentInk }]}>{label}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  line: { gap: 8, paddingVertical: 10 },
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 13 },
  noRate: { fontFamily: fonts.semibold, fontSize: 11.5, marginTop: -4 },
  // A text field of the browser has a width of its own, which must give way.
  qty: { flex: 2, minWidth: 0 },
  rate: { flex: 3, minWidth: 0 },
  link: { alignSelf: 'flex-start' },
  linkLabel: { fontFamily: fonts.semibold, fontSize: textSize.label },
  toggle: { minHeight: 40 },
  toggleLabel: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5 },
})
