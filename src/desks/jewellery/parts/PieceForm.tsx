/*
 * The form for one picked ornament: its weights, its making charge and, at the foot, its price
 * with the button that adds it to the bill. The values, the locks, the price and the problem all
 * live in `piece`; what is typed goes back to it, and the new price comes from it. The one thing
 * kept here is the measured height, which decides whether the foot stays below the boxes or
 * scrolls with them.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { selectOnFocus } from '#/platform/selectOnFocus'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useKeyboardHeight } from '#/sell/till/look/useKeyboardHeight'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { useFontScale } from '#/ui/useFontScale'
import type { Piece } from './usePiece'

interface PieceFormProps {
  piece: Piece
  padTop: number
  /** Room to leave below the price. */
  footRoom: number
}

/**
 * A function and not a constant, so that tr() runs at each drawing instead of once when the module
 * loads. The keys are the names used in the piece's fields and locks and in OF_A_PIECE, so a key
 * has to be changed in all of them together.
 */
const boxes = () => [
  { key: 'grossWt', label: tr('Gross weight (g)') },
  { key: 'stoneWt', label: tr('Stone weight (g)') },
  { key: 'netWt', label: tr('Net weight (g)') },
  { key: 'making', label: tr('Making charge') },
  { key: 'wastage', label: tr('Wastage %') },
  { key: 'makingDisc', label: tr('Discount on making %') },
  { key: 'stoneValue', label: tr('Stone value') },
  { key: 'huid', label: tr('HUID') },
]

/** With less between the rates and the cart bar, a price that stays there leaves one box to type in. */
const LEAST_ROOM = 280

/**
 * These boxes are left out for what is sold by the gram, where the Grams box takes their place.
 * Making charge, wastage, discount on making and stone value are still asked.
 */
const OF_A_PIECE = ['grossWt', 'stoneWt', 'netWt', 'huid']

/** The weights and the making of the picked ornament, and the price that today's rate gives it. */
export function PieceForm({ piece, padTop, footRoom }: PieceFormProps) {
  const t = useTheme()
  // `grams` is null for what is sold as a piece and a string for what is sold by the gram. It is
  // compared with null, as an emptied box gives '' and must not make the Grams field vanish while
  // somebody types.
  const { picked, fields, locked, grams } = piece
  // Becomes padding at the end of the scroll, so that the last boxes can be brought up above the
  // keyboard.
  const keyboard = useKeyboardHeight()
  // Larger text makes the boxes taller, so the room asked for grows with it: 280 at a font scale
  // of 1, 420 at 1.5.
  const leastRoom = LEAST_ROOM * useFontScale()
  // Until the first layout is measured the height counts as endless, so the foot starts out fixed
  // below the boxes and moves only if the room turns out too small.
  const [height, setHeight] = useState(Infinity)
  // A height of 600 with 120 above and 80 below leaves 400. That is enough at a font scale of 1,
  // and the foot stays in place; at 1.5 it falls short of 420, and the foot goes into the scroll.
  const isShort = height - padTop - footRoom < leastRoom
  const isLocked = (key: string) => locked.includes(key)
  // What is sold by the gram has its weight in one box, from which the stock falls.
  const asked = boxes().filter(({ key }) => grams === null || !OF_A_PIECE.includes(key))
  // Made once and put in one of two places. Moving between them mounts it anew, which loses
  // nothing as long as PieceFoot keeps no state of its own.
  const foot = <PieceFoot piece={piece} footRoom={footRoom} />
  return (
    <View style={styles.all} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.form, { paddingTop: padTop, paddingBottom: keyboard }]}
      >
        <View style={styles.head}>
          <Text style={[styles.name, { color: t.textPrimary }]} role="heading">
            {picked?.name}
          </Text>
          <Btn kind="ghost" label={tr('Change')} onPress={() => piece.pick(null)} />
        </View>
        {grams !== null && (
          <Field
            label={tr('Grams')}
            value={grams}
            onChangeText={piece.setGrams}
            keyboardType="decimal-pad"
            {...selectOnFocus()}
          />
        )}
        <View style={styles.boxes}>
          {asked.map(({ key, label }) => (
            <View key={key} style={[styles.box, isLocked(key) && styles.locked]}>
              <Field
                label={label}
                value={fields[key] ?? ''}
                onChangeText={(text) => piece.type(key, text.toUpperCase())}
                editable={!isLocked(key)}
                keyboardType={key === 'huid' ? 'default' : 'decimal-pad'}
                autoCapitalize="characters"
                autoCorrect={false}
                {...selectOnFocus()}
              />
            </View>
          ))}
        </View>
        <View
          style={isLocked('makingMode') && [styles.locked, styles.untouchable]}
          aria-disabled={isLocked('makingMode')}
        >
          <FieldLabel>{tr('Making charge is')}</FieldLabel>
          <Chips
            label={tr('Making charge is')}
            items={[
              { key: 'FLAT', label: tr('Flat') },
              { key: 'PER_GRAM', label: tr('Per gram') },
              { key: 'PERCENT', label: tr('Percent') },
            ]}
            value={fields['makingMode'] || 'FLAT'}
            onChange={(mode) => {
              // The style around the chips stops touches, but a press can also come from a
              // keyboard, so the lock is checked here as well. An empty mode only shows as Flat;
              // nothing is written to the piece until a chip is chosen.
              if (!isLocked('makingMode')) piece.type('makingMode', mode)
            }}
          />
        </View>
        {isShort && foot}
      </ScrollView>
      {!isShort && foot}
    </View>
  )
}

/** What the piece costs, and why it cannot be sold yet: in sight whichever box is typed in, where there is room. */
function PieceFoot({ piece, footRoom }: Omit<PieceFormProps, 'padTop'>) {
  // The foot itself leaves the room below: the scroll pads only for the keyboard. With a footRoom
  // of 80 its margin is 92, wherever the foot is placed.
  const t = useTheme()
  // `add` is both the handler and the sign that the piece can be sold: while it is missing, the
  // button is disabled. Price and problem are tested apart, so a price can stand there together
  // with the reason why it cannot be sold yet.
  const { problem, price, add } = piece
  return (
    <View
      style={[
        styles.foot,
        { backgroundColor: t.card, borderColor: t.cardBorder, marginBottom: footRoom + 12 },
        soft(t, 'edge'),
      ]}
    >
      <View style={styles.sum}>
        {price && (
          <>
            <Text style={[styles.rate, { color: t.textSecondary }]}>
              {trf(
                '{0} {1} at {2}/g',
                price.metal,
                price.purity,
                formatPaise(price.price.ratePaise),
              )}
            </Text>
            <Text style={[styles.price, { color: t.textPrimary }]} maxFontSizeMultiplier={1}>
              {formatPaise(price.price.unitPricePaise)}
            </Text>
          </>
        )}
        {problem !== null && (
          <Text style={[styles.problem, { color: t.danger }]} aria-live="polite">
            {problem}
          </Text>
        )}
      </View>
      <Btn label={tr('Add to bill')} onPress={add} disabled={!add} style={styles.add} />
    </View>
  )
}

/**
 * `form` and `foot` share the width limit of 640, which keeps the foot in line with the boxes on a
 * wide screen. Two boxes of 48.5 % fill 97 % of a row and the rest is the gap between them, so a
 * wider box would drop to one in a row.
 */
const styles = StyleSheet.create({
  all: { flex: 1, gap: 8 },
  form: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 12 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 17, lineHeight: 23 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  box: { width: '48.5%', justifyContent: 'flex-end' },
  locked: { opacity: 0.55 },
  untouchable: { pointerEvents: 'none' },
  foot: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderWidth: 1,
    borderRadius: 14,
    padding: 10,
    paddingLeft: 14,
  },
  sum: { flex: 1, gap: 2 },
  rate: { fontFamily: fonts.medium, fontSize: 13 },
  price: { fontFamily: fonts.bold, fontSize: 21, fontVariant: ['tabular-nums'] },
  problem: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 19 },
  add: { minHeight: 54 },
})
