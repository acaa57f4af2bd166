/*
 * Describes the fields of the fleet desk's forms. Each exported set maps a field's name to a box
 * built from the kit's makers, with its label, its limits and, for a choice, what it begins with.
 * A form hands a whole set to `useDeskForm` and then names the boxes it draws, as `UpkeepForm`
 * does with `UPKEEP`. The names matter beyond the screen, because the form's values are sent under
 * them. Boxes that several sets share are made once at the top, so a change there reaches all of
 * those sets.
 */
import { indiaDay } from '#/billing/indiaDay'
import { TDS_PAYER_ASK } from '#/books/banking/rules/tdsSections'
import {
  aboveZero,
  capitals,
  choice,
  day,
  money,
  moneyIn,
  needed,
  other,
  phone,
  quantity,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import { party } from '#/desks/kit/rules/picks'
import { trk } from '#/i18n/tr'
import type { CloseClaimBody, ConvertBody } from '../client'
import type {
  ChallanStatus,
  ClaimKind,
  FleetVehicle,
  LrClaim,
  OwnerKind,
  PickupSource,
  SettleMode,
  UpkeepKind,
} from '../records'
import {
  CHALLAN_STATUS,
  CLAIM_KINDS,
  CLAIMANTS,
  OWNER_KINDS,
  PICKUP_SOURCES,
  SETTLE_MODES,
  TRIP_COST_CATEGORIES,
  UPKEEP_KINDS,
} from './fleetWords'

/**
 * Begins as CASH wherever money is paid out or taken: costs, advances, settlements, hire payments,
 * and through `moneyIn` also collections and bookings. Another start here changes them all.
 */
const mode = choice('', PAID_BY, 'CASH')
/**
 * For sums that must be there and be more than zero. `COST` uses it under the name `taxablePaise`,
 * and `ADVANCE` under its own.
 */
const amountPaise = needed(aboveZero(money(trk('Amount (₹)'))))
const ownerKind = choice<OwnerKind>('', OWNER_KINDS, 'INDIVIDUAL')
const ownerPan = capitals(trk('Owner PAN'), 10)

/** A phone's keyboard begins it with a capital. */
const upiId = {
  ...words(trk('Owner UPI'), 60),
  // Must stay below the spread, or the reader from `words` would win. " Shop@UPI " is read as
  // "shop@upi", and a field with only spaces as null.
  read: (raw: string) => raw.trim().toLowerCase() || null,
}

/**
 * Only the number has to be typed; both kinds begin with a choice, and the rest may stay empty.
 * The code MARKET is what the screens call "Hired".
 */
export const VEHICLE = {
  vehicleNo: needed(capitals(trk('Vehicle no.'), 20)),
  kind: choice<FleetVehicle['kind']>(
    '',
    [
      ['OWN', trk('Own')],
      ['MARKET', trk('Hired (market)')],
    ],
    'OWN',
  ),
  vehicleType: words(trk('Type'), 30),
  capacityKg: whole(trk('Capacity (kg)'), 6),
  ownerName: words(trk('Owner'), 80),
  ownerPan,
  ownerKind,
  upiId,
}

export const DRIVER = {
  name: needed(words(trk('Driver name'), 80)),
  phone: phone(trk('Phone'), 15),
  licenceNo: capitals(trk('Licence no.'), 30),
}

/**
 * The driver is not marked as needed, so a trip can be begun before anybody is put on it.
 */
export const TRIP = {
  vehicleId: needed(other<string>(trk('Vehicle'))),
  driverId: other<string>(trk('Driver')),
  fromPlace: needed(words(trk('From place'), 80)),
  toPlace: needed(words(trk('To place'), 80)),
}

/**
 * The English word is both the code and the label, for example `['Diesel', 'Diesel']`. The first
 * word of the list is the one that is chosen at the start, so reordering `TRIP_COST_CATEGORIES`
 * changes the default too.
 */
export const COST = {
  category: choice<string>(
    '',
    TRIP_COST_CATEGORIES.map((word) => [word, word] as const),
    TRIP_COST_CATEGORIES[0],
  ),
  taxablePaise: amountPaise,
  paymentSource: mode,
}

export const ADVANCE = { amountPaise, mode, note: words(trk('Note'), 120) }

/**
 * None of the three sums is needed, since a driver may have nothing to give back or nothing to
 * get.
 */
export const SETTLED = {
  spentPaise: money(trk('Spent by the driver (₹)')),
  returnedPaise: money(trk('Cash he gave back (₹)')),
  paidPaise: money(trk('Paid to him now (₹)')),
  mode,
}

/** What was left when a driver settled, and comes or goes on another day; or he spent another sum than was typed. */
export const REST = {
  spentPaise: SETTLED.spentPaise,
  restPaise: money(trk('Amount (₹)')),
  mode,
}

/**
 * The vehicle, the owner's name and an agreed hire above zero are needed; the trip is not, so a
 * bill can stand without one. The declaration begins as false and counts only when somebody sets
 * it.
 */
export const HIRE = {
  vehicleId: needed(other<string>(trk('Vehicle'))),
  tripId: other<string>(trk('Trip')),
  ownerName: needed(words(trk('Owner'), 80)),
  ownerPan,
  ownerKind,
  hirePaise: needed(aboveZero(money(trk('Hire agreed (₹)')))),
  extraPaise: money(trk('Extra: loading, halting (₹)')),
  advancePaise: money(trk('Advance (₹)')),
  upiId,
  bankName: words(trk('Bank name'), 60),
  bankAccountNo: phone(trk('Account no.'), 24),
  bankIfsc: capitals('IFSC', 11),
  declared194C6: choice<boolean>(TDS_PAYER_ASK, [], false),
}

export const PAY = { mode }

export const COLLECT = {
  /** All that is due, where none is typed. */
  amountPaise: aboveZero(money(trk('Amount taken (₹)'))),
  mode: moneyIn(mode),
  collectedByName: words(trk('Taken by'), 60),
  receivedFrom: words(trk('Received from'), 80),
}

/**
 * The day is needed but has no start here. A form that wants today in it passes `today()` in its
 * `start`, as `UpkeepForm` does.
 */
export const CLAIM = {
  kind: choice<ClaimKind>('', CLAIM_KINDS, 'DAMAGE'),
  claimant: choice<LrClaim['claimant']>('', CLAIMANTS, 'CONSIGNEE'),
  claimedPaise: needed(aboveZero(money(trk('Amount claimed (Rs)')))),
  claimDate: needed(day(trk('Claim date'))),
  description: needed(words(trk('What is wrong'), 300)),
}

/**
 * The outcomes are the claim states without OPEN, the three ways in which a claim can end. One set
 * holds the boxes for all of them, so the form has to choose which ones fit the outcome.
 */
export const CLAIM_END = {
  outcome: choice<CloseClaimBody['outcome']>(
    '',
    [
      ['SETTLED', trk('Settled')],
      ['REJECTED', trk('Rejected')],
      ['WITHDRAWN', trk('Withdrawn (raised by mistake)')],
    ],
    'SETTLED',
  ),
  settledPaise: needed(aboveZero(money(trk('Settled for (Rs)')))),
  settleMode: choice<SettleMode>('', SETTLE_MODES, 'PAID_BY_US'),
  settledOn: needed(day(trk('Settled on'))),
  note: words(trk('Note (optional)'), 200),
  why: needed(words(trk('Why'), 200)),
}

/**
 * `aboveZero` without `needed` lets the packages stay empty but not be 0. The parties may be
 * missing as well, because a request can come from somebody who is not yet a contact; `BOOKING`
 * insists on both.
 */
export const PICKUP = {
  source: choice<PickupSource>('', PICKUP_SOURCES, 'PHONE', 'pickup'),
  contactName: needed(words(trk('Name of the person asking'), 80)),
  contactPhone: phone(trk('Phone'), 20),
  pickupAddress: words(trk('Pick-up address'), 200),
  fromPlace: needed(words(trk('From place'), 80)),
  toPlace: needed(words(trk('To place'), 80)),
  goodsDescription: needed(words(trk('What is carried'), 300)),
  packages: aboveZero(whole(trk('Packages'), 7)),
  weightKg: quantity(trk('Weight (kg)'), 13),
  pickupOn: day(trk('Pick up on')),
  consignorContactId: party(trk('Consignor (sender)')),
  consigneeContactId: party(trk('Consignee (receiver)')),
}

/**
 * Neither box is needed, so the day can be set without a vehicle and the other way round.
 */
export const PICKUP_DAY = {
  pickupOn: day(trk('Pick up on')),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
}

/**
 * Turns a pickup request into a receipt, so what was optional there is needed here: both parties,
 * and the freight. The freight has no `aboveZero`, unlike the hire in `HIRE`.
 */
export const BOOKING = {
  consignorContactId: needed(party(trk('Consignor (sender)'))),
  consigneeContactId: needed(party(trk('Consignee (receiver)'))),
  freightPaise: needed(money(trk('Freight (Rs)'))),
  paymentBasis: choice<ConvertBody['paymentBasis']>(
    '',
    [
      ['PAID', trk('Paid (at booking)')],
      ['TO_PAY', trk('To pay (at delivery)')],
      ['TO_BE_BILLED', trk('To be billed')],
    ],
    'TO_BE_BILLED',
  ),
  paidAtBookingMode: moneyIn(mode),
  /** This one and the next follow who pays the freight until somebody chooses: `freightPayers`. */
  billTo: choice<ConvertBody['billTo'] | ''>(
    trk('Bill the freight to'),
    [
      ['CONSIGNOR', trk('Consignor (sender)')],
      ['CONSIGNEE', trk('Consignee (receiver)')],
    ],
    '',
  ),
  gstPaidBy: choice<ConvertBody['gstPaidBy'] | ''>(
    trk('GST on the freight paid by'),
    [
      ['CONSIGNOR', trk('Consignor')],
      ['CONSIGNEE', trk('Consignee')],
      ['TRANSPORTER', trk('Transporter (us)')],
    ],
    '',
  ),
}

/**
 * The kinds are offered in the order of the keys of `UPKEEP_KINDS`, and the cast is there because
 * `Object.keys` gives plain strings. Boxes for all kinds lie in this one set, and `UpkeepForm`
 * draws those that fit: `litres` is needed, but is shown for FUEL only. The amount is not the
 * shared one from the top, so it may be left empty.
 */
export const UPKEEP = {
  vehicleId: needed(other<string>(trk('Vehicle'))),
  kind: choice<UpkeepKind>(
    '',
    (Object.keys(UPKEEP_KINDS) as UpkeepKind[]).map(
      (kind) => [kind, UPKEEP_KINDS[kind].label] as const,
    ),
    'SERVICE',
  ),
  onDate: needed(day(trk('Date'))),
  title: needed(words(trk('What it was'), 80)),
  amountPaise: money(trk('Amount (₹)')),
  odometerKm: whole(trk('Meter (km)'), 7),
  tyrePosition: capitals(trk('Position (FL, FR, RL...)'), 16),
  litres: needed(quantity(trk('Litres filled'))),
  nextDueKm: whole(trk('Next service at (km)'), 7),
  nextDueOn: day(trk('Next service on')),
  challanStatus: choice<ChallanStatus>('', CHALLAN_STATUS, 'OPEN'),
  paidOn: day(trk('Paid on')),
  refNo: words(trk('Bill or reference no.'), 40),
}

/**
 * Nothing is needed here, so a delivery can be noted without a name, photo or signature.
 */
export const DELIVERY = {
  receiverName: words(trk('Received by'), 80),
  remarks: words(trk('Remarks'), 300),
  podPhoto: other<string>(trk('Photo')),
  podSignature: other<string>(trk('Signature')),
}

/** What a form begins with that tells of today. */
export const today = () => indiaDay()
