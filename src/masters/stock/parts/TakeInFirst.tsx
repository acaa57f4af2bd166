import { View } from 'react-native'
import { qtyText } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { dateText } from '#/ui/dates'
import { Link } from '#/ui/Link'
import { leaveForms } from '#/ui/page/useAskedBack'
import { Words } from '#/ui/Words'
import type { NotTakenIn } from '../client'

export interface TakeInFirstProps {
  /** What of an item, or of a whole bill, still has to be taken in. */
  goods: NotTakenIn
  unit?: string | null | undefined
  /** A count has to do with the whole bill. */
  isCount?: boolean
  onOpenBill: ((id: string) => void) | undefined
}

/** Entered by hand, goods that stand on a supplier's bill would be in the books twice. */
export function TakeInFirst({ goods, unit, isCount = false, onOpenBill }: TakeInFirstProps) {
  const { billId, billNumber, billDate, vendorName, quantity } = goods
  const mayTakeIn = canDo(useMyBoxes(), 'purchases.write')
  const bill = billNumber || dateText(billDate, getLang())
  return (
    <View>
      <Words tone="warning">
        {isCount
          ? trf(
              'Bill {0} of {1} is not taken into stock yet. Take it in first, then count its goods.',
              bill,
              vendorName,
            )
          : trf(
              'Bill {0} of {1} has {2} of this, not taken into stock yet. Take those in from the bill, not here.',
              bill,
              vendorName,
              [qtyText(quantity), unit].filter(Boolean).join(' '),
            )}
      </Words>
      {mayTakeIn && onOpenBill && (
        <Link label={tr('Open the bill')} onPress={() => leaveForms(() => onOpenBill(billId))} />
      )}
    </View>
  )
}
