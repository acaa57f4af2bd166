/*
 * Lists a farmer's advances with amount, day, reference and notes, each with its own voucher. Name
 * and phone come from the farmer, since the voucher needs them beside the advance.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import { DocRow } from '#/ui/doc/DocRow'
import { AdvanceVoucher } from './AdvanceVoucher'

/**
 * An empty list maps to no rows, so the note then stands alone under the heading.
 */
export function FarmerAdvances({ farmer: { advances, name, phone } }: { farmer: MandiFarmer }) {
  return (
    <>
      <Section>{tr('Advances')}</Section>
      {advances.length === 0 && <Note>{tr('No advance given.')}</Note>}
      {advances.map((advance) => (
        <DocRow
          key={advance.id}
          title={formatPaise(advance.amountPaise)}
          sub={dotted([fmtDay(advance.givenOn), advance.reference, advance.notes])}
        >
          <AdvanceVoucher a={advance} farmerName={name} phone={phone} />
        </DocRow>
      ))}
    </>
  )
}
