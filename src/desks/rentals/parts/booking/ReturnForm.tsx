/*
 * Records the return of a rental: counts, time, money kept from the deposit, an extra charge,
 * photos and a note. ReturnForm loads the booking and lets it through if its status is OUT;
 * Counting then lays out the boxes that useReturnForm supplies. All boxes feed one form, which is
 * saved by the button at the foot. The penalty worked out from the counts is a suggestion, and
 * enters the recovery box when the user presses for it.
 */
import { useServices } from '#/billing/services'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { paiseToRupeeText } from '#/documents/rules/savedLine'
import { tr, trf } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { getRental } from '../../client'
import type { RentalBooking } from '../../rules/booking'
import type { ChargeRow } from '../../rules/goods'
import { TimeBox } from '../form/TimeBox'
import { DamagePhotos } from './DamagePhotos'
import { ReturnCounts } from './ReturnCounts'
import { useReturnForm } from './useReturnForm'

/** Writes down how the goods of a booking came back. */
export function ReturnForm({ id }: { id: string }) {
  // Loads by id, so the status tested below is the loaded booking's and not one handed over by the
  // screen before.
  const load = useLoad(() => getRental(id), [id])
  return (
    <Answer load={load}>
      {(booking) =>
        booking.status === 'OUT' ? (
          <Counting booking={booking} />
        ) : (
          <Note>{tr('Only a booking that went out can come back.')}</Note>
        )
      }
    </Answer>
  )
}

/**
 * A component of its own because useReturnForm needs a booking from its first render: the starting
 * counts are made from the booking's lines.
 */
function Counting({ booking }: { booking: RentalBooking }) {
  // Also the ceiling for "Use this amount". With a penalty of 50000 paise and a deposit of 30000,
  // the button fills in the text for ₹300, not ₹500. With no deposit held it fills in zero.
  const { depositHeldPaise } = booking
  // The form returned here carries its own save, which checks the counts and may ask for a time,
  // so the foot must be given this form. While penaltyPaise is 0, both the note and the button
  // that copies the amount stay hidden.
  const { form, boxes, penaltyPaise } = useReturnForm(booking)
  return (
    <>
      <Card gap={4}>
        <Words>{trf('Return of {0}', booking.number)}</Words>
        <Words tone="quiet">
          {tr('For each item: back in good order + damaged + missing must equal what went out.')}
        </Words>
      </Card>
      <Section>{tr('What came back')}</Section>
      <ReturnCounts
        booking={booking}
        counts={boxes.lines.value}
        onChange={boxes.lines.onChange}
        disabled={form.busy}
      />
      <Card gap={4}>
        <TimeBox {...boxes.returnedAt} />
        <Words tone="quiet">
          {tr('The rent is counted until this time. Empty = when you save.')}
        </Words>
      </Card>
      {penaltyPaise > 0 && (
        <Note whole>
          {trf(
            'The items ask for a penalty of {0} for what is damaged or missing.',
            formatPaise(penaltyPaise),
          )}
        </Note>
      )}
      <Section>{tr('Damage recovery from the deposit (₹)')}</Section>
      <Card gap={6}>
        <Words tone="quiet">
          {trf(
            'Compensation for real damage, kept from the deposit. No GST on it. Deposit held: {0}.',
            formatPaise(depositHeldPaise),
          )}
        </Words>
        <TextBox {...boxes.recovery} />
        {penaltyPaise > 0 && (
          <Btn
            kind="ghost"
            label={tr('Use this amount')}
            disabled={form.busy}
            onPress={() =>
              boxes.recovery.onChange(paiseToRupeeText(Math.min(penaltyPaise, depositHeldPaise)))
            }
          />
        )}
      </Card>
      <Section>{tr('Late fee or damage charge')}</Section>
      <ReturnCharge
        value={boxes.charge.value}
        onChange={boxes.charge.onChange}
        disabled={form.busy}
      />
      <Section>{tr('Photos of damage')}</Section>
      <DamagePhotos
        photos={boxes.photos.value ?? []}
        onChange={boxes.photos.onChange}
        busy={form.busy}
      />
      <Card>
        <Boxes of={form} names={['note']} />
      </Card>
      <FormFoot form={form} label={tr('Save the return')} />
    </>
  )
}

interface ReturnChargeProps {
  /**
   * Null means no charge at all. The amount and reason boxes appear once there is a row.
   */
  value: ChargeRow | null
  onChange: (row: ChargeRow | null) => void
  disabled: boolean
}

/** One charge that the return itself brings about. */
function ReturnCharge({ value: row, onChange, disabled }: ReturnChargeProps) {
  // Undefined shows the loading row. Null is treated like an empty list, which leaves "none" as
  // the sole choice.
  const services = useServices()
  // The order of the spread matters: defaults first, then what the row already holds, then the new
  // service. A first pick gives quantity 1 and an empty amount; changing the service after typing
  // 500 keeps the 500 and swaps the id. The empty id of "none" drops the row and what was typed in
  // it.
  const choose = (serviceItemId: string) =>
    onChange(
      serviceItemId ? { quantity: '1', amount: '', description: '', ...row, serviceItemId } : null,
    )
  return (
    <Card gap={6}>
      <Words tone="quiet">
        {tr(
          'A fixed damage waiver or late fee in your agreement goes here and takes GST. Real damage recovered from the customer goes in the box above, with no GST.',
        )}
      </Words>
      <Words tone="quiet">
        {tr(
          'Optional. Pick a service (e.g. "Damage charge") and type the amount; it goes on the bill with GST from the engine.',
        )}
      </Words>
      {services === undefined ? (
        <LoadingRows rows={1} />
      ) : (
        <Chips
          options={[
            ['', tr('— none —')],
            ...(services ?? []).map(({ id, name }) => [id, name] as const),
          ]}
          value={row?.serviceItemId ?? ''}
          onChange={choose}
        />
      )}
      {row && (
        <>
          <Input
            placeholder={tr('Amount ₹')}
            value={row.amount}
            onChangeText={(amount) => onChange({ ...row, amount })}
            editable={!disabled}
            maxLength={12}
            keyboardType="decimal-pad"
          />
          <Input
            placeholder={tr('Why (e.g. one panel torn)')}
            value={row.description}
            onChangeText={(description) => onChange({ ...row, description })}
            editable={!disabled}
            maxLength={300}
          />
        </>
      )}
    </Card>
  )
}
