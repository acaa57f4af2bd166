/*
 * Draws the typed charges from two tables, rates in percent and amounts in rupees, with the choice
 * of who pays the market fee between them. What is typed stays as text in `draft.texts`, so a
 * half-written number is not lost, and `valueOf` is asked on each render whether the text can be
 * read. A new charge needs a row in one of the tables, with a field that `SettingsField` knows.
 */
import { View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import { type SettingsField, valueOf } from '#/desks/mandi/rules/settingsForm'
import type { SettingsPart } from './SettingsCard'

/**
 * Label and hint are marked with `trk` in the tables and put through `tr` only when a box is
 * drawn, as the tables are built once, when the module loads.
 */
type Field = readonly [field: SettingsField, label: string, hint: string]

const RATES: readonly Field[] = [
  [
    'farmerCommissionBps',
    trk('Commission from the farmer (%)'),
    trk("Taken on the farmer's patti. Up to 20%."),
  ],
  [
    'buyerCommissionBps',
    trk('Commission from the buyer (%)'),
    trk("Added to the buyer's bill. Up to 20%."),
  ],
  [
    'marketFeeBps',
    trk('Market fee (%)'),
    trk("The APMC's mandi shulk on the sale value. Up to 10%."),
  ],
]

const AMOUNTS: readonly Field[] = [
  [
    'farmerHamaliPerBagPaise',
    trk('Hamali from the farmer (₹ a bag)'),
    trk('Unloading, taken on the patti.'),
  ],
  [
    'buyerHamaliPerBagPaise',
    trk('Hamali from the buyer (₹ a bag)'),
    trk("Loading, added to the buyer's bill."),
  ],
  ['weighingPerBagPaise', trk('Weighing (₹ a bag)'), trk("Tulai, added to the buyer's bill.")],
  [
    'farmerHamaliPerQtlPaise',
    trk('Hamali from the farmer (₹ a quintal)'),
    trk('By the weight sold, beside the amount a bag. Leave 0 if you charge by the bag only.'),
  ],
  [
    'buyerHamaliPerQtlPaise',
    trk('Hamali from the buyer (₹ a quintal)'),
    trk("By the weight sold, added to the buyer's bill."),
  ],
  [
    'weighingPerQtlPaise',
    trk('Weighing (₹ a quintal)'),
    trk("Tulai by the weight sold, added to the buyer's bill."),
  ],
]

/** The rates and amounts that are typed. */
export function ChargeFields({ draft, busy, onChange }: SettingsPart) {
  const { texts } = draft
  // The new text is merged into `now.texts`, the latest state. Returning the one field alone as
  // `texts` would drop what stands in the other boxes.
  const box = ([field, label, hint]: Field) => (
    <LabelledInput
      key={field}
      guide={field === 'farmerCommissionBps' ? 'mandi.commission' : undefined}
      label={tr(label)}
      hint={tr(hint)}
      isWrong={valueOf(field, texts[field]) === null}
      keyboardType="decimal-pad"
      value={texts[field]}
      onChangeText={(text) => onChange((now) => ({ texts: { ...now.texts, [field]: text } }))}
      editable={!busy}
    />
  )
  return (
    <>
      {RATES.map(box)}
      <View>
        <FormLabel>{tr('Market fee is paid by')}</FormLabel>
        <Chips
          options={[
            ['BUYER', tr('The buyer (on his bill)')],
            ['FARMER', tr('The farmer (on his patti)')],
          ]}
          value={draft.marketFeePaidBy}
          onChange={(marketFeePaidBy) => onChange(() => ({ marketFeePaidBy }))}
        />
      </View>
      {AMOUNTS.map(box)}
    </>
  )
}
