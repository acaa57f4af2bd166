/*
 * Shows what was sold of a lot and, while canSell holds, the form for the next sale. The form
 * begins either with a sale that is to be tried again or with values taken from the lot. After a
 * sale the lot is refreshed first and round goes up second, which starts a new form.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { Desk } from '../desk'
import { isSaleWrite, saleAgain } from '../sales/saleAgain'
import { SaleForm } from '../sales/SaleForm'
import { SaleRow } from '../sales/SaleRow'
import { startOf } from '../sales/useSale'

interface LotSalesProps {
  lot: MandiLot
  desk: Desk
  onChanged: () => Promise<void>
}

/** What buyers took of a lot, and the form that sells the rest. */
export function LotSales({ lot, desk, onChanged }: LotSalesProps) {
  const { salesList = [], canSell } = lot
  const again = isSaleWrite(desk.again) ? desk.again : undefined
  const refused = useLoad(again ? () => saleAgain(again) : null)
  // Each sale begins the form anew, with what is left then.
  const [round, setRound] = useState(0)
  // The sale to be tried again counts in round 0 alone. Until it has loaded, first is undefined
  // and the form is held back, so it does not open with the wrong values.
  const first =
    round === 0 && again ? refused.data : { entry: startOf(lot), buyer: null, saleDate: todayIso() }

  async function sold(): Promise<void> {
    await onChanged()
    // Must follow the refresh: round is the form's key, and going from 0 to 1 mounts a new form
    // that reads startOf(lot). Raised earlier, it would begin with what was left before the sale.
    setRound((now) => now + 1)
  }
  return (
    <>
      {canSell && first && (
        <SaleForm
          key={round}
          lot={lot}
          first={first}
          again={round === 0 ? again : undefined}
          onSold={() => void sold()}
          onBack={desk.back}
        />
      )}
      <Section>{tr('Sales of this lot')}</Section>
      {salesList.length === 0 && <Note>{tr('Nothing sold yet.')}</Note>}
      {salesList.map((sale) => (
        <SaleRow
          key={sale.id}
          s={sale}
          onBill={(id) => desk.openBill(id)}
          onChanged={() => void onChanged()}
        />
      ))}
    </>
  )
}
