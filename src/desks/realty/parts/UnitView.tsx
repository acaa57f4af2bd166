/*
 * Shows one unit and, by its status, what can be done with it. An AVAILABLE unit gets the booking
 * form; any other gets its payment schedule, and a BOOKED one also the deeds of BookedUnit. A unit
 * that is handed over thus keeps its schedule in view but offers no more changes to the booking.
 * The unit is read once here and passed down, so the facts, stages and deeds all speak of the same
 * reading.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trc, trf } from '#/i18n/tr'
import { stateName } from '#/masters/parties/rules/states'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { getRealtyUnit } from '../client'
import { textOfSqftX100 } from '../rules/typed'
import { KIND_WORDS } from '../rules/unitFields'
import { nameOfUnit, STATUS_WORDS } from '../rules/unitWords'
import type { RealtyUnit } from '../types'
import { BookedUnit } from './BookedUnit'
import { BookUnit } from './BookUnit'
import { StageCard } from './StageCard'

/**
 * Takes an id, not a unit, so that the unit is read afresh when the screen is mounted.
 */
interface UnitViewProps {
  id: string
  onEdit: () => void
}

/** One unit, from its booking to the hand-over. */
export function UnitView({ id, onEdit }: UnitViewProps) {
  // Reads again when the id changes. The function is new on each render, so the list of
  // dependencies is what keeps it from reading each time.
  const load = useLoad(() => getRealtyUnit(id), [id])
  return (
    <Answer load={load}>
      {(unit) => (
        <>
          <Facts unit={unit} />
          <Btn kind="ghost" label={tr('Change')} onPress={onEdit} />
          {unit.status === 'AVAILABLE' ? <BookUnit unit={unit} /> : <Schedule unit={unit} />}
          {unit.status === 'BOOKED' && <BookedUnit unit={unit} />}
        </>
      )}
    </Answer>
  )
}

/**
 * Draws rows only for what is known: an empty buyer, day or note gets no row, and neither does a
 * carpet area or rate of 0. The billed and unbilled sums always show, even at zero, because there
 * zero tells something.
 */
function Facts({ unit }: { unit: RealtyUnit }) {
  const { floor, carpetSqftX100, buyerName, bookedOn, completionOn, possessionOn } = unit
  // The warning below needs three things at once: the unit is marked affordable, it does not
  // qualify, and a reason was given. Each problem is translated by itself before they are joined
  // with semicolons.
  const { affordableReason: reason } = unit
  // Translated within the 'realty' context, as are the status words, so a word may read
  // differently here than on other desks.
  const kind = trc('realty', KIND_WORDS[unit.kind])
  return (
    <>
      <Card gap={5}>
        <KV strong label={nameOfUnit(unit)} value={trc('realty', STATUS_WORDS[unit.status])} />
        <KV
          label={tr('Kind of unit')}
          value={floor ? `${kind} · ${trf('floor {0}', floor)}` : kind}
        />
        <KV label={tr('Agreed value')} value={formatPaise(unit.agreementPaise)} />
        {carpetSqftX100 ? (
          <KV label={tr('Carpet area (sq ft)')} value={textOfSqftX100(carpetSqftX100)} />
        ) : null}
        {unit.ratePerSqftPaise ? (
          <KV label={tr('Rate per sq ft (₹)')} value={formatPaise(unit.ratePerSqftPaise)} />
        ) : null}
        {unit.siteStateCode ? (
          <KV label={tr('Site state')} value={stateName(unit.siteStateCode)} />
        ) : null}
        {buyerName ? <KV label={tr('Buyer')} value={buyerName} /> : null}
        {bookedOn ? <KV label={tr('Booked on')} value={fmtDay(bookedOn)} /> : null}
        <KV label={tr('Billed so far')} value={formatPaise(unit.billedPaise)} />
        <KV strong label={tr('Still to bill')} value={formatPaise(unit.toBillPaise)} />
        {completionOn ? (
          <KV label={tr('Completion certificate')} value={fmtDay(completionOn)} />
        ) : null}
        {possessionOn ? <KV label={tr('Handed over on')} value={fmtDay(possessionOn)} /> : null}
        {unit.reraNo ? <KV label={tr('RERA registration no.')} value={unit.reraNo} /> : null}
        {unit.notes ? <KV label={tr('Notes')} value={unit.notes} /> : null}
      </Card>
      {unit.affordable && !unit.affordableQualifies && reason ? (
        <Note whole>
          {trf(
            'This breaks the affordable-housing rule ({0}). Reason given: {1}. You are responsible; the CA is told.',
            unit.affordableProblems.map((problem) => tr(problem)).join('; '),
            reason,
          )}
        </Note>
      ) : null}
      {unit.tdsApplies && (
        <Note>
          {tr(
            'The amount is Rs 50 lakh or more, so the buyer deducts TDS of 1% (section 194-IA) from every payment, GST not included, and gives Form 16B. Each stage bill says so. Check this with your CA.',
          )}
        </Note>
      )}
    </>
  )
}

/**
 * Draws the stages in the order in which they come, which is also the order of billing.
 */
function Schedule({ unit }: { unit: RealtyUnit }) {
  // The first PENDING stage is the one to bill. With Booking billed before, then Plinth and Rest
  // PENDING, it is Plinth. Once all are billed it is undefined. It is handed on as the very object
  // from the list, because StageCard compares it with !==.
  const next = unit.stages.find(({ status }) => status === 'PENDING')
  return (
    <>
      <Section>{tr('Payment schedule')}</Section>
      {unit.stages.map((stage) => (
        <StageCard key={stage.id} stage={stage} next={next} />
      ))}
    </>
  )
}
