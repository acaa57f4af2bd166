/*
 * Shows the bill of a stay, or a note on the step that has to come before it. Without an invoice,
 * a booked or checked-in stay gets a note and a checked-out one gets the card with the button.
 * Once there is an invoice the card is shown whatever the status, with the number, total and
 * balance above that button.
 */
import { formatPaise } from '#/billing/units'
import { BillButton } from '#/desks/kit/BillButton'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { convertRoomStay } from '../client'
import type { RoomStay } from '../rules/records'
import { nightsText } from './stayTexts'

/** The bill of a stay, the way to it, or what comes first. */
export function StayBill({ stay }: { stay: RoomStay }) {
  const { id, status, invoice, nights } = stay
  // Tests the id of the bill and not just the status: a cancelled stay that was billed keeps its
  // section, while one that never had a bill shows nothing at all.
  if (!stay.invoiceId && (status === 'NO_SHOW' || status === 'CANCELLED')) return null
  return (
    <>
      <Section>{tr('BILL')}</Section>
      {status === 'BOOKED' && !invoice && <Note>{tr('Check the guest in, and out, first')}</Note>}
      {status === 'CHECKED_IN' && !invoice && (
        <Note>
          {tr('Check the guest out first - the bill counts the nights up to the real check-out.')}
        </Note>
      )}
      {(invoice || status === 'CHECKED_OUT') && (
        <Card gap={6}>
          {invoice && (
            <>
              <KV
                label={tr('Bill')}
                value={invoice.invoiceNumber ?? tr('Draft — not issued yet')}
              />
              <KV label={tr('Total')} value={formatPaise(invoice.totalPaise)} />
              <KV strong label={tr('Balance due')} value={formatPaise(invoice.balanceDuePaise)} />
            </>
          )}
          <BillButton
            item={stay}
            label={tr('Make the checkout bill')}
            asks={trf(
              "This makes a draft bill: {0} at the room's tariff, one line a night, plus any dishes charged to the room. Add laundry, an extra bed or anything else by editing the draft, then issue it yourself.",
              nightsText(nights.count),
            )}
            sends={`POST /room-stays/${id}/convert-to-invoice`}
            make={(keyed) => convertRoomStay(id, keyed)}
          />
        </Card>
      )}
    </>
  )
}
