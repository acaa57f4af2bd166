import { useEffect, useRef, useState } from 'react'
import { useConnection } from '#/store/useConnection'
import { cartTotals } from '#/sell/till/rules/cartTotals'
import { useMember } from '#/settings/business/useMember'
import { noteBatchesSold } from '#/masters/stock/batchCache'
import { takeOffShelf } from '#/sell/till/shelf/shelfStock'
import { useShelf } from '#/sell/till/shelf/useShelf'
import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import type { PaidSale } from '../pay/PaidSale'
import { approved, NO_ALLOWANCE } from './approved'
import { holding } from './holding'
import { soldItems } from './soldItems'
import type { SellScreenInputs } from './SellScreen'
import { useHeldBills } from './useHeldBills'
import { useItemSearch } from './useItemSearch'
import { useSaleCart } from './useSaleCart'
import { useScanning } from './useScanning'

/** Everything that a sale over the counter is made of. */
export function useSale({ config, shop, preview, sessionId, askManager }: SellScreenInputs) {
  const { layout, rules } = config
  const { online } = useConnection()
  const { seesCost } = useMember()
  const isNobodyKnown = useAtTheTill() === null
  const [notice, setNotice] = useState<string | null>(null)
  const shelf = useShelf(layout, online)
  const search = useItemSearch(shop, shelf, online, preview)
  const bill = useSaleCart(shop, shelf, search.stock, preview)
  const held = useHeldBills(shop, sessionId, online, preview)
  // Not by their prices: those of batches are read while the next code is typed.
  useEffect(() => search.field.current?.beginAnew(), [bill.cart.lines, search.field])

  const allowance = useRef(NO_ALLOWANCE)
  /** The next customer's items are all there, and nothing that was said of the last one's. */
  function beginAnew(): void {
    allowance.current = NO_ALLOWANCE
    setNotice(null)
    search.clear()
  }

  const readsTags = layout.family === 'weight'
  const ready = shelf.ready && bill.restored
  const inputs = { shelf, search, bill, readsTags, preview, isReady: ready, setNotice }
  const scanning = useScanning(inputs)
  return {
    online,
    shelf,
    search,
    ready,
    notice,
    bill,
    scanning,
    approved: approved({
      bill,
      shelf,
      rules,
      allowance,
      askManager,
      // Nobody could be asked, and the server takes no such bill of this account.
      isStaffAlone: isNobodyKnown && !seesCost,
      setNotice,
      beginAnew,
    }),
    held,
    holding: holding({
      ...bill,
      worthWhenBack: () => {
        if (bill.cart.bill) return bill.priced?.bill.totalPaise ?? null
        const { byId, pricing } = shelf
        return pricing && (cartTotals(bill.lines, byId, pricing)?.bill.totalPaise ?? null)
      },
      held,
      sessionId,
      askSizes: scanning.askSizes,
      setNotice,
      beginAnew,
    }),
    finish: (done: PaidSale) => {
      // Practice sells nothing.
      if (done.invoiceId) {
        const sold = soldItems(bill.cart, shelf.byId)
        takeOffShelf(sold)
        for (const { productId } of sold) noteBatchesSold(productId)
      }
      bill.finish(done)
      beginAnew()
    },
  }
}

export type Sale = ReturnType<typeof useSale>
