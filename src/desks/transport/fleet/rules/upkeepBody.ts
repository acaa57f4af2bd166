/*
 * Turns the typed boxes of a vehicle's upkeep entry into the body that is sent. Boxes that are
 * empty or cannot be read as a number are left out rather than sent as blanks, and some fields go
 * only with their own kind.
 */
import { amountOf } from '#/desks/transport/rules/amountOf'
import type { UpkeepBody } from '../client'
import type { ChallanStatus, UpkeepKind } from '../records'

/** The boxes as they are typed. */
export const EMPTY_UPKEEP = {
  title: '',
  amount: '',
  odometerKm: '',
  refNo: '',
  tyrePosition: '',
  litres: '',
  nextDueKm: '',
  nextDueOn: '',
  paidOn: '',
}

/**
 * These are picked, not typed, so they go out untrimmed and unread.
 */
interface Chosen {
  vehicleId: string
  kind: UpkeepKind
  onDate: string
  challanStatus: ChallanStatus
}

/**
 * Null means "leave it out": "45,200" and eight digits both give null, while " 45200 " gives
 * 45200.
 */
const kmOf = (typed: string): number | null =>
  /^\d{1,7}$/.test(typed.trim()) ? Number(typed) : null

/** What is sent of an entry: of each kind only what belongs to it. */
export function upkeepBody(
  { challanStatus, ...chosen }: Chosen,
  typed: typeof EMPTY_UPKEEP,
): UpkeepBody {
  const { kind } = chosen
  const amountPaise = amountOf(typed.amount)
  const odometerKm = kmOf(typed.odometerKm)
  const nextDueKm = kmOf(typed.nextDueKm)
  const refNo = typed.refNo.trim()
  const tyrePosition = typed.tyrePosition.trim()
  const isPaid = challanStatus === 'PAID'
  // Spreading false or '' adds nothing. Numbers are tested against null so that a 0 still goes
  // out. Litres go with FUEL even when blank.
  return {
    ...chosen,
    title: typed.title.trim(),
    ...(amountPaise !== null && { amountPaise }),
    ...(odometerKm !== null && { odometerKm }),
    ...(refNo && { refNo }),
    ...(kind === 'TYRE' && tyrePosition && { tyrePosition }),
    ...(kind === 'FUEL' && { litres: typed.litres.trim() }),
    ...(kind === 'SERVICE' && nextDueKm !== null && { nextDueKm }),
    ...(kind === 'SERVICE' && typed.nextDueOn && { nextDueOn: typed.nextDueOn }),
    ...(kind === 'CHALLAN' && { challanStatus }),
    ...(kind === 'CHALLAN' && isPaid && typed.paidOn && { paidOn: typed.paidOn }),
  }
}
