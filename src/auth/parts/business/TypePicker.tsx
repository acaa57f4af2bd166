/*
 * Draws a button that unfolds into a searchable list, and writes the choice into the form. One
 * query feeds two lists: shops from `shopTypeRows`, drawn first, and business types filtered here
 * by `fits`. A shop is translated into its type and sections before it reaches `onChange`, while a
 * type goes there directly; either choice closes the list. The chosen type lives in the form, but
 * the open state, the query and the GST note are local and are lost when the picker unmounts.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Building } from '#/ui/icons/Building'
import { Check } from '#/ui/icons/Check'
import { Chevron } from '#/ui/icons/Chevron'
import { TextField } from '#/ui/signin/TextField'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import {
  BIZ_TYPES,
  type BizType,
  bizTypeForShop,
  sectionsForShop,
  shopTypeRows,
} from '#/auth/setup/rules/bizTypes'
import { OUTSIDE_GST_NOTE, type ShopType } from '#/auth/setup/rules/shopTypes'
import type { FormProps } from './FormProps'

/**
 * Label and sub are joined with no space between them, so a query can also match across the seam.
 * An empty query is contained in any text, so the whole list shows before something is typed.
 */
const fits = ({ label, sub }: BizType, query: string): boolean =>
  `${label}${sub}`.toLowerCase().includes(query.toLowerCase())

/** Finds the trade of a shop by the words that its owner uses. */
export function TypePicker({ form, onChange }: FormProps) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(false)
  const [query, setQuery] = useState('')
  const [outsideGst, setOutsideGst] = useState(false)
  const { type } = form

  // Type, sections and food flag go up in a single change, so the form does not pass through a
  // state with the new type and the old shop's sections.
  const pickShop = (shop: ShopType) => {
    const found = bizTypeForShop(shop)
    // A shop without a matching type changes nothing: the form stays as it was and the list stays
    // open.
    if (!found) return
    // The flag is written on each choice, true for the key 'newspaper' and false otherwise, so an
    // earlier newspaper choice does not linger.
    onChange({ type: found, picked: sectionsForShop(shop), sellsNoFood: shop.key === 'newspaper' })
    setOutsideGst(shop.note)
    setOpen(false)
  }
  // No shop stands behind a type picked directly, so the food flag and the GST note that an
  // earlier shop may have set are both cleared.
  const pickType = (picked: BizType) => {
    onChange({ type: picked, sellsNoFood: false })
    setOutsideGst(false)
    setOpen(false)
  }

  // Nothing is searched while the list is closed. The query itself survives closing, so the list
  // opens again with the same filter. Spaces around the query are trimmed here for the types,
  // while `shopTypeRows` gets the text as typed.
  const shops = isOpen ? shopTypeRows(query) : []
  const types = isOpen ? BIZ_TYPES.filter((one) => fits(one, query.trim())) : []
  const ink = type ? t.accentInk : t.textTertiary
  return (
    <>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={type?.label ?? tr('What do you sell?')}
        onPress={() => setOpen(!isOpen)}
        style={[
          styles.button,
          { backgroundColor: t.inputBg, borderColor: type ? t.accent : t.inputBorder },
          soft(t, 'press', type !== null),
        ]}
      >
        <Building c={ink} />
        <Text
          style={[styles.chosen, { color: type ? t.textPrimary : t.textTertiary }]}
          numberOfLines={1}
        >
          {type?.label ?? tr('What do you sell?')}
        </Text>
        <View style={isOpen && styles.turned}>
          <Chevron c={ink} />
        </View>
      </Pressable>
      {isOpen && (
        <View style={styles.picker}>
          <TextField
            t={t}
            placeholder={tr('Type your shop, e.g. medicine')}
            value={query}
            onChangeText={setQuery}
            autoCorrect={false}
          />
          <ScrollView
            nestedScrollEnabled
            keyboardShouldPersistTaps="handled"
            style={[
              styles.list,
              { backgroundColor: t.inputBg, borderColor: t.cardBorder },
              soft(t, 'press'),
            ]}
          >
            {shops.map((shop) => (
              <Choice
                key={shop.key}
                label={tr(shop.label)}
                sub={tr(shop.sub)}
                onPress={() => pickShop(shop)}
              />
            ))}
            {types.map((one) => (
              <Choice
                key={one.label}
                label={one.label}
                sub={one.sub}
                isChosen={one === type}
                onPress={() => pickType(one)}
              />
            ))}
            {shops.length + types.length === 0 && (
              <Text style={[styles.none, { color: t.textSecondary }]}>
                {tr('No match. Pick "Something else".')}
              </Text>
            )}
          </ScrollView>
        </View>
      )}
      {outsideGst && (
        <Text style={[styles.note, { color: t.textSecondary }]}>{tr(OUTSIDE_GST_NOTE)}</Text>
      )}
    </>
  )
}

/**
 * `isChosen` is left out for shop rows: the form keeps the type and not the shop, so only a type
 * row can be marked.
 */
interface ChoiceProps {
  label: string
  sub: string
  isChosen?: boolean
  onPress: () => void
}

/**
 * A pressed row and the chosen row share one background; the check mark is what tells them apart.
 */
function Choice({ label, sub, isChosen = false, onPress }: ChoiceProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-selected={isChosen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.choice,
        { borderBottomColor: t.divider },
        (isChosen || pressed) && { backgroundColor: t.hover },
      ]}
    >
      <View style={styles.words}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
        <Text style={[styles.sub, { color: t.textSecondary }]}>{sub}</Text>
      </View>
      {isChosen && <Check c={t.accentInk} />}
    </Pressable>
  )
}

/**
 * The list is capped at 200 high and scrolls inside the page, hence `nestedScrollEnabled` above.
 * The note's top margin of -5 eats into the 13 below the button or the open picker, which leaves 8
 * between them.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 9,
    minHeight: 52,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: 13,
    marginBottom: 13,
  },
  chosen: { flex: 1, fontFamily: fonts.medium, fontSize: 14.5 },
  turned: { transform: [{ rotate: '180deg' }] },
  picker: { marginBottom: 13 },
  list: { maxHeight: 200, borderWidth: 1, borderRadius: 8 },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 13,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1 },
  label: { fontFamily: fonts.semibold, fontSize: 14, lineHeight: 20 },
  sub: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17 },
  none: { fontFamily: fonts.medium, fontSize: 13, padding: 13 },
  note: {
    fontFamily: fonts.medium,
    fontSize: 12,
    lineHeight: 17,
    marginTop: -5,
    marginBottom: 13,
  },
})
