import { useEffect, useState } from 'react'
import { FSSAI_MISSING_WORDS } from '../../../billing/fssai'
import { useSellerFssai } from '../../../billing/useSeller'
import { tr } from '../../../i18n/tr'
import { useConnection } from '../../../store/useConnection'
import { useTradeView } from '../../../trade/useTradeView'
import { useShelf } from '../../till/shelf/useShelf'
import type { PaidSale } from '../pay/PaidSale'
import { approved } from './approved'
import { holding } from './holding'
import type { SellScreenInputs } from './SellScreen'
import { useHeldBills } from './useHeldBills'
import { useItemSearch } from './useItemSearch'
import { useSaleCart } from './useSaleCart'
import { useScanning } from './useScanning'

/** Everything that a sale over the counter is made of. */
export function useSale({ config, shop, preview, sessionId, askManager }: SellScreenInputs) {
  const { layout, rules } = config
  const { online } = useConnection()
  const trade = useTradeView()
  const [notice, setNotice] = useState<string | null>(null)
  const shelf = useShelf(layout, online)
  const search = useItemSearch(shop, shelf, online, preview)
  const bill = useSaleCart(shop, shelf, preview)
  const held = useHeldBills(shop, sessionId, online, preview)
  useEffect(() => search.field.current?.beginAnew(), [bill.lines, search.field])

  const fssai = useSellerFssai(trade.prefOn('shop.sellsFood'))
  // Bills without the number are refused long after the customers have left.
  const lawNotice = !preview && fssai === 'missing' ? tr(FSSAI_MISSING_WORDS) : null

  /** The next customer's items are all there, and nothing that was said of the last one's. */
  function beginAnew(): void {
    setNotice(null)
    search.clear()
  }

  const readsTags = layout.family === 'weight'
  return {
    online,
    shelf,
    search,
    ready: shelf.ready && bill.restored,
    notice: notice ?? lawNotice,
    bill,
    scanning: useScanning({ shelf, search, bill, readsTags, preview, setNotice }),
    approved: approved({ bill, shelf, rules, askManager, setNotice, beginAnew }),
    held,
    holding: holding({ ...bill, held, sessionId, setNotice, beginAnew }),
    finish: (done: PaidSale) => {
      bill.finish(done)
      beginAnew()
    },
  }
}

export type Sale = ReturnType<typeof useSale>
