/*
 * Draws one household of the delivery round: who and what, a tag for the day's mark and, where
 * marking is allowed, the controls to set it. Nothing is stored here. The typed texts come in
 * through `typed`, edits go out through `onType`, and a press hands the row, a status and the
 * typed texts to `onMark`. The card is memoised, so a new object or function among its props draws
 * it again, and callers have to keep those identities steady.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import { cleanQty, type MarkStatus } from '../../rules/days'
import type { SheetRow } from '../../types/round'
import { withUnit } from '../texts'
import type { SheetDay } from './useSheet'
import type { TypedRow } from './useTypedRows'

interface HouseholdCardProps {
  row: SheetRow
  /**
   * Null stands for no mark on this day, and `quantity` is then an empty string.
   */
  status: MarkStatus | null
  quantity: string
  /** The mark is on this phone alone: true once a restart would leave it. */
  waits: boolean | null
  when: SheetDay
  /** Tomorrow is only looked at, and so is every day by who may not mark it. */
  mayMark: boolean
  /** Nothing can be marked yet. */
  isLocked: boolean
  typed: TypedRow
  onType: (row: SheetRow, typed: Partial<TypedRow>) => void
  onMark: (row: SheetRow, status: MarkStatus, typed: TypedRow) => void
}

function tagOf({
  status,
  quantity,
  row,
}: Pick<HouseholdCardProps, 'status' | 'quantity' | 'row'>): DocTag {
  if (status === null) return { label: tr('Not marked'), tone: 'wait' }
  if (status === 'SKIPPED') return { label: tr('Skipped'), tone: 'off' }
  // Whatever is neither null nor SKIPPED lands here, so CHANGED reads as delivered too: with a
  // quantity of 3 the tag says Delivered 3 and the unit.
  return { label: trf('Delivered {0}', withUnit(quantity, row.unit)), tone: 'done' }
}

/** One door of the round. It is drawn again for its own sake only: the next one is tapped a second later. */
export const HouseholdCard = memo(function HouseholdCard(props: HouseholdCardProps) {
  const { row, waits, when, mayMark, typed, onType, onMark } = props
  // A `cansOut` of null hides the line about cans, while 0 still shows it.
  const { customerName, productName, usualQuantity, unit, route, note, tracksCans, cansOut } = row
  return (
    <Card gap={8} label={customerName ?? undefined}>
      <View style={styles.head}>
        <View style={styles.about}>
          <Body strong>{customerName ?? '—'}</Body>
          <Words>{dotted([productName, withUnit(usualQuantity, unit), route])}</Words>
          {note ? <Body lines={2}>{note}</Body> : null}
          {tracksCans && cansOut !== null && (
            <Words tone="quiet">{trf('{0} cans with them', cansOut)}</Words>
          )}
        </View>
        <View style={styles.state}>
          <Tag {...tagOf(props)} />
          {waits === true && <Words tone="quiet">{tr('Waiting to send')}</Words>}
          {row.monthBilled && <Words tone="quiet">{tr('This month is billed')}</Words>}
        </View>
      </View>
      {mayMark && (
        <Controls
          row={row}
          when={when}
          isLocked={props.isLocked || row.monthBilled}
          typed={typed}
          onType={onType}
          onMark={onMark}
          isMarked={props.status !== null}
        />
      )}
    </Card>
  )
})

/**
 * `isLocked` has already taken in `row.monthBilled` here, so a billed month shuts the boxes and
 * buttons even where the round itself is open.
 */
type ControlsProps = Pick<
  HouseholdCardProps,
  'row' | 'when' | 'isLocked' | 'typed' | 'onType' | 'onMark'
> & { isMarked: boolean }

function Controls({ row, when, isLocked, typed, onType, onMark, isMarked }: ControlsProps) {
  // Steers the Change button alone: null, which is no quantity, and '0' both keep it shut. The
  // text itself goes out as typed, and `markOf` in Round cleans it again.
  const changed = cleanQty(typed.quantity)
  // Each button sends both typed texts, and the status decides what counts. With 3 in the quantity
  // box and 2 in the cans box, Delivered makes a mark without a quantity but with 2 cans returned;
  // Change makes one with both.
  const mark = (status: MarkStatus) => () => onMark(row, status, typed)
  return (
    <View style={styles.controls}>
      <View style={styles.pair}>
        <Btn
          flex={1}
          // The strong colour is where somebody still has to go.
          kind={isMarked ? 'ghost' : 'primary'}
          label={trc('delivery', 'Delivered')}
          disabled={isLocked}
          onPress={mark('DELIVERED')}
        />
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Skip')}
          disabled={isLocked}
          onPress={mark('SKIPPED')}
        />
      </View>
      <View style={styles.pair}>
        <Input
          placeholder={row.usualQuantity}
          name=""
          aria-label={when === 'today' ? tr('Quantity today') : tr('Quantity')}
          value={typed.quantity}
          onChangeText={(quantity) => onType(row, { quantity })}
          keyboardType="decimal-pad"
          maxLength={9}
          editable={!isLocked}
          style={styles.box}
        />
        {row.tracksCans && (
          <Input
            placeholder={tr('Cans back')}
            name=""
            aria-label={tr('Empty cans taken back')}
            value={typed.cans}
            onChangeText={(cans) => onType(row, { cans: cans.replace(/\D/g, '').slice(0, 4) })}
            keyboardType="number-pad"
            editable={!isLocked}
            style={[styles.box, styles.cans]}
          />
        )}
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Change')}
          disabled={isLocked || changed === null || changed === '0'}
          onPress={mark('CHANGED')}
        />
      </View>
    </View>
  )
}

/**
 * Two pairs stand side by side from a width of 528, which is 260 + 8 + 260. Below that the second
 * wraps under the first, and `flexGrow` stretches both over the line.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 10 },
  about: { flex: 1, gap: 3 },
  state: { alignItems: 'flex-end', gap: 4, maxWidth: '45%' },
  controls: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  pair: { flexDirection: 'row', flexGrow: 1, flexBasis: 260, gap: 8 },
  box: { flex: 1, minWidth: 0 },
  // Its hint is a word, and on a small phone it was cut.
  cans: { flex: 1.6 },
})
