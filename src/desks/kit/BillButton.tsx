import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { DeedButton } from './DeedButton'
import type { Write } from './rules/form'
import { useOpenBill } from './useOpenBill'

/** What a server answers that has made a draft. */
export interface MadeBill {
  invoiceId: string
}

interface BillButtonProps {
  /** The record, with the bill that it is on. */
  item: { id: string; invoiceId?: string | null }
  sends: Write
  make: (keyed: Keyed) => Promise<MadeBill>
  label?: string
  /** Where something else is done there more often. */
  kind?: 'primary' | 'ghost'
  disabled?: boolean
  /** Other words for the question than those that hold for every draft. */
  title?: string
  /** Null where a queue waits: a draft bills nothing yet. */
  asks?: string | null
}

/** Makes the draft bill of a record and opens it, or opens the one that there is. */
export function BillButton({
  item: { id, invoiceId },
  sends,
  make,
  label,
  kind = 'primary',
  disabled,
  title,
  asks = draftWords(),
}: BillButtonProps) {
  const openBill = useOpenBill()
  if (invoiceId) {
    return (
      <Btn flex={1} kind="ghost" label={tr('Open the bill')} onPress={() => openBill(invoiceId)} />
    )
  }
  return (
    <DeedButton
      kind={kind}
      label={label ?? tr('Make draft bill')}
      title={title}
      asks={asks ?? undefined}
      sends={sends}
      record={id}
      doing={tr('make bills')}
      send={make}
      leads
      onSaved={(made) => openBill(made.invoiceId)}
      disabled={disabled ?? false}
    />
  )
}

export const draftWords = (): string =>
  tr('A draft is made. You check it and issue it: nothing is billed until you do.')
