/*
 * Draws the trade part of one bill line: the boxes behind a chip, then the box counts for tiles or
 * weight, the note and the warranty warning. TradeLine holds nothing but whether the boxes are
 * open; values, notes and worked-out quantities come in as props, and changes go back through
 * callbacks. The smaller components below it each draw one part and return null, or leave words
 * out, where there is nothing to say.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { LineFields } from '#/trade/parts/LineFields'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import { type FieldValues, filledCount } from '#/trade/rules/withField'
import { Chip } from '#/ui/doc/Chip'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { askedNow } from '#/sell/bill/rules/askedNow'
import type { BoxQuantity } from '#/sell/bill/rules/boxQuantity'
import { typedWarranty, warrantyBeforeBill } from '#/sell/bill/rules/lineWarranty'
import type { TileBoxes } from '#/sell/bill/rules/tileBoxes'

export interface LineNote {
  text: string
  isWarning: boolean
}

export interface TagAction {
  /** Reads the piece that the tag stands for. */
  use: () => void
  /**
   * While this is false the link for the tag is disabled, and a hint asks for the weights to be
   * typed instead.
   */
  online: boolean
  message: LineNote | null
}

export interface TradeLineProps {
  fields: readonly TradeFieldDef[]
  value: FieldValues
  onChange: (value: TradeValues | null) => void
  billDay: string
  /** The item has a warranty whose end follows from the bill's day. */
  canReset: boolean
  onReset: () => void
  tiles?: TileBoxes | null | undefined
  /**
   * Left out, the count of boxes is still shown, but without the link that takes it over.
   */
  onUseBoxes?: ((boxes: number) => void) | undefined
  weight?: BoxQuantity | null | undefined
  weightNeedsUnit?: boolean | undefined
  onUseWeight?: ((quantity: string) => void) | undefined
  note?: LineNote | null | undefined
  bad?: readonly string[] | undefined
  suggest?: Readonly<Record<string, readonly string[] | undefined>> | undefined
  locked?: readonly string[] | undefined
  tag?: TagAction | undefined
}

const toneOf = ({ isWarning }: LineNote) => (isWarning ? 'warning' : 'plain')

/**
 * What the shop's trade asks about one line, and what it works out from the answers. The boxes stand
 * behind a chip, since most lines need none of them; those that the line is waiting for open by themselves.
 */
export function TradeLine(line: TradeLineProps) {
  const { fields, value, billDay, note, bad = [] } = line
  // The state is set during render when bad names a field; React then renders again at once, and
  // the test on isOpen keeps that from looping. As long as bad is not empty, a press on the chip
  // cannot keep the boxes closed. Once it is empty they stay open until the chip is pressed.
  const [isOpen, setOpen] = useState(false)
  // What is put right must not close under the cursor.
  if (bad.length > 0 && !isOpen) setOpen(true)
  // A line with neither fields nor a note draws nothing, whatever the tiles or the weight hold.
  // The check comes after useState because hooks may not be skipped.
  if (fields.length === 0 && !note) return null
  // The chip stands for the boxes that can be typed in. Of five fields with one hidden and one
  // read-only, three are asked; with two of those filled, the label ends in "· 2". With none asked
  // there is no chip.
  const asked = fields.filter(({ hidden, readOnly }) => !hidden && !readOnly)
  const filled = filledCount(asked, value)
  return (
    <View style={styles.column}>
      {asked.length > 0 && (
        <View style={styles.action}>
          <Chip
            label={filled > 0 ? `${tr('More details')} · ${filled}` : tr('More details')}
            isOn={filled > 0}
            isOpen={isOpen}
            onPress={() => setOpen(!isOpen)}
          />
        </View>
      )}
      {isOpen && <Boxes {...line} />}
      <TileLines {...line} />
      <WeightLines {...line} />
      {note && (
        <Words tone={toneOf(note)} alert={note.isWarning}>
          {note.text}
        </Words>
      )}
      {warrantyBeforeBill(value, billDay) && (
        <Words tone="warning" alert>
          {tr('This is before the bill date')}
        </Words>
      )}
    </View>
  )
}

/**
 * Every edit passes through typedWarranty with the values before and after it, so the warranty can
 * be settled before the parent hears of the change. The reset link needs warrantyAuto to be
 * exactly false: a line where it is missing or true shows no link.
 */
function Boxes({ fields, value, onChange, tag, ...line }: TradeLineProps) {
  // This looks at all the fields of the line, not at those that askedNow lets through.
  const hasTag = tag && fields.some(({ key }) => key === 'tagNo')
  return (
    <>
      <LineFields
        fields={askedNow(fields, value, line.billDay)}
        value={value}
        onChange={(next) => onChange(typedWarranty(value, next))}
        {...(line.bad && { bad: line.bad })}
        {...(line.suggest && { suggest: line.suggest })}
        {...(line.locked && { locked: line.locked })}
      />
      {hasTag && <TagLine tag={tag} tagNo={value?.['tagNo']} />}
      {value?.['warrantyAuto'] === false && line.canReset && (
        <Link label={tr('Reset to the automatic date')} onPress={line.onReset} />
      )}
    </>
  )
}

function TagLine({ tag, tagNo }: { tag: TagAction; tagNo: unknown }) {
  // The value is of unknown type, so anything but text counts as blank, and so does text of spaces
  // alone. Either disables the link.
  const isBlank = typeof tagNo !== 'string' || tagNo.trim() === ''
  return (
    <>
      <Link label={tr('Use tag')} disabled={!tag.online || isBlank} onPress={tag.use} />
      {!tag.online && (
        <Words tone="quiet">
          {tr('Needs the internet. Type the weights as they stand on the tag.')}
        </Words>
      )}
      {tag.message && (
        <Words tone={toneOf(tag.message)} alert={tag.message.isWarning}>
          {tag.message.text}
        </Words>
      )}
    </>
  )
}

/**
 * No tiles draws nothing, and tiles without a box count draw only the hint to set the box size on
 * the item. Otherwise the count is shown, with a warning below it when the boxes cover less than
 * is needed.
 */
function TileLines({ tiles, onUseBoxes }: Pick<TradeLineProps, 'tiles' | 'onUseBoxes'>) {
  if (!tiles) return null
  const { area, boxes, wastage, short } = tiles
  if (boxes === null) {
    return (
      <Words tone="quiet">{tr('Set "Sq ft in one box" on this item to work out the boxes.')}</Words>
    )
  }
  // A wastage of 0 or none takes the shorter wording. Area 100, wastage 10 and 11 boxes read
  // "Boxes for 100 sq ft with 10% wastage: 11".
  return (
    <>
      <View style={styles.action}>
        <Words>
          {wastage
            ? trf('Boxes for {0} sq ft with {1}% wastage: {2}', area, wastage, boxes)
            : trf('Boxes for {0} sq ft: {1}', area, boxes)}
        </Words>
        {onUseBoxes && (
          <Link label={trf('Use {0} boxes', boxes)} onPress={() => onUseBoxes(boxes)} />
        )}
      </View>
      {short && (
        <Words tone="warning" alert>
          {trf('These boxes cover only {0} sq ft; {1} sq ft is needed', short.covers, short.needs)}
        </Words>
      )}
    </>
  )
}

function WeightLines({
  weight,
  weightNeedsUnit,
  onUseWeight,
}: Pick<TradeLineProps, 'weight' | 'weightNeedsUnit' | 'onUseWeight'>) {
  // A worked-out weight wins over the hint about the unit. With 3 boxes, 250 grams, quantity 750
  // and unit GMS, the words are "3 boxes of 250 g = 750 GMS", and the link hands 750 to
  // onUseWeight.
  if (weight) {
    const { boxes, grams, quantity, unit } = weight
    return (
      <View style={styles.action}>
        <Words>{trf('{0} boxes of {1} g = {2} {3}', boxes, grams, quantity, unit)}</Words>
        {onUseWeight && (
          <Link
            label={trf('Use {0} {1} as the quantity', quantity, unit)}
            onPress={() => onUseWeight(quantity)}
          />
        )}
      </View>
    )
  }
  // Reached only without a weight, so the hint and a worked-out quantity never stand together.
  return weightNeedsUnit ? (
    <Words tone="quiet">
      {tr('Sell this item by KGS or GMS to work out the quantity from the boxes.')}
    </Words>
  ) : null
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  action: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
})
