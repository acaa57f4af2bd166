import { BuyerBills } from '../bills/BuyerBills'
import type { DeskViews } from '../desk'
import { SalesList } from './SalesList'

export const salesViews: DeskViews<'sales' | 'bills'> = {
  sales: {
    draw: ({ open, openBill, changed, back }) => (
      <SalesList
        onLot={(id) => open({ mode: 'lot', id })}
        onBill={(id) => openBill(id)}
        onChanged={changed}
        onBack={back}
      />
    ),
  },
  bills: {
    serverFigures: true,
    draw: ({ openBill }) => <BuyerBills onBill={(id) => openBill(id, true)} />,
  },
}
