/*
 * Edits the extra packs as rows of text in draft.pricing.rates, each with a unit, a factor to the
 * base unit, a rate and, for a pharmacy, an MRP. The shop's units give quick chips, and its
 * conversions can fill in a factor once a row gets its unit. Every edit builds a new rates array
 * and passes it to set, which the parent merges into the pricing. Nothing is parsed here.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { cachedUnits, listUnits } from '#/settings/business/listUnits'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { factorFromConversions } from '../rules/packFactor'
import { EMPTY_ROW, MOST_RATES, type RateRow } from '../rules/pricingText'
import { MoneyField } from './MoneyField'
import { RemoveRow } from './RemoveRow'
import type { PriceBlockProps } from './PriceBlocks'
import { StripBox } from './StripBox'

/**
 * Counted after the filter, so inactive units and the base unit take up none of these places.
 */
const MOST_CHIPS = 8

type Units = Awaited<ReturnType<typeof listUnits>>

/** The shop's units and conversions: the kept ones at once, the server's when they come. */
function useShopUnits(): Units | null {
  // Null until the first read arrives; the block is usable meanwhile, with no chips and no known
  // conversions.
  const [units, setUnits] = useState<Units | null>(null)
  useEffect(() => {
    // An answer that comes after the form is closed is dropped.
    let isWanted = true
    const take = (read: Units | null) => {
      if (isWanted && read) setUnits(read)
    }
    // One after the other on purpose: started together, the kept units could arrive last and
    // replace the server's newer ones. A null answer is passed over, so it cannot wipe what is
    // already shown.
    void cachedUnits()
      .then(take)
      .then(() => listUnits())
      .then(take)
      .catch(() => {
        // The kept ones stay.
      })
    return () => {
      isWanted = false
    }
  }, [])
  return units
}

/** The packs that the item is sold in besides. */
export function OtherUnits({ form, set }: PriceBlockProps) {
  const { draft, isNew, variantOf, trade } = form
  const { unit: base, pricing } = draft
  const { rates } = pricing
  const shop = useShopUnits()
  const isPharmacy = trade === 'pharmacy'

  // It starts from the rates of this render, so a second call in the same press would undo the
  // first. That is why nameRow sends unit and factor together.
  const changeRow = (at: number, changes: Partial<RateRow>) =>
    set({ rates: rates.map((row, place) => (place === at ? { ...row, ...changes } : row)) })
  /** What was typed as the pack's size stays. */
  const nameRow = (at: number, unit: string) => {
    // A factor is looked up only while its box is blank. With "10" typed, naming the row BOX
    // changes the unit alone; with "" a conversion from BOX to the base unit fills it, and if none
    // is found the box stays blank.
    const known = rates[at]?.factor.trim()
      ? null
      : factorFromConversions(shop?.conversions ?? [], unit, base)
    changeRow(at, { unit, ...(known && { factor: known }) })
  }
  const symbols = (shop?.units ?? [])
    .filter(({ isActive, symbol }) => isActive && symbol.toUpperCase() !== base.toUpperCase())
    .slice(0, MOST_CHIPS)
  // The chips name the first row that has no unit yet. With none left this is -1, and the chips
  // are disabled.
  const unnamed = rates.findIndex(({ unit }) => !unit.trim())
  return (
    <>
      <Section>{trf('OTHER UNITS — SOLD BY THE BOX, DOZEN… (BASE UNIT {0})', base)}</Section>
      {isPharmacy && isNew && !variantOf && <StripBox form={form} />}
      {rates.map((row, at) => (
        // Rows have nothing but their place to be told apart by.
        <View key={at} style={styles.row}>
          <Input
            placeholder={tr('Unit')}
            autoCapitalize="characters"
            maxLength={10}
            value={row.unit}
            onChangeText={(text) => nameRow(at, text.toUpperCase())}
            style={styles.cell}
          />
          <MoneyField
            label={trf('How many {0}', base)}
            value={row.factor}
            onChange={(factor) => changeRow(at, { factor })}
            style={styles.cell}
          />
          <MoneyField
            label={tr('Rate ₹')}
            value={row.rate}
            onChange={(rate) => changeRow(at, { rate })}
            style={styles.cell}
          />
          {isPharmacy && (
            <MoneyField
              label={tr('MRP on this pack ₹')}
              value={row.mrp}
              onChange={(mrp) => changeRow(at, { mrp })}
              style={styles.cell}
            />
          )}
          {/* Pressed twice, it takes one row. */}
          <RemoveRow key={rates.length} onPress={() => set({ rates: rates.toSpliced(at, 1) })} />
        </View>
      ))}
      {rates.length > 0 && symbols.length > 0 && (
        <ChipWrap label={tr('Unit')}>
          {symbols.map(({ id, symbol }) => (
            <Chip
              key={id}
              label={symbol}
              disabled={unnamed < 0}
              onPress={() => nameRow(unnamed, symbol.toUpperCase())}
            />
          ))}
        </ChipWrap>
      )}
      {rates.length < MOST_RATES && (
        <Link label={tr('+ Add a unit')} onPress={() => set({ rates: [...rates, EMPTY_ROW] })} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  cell: { flexGrow: 1, flexBasis: 84 },
})
