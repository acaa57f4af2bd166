import { View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import { rateUnitsFor, rateUnitWord } from '#/desks/mandi/rules/rateUnits'
import type { SaleState } from './useSale'

interface SaleFieldsProps {
  sale: SaleState
  /** Of the lot that is sold; null while none is chosen. */
  unit: string | null
  /** Stands under the quantity while nothing is wrong with it. */
  left?: string | undefined
}

const USUAL_UNIT = 'KGS'

/** How much, and at which rate: the same wherever a lot is sold. */
export function SaleFields({ sale, unit, left }: SaleFieldsProps) {
  const { entry, checked, change, busy } = sale
  const rated = unit ?? USUAL_UNIT
  return (
    <>
      <LabelledInput
        label={unit ? trf('Quantity ({0})', unit) : tr('Quantity')}
        hint={checked.quantityProblem ?? left}
        isWrong={checked.quantityProblem !== null}
        value={entry.quantity}
        onChangeText={(quantity) => change({ quantity })}
        keyboardType="decimal-pad"
        editable={!busy}
      />
      <LabelledInput
        label={tr('Bags')}
        value={entry.bags}
        onChangeText={(bags) => change({ bags })}
        keyboardType="number-pad"
        editable={!busy}
      />
      <LabelledInput
        label={trf('Rate ({0})', rs())}
        placeholder={tr('e.g. 2450')}
        value={entry.rate}
        onChangeText={(rate) => change({ rate })}
        keyboardType="decimal-pad"
        editable={!busy}
      />
      <View>
        <FormLabel>{tr('The rate is')}</FormLabel>
        <Chips
          options={rateUnitsFor(rated).map((one) => [one, rateUnitWord(one, rated, tr)] as const)}
          value={entry.rateUnit}
          onChange={(rateUnit) => change({ rateUnit })}
        />
      </View>
    </>
  )
}
