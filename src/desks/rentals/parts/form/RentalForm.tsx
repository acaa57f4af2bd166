/*
 * Lays out the booking form from the customer down to the save button, for a new booking and for a
 * changed one. Values, checks and sending sit in useRentalForm; the component calls it once and
 * passes the returned state, or single boxes of it, to the sections, so they all edit the same
 * draft. Some parts follow the draft: grace is asked for daily rent, the last characters of an ID
 * once a type is chosen, and the billed time is shown once it can be worked out.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { fiscalYearOf } from '#/store/numbers/fiscalYear'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { RentalBooking } from '../../rules/booking'
import { type RateBasis, rentalPeriods } from '../../rules/rental'
import { graceOf } from '../../rules/rentalProblem'
import type { RentalStart } from '../../rules/rentalStart'
import { ChargeRows } from './ChargeRows'
import { GoodsRows } from './GoodsRows'
import { PlanRows } from './PlanRows'
import { TimeBox } from './TimeBox'
import { useRentalForm } from './useRentalForm'

/**
 * Both RentalEdit, which passes a loaded booking, and callers that begin a new one use these
 * props.
 */
interface RentalFormProps {
  /**
   * Given, the form sends changes to this booking; left out, it creates a new one.
   */
  existing?: RentalBooking
  /**
   * First values for a new booking. Beside an existing one, just the customer's name can still
   * come from here, when the booking has none.
   */
  start?: RentalStart | undefined
  /** Where it leads to, if not back. */
  onSaved?: (booking: RentalBooking) => void
}

/**
 * Singular and plural are separate whole phrases, so that a translation can word each in its own
 * way: HOUR with 1 gives "1 hour", DAY with 3 gives "3 days".
 */
function periodsText(basis: RateBasis, periods: number): string {
  // A flat rate is one charge however long the goods are out, so the count is not read.
  if (basis === 'FLAT') return tr('One booking')
  if (basis === 'HOUR') return periods === 1 ? trf('{0} hour', 1) : trf('{0} hours', periods)
  // Whatever is neither flat nor hourly is worded in days.
  return periods === 1 ? trf('{0} day', 1) : trf('{0} days', periods)
}

/** Books goods for a customer, or changes that. Nothing is billed by it. */
export function RentalForm({ existing, start = {}, onSaved }: RentalFormProps) {
  // The one call that makes the draft. A section that called the hook itself would get state of
  // its own, apart from what is saved here.
  const state = useRentalForm({ existing, start, onSaved })
  const { form, boxes, customer, mayOverbook } = state
  const { rateBasis, outAt, dueBackAt, idProofType } = form.values
  // Read from the box as it stands, so the count below follows the typing. Null means that no
  // grace could be made of it.
  const grace = graceOf(boxes.grace.value)
  // Null until both times are known and the grace can be read, and then no count is drawn. Grace
  // is compared with null because 0 is a valid answer: a plain truth test would hide the count
  // where no lateness is allowed.
  const periods =
    outAt && dueBackAt && grace !== null ? rentalPeriods(rateBasis, outAt, dueBackAt, grace) : null
  return (
    <>
      <Section>{tr('CUSTOMER')}</Section>
      <CustomerField value={customer} onChange={boxes.customer.onChange} disabled={form.busy} />
      <Section>{tr('The booking')}</Section>
      <Card gap={4}>
        <Words tone="quiet">
          {existing
            ? trf(
                'Booking number {0}. A number format changed later starts from 1 April.',
                existing.number || '—',
              )
            : trf(
                'Numbered in the financial year {0} (1 April to 31 March). A number format changed later starts from 1 April.',
                fiscalYearOf(),
              )}
        </Words>
        <Boxes of={form} names={['rateBasis']} />
        <TimeBox {...boxes.out} />
        <TimeBox {...boxes.back} min={boxes.out.value.day || undefined} />
        {rateBasis === 'DAY' && (
          <>
            <TextBox {...boxes.grace} example="0" />
            <Words tone="quiet">
              {tr('A few hours late within this is not a new day (0 = any part of a day counts).')}
            </Words>
          </>
        )}
        {periods !== null && (
          <Words>{trf('Billed for: {0}', periodsText(rateBasis, periods))}</Words>
        )}
        <Words tone="quiet">
          {tr(
            'This count is an estimate from the booked times. The rent is counted from when the goods really go out (you set that time when you mark them out) to when they come back.',
          )}
        </Words>
        <TextBox {...form.of('siteAddress')} example={tr('e.g. Community hall, Navrangpura')} />
        <TextBox {...form.of('vehicleNo')} example="GJ05AB1234" />
        <Boxes of={form} names={['driverName', 'driverPhone']} />
        <Words tone="quiet">{tr('Vehicle and driver are printed on the dispatch slip.')}</Words>
      </Card>
      <Section>{tr('What goes out')}</Section>
      <GoodsRows state={state} existing={existing} />
      <Section>{tr('Loading, transport and labour')}</Section>
      <ChargeRows state={state} existing={existing} />
      <Section>{tr('Advance in instalments')}</Section>
      <PlanRows state={state} />
      <Section>{tr('Customer ID proof')}</Section>
      <Card gap={4}>
        <Boxes of={form} names={['idProofType']} />
        {idProofType !== '' && <Boxes of={form} names={['idProofLast4']} />}
        <Words tone="quiet">
          {tr(
            'Only the type and the last 4 characters are kept. Keep the ID copy itself in a drawer or in Documents.',
          )}
        </Words>
      </Card>
      <Card>
        <Boxes of={form} names={['notes']} />
      </Card>
      <FormFoot form={form} label={mayOverbook ? tr('Book anyway') : tr('Save booking')} />
      <Words tone="quiet">
        {tr('Nothing is billed when you save. Make the bill from the booking.')}
      </Words>
    </>
  )
}
