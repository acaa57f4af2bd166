import { tr } from '../../../../i18n/tr'
import { Note } from '../../../../ui/doc/Note'
import { Section } from '../../../../ui/doc/Section'
import type { MandiLot } from '../../types/lots'
import type { Desk } from '../desk'
import { SaleForm } from '../sales/SaleForm'
import { SaleRow } from '../sales/SaleRow'

interface LotSalesProps {
  lot: MandiLot
  desk: Desk
  onChanged: () => Promise<void>
}

/** Sells a lot, and shows what was sold of it. */
export function LotSales({ lot, desk, onChanged }: LotSalesProps) {
  const { salesList = [] } = lot
  return (
    <>
      {lot.canSell && (
        // The next sale begins with what this one has left.
        <SaleForm key={lot.leftQty} lot={lot} again={desk.again} onSold={() => void onChanged()} />
      )}
      <Section>{tr('Sales of this lot')}</Section>
      {salesList.length === 0 && <Note>{tr('Nothing sold yet.')}</Note>}
      {salesList.map((sale) => (
        <SaleRow key={sale.id} s={sale} onBill={desk.openBill} onChanged={() => void onChanged()} />
      ))}
    </>
  )
}
