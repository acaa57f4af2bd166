/*
 * Gives the desk its `sales` and `bills` views, each drawn from callbacks the desk passes in; a
 * lot picked among the sales opens in mode `lot`.
 */
import { BuyerBills } from '../bills/BuyerBills'
import type { DeskViews } from '../desk'
import { SalesList } from './SalesList'

export const salesViews: DeskViews<'sales' | 'bills'> = {
  sales: {
    draw: ({ open, openBill, back, changed }) => (
      <SalesList
        onLot={(id) => open({ mode: 'lot', id })}
        onBill={(id) => openBill(id)}
        onBack={back}
        onChanged={changed}
      />
    ),
  },
  bills: {
    serverFigures: true,
    draw: ({ openBill }) => <BuyerBills onBill={(id) => openBill(id, true)} />,
  },
}
