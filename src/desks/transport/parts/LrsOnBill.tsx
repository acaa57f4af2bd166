/*
 * Lists the receipts behind one freight bill, each opening on a tap. It draws nothing until the
 * load has brought at least one, so it can stand on a bill of another kind.
 */
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Label } from '#/ui/compact/Label'
import { Card } from '#/ui/doc/Card'
import { useLoad } from '#/ui/page/useLoad'
import { listLorryReceipts } from '../client'
import { LrRowBody } from './LrRowBody'

interface LrsOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  onOpen: (id: string) => void
}

/** The lorry receipts that a freight bill is made of. */
export function LrsOnBill({ invoiceId, onOpen }: LrsOnBillProps) {
  const { profile, ready } = useTradeView()
  // Until the profile is ready this is false and the loader is null, so no request goes out. It is
  // among the load's dependencies, so the request starts once it turns true.
  const isCarrier = ready && Boolean(profile.docs?.includes('consignmentNote'))
  const { data } = useLoad(isCarrier ? () => listLorryReceipts({ filters: { invoiceId } }) : null, [
    invoiceId,
    isCarrier,
  ])
  if (!data || data.items.length === 0) return null
  return (
    <>
      <Label>{tr('Lorry receipts')}</Label>
      {data.items.map((lr) => (
        <Card key={lr.id} onPress={() => onOpen(lr.id)}>
          <LrRowBody lr={lr} />
        </Card>
      ))}
    </>
  )
}
