/*
 * Draws the item fields that depend on the trade, as the plan allows them. The plan's columns
 * switch on the fixed boxes one by one, its fields go to FieldBox as a list, and autoPart adds a
 * group of its own. The component keeps no state: value comes in from the owner, and each edit
 * sends a whole new value back through onChange.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { DRUG_SCHEDULES } from '#/desks/retail/pharmacy/rules/registerRows'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import { FieldBox } from '#/trade/parts/FieldBox'
import { netFollows } from '#/trade/rules/jewels/netFollows'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import type { ItemExtras } from '#/masters/items/catalogue/rules/itemExtras'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { AutoPartFields } from './AutoPartFields'

interface TradeItemFieldsProps {
  plan: ItemPlan
  value: ItemExtras
  /** In which the item is counted. */
  unit: string
  /**
   * Gets the complete extras, not just the changed part, so the owner can put them in place of the
   * old ones.
   */
  onChange: (value: ItemExtras) => void
  /** The edited item's own ids, so that it is not offered to itself. */
  selfIds?: readonly string[] | undefined
}

/** Kept as they stand: filters and reports show them so. */
const GENDERS = [trk('Men'), trk('Women'), trk('Kids')]

/** What only some trades keep of an item. */
export function TradeItemFields({ plan, value, unit, onChange, selfIds }: TradeItemFieldsProps) {
  // An empty fields list leaves FieldBox out, and a column that is off hides its box without
  // clearing what the item already has there.
  const { columns, fields } = plan
  // For the boxes that change one field. AutoPartFields is given onChange itself, so it has to
  // send whole extras and not a part of them.
  const set = (changes: Partial<ItemExtras>) => onChange({ ...value, ...changes })
  // Two choices can be taken back, and both are then stored as null. The schedule's "None" is ''
  // among the chips, as null is no option there, and is turned back on the way out. A gender chip
  // pressed again clears itself: with "Men" set, "Men" gives null and "Women" gives "Women". Trade
  // fields pass through netFollows with the old values, the new ones and the unit, so what is
  // stored can differ from what FieldBox sent.
  return (
    <View style={styles.column}>
      {columns.saltComposition && (
        <Input
          placeholder={tr('Salt / composition (e.g. Paracetamol 500mg)')}
          value={value.saltComposition}
          onChangeText={(saltComposition) => set({ saltComposition })}
        />
      )}
      {columns.drugSchedule && (
        <>
          <Section>{tr('Schedule')}</Section>
          <Chips
            options={[['', tr('None')], ...DRUG_SCHEDULES.map((one) => [one, one] as const)]}
            value={value.drugSchedule ?? ''}
            onChange={(schedule) => set({ drugSchedule: schedule || null })}
          />
        </>
      )}
      {(columns.articleNo || columns.brand) && (
        <View style={styles.row}>
          {columns.articleNo && (
            <Input
              placeholder={tr('Article no.')}
              autoCapitalize="characters"
              value={value.articleNo}
              onChangeText={(articleNo) => set({ articleNo })}
              style={styles.half}
            />
          )}
          {columns.brand && (
            <Input
              placeholder={tr('Brand')}
              autoCapitalize="words"
              value={value.brand}
              onChangeText={(brand) => set({ brand })}
              style={styles.half}
            />
          )}
        </View>
      )}
      {columns.season && (
        <Input
          placeholder={tr('Season (e.g. Summer 2026)')}
          autoCapitalize="words"
          value={value.season}
          onChangeText={(season) => set({ season })}
        />
      )}
      {columns.gender && (
        <ChipWrap>
          {GENDERS.map((gender) => (
            <Chip
              key={gender}
              role="radio"
              label={tr(gender)}
              isOn={value.gender === gender}
              onPress={() => set({ gender: value.gender === gender ? null : gender })}
            />
          ))}
        </ChipWrap>
      )}
      {plan.autoPart && <AutoPartFields value={value} onChange={onChange} />}
      {fields.length > 0 && (
        <FieldBox
          fields={fields}
          showMore={false}
          value={value.tradeFields}
          selfIds={selfIds}
          onChange={(next) => set({ tradeFields: netFollows(value.tradeFields, next, unit) })}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  row: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
})
