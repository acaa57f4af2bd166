import { KycNotice } from '#/desks/jewellery/parts/KycNotice'
import type { SectionProps } from './SectionProps'

/** What a jeweller must know of a customer before a large bill. */
export const KycSection = ({ draft, bill }: SectionProps) =>
  bill.modes.jewellery && draft.customer?.serverId ? (
    <KycNotice contactId={draft.customer.serverId} billPaise={bill.totals.totalPaise} />
  ) : null
