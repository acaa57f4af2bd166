import type { Keyed } from '#/net/requestHeaders'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { draftWords, type MadeBill } from './BillButton'
import { DeedButton } from './DeedButton'
import type { Write } from './rules/form'
import { useOpenBill } from './useOpenBill'

interface PickedBillProps {
  picked: readonly { id: string }[]
  /** Whose they have to be. */
  note?: string
  /** For several, with their number as {0}. */
  label: string
  sends: Write
  make: (ids: readonly string[], keyed: Keyed) => Promise<MadeBill>
  onMade: () => void
  disabled?: boolean
}

/** The button that makes one draft of all that is picked, and opens it. */
export function PickedBill({
  picked,
  note,
  label,
  sends,
  make,
  onMade,
  disabled,
}: PickedBillProps) {
  const openBill = useOpenBill()
  const ids = picked.map(({ id }) => id)
  return (
    <>
      {note !== undefined && <Words>{note}</Words>}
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
        leads
        onSaved={({ invoiceId }) => {
          onMade()
          openBill(invoiceId)
        }}
      />
    </>
  )
}
