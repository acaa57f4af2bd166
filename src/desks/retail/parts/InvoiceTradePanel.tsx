import { decodeOptions } from '#/billing/billOptions'
import { tr, trf } from '#/i18n/tr'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_SYNCED } from '#/store/schema'
import { useTemplate } from '#/trade/useTemplate'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { PrescriptionCard } from '../pharmacy/parts/PrescriptionCard'
import { UnsyncedPrescription } from '../pharmacy/parts/UnsyncedPrescription'
import { heldPrescription } from '../rxPhotos'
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
      {trade === 'pharmacy' &&
        (serverId ? (
          <>
            <RefusedPhoto localInvoiceId={inv.id} />
            <PrescriptionCard serverInvoiceId={serverId} />
          </>
        ) : (
          <UnsyncedPrescription localInvoiceId={inv.id} />
        ))}
      {trade === 'garments' && onExchange && serverId && !cancelled && (
        <Btn
          ghost
          label={tr('Exchange — goods back, new goods out')}
          onPress={() => onExchange(serverId)}
        />
      )}
    </>
  )
}

/** The photo went to the server with the bill, when nobody was looking. */
function RefusedPhoto({ localInvoiceId }: { localInvoiceId: string }) {
  const reason = useLoad(() => heldPrescription(localInvoiceId), [localInvoiceId]).data?.refused
  return reason ? (
    <Note tone="warning">
      {trf('The photo taken with this bill was not accepted: {0} Take it again.', reason)}
    </Note>
  ) : null
}
