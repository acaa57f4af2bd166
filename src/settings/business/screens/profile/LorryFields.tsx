/*
 * Asks a transporter for its number of lorries and whether it charges GST itself, and for the
 * filing day only while that switch is on. It stores and checks nothing: values come from form,
 * and each change goes up through set as a partial. Turning the switch off hides the day but sends
 * only chargesGst, so it does not empty optionDay.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/page/Field'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { DAY_EXAMPLE_WORDS } from '#/settings/business/rules/businessDetails'
import type { FactsForm } from '#/settings/business/rules/setupFacts'

interface LorryFieldsProps {
  /**
   * The lorry count is held as text, so an empty box stays different from 0, the answer of a shop
   * that hires every vehicle.
   */
  form: FactsForm
  set: (next: Partial<FactsForm>) => void
  canManage: boolean
  /**
   * Locks the switch only. The text boxes go by canManage, so the two can differ.
   */
  isOff: boolean
  /**
   * Decided by the caller. It turns the day box red and puts the example in place of the usual
   * hint.
   */
  isDayWrong: boolean
}

export function LorryFields({ form, set, canManage, isOff, isDayWrong }: LorryFieldsProps) {
  return (
    <View>
      <Field
        guide="business.lorries"
        label={tr('How many lorries do you own?')}
        placeholder={tr('0 if you hire every vehicle')}
        keyboardType="number-pad"
        maxLength={4}
        editable={canManage}
        value={form.lorries}
        onChangeText={(lorries) => set({ lorries })}
      />
      <ToggleRow
        first
        label={tr('I charge GST myself on my freight bills')}
        sub={tr(
          'Off means the party you bill pays the 5% GST under reverse charge. When on, new lorry receipts start with the transporter paying the GST, and the bill must carry the Annexure III declaration. Choose 5% or 18% in the input credit box above.',
        )}
        value={form.chargesGst}
        onChange={(chargesGst) => set({ chargesGst })}
        disabled={isOff}
      />
      {form.chargesGst && (
        <Field
          guide="business.annexureV"
          label={tr('Annexure V filed on')}
          isDay
          placeholder="2026-03-15"
          maxLength={10}
          editable={canManage}
          value={form.optionDay}
          onChangeText={(optionDay) => set({ optionDay })}
          danger={isDayWrong}
          hint={tr(
            isDayWrong
              ? DAY_EXAMPLE_WORDS
              : 'The option is filed with the GST office between 1 January and 31 March, and then continues each year. This date is only your record.',
          )}
        />
      )}
    </View>
  )
}
