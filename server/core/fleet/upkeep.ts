/*
 * Keeps a dated log of what is done to and spent on each vehicle, and works out from it how every
 * vehicle stands now. Entries are checked by the zod shapes and stored by addUpkeep. Nothing
 * derived is stored: upkeepSummary reads the whole log again each time, sorts it by day, splits it
 * by vehicle and hands each part to the helpers. They count on the oldest entry coming first,
 * since the last service and the last tyre in a position are the ones that hold.
 */
import { z } from 'zod'
import type { UpkeepEntry, UpkeepVehicle } from '#/desks/transport/fleet/records'
import { qtyToMillis } from '#/billing/units'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { indiaDay } from '#/billing/indiaDay'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { vehicles } from './vehicles'

export interface Upkeep extends Omit<UpkeepEntry, 'id'> {
  paidOn?: string | null
}

/** A register of its own: what upkeep costs is an expense, recorded where all others are. */
export const upkeep = (shop: Shop): Records<Upkeep> => shop.records<Upkeep>('fleetUpkeep', 'Entry')

const km = z.int().min(0).max(9_999_999)

/**
 * The shape is the same for all kinds, so what one kind needs beyond it, such as litres for FUEL,
 * is checked in addUpkeep. Litres stay text here, and a quantity that qtyToMillis turns into zero
 * or nothing is turned down.
 */
export const upkeepInput = z.object({
  vehicleId: z.string(),
  kind: z.enum(['TYRE', 'SERVICE', 'FUEL', 'CHALLAN', 'TOLL']),
  onDate: day,
  title: text(80),
  amountPaise: paise.default(0),
  odometerKm: km.nullish(),
  refNo: text(40).nullish(),
  tyrePosition: text(16).nullish(),
  litres: text(13)
    .refine((typed) => qtyToMillis(typed), 'Write how many litres were filled.')
    .nullish(),
  nextDueKm: km.nullish(),
  nextDueOn: day.nullish(),
  challanStatus: z.enum(['OPEN', 'PAID', 'DISPUTED']).nullish(),
  paidOn: day.nullish(),
})

/**
 * The one change this shape lets through: a challan becomes PAID, and the day must be given with
 * it.
 */
export const upkeepChange = z.object({ challanStatus: z.literal('PAID'), paidOn: day })

export function addUpkeep(
  shop: Shop,
  { litres, ...entry }: z.output<typeof upkeepInput>,
): Saved<Upkeep> {
  vehicles(shop).get(entry.vehicleId)
  // Litres are typed as text but kept as whole millilitres in fuelMl, so 12.5 litres is stored as
  // 12500 and sums stay exact. The typed text itself is not stored.
  const fuelMl = litres ? qtyToMillis(litres) : null
  if (entry.kind === 'FUEL' && !fuelMl) {
    refuse(422, 'NO_LITRES', 'Write how many litres were filled.')
  }
  // Days are compared as text, which works because year, month and day stand in that order. Today
  // in India still passes.
  if (entry.onDate > indiaDay(shop.db.now())) {
    refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
  }
  return upkeep(shop).add({ ...entry, fuelMl })
}

/**
 * Entries of the same day compare as equal, and toSorted is stable, so they keep the order in
 * which the register listed them.
 */
const byDay = (entries: readonly Saved<Upkeep>[]): Saved<Upkeep>[] =>
  entries.toSorted((a, b) => (a.onDate === b.onDate ? 0 : a.onDate < b.onDate ? -1 : 1))

/** The newest first. */
export const upkeepList = (shop: Shop, where: Partial<Pick<Upkeep, 'kind' | 'vehicleId'>>) =>
  byDay(upkeep(shop).list({ where })).toReversed()

/** From one reading at the pump to the last: what was filled after the first took it that far. */
function mileageOf(entries: readonly Upkeep[]): number | null {
  const fills = entries.filter(({ kind }) => kind === 'FUEL')
  // A reading of 0 counts as none here. Fills without a reading are passed over as end points, but
  // their fuel still counts when they lie between the two.
  const first = fills.findIndex(({ odometerKm }) => odometerKm)
  const last = fills.findLastIndex(({ odometerKm }) => odometerKm)
  const distance = (fills[last]?.odometerKm ?? 0) - (fills[first]?.odometerKm ?? 0)
  // The first fill is left out because its fuel was burnt after that reading only in part known.
  // Say 10,000 km with 30 l, then 20 l without a reading, then 10,600 km with 20 l: 600 km on
  // 40,000 ml gives 1500, which is 15 km a litre.
  const ml = fills.slice(first + 1, last + 1).reduce((sum, { fuelMl }) => sum + (fuelMl ?? 0), 0)
  // With no reading, or just one, the distance is 0 and the answer is null, so nothing is divided
  // by zero.
  return distance > 0 && ml > 0 ? timesOver(distance, 100_000, ml) : null
}

const SOON_DAYS = 15
const SOON_KM = 500

/**
 * Day and distance are judged side by side and the more pressing one wins. With service due at
 * 50,000 km, a latest reading of 49,600 leaves 400 and gives SOON; 50,000 leaves 0 and gives
 * OVERDUE. A due day that is today is still SOON.
 */
function serviceDue(service: Upkeep | undefined, latestKm: number | null, today: string) {
  if (!service) return null
  const { nextDueOn, nextDueKm } = service
  const leftKm = nextDueKm && latestKm !== null ? nextDueKm - latestKm : null
  if ((nextDueOn && nextDueOn < today) || (leftKm !== null && leftKm <= 0)) return 'OVERDUE'
  const isSoon = nextDueOn && nextDueOn <= (addDays(today, SOON_DAYS) ?? today)
  return isSoon || (leftKm !== null && leftKm <= SOON_KM) ? 'SOON' : null
}

/** A tyre stays on until another one is fitted in its place. */
function tyresOn(entries: readonly Saved<Upkeep>[], latestKm: number | null) {
  // Later entries overwrite earlier ones under the same position, in capitals or not. A tyre
  // without a position goes under its own id, so it replaces no other.
  const fitted = new Map<string, Saved<Upkeep>>()
  for (const tyre of entries) {
    if (tyre.kind === 'TYRE') fitted.set(tyre.tyrePosition?.toUpperCase() ?? tyre.id, tyre)
  }
  return [...fitted.values()].map(({ tyrePosition, title, refNo, onDate, odometerKm }) => ({
    position: tyrePosition ?? null,
    brand: title,
    serial: refNo ?? null,
    fittedOn: onDate,
    kmRun: latestKm !== null && odometerKm ? latestKm - odometerKm : null,
  }))
}

export function upkeepSummary(shop: Shop): UpkeepVehicle[] {
  const all = Map.groupBy(byDay(upkeep(shop).list()), ({ vehicleId }) => vehicleId)
  const today = indiaDay(shop.db.now())
  return vehicles(shop)
    .list()
    .map(({ id, vehicleNo }) => {
      const entries = all.get(id) ?? []
      const readings = entries.flatMap(({ odometerKm }) => odometerKm ?? [])
      // The highest reading, not the newest, so a lower one entered later does not turn the
      // vehicle back. Math.max of an empty list would be -Infinity, hence the check.
      const latestKm = readings.length > 0 ? Math.max(...readings) : null
      const service = entries.findLast(({ kind }) => kind === 'SERVICE')
      // A disputed challan, or one without a status, still counts as open.
      const unpaid = entries.filter(
        ({ kind, challanStatus }) => kind === 'CHALLAN' && challanStatus !== 'PAID',
      )
      return {
        vehicleId: id,
        vehicleNo,
        latestKm,
        kmPerLitreX100: mileageOf(entries),
        serviceDue: serviceDue(service, latestKm, today),
        lastService: service && {
          title: service.title,
          onDate: service.onDate,
          nextDueOn: service.nextDueOn ?? null,
          nextDueKm: service.nextDueKm ?? null,
        },
        tyres: tyresOn(entries, latestKm),
        openChallans: unpaid.length,
        openChallanPaise: unpaid.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
      }
    })
}
