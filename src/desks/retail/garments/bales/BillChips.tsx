import { tr, trc } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { listBuyerBills } from '../client'
import type { Bale } from '../types'

interface BillChipsProps {
  contactId: string
  /** Of the bale as it was packed: its bill may be older than those that are offered. */
  bale: Bale | null
  value: string | null
  onChange: (invoiceId: string | null) => void
}

/** The buyer's issued bills, of which one may go with the bale. */
export function BillChips({ contactId, bale, value, onChange }: BillChipsProps) {
  const { data } = useLoad(() => listBuyerBills(contactId), [contactId])
  const issued = data?.items.filter(({ status }) => status === 'ISSUED') ?? []
  const own =
    bale?.invoiceId && bale.contactId === contactId
      ? [{ id: bale.invoiceId, invoiceNumber: bale.invoiceNumber }]
      : []
  const offered = [...issued, ...own.filter((bill) => !issued.some(({ id }) => id === bill.id))]
  if (offered.length === 0) return null
  return (
    <>
      <Section>{tr('Bill (optional)')}</Section>
      <Chips
        options={[
          ['', trc('bale', 'No bill yet')],
          ...offered.map(({ id, invoiceNumber }) => [id, invoiceNumber ?? id.slice(0, 8)] as const),
        ]}
        value={value ?? ''}
        onChange={(id) => onChange(id || null)}
      />
    </>
  )
}
