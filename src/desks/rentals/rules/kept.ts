/*
 * Works out on the phone what a rental request does to the data kept there: the bookings, the
 * counts of open ones and the due-back lists. Requests that edit a booking or move it on go
 * through one function, which merges the new fields into the kept booking and carries the counts
 * from its old status to its new one. Deposits and advances change the booking alone. Times come
 * from the write itself, so the result depends on when it was made.
 */
import { trk } from '#/i18n/tr'
import {
  adds,
  type Change,
  changes,
  deskKeep,
  does,
  keptList,
  rewrites,
  unseen,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import type {
  ChargeLine,
  RentalBody,
  RentalBooking,
  RentalDueBack,
  RentalPage,
  RentalPaySource,
  RentalReturnBody,
  RentalRow,
} from './booking'
import { dueBackOf } from './dueBack'
import { RENTAL_OPEN, rentalOverdue, type RentalStatus, unbilledSince } from './rental'

const isOpen = (status: string): status is (typeof RENTAL_OPEN)[number] =>
  RENTAL_OPEN.some((open) => open === status)

/** The goods are back, and nobody has issued a bill. A row of a list says neither when, nor which bill. */
const isUnbilled = ({ status, returnedAt, invoice }: RentalBooking): boolean =>
  status === 'RETURNED' &&
  (invoice
    ? invoice.status === 'DRAFT'
    : !returnedAt || Date.parse(returnedAt) >= unbilledSince(Date.now()))

const bookings = keptList<RentalBooking>({
  route: '/rentals',
  also: ['/rentals/due-back'],
  // Asking for "open" gives more than the open steps: returned goods without an issued bill stay
  // in that list too. Other statuses are compared as they are, and the search words have to fit as
  // well.
  fits: (booking, asked) => {
    const { number, status, customerName, siteAddress } = booking
    const isShown =
      asked['status'] === 'open'
        ? isOpen(status) || isUnbilled(booking)
        : isAsked(asked['status'], status)
    return isShown && hasWords(asked['search'], number, customerName, siteAddress)
  },
})

type Typed = Partial<RentalBody>

/**
 * A price typed on the charge wins over the rate of the service, even when it is 0. For a service
 * that is not known here the name is null, and so is the price unless one was typed.
 */
const charged = (
  { known }: Written<unknown>,
  charges: readonly ChargeLine[] | null | undefined,
): readonly ChargeLine[] =>
  (charges ?? []).map((charge) => {
    const { name = null, ratePaise = null } = known(charge.serviceItemId) ?? {}
    return { ...charge, name, pricePaise: charge.unitPricePaise ?? ratePaise }
  })

/** What was typed of a booking, with the names and prices that this phone knows. */
function told(write: Written<Typed>, before?: RentalBooking): Partial<RentalBooking> {
  const { body, known } = write
  // Lines and charges are taken out because they need names and prices first, and the consent to
  // overbook because it belongs to the request and not to the booking.
  const { lines, chargeLines, allowOverbook: _said, ...sent } = body
  // For a customer who is not known here no name is set, so an edit leaves the one that is there.
  const customer = known(body.contactId)
  return {
    ...sent,
    ...(customer && { customerName: customer.name, customerPhone: customer.phone ?? null }),
    ...(lines && {
      lines: lines.map((line) => {
        const { name = null, ratePaise = null } = known(line.serviceItemId) ?? {}
        // Matched by service, not by place. A line agreed at 50000 paise keeps that as its rate
        // when the service now costs 60000, and only rateTodayPaise becomes 60000; a service that
        // is new to the booking takes 60000 for both.
        const same = before?.lines.find((one) => one.serviceItemId === line.serviceItemId)
        return {
          name,
          rateTodayPaise: ratePaise,
          // What the customer was told stays, whatever the price is now.
          ratePaise: same ? same.ratePaise : ratePaise,
          rateSeason: same?.rateSeason ?? null,
          ...line,
        }
      }),
    }),
    ...(chargeLines !== undefined && { chargeLines: charged(write, chargeLines) }),
  }
}

/** The counts of what is open, and what the desk has to look after, with a booking as it is now. */
function listed(write: Written<unknown>, row: RentalRow, before?: RentalStatus): Change[] {
  const counted = (status: RentalStatus, booked: (typeof RENTAL_OPEN)[number]) =>
    status === booked ? 1 : 0
  return [
    rewrites<RentalPage>('/rentals', ({ openCounts: { BOOKED, OUT } }) => {
      // A new booking has no earlier status and is taken as CANCELLED, which is in neither count,
      // so it only adds. Going from BOOKED to OUT turns counts of 5 and 2 into 4 and 3; an edit
      // that keeps the status cancels itself out.
      const [was, is] = [before ?? 'CANCELLED', row.status]
      return {
        openCounts: {
          BOOKED: BOOKED + counted(is, 'BOOKED') - counted(was, 'BOOKED'),
          OUT: OUT + counted(is, 'OUT') - counted(was, 'OUT'),
        },
      }
    }),
    rewrites<RentalDueBack>('/rentals/due-back', (now) => {
      const { overdue, dueToday, goingOutToday, comingUp = [] } = now
      // The four lists are thrown together and sorted anew. The old row is dropped by its id
      // first, or the booking would be there twice; one that is now returned or cancelled falls
      // out of all four.
      const others = [...overdue, ...dueToday, ...goingOutToday, ...comingUp]
      return dueBackOf([...others.filter(({ id }) => id !== row.id), row], write.at)
    }),
  ]
}

function becomes(write: Written<unknown>, fields: Partial<RentalBooking>): Change[] {
  // Without the kept booking its old status is unknown, so the counts and the due-back lists are
  // left alone.
  const before = write.find(bookings, write.id)
  if (!before) return [changes(bookings, write.id, fields)]
  const after = { ...before, ...fields }
  // Worked out again from the merged booking, since a new status and a new due time can both
  // change it.
  const overdue = rentalOverdue(after.status, after.dueBackAt, new Date(write.at).toISOString())
  return [
    changes(bookings, write.id, { ...fields, overdue }),
    ...listed(write, { ...after, overdue }, before.status),
  ]
}

interface Money {
  amountPaise: number
  source: RentalPaySource
}

type DepositEntry = NonNullable<RentalBooking['deposits']>[number]

/** What became of the deposit, and what is left of it. */
const withDeposit = (
  { id, newId, at }: Written<unknown>,
  kind: DepositEntry['kind'],
  source: string,
  paiseOf: (heldPaise: number) => number,
): Change =>
  changes(bookings, id, ({ depositHeldPaise, deposits }) => {
    // The amount may depend on what is held. With 500000 paise held, keeping 120000 leaves 380000,
    // and giving back without an amount then returns those 380000 and leaves 0.
    const amountPaise = paiseOf(depositHeldPaise)
    // No entry is made for nothing, as for a return without damage to recover.
    if (amountPaise === 0) return {}
    const entry = { id: newId, kind, at: new Date(at).toISOString(), source, amountPaise }
    return {
      depositHeldPaise: depositHeldPaise + (kind === 'TAKEN' ? amountPaise : -amountPaise),
      ...(deposits && { deposits: [...deposits, entry] }),
    }
  })

export const rentals = deskKeep(
  ['/rentals'],
  {
    'POST /rentals': does<RentalBody>((write) => {
      // Starts with nothing paid or held and with an empty number. The id is left out here and
      // given to the listed row from the write, so that later changes find the same booking.
      const booking: Omit<RentalBooking, 'id'> = {
        ...write.body,
        ...told(write),
        number: '',
        status: 'BOOKED',
        overdue: false,
        depositHeldPaise: 0,
        deposits: [],
        advancePaidPaise: 0,
        advances: [],
      }
      return [adds(bookings, booking), ...listed(write, { ...booking, id: write.newId })]
    }),
    'PATCH /rentals/{id}': does<Typed>((write) =>
      becomes(write, told(write, write.find(bookings, write.id))),
    ),
    'POST /rentals/{id}/status': does<{
      status?: RentalStatus
      reason?: string
      wentOutAt?: string
    }>((write) => {
      const { status, reason = null, wentOutAt } = write.body
      // Without a status nothing changes, not even the reason or the time.
      if (!status) return []
      return becomes(write, {
        status,
        ...(status === 'OUT' && { outAt: wentOutAt ?? new Date(write.at).toISOString() }),
        ...(status === 'CANCELLED' && { cancelReason: reason }),
      })
    }),
    'POST /rentals/{id}/return': does<RentalReturnBody>((write) => {
      const { lines, returnedAt, note = null, extraLines, damageRecoveryPaise = 0 } = write.body
      // Returned lines are laid over the kept ones by their place, so both have to be in the same
      // order; a kept line without a counterpart stays as it is. What is recovered for damage
      // comes out of the deposit.
      return [
        ...becomes(write, {
          status: 'RETURNED',
          returnedAt: returnedAt ?? new Date(write.at).toISOString(),
          returnNote: note,
          returnCharges: charged(write, extraLines),
        }),
        changes(bookings, write.id, (now) => ({
          lines: now.lines.map((line, place) => ({ ...line, ...lines?.[place] })),
        })),
        withDeposit(write, 'KEPT', 'OTHER', () => damageRecoveryPaise),
      ]
    }),
    'POST /rentals/{id}/deposit': does<Money>((write) =>
      withDeposit(write, 'TAKEN', write.body.source, () => write.body.amountPaise),
    ),
    'POST /rentals/{id}/advance': does<Money>(({ id, newId, at, body: { amountPaise, source } }) =>
      changes(bookings, id, ({ advancePaidPaise, advances }) => ({
        advancePaidPaise: advancePaidPaise + amountPaise,
        ...(advances && {
          advances: [
            ...advances,
            {
              id: newId,
              receivedAt: new Date(at).toISOString(),
              source,
              amountPaise,
              unappliedAmountPaise: amountPaise,
            },
          ],
        }),
      })),
    ),
    // Without an amount all of it goes back.
    'POST /rentals/{id}/return-deposit': does<Partial<Money>>((write) =>
      withDeposit(
        write,
        'GIVEN_BACK',
        write.body.source ?? 'CASH',
        (heldPaise) => write.body.amountPaise || heldPaise,
      ),
    ),
  },
  {
    // What was broken has to be shown to whoever wants the deposit back.
    writes: {
      'POST /rentals/{id}/photos': {
        label: trk('Photo of hired goods'),
        effect: unseen('the pictures themselves are on the server alone'),
      },
    },
  },
)
