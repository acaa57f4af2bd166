/*
 * Draws what an issued bill carries beyond its goods: patient and doctor lines when the bill's
 * options hold them, the prescription for a pharmacy, and an exchange button for garments. The
 * sync state is first turned into one server id that is either usable or null, and both trade
 * branches decide by it. The prescription part then chooses between the photo held on the phone
 * and the one kept on the server.
 */
import { View } from 'react-native'
import { decodeOptions } from '#/billing/billOptions'
import { tr, trf } from '#/i18n/tr'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_SYNCED } from '#/store/schema'
import { useTemplate } from '#/trade/useTemplate'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { PrescriptionCard } from '../pharmacy/parts/PrescriptionCard'
import { WaitingPrescription } from '../pharmacy/parts/WaitingPrescription'
import { useHeldPrescription } from '../useHeldPrescription'
import { Line } from '#/desks/kit/Line'

interface InvoiceTradePanelProps {
  inv: Pick<Invoice, 'id' | 'serverId' | 'syncState' | 'billOptions'>
  cancelled: boolean
  /** Exchanges goods of the bill, by its id on the server. */
  onExchange?: ((serverInvoiceId: string) => void) | undefined
}

/** What a retail trade keeps with an issued bill. */
export function InvoiceTradePanel({ inv, cancelled, onExchange }: InvoiceTradePanelProps) {
  const { key: trade } = useTemplate()
  const { patientName, patientAge, doctorName, doctorRegNo } = decodeOptions(inv.billOptions)
  // The id counts only while the bill is marked as synced; in another state it is null even if
  // inv.serverId holds a value. Without it the exchange button is absent and a prescription stays
  // with the waiting card.
  const serverId = inv.syncState === SYNC_SYNCED ? inv.serverId : null
  return (
    <>
      {(patientName || doctorName) && (
        <Card>
          {patientName && (
            <Line
              first
              title={tr('Patient')}
              right={patientAge ? `${patientName} (${patientAge})` : patientName}
            />
          )}
          {doctorName && (
            <Line
              first={!patientName}
              title={tr('Doctor')}
              right={dotted([doctorName, doctorRegNo])}
            />
          )}
        </Card>
      )}
      {trade === 'pharmacy' && <Prescription localInvoiceId={inv.id} serverId={serverId} />}
      {trade === 'garments' && onExchange && serverId && !cancelled && (
        <View style={{ marginBottom: 14 }}>
          <Btn
            ghost
            label={tr('Exchange — goods back, new goods out')}
            onPress={() => onExchange(serverId)}
          />
        </View>
      )}
    </>
  )
}

interface PrescriptionProps {
  localInvoiceId: string
  serverId: string | null
}

/** The photo goes to the server after its bill: until it is there, a second one would replace it. */
function Prescription({ localInvoiceId, serverId }: PrescriptionProps) {
  const held = useHeldPrescription(localInvoiceId)
  // Without a held state neither card can be chosen, so nothing is drawn.
  if (!held) return null
  // One reason is enough to stay with the phone's copy: the bill has no server id, or a photo is
  // still held although the bill is synced. With serverId "a1" and a held photo the waiting card
  // shows; with "a1" and photo null the server's card does. The test also narrows serverId to a
  // string for PrescriptionCard.
  if (serverId === null || held.photo !== null) {
    return <WaitingPrescription localInvoiceId={localInvoiceId} photo={held.photo} />
  }
  return (
    <>
      {held.refused !== null && (
        <Note tone="warning">
          {trf('The photo taken with this bill was not accepted: {0} Take it again.', held.refused)}
        </Note>
      )}
      <PrescriptionCard serverInvoiceId={serverId} />
    </>
  )
}
