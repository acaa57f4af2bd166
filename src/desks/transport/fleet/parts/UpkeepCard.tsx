/*
 * Draws one vehicle's upkeep as a card: meter and mileage, the state of its service, the last
 * service, its tyres and its unpaid challans. The vehicle number and the meter line always stand
 * there, and the other rows appear only when the record has something for them. The helpers above
 * the component turn optional values into bracketed details, and what is missing drops out before
 * the commas are set, so no empty brackets are left.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import type { UpkeepVehicle } from '../records'
import { Small } from './Small'

/**
 * The space in front belongs to the result, so a caller can append it straight to a sentence.
 * `['FL', null, 'new']` gives " (FL, new)", and a list with nothing in it gives no text at all.
 */
const inBrackets = (parts: readonly (string | false | null | undefined)[]): string => {
  const text = parts.filter(Boolean).join(', ')
  return text ? ` (${text})` : ''
}

/** 1205 is "12.05". */
const hundredths = (value: number): string =>
  `${Math.floor(value / 100)}.${String(value % 100).padStart(2, '0')}`

/**
 * The distance is tested against null and not for truth, because 0 km is a number worth showing.
 */
const dueOf = ({ lastService }: UpkeepVehicle): string =>
  inBrackets([
    lastService?.nextDueOn && fmtDay(lastService.nextDueOn),
    lastService?.nextDueKm != null && trf('at {0} km', lastService.nextDueKm),
  ])

/**
 * With position FL, brand MRF, serial 77 and 500 km this reads "FL MRF #77 (day, 500 km run)".
 * Without a position or serial the gaps close up, since the parts are filtered before they are
 * joined.
 */
const tyreOf = ({ position, brand, serial, fittedOn, kmRun }: UpkeepVehicle['tyres'][number]) =>
  [position, brand, serial && `#${serial}`].filter(Boolean).join(' ') +
  inBrackets([fmtDay(fittedOn), kmRun != null && trf('{0} km run', kmRun)])

/** How one lorry stands. */
export function UpkeepCard({ vehicle }: { vehicle: UpkeepVehicle }) {
  const { latestKm, kmPerLitreX100, serviceDue, lastService, tyres, openChallans } = vehicle
  // Below, each other state that is set reads as "due soon", so a new state in the record would
  // need its own words here.
  const isOverdue = serviceDue === 'OVERDUE'
  return (
    <Card gap={3}>
      <Small strong>{vehicle.vehicleNo}</Small>
      <Small>
        {dotted([
          latestKm == null ? tr('No meter reading yet') : trf('Meter {0} km', latestKm),
          kmPerLitreX100 != null && trf('{0} km per litre', hundredths(kmPerLitreX100)),
        ])}
      </Small>
      {serviceDue ? (
        <Small bad={isOverdue}>
          {(isOverdue ? tr('Service is overdue') : tr('Service is due soon')) + dueOf(vehicle)}
        </Small>
      ) : null}
      {lastService ? (
        <Small>
          {trf('Last service: {0}, {1}', lastService.title, fmtDay(lastService.onDate))}
        </Small>
      ) : null}
      {tyres.length > 0 && <Small>{`${tr('Tyres on it')}: ${tyres.map(tyreOf).join('; ')}`}</Small>}
      {openChallans > 0 && (
        <Small bad>
          {trf(
            '{0} challan not paid yet, {1}',
            openChallans,
            formatPaise(vehicle.openChallanPaise),
          )}
        </Small>
      )}
    </Card>
  )
}
