import { type Report, table } from '../reports/trade/table'
import { dueVisits } from './plans'

const DAYS_AHEAD = 30

/** Whom the clinic expects, or should ask why they did not come. */
export const clinicFollowUps: Report = (shop) =>
  table({
    columns: ['day', 'customer', 'phone', 'procedure', 'planNo'],
    rows: dueVisits(shop, DAYS_AHEAD).map((visit) => ({
      day: visit.plannedOn,
      customer: visit.animalName ? `${visit.animalName} (${visit.patientName})` : visit.patientName,
      phone: visit.phone ?? null,
      procedure: visit.procedure,
      planNo: visit.planNumber,
    })),
  })
