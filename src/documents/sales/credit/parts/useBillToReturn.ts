import { billOnPhone } from '#/documents/sales/notes/billOnPhone'
import { type BillToReturn, getInvoiceForNote } from '#/documents/sales/notes/client'
import { useTradeView } from '#/trade/useTradeView'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { useLoadOnline } from '#/ui/page/useLoadOnline'

/** A commission agent's bill has charges of its own kind, which the phone does not tell from others. */
export const isKeptWhole = (trade: string | null | undefined): boolean => trade !== 'mandi'

interface Asked extends Pick<LoadState<BillToReturn>, 'error' | 'reload'> {
  bill: BillToReturn | undefined
  online: boolean
}

/** The bill that goods came back from: as this phone has it, until the server has told what came back before. */
export function useBillToReturn(billId: string | undefined): Asked {
  const { ready, trade } = useTradeView()
  const isHere = billId !== undefined && ready && isKeptWhole(trade)
  const { data: here } = useLoad(isHere ? () => billOnPhone(billId) : null, [billId])
  const asked = useLoadOnline(billId ? () => getInvoiceForNote(billId) : null, [billId])
  return { ...asked, bill: asked.data ?? here ?? undefined }
}
