/*
 * Offers the next moves of a stay as buttons and sends the chosen one. The rules name the steps
 * allowed from the present status, and each button adds its own status, question and request body
 * to a shared set of props. Check-in and check-out may also ask for a day, because the move can be
 * recorded later than it happened.
 */
import { View } from 'react-native'
import { untilWhen } from '#/desks/kit/askWay'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { setRoomStayStatus } from '../client'
import type { RoomStay } from '../rules/records'
import { nextStaySteps } from '../rules/stay'
import { cameWhen, checkInWarnings, isEarly } from './warnings'

interface StayStepsProps {
  stay: RoomStay
  /**
   * A day in the same year-month-day form as checkOutOn, because the two are compared as text.
   * With a check-out on 2026-12-25 the stay is over from 2026-12-26, not on the 25th itself.
   */
  today: string
}

/** Moves a stay on. It never goes back, so each step asks. */
export function StaySteps({ stay, today }: StayStepsProps) {
  const { id, status, number, checkInOn, checkOutOn } = stay
  // Whether a bill exists matters as well as the status, so the same status can allow different
  // steps.
  const steps = nextStaySteps(status, Boolean(stay.invoiceId))
  // The const assertion keeps the exact shape of the route in the type instead of widening it to
  // string.
  const sends = `POST /room-stays/${id}/status` as const
  const mayMove = useMayDo(sends)
  // Comes after the hook on purpose. Without a step to take, or without the right to take it, even
  // the heading is left out.
  if (steps.length === 0 || !mayMove) return null
  // All steps use one route, so each button adds its own record to this.
  const shared = { sends, doing: tr('change stays'), tell: () => number, onSaved: () => undefined }
  // Whose last day is over may have left long ago: then nobody has to wait for the room.
  const isOver = checkOutOn < today
  // The answer to this question means different things at check-in. Normally it is the day of
  // arrival, sent as happenedOn. When the last day is over, the arrival is taken to be checkInOn
  // and the answer goes out as leftOn, the day the guest left.
  const came = cameWhen(stay, today)
  // Warnings run on in one paragraph and the question about the day follows after a blank line;
  // empty parts are dropped first so no stray gap remains. Warnings A and B with question C give
  // "A B", a blank line, then "C". If nothing is left, the empty string makes the button fall back
  // to its general text.
  const asked = [checkInWarnings(stay, today).join(' '), came?.asks].filter(Boolean).join('\n\n')
  return (
    <View style={{ gap: 8 }}>
      <Section>{tr('NEXT STEP')}</Section>
      <BtnRow>
        {steps.includes('CHECKED_IN') && (
          <DeedButton
            {...shared}
            record="CHECKED_IN"
            kind="primary"
            label={tr('Check in')}
            asks={asked || tr('A stay only moves forward')}
            ways={came?.ways}
            send={(keyed, told) =>
              setRoomStayStatus(
                id,
                'CHECKED_IN',
                {
                  confirmEarly: isEarly(stay, today),
                  confirmWarnings: true,
                  ...(isOver ? { happenedOn: checkInOn, leftOn: told } : { happenedOn: told }),
                },
                keyed,
              )
            }
          />
        )}
        {steps.includes('CHECKED_OUT') && (
          <DeedButton
            {...shared}
            record="CHECKED_OUT"
            kind="primary"
            label={tr('Check out')}
            asks={
              isOver
                ? trf(
                    'The guest was to leave on {0}. Until when was the room used?',
                    fmtDay(checkOutOn),
                  )
                : tr('A stay only moves forward')
            }
            ways={isOver ? untilWhen(checkOutOn, today) : undefined}
            send={(keyed, happenedOn) =>
              setRoomStayStatus(id, 'CHECKED_OUT', { confirmWarnings: true, happenedOn }, keyed)
            }
          />
        )}
        {steps.includes('NO_SHOW') && (
          <DeedButton
            {...shared}
            record="NO_SHOW"
            label={tr('Mark no-show')}
            asks={tr(
              'The guest did not come. The room becomes free again. Mark this booking as no-show?',
            )}
            send={(keyed) => setRoomStayStatus(id, 'NO_SHOW', {}, keyed)}
          />
        )}
      </BtnRow>
      {steps.includes('CANCELLED') && (
        <CancelWithReason
          {...shared}
          record="CANCELLED"
          label={tr('Cancel booking')}
          question={tr('Why is the booking cancelled?')}
          send={(reason, keyed) => setRoomStayStatus(id, 'CANCELLED', { reason }, keyed)}
        />
      )}
    </View>
  )
}
