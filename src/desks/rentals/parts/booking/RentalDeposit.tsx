/*
 * Shows the security deposit of a booking: the sum held, each movement of it, and the deeds that
 * change it. Taking and giving back each open a sheet with a form, while setting it against the
 * bill is a single button that sends no amount. RentalDeposit decides from the booking which of
 * them are offered, and DepositForm works out the amount to suggest. The source of the latest
 * deposit taken is passed to GiveBack as the way the money came.
 */
import { useState } from 'react'
import { cashLoanLine, cashLoanReached } from '#/billing/cashLimits'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { GiveBack } from '#/desks/kit/GiveBack'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { addRentalDeposit, applyRentalDeposit, returnRentalDeposit } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import { CASH_IN } from '../../rules/fields'
import { warnOfCash } from './warnOfCash'

/**
 * Looked up by the kind of each entry in the deposit's history, so every kind that can occur needs
 * a word here.
 */
const ENTRY_WORDS = {
  TAKEN: trk('Deposit taken'),
  PAID_BILL: trk('Set against the bill'),
  GIVEN_BACK: trk('Given back'),
  KEPT: trk('Kept for damage'),
  FREED: trk('Left as credit'),
} as const

interface RentalDepositProps {
  booking: RentalBooking
  isOpen: boolean
}

/** What is held against the goods: it is the customer's until something is broken. */
export function RentalDeposit({ booking, isOpen }: RentalDepositProps) {
  const { id, depositHeldPaise, deposits = [], invoice } = booking
  // Both sheets start open if useAgain has something for their request. Each string has to match
  // the sends of the form inside its sheet.
  const [isTaking, setTaking] = useState(useAgain(`POST /rentals/${id}/deposit`) !== undefined)
  const [isGiving, setGiving] = useState(
    useAgain(`POST /rentals/${id}/return-deposit`) !== undefined,
  )
  // Guards the sheet for giving back as well as its button, so the sheet goes away once the
  // booking shows nothing held, even though isGiving is still true.
  const isHeld = depositHeldPaise > 0
  // The section stays for a closed booking while money is held or a history exists. It disappears
  // only when there is nothing to show and nothing to take.
  if (!isOpen && !isHeld && deposits.length === 0) return null
  // Only an issued bill with a balance can use up the deposit. A draft does not count, nor does a
  // bill that is fully paid.
  const isOwed = invoice?.status === 'ISSUED' && invoice.balanceDuePaise > 0
  return (
    <>
      <Section>{tr('SECURITY DEPOSIT')}</Section>
      <Card gap={8}>
        <KV strong label={tr('Deposit held')} value={formatPaise(depositHeldPaise)} />
        {deposits.map(({ id: entryId, kind, at, amountPaise }) => (
          <KV
            key={entryId}
            label={dotted([fmtDay(at), tr(ENTRY_WORDS[kind])])}
            value={formatPaise(amountPaise)}
          />
        ))}
        {isHeld && isOwed && (
          <DeedButton
            kind="primary"
            label={tr('Put the deposit against the bill')}
            asks={tr('The amounts are worked out by the server.')}
            sends={`POST /rentals/${id}/apply-deposit`}
            doing={tr('use deposits')}
            send={(keyed) => applyRentalDeposit(id, keyed)}
            onSaved={() => undefined}
          />
        )}
        {isOpen && (
          <Btn kind="ghost" label={tr('Take a deposit')} onPress={() => setTaking(true)} />
        )}
        {isHeld && (
          <Btn kind="ghost" label={tr('Give the deposit back')} onPress={() => setGiving(true)} />
        )}
      </Card>
      {isTaking && (
        <FormSheet title={tr('Take a deposit')} onClose={() => setTaking(false)}>
          <DepositForm booking={booking} />
        </FormSheet>
      )}
      {isGiving && isHeld && (
        <FormSheet title={tr('Give the deposit back')} onClose={() => setGiving(false)}>
          <GiveBack
            sends={`POST /rentals/${id}/return-deposit`}
            heldPaise={depositHeldPaise}
            cameBy={deposits.findLast(({ kind }) => kind === 'TAKEN')?.source}
            send={(back, keyed) => returnRentalDeposit(id, back, keyed)}
            tell={({ number }) => number}
          />
        </FormSheet>
      )}
    </>
  )
}

/**
 * Takes a deposit, starting from what is still missing. The user may type another amount, since
 * the suggestion is only the form's starting value.
 */
function DepositForm({ booking }: { booking: RentalBooking }) {
  const { id, depositHeldPaise, depositAskedPaise = 0 } = booking
  // With ₹5,000 asked and ₹2,000 held, ₹3,000 is suggested. With ₹6,000 held the difference would
  // be negative, so it is cut to 0, and the form then starts with an empty box instead of a zero.
  const missingPaise = Math.max(0, depositAskedPaise - depositHeldPaise)
  const form = useDeskForm({
    sends: `POST /rentals/${id}/deposit`,
    fields: CASH_IN,
    start: { amountPaise: missingPaise || null },
    doing: tr('take deposits'),
    send: ({ amountPaise, source }, keyed) => addRentalDeposit(id, amountPaise, source, keyed),
    // Tells the amount of the last entry in the saved booking, not the whole sum held, so that a
    // second deposit is confirmed by its own figure. The sum is used only if no entries came back.
    tell: (saved) => formatPaise(saved.deposits?.at(-1)?.amountPaise ?? saved.depositHeldPaise),
    onSaved: warnOfCash,
  })
  const { amountPaise, source } = form.values
  // The cash limit for deposits looks at the whole sum after this one: ₹15,000 held and ₹6,000
  // typed are weighed as ₹21,000. The advance form, by contrast, weighs only the amount being
  // typed.
  const heldPaise = depositHeldPaise + (amountPaise ?? 0)
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'source']} />
      {depositAskedPaise > 0 && (
        <Words>
          {trf('These goods ask for a deposit of {0}.', formatPaise(depositAskedPaise))}
        </Words>
      )}
      {source === 'CASH' && cashLoanReached(heldPaise) && (
        <Words tone="warning">{cashLoanLine(tr)}</Words>
      )}
      <Words tone="quiet">
        {tr('Held against the goods. It is not income, and bears no GST.')}
      </Words>
      <FormFoot form={form} label={tr('Save deposit')} />
    </>
  )
}
