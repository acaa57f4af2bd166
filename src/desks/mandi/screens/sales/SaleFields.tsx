import { rs } from '../../../../billing/moneySymbol'
import { tr, trf } from '../../../../i18n/tr'
import { Words } from '../../../../sell/bill/line/Words'
import { Chips } from '../../../../ui/doc/Chips'
import { Input } from '../../../../ui/doc/Input'
import { FormLabel } from '../../../../ui/form/FormLabel'
import { rateUnitsFor, rateUnitWord } from '../../rules/rateUnits'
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
export function SaleFields({ sale, unit, left = '' }: SaleFieldsProps) {
  const { entry, checked, change, busy } = sale
  const rated = unit ?? USUAL_UNIT
  const quantityLabel = unit ? trf('Quantity ({0})', unit) : tr('Quantity')
  const underQuantity = checked.quantityProblem ?? left
  return (
    <>
      <FormLabel>{quantityLabel}</FormLabel>
      <Input
        aria-label={quantityLabel}
        value={entry.quantity}
        onChangeText={(quantity) => change({ quantity })}
        keyboardType="decimal-pad"
        editable={!busy}
      />
      {underQuantity !== '' && (
        <Words tone={checked.quantityProblem ? 'danger' : 'quiet'}>{underQuantity}</Words>
      )}
      <FormLabel>{tr('Bags')}</FormLabel>
      <Input
        aria-label={tr('Bags')}
        value={entry.bags}
        onChangeText={(bags) => change({ bags })}
        keyboardType="number-pad"
        editable={!busy}
      />
      <FormLabel>{trf('Rate ({0})', rs())}</FormLabel>
      <Input
        aria-label={trf('Rate ({0})', rs())}
        name=""
        placeholder={tr('e.g. 2450')}
        value={entry.rate}
        onChangeText={(rate) => change({ rate })}
        keyboardType="decimal-pad"
        editable={!busy}
      />
      <FormLabel>{tr('The rate is')}</FormLabel>
      <Chips
        options={rateUnitsFor(rated).map((one) => [one, rateUnitWord(one, rated, tr)] as const)}
        value={entry.rateUnit}
        onChange={(rateUnit) => change({ rateUnit })}
      />
    </>
  )
}
