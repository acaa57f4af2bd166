/*
 * Describes the fields of the rental forms: their labels, what they ask for when an entry cannot
 * be read, and how typed text becomes the value that is sent and turns back into text for editing.
 * A reader here gives null for nothing typed and undefined for something unreadable. Lists of rows
 * share one helper, in which a single bad row makes the whole list unreadable.
 */
import {
  aboveZero,
  asking,
  capitals,
  choice,
  lines,
  money,
  moneyIn,
  needed,
  own,
  phone,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { party } from '#/desks/kit/rules/picks'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { RentalBody } from './booking'
import { type ChargeRow, chargeBad, chargeBody, toChargeForm } from './goods'
import { type GoodsRow, goodsBody, goodsRow, hasBadQuantity, hasBadVendor } from './goods'
import { boxesOf, timeIn } from './times'
import { RATE_BASIS_WORDS, RENTAL_ID_PROOFS, RENTAL_PAY_SOURCES } from './words'

export const TIME_ASK = trk('Write the time as HH:MM, like 10:00 or 18:30.')

/**
 * With both boxes empty there is no time. As soon as one has text the pair goes to timeIn, and a
 * null from there counts as unreadable, not as empty.
 */
export interface TimeBoxes {
  day: string
  clock: string
}

/** A day and a time of day: "2026-11-27T16:00:00+05:30". */
export const moment = (label: string) =>
  own<string, TimeBoxes>(
    label,
    TIME_ASK,
    { day: '', clock: '' },
    ({ day, clock }) => (day || clock ? (timeIn(day, clock) ?? undefined) : null),
    boxesOf,
  )

/** Rows of which each has to be readable; none is nothing. */
const rowsOf = <Row, Line>(
  label: string,
  ask: string,
  isBad: (row: Row) => boolean,
  bodyOf: (row: Row) => Line,
  rowOf: (line: Line) => Row,
) =>
  own<readonly Line[], readonly Row[]>(
    label,
    ask,
    [],
    (all) => (all.length === 0 ? null : all.some(isBad) ? undefined : all.map(bodyOf)),
    (all) => all.map(rowOf),
  )

/**
 * The amount is rupee text here, while the booking holds paise.
 */
export interface PlanRow {
  dueOn: string
  amount: string
}

/**
 * Zero is refused along with unreadable text, as both are falsy. This runs before a plan is turned
 * into its body, so the fallback to 0 paise there is not reached from the form.
 */
export const isBadPlan = ({ dueOn, amount }: PlanRow): boolean => !dueOn || !rupeesToPaise(amount)

const AMOUNT_ASK = trk('Write a rupee amount like 500 or 500.50.')

/**
 * Goods are needed, so an empty list of them does not do; charges and instalments may stay empty
 * and then give null.
 */
export const RENTAL = {
  contactId: needed(asking(trk('Pick who takes the goods.'), party(trk('Customer')))),
  rateBasis: choice(trk('Rent is counted'), RATE_BASIS_WORDS, 'DAY'),
  outAt: needed(moment(trk('Goes out'))),
  dueBackAt: needed(moment(trk('Due back'))),
  graceHours: whole(trk('Grace hours on the last day'), 2),
  siteAddress: words(trk('Where it goes (venue / site)'), 300),
  vehicleNo: capitals(trk('Vehicle no.'), 20),
  driverName: words(trk('Driver name'), 80),
  driverPhone: phone(trk('Driver phone'), 15),
  lines: needed(
    rowsOf<GoodsRow, RentalBody['lines'][number]>(
      trk('What goes out'),
      trk('Type the quantities as numbers'),
      (row) => hasBadQuantity(row) || hasBadVendor(row),
      goodsBody,
      goodsRow,
    ),
  ),
  chargeLines: rowsOf<ChargeRow, NonNullable<RentalBody['chargeLines']>[number]>(
    trk('Loading, transport and labour'),
    AMOUNT_ASK,
    chargeBad,
    chargeBody,
    toChargeForm,
  ),
  advancePlan: rowsOf<PlanRow, NonNullable<RentalBody['advancePlan']>[number]>(
    trk('Advance in instalments'),
    trk('Each instalment needs a day and an amount'),
    isBadPlan,
    ({ dueOn, amount }) => ({ dueOn, amountPaise: rupeesToPaise(amount) ?? 0 }),
    ({ dueOn, amountPaise }) => ({ dueOn, amount: paiseToInput(amountPaise) }),
  ),
  idProofType: choice('', [['', trk('No ID proof taken')], ...RENTAL_ID_PROOFS], ''),
  idProofLast4: capitals(trk('Last 4 of the ID'), 4),
  notes: lines(trk('Note (optional)'), 1000),
}

export const CASH_IN = {
  amountPaise: needed(asking(AMOUNT_ASK, aboveZero(money(trk('Amount ₹'))))),
  source: moneyIn(choice('', RENTAL_PAY_SOURCES, 'CASH')),
}

export const GONE_OUT = { wentOutAt: needed(moment(trk('Went out'))) }
