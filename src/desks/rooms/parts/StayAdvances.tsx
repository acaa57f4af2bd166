/*
 * Shows what a guest has paid ahead and decides which actions on that money are offered: take
 * more, set it against the bill, or give it back. Those choices are derived at each render from
 * the stay's status, its invoice and the amounts not yet applied. The one piece of local state is
 * whether the sheet for taking an advance is open.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { AdvanceBack, isPaid } from '#/desks/kit/AdvanceBack'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { GstWords } from '#/desks/kit/GstWords'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { AdvanceRows } from '#/documents/orders/parts/AdvanceRows'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { addRoomStayAdvance, applyRoomStayAdvance } from '../client'
import { ADVANCE } from '../rules/fields'
import type { RoomStay } from '../rules/records'

interface StayAdvancesProps {
  stay: RoomStay
  /**
   * Governs the button for taking an advance and nothing else; applying and giving back follow
   * from the stay itself.
   */
  isOpen: boolean
}

/** What the guest has paid before there is a bill. */
export function StayAdvances({ stay, isOpen }: StayAdvancesProps) {
  const { id, invoice, advances, advancePaise } = stay
  const [isTaking, setTaking] = useState(false)
  // For a stay that came to nothing, giving back is offered without a paid bill; otherwise the
  // bill has to be paid first.
  const isOff = stay.status === 'CANCELLED' || stay.status === 'NO_SHOW'
  // A draft or cancelled bill does not count as issued. With no invoice this holds that empty
  // value rather than false, which is why it goes through Boolean before it is passed on as a
  // prop.
  const isIssued = invoice && invoice.status !== 'DRAFT' && invoice.status !== 'CANCELLED'
  // One advance with something left is enough: with 0 and 50000 paise unapplied this is true. The
  // apply button also needs an issued bill that is not yet paid, so it goes away when any of the
  // three fails.
  const isLeft = advances.some(({ unappliedAmountPaise }) => unappliedAmountPaise > 0)
  return (
    <>
      <Section>{tr('ADVANCE')}</Section>
      <Card gap={8}>
        <KV strong label={tr('Advance taken')} value={formatPaise(advancePaise)} />
        {advances.length > 0 && <AdvanceRows advances={advances} hasBill={Boolean(isIssued)} />}
        {isIssued && isLeft && !isPaid(invoice) && (
          <DeedButton
            kind="primary"
            label={tr('Apply advance to the bill')}
            title={tr('Set the advance against the bill?')}
            asks={tr('The amounts are worked out by the server.')}
            sends={`POST /room-stays/${id}/apply-advance`}
            doing={tr('use advances')}
            send={(keyed) => applyRoomStayAdvance(id, keyed)}
            onSaved={() => undefined}
          />
        )}
        {isOpen && <Btn kind="ghost" label={tr('Take advance')} onPress={() => setTaking(true)} />}
        {(isOff || isPaid(invoice)) && (
          <AdvanceBack sourceId={id} advances={advances} isOff={isOff} />
        )}
      </Card>
      {isTaking && (
        <FormSheet title={tr('Take advance')} onClose={() => setTaking(false)}>
          <AdvanceForm stayId={id} />
        </FormSheet>
      )}
    </>
  )
}

/**
 * Needs only the id of the stay, as an advance is a new record and starts with empty fields.
 */
function AdvanceForm({ stayId }: { stayId: string }) {
  const form = useDeskForm({
    sends: `POST /room-stays/${stayId}/advance`,
    fields: ADVANCE,
    doing: tr('take advances'),
    send: ({ amountPaise, source }, keyed) =>
      addRoomStayAdvance(stayId, amountPaise, source, keyed),
    // The server answers with the whole stay, so the amount to report is read from the last of its
    // advances. This relies on the new one being at the end; an empty list would report 0.
    tell: ({ advances }) => formatPaise(advances.at(-1)?.amountPaise ?? 0),
  })
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'source']} />
      <Words>
        {tr('Recorded as a payment from this customer, with the booking number as its reference.')}
      </Words>
      <GstWords>
        {tr(
          'GST is due on an advance for a room when you receive it. The receipt voucher shows the GST inside; it is set against the final bill.',
        )}
      </GstWords>
      <FormFoot form={form} label={tr('Save advance')} />
    </>
  )
}
