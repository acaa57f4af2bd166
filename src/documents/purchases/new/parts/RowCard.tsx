/*
 * Shows one row of a supplier's bill, either as a short line when it is finished or as a full card
 * with all its boxes. The data of the row lives with the desk: each edit goes out as a partial
 * change under the row's key and comes back priced through the props. Local state is only whether
 * the further fields are open. Problems, doubts and remarks are shown below the figures, and the
 * same problem also colours its box.
 */
import { memo, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, type TextInputInstance, View } from 'react-native'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { fonts, useTheme } from '#/ui/theme/theme'
import { CHECK_NAMES } from '../rules/checkNames'
import {
  aboveSellingPrice,
  problemText,
  type PricedPurchaseRow,
  type RowProblem,
} from '../rules/priceRow'
import {
  isBlankRow,
  optionsOf,
  type PurchaseRow,
  type RowChange,
  selectedUnit,
  toCheck,
} from '../rules/purchaseRow'
import { piecesOf, tracksSerials } from '../rules/serialsToTake'
import { DoneRow } from './DoneRow'
import { GoodsFields } from './GoodsFields'
import { GstChips } from './GstChips'
import { PackRow } from './PackRow'
import { RateQuestion } from './RateQuestion'
import type { RowDesk } from './RowDesk'
import { RowItem } from './RowItem'
import { RowMore } from './RowMore'
import { RowSum } from './RowSum'

interface RowCardProps {
  /** Counted from 1. */
  number: number
  /**
   * The row together with its amounts and its first problem, worked out by the parent; nothing is
   * priced here.
   */
  priced: PricedPurchaseRow
  /**
   * Carries all actions on rows and the settings shared by them. The actions take the key of the
   * row, so one desk serves the whole list.
   */
  desk: RowDesk
  /** Changes when the keyboard is to go to this row; 0 for all others. */
  focusTurn: number
  /** Another row was gone on to. */
  isLeft: boolean
}

/** A box that is still empty is no fault before somebody has gone on to another row. */
const isTold = (row: PurchaseRow, { box }: RowProblem, isLeft: boolean): boolean =>
  !isBlankRow(row) && (isLeft || box === 'pack' || (row[box] ?? '') !== '')

/** A row that is done takes one line, so that a bill of thirty can be looked over. */
export function RowCard(row: RowCardProps) {
  // A row folds only if it was left, has no problem, has a chosen item, costs no more than it
  // sells for and has nothing to check. A row of plain words thus stays open even when its price
  // is complete. Folding unmounts OpenRow, so its further fields are closed again when the row is
  // reopened; what was typed stays, since the desk holds it.
  const { priced, number, desk, isLeft } = row
  const isDone =
    isLeft &&
    priced.problem === null &&
    priced.row.product !== null &&
    aboveSellingPrice(priced) === null &&
    toCheck(priced.row).length === 0
  return isDone ? (
    <DoneRow number={number} priced={priced} onOpen={desk.open} />
  ) : (
    <OpenRow {...row} />
  )
}

/** One row of the supplier's bill. Enter leads from box to box, and from the last one to the next row. */
const OpenRow = memo(function OpenRow({ number, priced, desk, focusTurn, isLeft }: RowCardProps) {
  const t = useTheme()
  // The GST rate here is the one in effect, while `row.gstBps` further down is only what was set
  // on the row itself.
  const { row, problem, needsBatch, gstBps } = priced
  const { key, product } = row
  // Kept per card and not in the row, so it is not saved with the bill.
  const [isOpen, setOpen] = useState(false)
  // The boxes that Enter walks through: item, quantity, rate and, where the desk knows the trade,
  // discount.
  const boxes = {
    item: useRef<TextInputInstance>(null),
    qty: useRef<TextInputInstance>(null),
    rate: useRef<TextInputInstance>(null),
    discount: useRef<TextInputInstance>(null),
  }
  const hasItem = product !== null
  // Taken out of `boxes` because that object is new on each render, while the refs inside stay the
  // same. With `boxes` as a dependency, the effect would run after every render and pull the
  // cursor back.
  const { item: itemBox, qty: qtyBox } = boxes
  // A row with an item starts at the quantity, one without at the item. As `hasItem` is a
  // dependency, choosing an item while this row has the turn also moves the cursor on to the
  // quantity. At 0 the row leaves the keyboard alone.
  useEffect(() => {
    if (focusTurn > 0) (hasItem ? qtyBox : itemBox).current?.focus()
  }, [focusTurn, hasItem, itemBox, qtyBox])
  const change = (changes: RowChange) => desk.change(key, changes)
  // Fields still to be compared with the paper. Unlike a problem they are told at once, whether or
  // not the row was left, and they keep the row from folding.
  const doubtful = toCheck(row)
  // With a single unit its name stands in the quantity box; from two on, chips let the user
  // choose.
  const units = optionsOf(row)
  // PackRow opens when this equals the row's own packUnit, trimmed and in capitals, so " box"
  // matches BOX. That is why typing a unit there sets packUnit and buyUnit in one change. Example
  // for an item that has a BOX of its own: the first press on the link only sets buyUnit to BOX;
  // on the second press the bought unit is already BOX, so packUnit is filled too and the number
  // of pieces can be typed.
  const bought = selectedUnit(row)
  // The item knows what is in its box; pressed once more, the paper may say another number.
  const isOwnBox = bought !== 'BOX' && units.some(({ unit }) => unit === 'BOX')
  // Called from the last box of the row, which is the discount where the desk knows the trade and
  // the rate elsewhere.
  const toNext = () => desk.next(key)
  // The one gate for showing a problem: the warning text and the coloured border both read it, so
  // they appear together. A pack problem is told while the row is still being typed; an empty box
  // has to wait until the row is left.
  const told = problem && isTold(row, problem, isLeft) ? problem : null
  // Names must match the `box` of the problem exactly, or the border stays plain.
  const red = (box: string) => (told?.box === box ? { borderColor: t.warning } : null)
  // Submitting without blur keeps the keyboard up while the focus moves to the next box.
  const onward = { submitBehavior: 'submit', enterKeyHint: 'next' } as const
  // The same for number boxes, with a keyboard that has a decimal point.
  const figure = { keyboardType: 'decimal-pad', ...onward } as const
  // The chips stay away only when a chosen item brings its own rate on a taxed bill. Once a rate
  // is set on the row they remain, so that it can be changed again. They also give way while the
  // further fields are open.
  const needsRate = !product || desk.isUntaxed || gstBps === null || row.gstBps !== null

  return (
    <Card gap={8}>
      <View style={styles.line}>
        <Text style={[styles.number, { color: t.textTertiary }]}>{number}</Text>
        <Input
          ref={boxes.item}
          placeholder={tr('What was bought')}
          aria-label={trf('What was bought, row {0}', number)}
          value={row.item}
          onChangeText={(item) => change({ item })}
          // Enter once more after the last row ends the list.
          onSubmitEditing={() =>
            isBlankRow(row) && number > 1 ? desk.remove(key) : boxes.qty.current?.focus()
          }
          {...onward}
          style={[styles.wide, red('item')]}
        />
        <Pressable
          role="button"
          aria-label={trf('Remove row {0}', number)}
          hitSlop={10}
          onPress={() => desk.remove(key)}
          style={styles.remove}
        >
          <Text style={{ fontSize: 16, color: t.textSecondary }}>✕</Text>
        </Pressable>
      </View>
      <RowItem row={row} desk={desk} isLeft={isLeft} />
      <View style={[styles.line, styles.figures]}>
        <Input
          ref={boxes.qty}
          placeholder={units.length > 1 ? tr('Quantity') : trf('Qty ({0})', bought)}
          aria-label={trf('Quantity, row {0}', number)}
          value={row.qty}
          onChangeText={(qty) => change({ qty })}
          onSubmitEditing={() => boxes.rate.current?.focus()}
          {...figure}
          style={[styles.figure, red('qty')]}
        />
        <Input
          ref={boxes.rate}
          placeholder={tr('Rate ₹')}
          aria-label={trf('Rate, row {0}', number)}
          value={row.rate}
          onChangeText={(rate) => change({ rate })}
          onSubmitEditing={() => (desk.knowsTrade ? boxes.discount.current?.focus() : toNext())}
          {...figure}
          style={[styles.figure, red('rate')]}
        />
        {desk.knowsTrade && (
          <Input
            ref={boxes.discount}
            placeholder={tr('Discount %')}
            aria-label={trf('Discount in percent, row {0}', number)}
            value={row.discountPct}
            onChangeText={(discountPct) => change({ discountPct })}
            onSubmitEditing={toNext}
            {...figure}
            style={[styles.figure, red('discountPct')]}
          />
        )}
      </View>
      {units.length > 1 && (
        <Chips
          options={units.map(({ unit }) => [unit, unit] as const)}
          value={bought}
          onChange={(buyUnit) => change({ buyUnit })}
        />
      )}
      {row.packUnit !== '' && bought === row.packUnit.trim().toUpperCase() ? (
        <PackRow
          line={row}
          ringed={told?.box === 'pack'}
          onUnit={(packUnit) => change({ packUnit, buyUnit: packUnit.trim().toUpperCase() })}
          onPack={(pack) => change({ pack })}
          onKeep={() => desk.addUnit(key)}
        />
      ) : isBlankRow(row) ? null : (
        <Link
          label={tr('Bought in a box or a bag?')}
          onPress={() => change({ ...(!isOwnBox && { packUnit: 'BOX' }), buyUnit: 'BOX' })}
        />
      )}
      {needsRate && !isOpen && (
        <GstChips
          slabsBps={desk.gstSlabsBps}
          value={gstBps}
          onChange={(bps) => change({ gstBps: bps })}
        />
      )}
      {needsBatch && (
        <View style={styles.line}>
          <Input
            placeholder={tr('Batch no.')}
            autoCapitalize="characters"
            value={row.batchNo}
            onChangeText={(batchNo) => change({ batchNo })}
            style={[styles.wide, red('batchNo')]}
          />
          {!priced.lotOnly && (
            <Input
              placeholder={tr('Expiry (MM/YYYY)')}
              value={row.expiry}
              onChangeText={(expiry) => change({ expiry })}
              style={[styles.wide, red('expiry')]}
            />
          )}
        </View>
      )}
      {tracksSerials(priced) && (
        <View style={styles.line}>
          <Chip
            label={trf(
              desk.hasChassis ? 'Chassis numbers: {0} of {1}' : 'Serial numbers: {0} of {1}',
              row.serials.length,
              piecesOf(priced) ?? '?',
            )}
            isOn={row.serials.length === piecesOf(priced)}
            onPress={() => desk.typeSerials(key)}
          />
        </View>
      )}
      {desk.knowsTrade && isJewelItem(product?.tradeFields) && (
        <GoodsFields row={row} desk={desk} />
      )}
      <RowSum priced={priced} desk={desk} />
      <RateQuestion priced={priced} onRight={(rightRate) => change({ rightRate })} />
      {told && <Words tone="warning">{problemText(told)}</Words>}
      {doubtful.length > 0 && (
        <Words tone="warning">
          {trf('Please check: {0}', doubtful.map((field) => tr(CHECK_NAMES[field])).join(', '))}
        </Words>
      )}
      {row.remarks.map((remark) => (
        <Words key={remark} tone="warning">
          {remark}
        </Words>
      ))}
      {isOpen && <RowMore priced={priced} desk={desk} />}
      <Link
        label={isOpen ? tr('Less') : tr('GST, HSN and more')}
        onPress={() => setOpen(!isOpen)}
      />
    </Card>
  )
})

/**
 * Three figure boxes of 112 with two gaps of 8 need 352; in a narrower card the third wraps, and
 * grows to fill its line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  number: { fontFamily: fonts.semibold, fontSize: 13, minWidth: 14 },
  // A text field of the browser has a width of its own, which must give way.
  wide: { flex: 3, minWidth: 0 },
  /** On a phone the third box goes to a row of its own: cut off, nobody knows what it asks for. */
  figures: { flexWrap: 'wrap' },
  figure: { flexGrow: 1, flexBasis: 112, minWidth: 0 },
  remove: { padding: 6 },
})
