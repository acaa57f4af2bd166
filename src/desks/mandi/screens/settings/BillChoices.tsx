/*
 * Lets the user choose who issues the buyer's bill, whether the farmer is named on it, and how the
 * market fee is treated. Each choice reads the shared draft and hands `onChange` a function that
 * returns only the field it changes, so nothing is saved from here. The yes and no questions are
 * booleans in the draft and become the words `yes` and `no` just for the chips.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import type { SettingsPart } from './SettingsCard'

/** How the buyer's bill is made out. */
export function BillChoices({ draft, onChange }: SettingsPart) {
  const { billIssuedBy, farmerOnBill, marketFeePassThrough } = draft
  // The issuer overrules `farmerOnBill` without changing it. With `farmerOnBill` false, choosing
  // the farmer shows "Yes" and a press on "No" does nothing; going back to the agent shows "No"
  // again.
  const isFarmers = billIssuedBy === 'FARMER'
  return (
    <>
      <View>
        <FormLabel>{tr("The buyer's bill is issued by")}</FormLabel>
        <Chips
          options={[
            ['AGENT', tr('The agent, in his own name')],
            ['FARMER', tr('The farmer (the agent bills on his behalf)')],
          ]}
          value={billIssuedBy}
          onChange={(issuer) => onChange(() => ({ billIssuedBy: issuer }))}
        />
      </View>
      <View>
        <FormLabel>{tr("Name the farmer on each line of the buyer's bill")}</FormLabel>
        <Chips
          options={[
            ['yes', tr('Yes')],
            ['no', tr('No: keep him private')],
          ]}
          value={farmerOnBill || isFarmers ? 'yes' : 'no'}
          // A farmer's own bill cannot keep him private.
          onChange={(choice) => !isFarmers && onChange(() => ({ farmerOnBill: choice === 'yes' }))}
        />
        <Words tone="quiet">
          {tr(
            "Off keeps the farmer private: the lines carry the lot, bags and vehicle only. A bill issued on the farmer's behalf always names him.",
          )}
        </Words>
      </View>
      <View>
        <FormLabel>
          {tr("The market fee is collected for the market committee as my customer's pure agent")}
        </FormLabel>
        <Chips
          options={[
            ['no', tr('No: part of the taxable value')],
            ['yes', tr('Yes: pure agent')],
          ]}
          value={marketFeePassThrough ? 'yes' : 'no'}
          onChange={(choice) => onChange(() => ({ marketFeePassThrough: choice === 'yes' }))}
        />
        <Words tone="quiet">
          {tr(
            'Tick only if all are true: written authority from the buyer, you hold no title, you recover only the actual amount, and the fee is shown separately. Otherwise the fee is part of the taxable value.',
          )}
        </Words>
      </View>
    </>
  )
}
