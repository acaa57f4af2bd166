import { LostStockCard } from './LostStockCard'
import { OpeningStockCard } from './OpeningStockCard'

/** Input credit that goes with goods in stock: when they are lost, and when the shop's status changes. */
export function StockCreditTab() {
  return (
    <>
      <LostStockCard />
      <OpeningStockCard />
    </>
  )
}
