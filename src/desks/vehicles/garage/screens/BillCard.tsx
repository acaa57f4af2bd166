/*
 * Shows one bill from a vehicle's history as a card that opens the bill when pressed. Details that
 * are missing are left out, so a card can be as short as its heading and day.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { Head } from '#/desks/kit/Head'
import type { VehicleHistory } from '../client'
import { km } from '../rules/reminder'
import { useOpenBill } from '#/desks/kit/useOpenBill'

interface BillCardProps {
  bill: VehicleHistory['bills'][number]
}

export function BillCard({ bill }: BillCardProps) {
  const openBill = useOpenBill()
  // The km reading is tested against null, so a reading of 0 is still shown; an empty job card
  // number or service date is not. A line with quantity '2' and no unit ends in '2', with no
  // trailing space.
  const { kmReading, jobCardNo, nextServiceDate, customerName, lines } = bill
  return (
    <Card gap={4} onPress={() => openBill(bill.id)}>
      <Head
        name={bill.invoiceNumber ?? tr('Draft — not issued yet')}
        what={formatPaise(bill.totalPaise)}
      />
      <Body dim>{[fmtDay(bill.invoiceDate), customerName].filter(Boolean).join(' · ')}</Body>
      {kmReading !== null && <KV label={tr('Km reading')} value={km(kmReading)} />}
      {jobCardNo && <KV label={tr('Job card no.')} value={jobCardNo} />}
      {nextServiceDate && <KV label={tr('Next service')} value={fmtDay(nextServiceDate)} />}
      {lines.map(({ description, quantity, unit }, at) => (
        // The lines of a bill stay in their places.
        <Body key={at}>{`${description} · ${[quantity, unit].filter(Boolean).join(' ')}`}</Body>
      ))}
    </Card>
  )
}
