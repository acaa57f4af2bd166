/*
 * Draws one salon appointment as a row and offers the moves its present status allows. The buttons
 * come from APPT_NEXT, so that table decides which moves appear, and a press sends a PATCH with
 * the target status. A move to a status with no successors asks first. Both button rows show only
 * while canStartVisit holds; opening the visit itself is left to the parent through onVisit.
 */
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { salonUpdateAppointment } from '../client'
import {
  APPT_NEXT,
  APPT_WORD,
  type AppointmentStatus,
  canStartVisit,
  clock12,
  type SalonAppointment,
} from '../rules/salon'

/**
 * A status missing here gets the tone 'wait' where the tag is built, so one added later shows as
 * waiting until it is listed.
 */
const TONES: Readonly<Partial<Record<AppointmentStatus, DocTag['tone']>>> = {
  DONE: 'done',
  CANCELLED: 'off',
  NO_SHOW: 'off',
}

/** What nobody can take back. */
const isFinal = (status: AppointmentStatus): boolean => APPT_NEXT[status].length === 0

interface AppointmentCardProps {
  appointment: SalonAppointment
  onVisit: () => void
}

export function AppointmentCard({ appointment, onVisit }: AppointmentCardProps) {
  const { id, startTime, tokenNo, status, clientName } = appointment
  // Without a start time the token stands in: tokenNo 7 gives 'Token 7', and a missing number
  // gives 'Token 0'.
  const when = startTime ? clock12(startTime) : trf('Token {0}', tokenNo ?? 0)
  return (
    <DocRow
      title={dotted([when, clientName])}
      sub={dotted([appointment.serviceName, appointment.stylist, appointment.phone])}
      tag={{ label: trc('appointment', APPT_WORD[status]), tone: TONES[status] ?? 'wait' }}
    >
      {canStartVisit(status) && (
        <BtnRow>
          {APPT_NEXT[status].map(([to, word]) => (
            <DeedButton
              key={`${status} ${to}`}
              label={trc('appointment', word)}
              {...(isFinal(to) && { asks: dotted([when, clientName]) })}
              sends={`PATCH /salon/appointments/${id}`}
              doing={tr('change appointments')}
              send={(keyed) => salonUpdateAppointment(id, { status: to }, keyed)}
            />
          ))}
        </BtnRow>
      )}
      {canStartVisit(status) && (
        <BtnRow>
          <Btn flex={1} label={tr('Visit & bill')} onPress={onVisit} />
        </BtnRow>
      )}
    </DocRow>
  )
}
