/*
 * Puts together the price part of the form from the blocks that isShown lets through. The blocks
 * share one set function, which merges a few changed fields into the draft's pricing, and they
 * hold no state of their own. The pricing stays as typed text; pricingOf reads it afresh on each
 * render, and only its problem is used here, as one message below all the blocks.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { isShown } from '../rules/moreBlocks'
import { pricingOf, type PricingText } from '../rules/pricingText'
import type { ItemFormState } from '../useItemForm'
import { MoneyField } from './MoneyField'
import { OtherUnits } from './OtherUnits'

/** MRP, discount, the stock rule and the other units, as far as they are asked for. */
export function PriceBlocks({ form }: { form: ItemFormState }) {
  const { draft, change, plan, opened } = form
  const { pricing, unit } = draft
  // The pricing goes to change as a whole, so without the spread a change of MRP would drop the
  // rates and the rest. It is built from this render's pricing: fields that change together must
  // go in one call, or the later call puts the earlier one back.
  const set = (changes: Partial<PricingText>) => change({ pricing: { ...pricing, ...changes } })
  // Checked whether or not the blocks are open, so a fault in a folded block is still told.
  const { problem } = pricingOf(pricing, unit)
  return (
    <>
      {isShown(plan, 'pricing', opened) && <Prices form={form} set={set} />}
      {isShown(plan, 'stockRule', opened) && (
        <>
          <Section>{tr('SELLING WITH NO STOCK LEFT')}</Section>
          <Chips<PricingText['stock']>
            options={[
              ['', tr('Shop default')],
              ['ALLOW', tr('Allow')],
              ['WARN', tr('Warn me')],
              ['BLOCK', tr('Do not allow')],
            ]}
            value={pricing.stock}
            onChange={(stock) => set({ stock })}
          />
        </>
      )}
      {isShown(plan, 'otherUnits', opened) && <OtherUnits form={form} set={set} />}
      {problem && <Words tone="danger">{tr(problem)}</Words>}
    </>
  )
}

/**
 * What a price block gets: the form to read from, and set for writing. Blocks pass only the fields
 * that changed.
 */
export interface PriceBlockProps {
  form: ItemFormState
  set: (changes: Partial<PricingText>) => void
}

/**
 * The discount shows if the form has discounts at all, or if this item already has one typed,
 * which would otherwise be kept out of sight. Switching between % and ₹ leaves the number alone:
 * "10" goes from ten percent to ten rupees.
 */
function Prices({ form, set }: PriceBlockProps) {
  const { mrp, min, disc, discMode } = form.draft.pricing
  return (
    <>
      <MoneyField label={tr('MRP (₹)')} value={mrp} onChange={(text) => set({ mrp: text })} />
      <MoneyField
        label={tr('Lowest price you will sell at (₹)')}
        value={min}
        onChange={(text) => set({ min: text })}
      />
      {(form.hasDiscount || disc !== '') && (
        <>
          <Section>{tr('DISCOUNT ON EVERY BILL')}</Section>
          <View style={styles.row}>
            <Chips<PricingText['discMode']>
              options={[
                ['%', '%'],
                ['₹', '₹'],
              ]}
              value={discMode}
              onChange={(mode) => set({ discMode: mode })}
            />
            <MoneyField
              label={discMode === '%' ? tr('Percent off') : tr('Rupees off')}
              value={disc}
              onChange={(text) => set({ disc: text })}
              style={styles.half}
            />
          </View>
          <Words tone="quiet">
            {tr('Bills begin with it. The counter sells at the full price.')}
          </Words>
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  half: { flex: 1 },
})
