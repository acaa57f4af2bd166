import type { Keyed } from '#/net/requestHeaders'
import { tr, trf } from '#/i18n/tr'
import { draftWords, type MadeBill } from './BillButton'
import { DeedButton } from './DeedButton'
import type { Write } from './rules/form'
import { useOpenBill } from './useOpenBill'

export interface PickedBillProps {
  /** The records that are picked. */
  ids: readonly string[]
  /** For several, with their number as {0}. */
  label: string
  sends: Write
  make: (ids: readonly string[], keyed: Keyed) => Promise<MadeBill>
  onMade: () => void
  disabled?: boolean
}

/** The button that makes one draft of all that is picked, and opens it. */
export function PickedBill({ ids, label, sends, make, onMade, disabled }: PickedBillProps) {
  const openBill = useOpenBill()
  return (
    <DeedButton<MadeBill, Write>
      // Of other records it is another bill.
      key={ids.join(' ')}
      kind="primary"
      label={ids.length === 1 ? tr('Make draft bill') : trf(label, ids.length)}
      asks={draftWords()}
      sends={sends}
      record={[...ids].sort().join(' ')}
      doing={tr('make bills')}
      disabled={disabled ?? false}
      send={(keyed) => make(ids, keyed)}
      onSaved={({ invoiceId }) => {
        onMade()
        openBill(invoiceId)
      }}
    />
  )
}
