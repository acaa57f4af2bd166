/*
 * Sets out the facts of a stay for reading only: guest and room at the top, then dates, nights,
 * tariff, ID proof and notes. Rows for the tariff, the real check-in and check-out times and the
 * notes are left out when there is nothing to show, while the ID proof row is always there.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { RoomStay } from '../rules/records'
import { ID_PROOF_WORDS } from '../rules/words'
import { guestText, nightsText, roomText } from './stayTexts'
import { statusTag } from './tags'

/**
 * Digits are shown only together with a type. If the word for the type is "Passport" and the
 * digits are 4321, the result is "Passport ••••4321"; without digits it is "Passport". A type that
 * has no entry in the word list is shown as its raw value.
 */
function proofText({ idProofType, idProofLast4 }: RoomStay): string {
  if (!idProofType) return tr('Not taken')
  const kind = tr(ID_PROOF_WORDS[idProofType] ?? idProofType)
  return idProofLast4 ? `${kind} ••••${idProofLast4}` : kind
}

/** Who has which room, for how long, and what was noted. */
export function StayFacts({ stay }: { stay: RoomStay }) {
  // The room can be missing, so its number and tariff are read with care below. The same
  // nights.count is labelled as billed after check-out and as a running figure before it.
  const { status, room, nights, notes, checkedInAt, checkedOutAt, cancelReason } = stay
  return (
    <>
      <DocRow
        title={guestText(stay.customerName)}
        sub={dotted([trf('Stay {0}', stay.number), roomText(room?.number)])}
        tag={statusTag(status)}
      />
      <Card gap={6}>
        <KV label={tr('Check-in')} value={fmtDay(stay.checkInOn)} />
        <KV label={tr('Check-out')} value={fmtDay(stay.checkOutOn)} />
        <KV
          label={status === 'CHECKED_OUT' ? tr('Nights billed') : tr('Nights so far (booked)')}
          value={nightsText(nights.count)}
        />
        <KV label={tr('Guests')} value={String(stay.guests)} />
        {room?.tariffPaise != null && (
          <KV label={tr('Tariff a night')} value={formatPaise(room.tariffPaise)} />
        )}
        <KV label={tr('ID proof')} value={proofText(stay)} />
        {checkedInAt ? <KV label={tr('Checked in at')} value={fmtDay(checkedInAt)} /> : null}
        {checkedOutAt ? <KV label={tr('Checked out at')} value={fmtDay(checkedOutAt)} /> : null}
        {notes ? <Words>{notes}</Words> : null}
        {status === 'CANCELLED' && cancelReason ? (
          <Words tone="danger">{trf('Cancelled: {0}', cancelReason)}</Words>
        ) : null}
      </Card>
    </>
  )
}
