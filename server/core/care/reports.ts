/*
 * Gathers the visits due within 30 days and whatever toldToCome gives for the same span, and puts
 * both into one table in order of day.
 */
import { type Report, type Row, table } from '../reports/trade/table'
import { toldToCome } from './comeAgain'
import { dueVisits } from './plans'

const DAYS_AHEAD = 30

/** Whom the clinic expects, or should ask why they did not come. */
export const clinicFollowUps: Report = (shop) => {
  const planned = dueVisits(shop, DAYS_AHEAD).map((visit): Row => ({
    day: visit.plannedOn,
    customer: visit.animalName ? `${visit.animalName} (${visit.patientName})` : visit.patientName,
    phone: visit.phone ?? null,
    procedure: visit.procedure,
    planNo: visit.planNumber,
  }))
  // The days are compared as text, which is the order of time only while both sources write them
  // year first.
  return table({
    columns: ['day', 'customer', 'phone', 'procedure', 'planNo'],
    rows: [...planned, ...toldToCome(shop, DAYS_AHEAD)].toSorted((a, b) =>
      String(a.day).localeCompare(String(b.day)),
    ),
  })
}
