import { formatPaise } from '../../../../billing/units'
import { tr } from '../../../../i18n/tr'
import { fmtDay } from '../../../../ui/doc/fmtDay'
import { Note } from '../../../../ui/doc/Note'
import { Section } from '../../../../ui/doc/Section'
import { dotted } from '../../../../ui/dotted'
import { Line } from '../../parts/Line'
import type { MandiLot } from '../../types/lots'
import type { Desk } from '../desk'

interface LotSalesProps {
  lot: MandiLot
  desk: Desk
  onChanged: () => Promise<void>
}

/** What buyers took of a lot. */
export function LotSales({ lot: { salesList = [] } }: LotSalesProps) {
  return (
    <>
      <Section>{tr('Sales of this lot')}</Section>
      {salesList.length === 0 && <Note>{tr('Nothing sold yet.')}</Note>}
      {salesList.map((sale) => (
        <Line
          key={sale.id}
          title={dotted([sale.buyerName ?? '—', `${sale.quantity} ${sale.unit}`])}
          sub={fmtDay(sale.saleDate)}
          right={formatPaise(sale.amountPaise)}
        />
      ))}
    </>
  )
}
