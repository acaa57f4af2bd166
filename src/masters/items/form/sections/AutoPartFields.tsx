/*
 * Edits the car-part details of an item inside its wider extras: part numbers, brand, rack,
 * warranty, the vehicles it fits and the part that replaces it. The component is controlled by its
 * parent: each edit builds a new extras object and hands it up through onChange, and the next
 * render reads it back from value. The one thing held here is the text of the other numbers, which
 * goes up as a split list while the field goes on showing what was typed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FitsEditor } from '#/desks/vehicles/parts/FitsEditor'
import { ReplacedByPicker } from '#/desks/vehicles/parts/ReplacedByPicker'
import { splitNos } from '#/desks/vehicles/rules/partNumbers'
import { tr } from '#/i18n/tr'
import type { AutoPart } from '#/store/writes/itemValues'
import { Input } from '#/ui/doc/Input'
import type { ItemExtras } from '#/masters/items/catalogue/rules/itemExtras'

interface AutoPartFieldsProps {
  /**
   * The whole extras, not just the part: onChange must hand back every field, or those edited
   * elsewhere in the form would be lost.
   */
  value: ItemExtras
  onChange: (value: ItemExtras) => void
}

/**
 * In months. A longer number is cut to this while it is typed, so the field itself jumps to 120.
 */
const LONGEST_WARRANTY = 120

/**
 * Keeps the digits alone, so "18 m" gives 18 and "240" gives 120. Empty text and "0" both come to
 * 0, which turns into null: no warranty is stored as null, and the field then shows empty.
 */
const monthsOf = (typed: string): number | null =>
  Math.min(Number(typed.replace(/\D/g, '')), LONGEST_WARRANTY) || null

/** The numbers by which a part is asked for, and where it lies. */
export function AutoPartFields({ value, onChange }: AutoPartFieldsProps) {
  // An item may have no part details yet; the first edit then creates them from this empty object.
  const part = value.autoPart ?? {}
  // As typed: the list that is stored has no place for a comma at the end.
  const [others, setOthers] = useState((part.otherNos ?? []).join(', '))
  // Merges at both levels, since a change names only its own keys: the other part details and the
  // other extras are copied from the current render. FitsEditor uses it as its onChange too.
  const set = (changes: AutoPart) => onChange({ ...value, autoPart: { ...part, ...changes } })
  return (
    <>
      <View style={styles.row}>
        <Input
          placeholder={tr('Part no.')}
          autoCapitalize="characters"
          value={part.partNo ?? ''}
          onChangeText={(partNo) => set({ partNo })}
          style={styles.half}
        />
        <Input
          placeholder={tr('OEM no.')}
          autoCapitalize="characters"
          value={part.oemNo ?? ''}
          onChangeText={(oemNo) => set({ oemNo })}
          style={styles.half}
        />
      </View>
      <Input
        placeholder={`${tr('Other numbers')} (${tr('Comma-separated')})`}
        name={tr('Other numbers')}
        autoCapitalize="characters"
        value={others}
        onChangeText={(text) => {
          setOthers(text)
          // Goes up at each keystroke, so the stored list is up to date without waiting for the
          // field to lose focus.
          set({ otherNos: splitNos(text) })
        }}
      />
      <View style={styles.row}>
        <Input
          placeholder={tr('Brand')}
          autoCapitalize="words"
          value={value.brand}
          onChangeText={(brand) => onChange({ ...value, brand })}
          style={styles.half}
        />
        <Input
          placeholder={tr('Rack / bin')}
          autoCapitalize="characters"
          value={part.rack ?? ''}
          onChangeText={(rack) => set({ rack })}
          style={styles.half}
        />
      </View>
      <Input
        placeholder={tr('Warranty (months)')}
        keyboardType="number-pad"
        value={part.warrantyMonths ? String(part.warrantyMonths) : ''}
        onChangeText={(text) => set({ warrantyMonths: monthsOf(text) })}
      />
      <FitsEditor value={part} onChange={set} />
      <ReplacedByPicker
        value={part.replacedById ?? null}
        onChange={(replacedById) => set({ replacedById })}
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
})
