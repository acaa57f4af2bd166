/*
 * Holds the draft of a booking and everything that decides whether and how it is sent. The form
 * kit keeps the values; around it this hook loads what is free for the chosen span, compares that
 * with the goods, and works out whether overbooking may be allowed. Saving runs rentalProblem
 * first, then the kit's save, which calls send to create or update. If the server refuses for
 * overbooking, the refusal is remembered for those dates and goods, and the next save of the same
 * draft carries the permission.
 */
import { useState } from 'react'
import { useServices } from '#/billing/services'
import type { Start, Values } from '#/desks/kit/rules/form'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { codeOf, ApiError } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { createRental, rentalAvailability, updateRental } from '../../client'
import type { RentalBody, RentalBooking } from '../../rules/booking'
import { RENTAL } from '../../rules/fields'
import { isOverbooked } from '../../rules/goods'
import { firstRental, type RentalStart } from '../../rules/rentalStart'
import { rentalProblem } from '../../rules/rentalProblem'
import { usePartyName } from '#/desks/kit/usePartyName'

interface RentalFormWords {
  /** The booking to change. */
  existing: RentalBooking | undefined
  /**
   * Used for the first values when there is no existing booking.
   */
  start: RentalStart
  onSaved: ((booking: RentalBooking) => void) | undefined
}

/**
 * A missing proof type becomes the empty choice in the form; bodyOf turns it back into null.
 */
const startOf = (booking: RentalBooking): Start<typeof RENTAL> => ({
  ...booking,
  idProofType: booking.idProofType ?? '',
})

/** As it is sent. Of a booking that is changed only what was changed. */
function bodyOf({
  idProofType,
  graceHours,
  ...sent
}: Partial<Values<typeof RENTAL>>): Partial<RentalBody> {
  // Undefined means unchanged, so the key is left out and the stored value stays. An emptied box
  // is different: cleared grace goes out as 0, a cleared proof type as null.
  return {
    ...(sent as Partial<RentalBody>),
    ...(graceHours !== undefined && { graceHours: graceHours ?? 0 }),
    ...(idProofType !== undefined && { idProofType: idProofType || null }),
  }
}

/**
 * Told by the code in the error's details, not by its text. Other errors do not open the way to
 * overbooking.
 */
const isOverbookedRefusal = (error: unknown): boolean =>
  error instanceof ApiError && codeOf(error.details) === 'RENTAL_OVERBOOKED'

export function useRentalForm({ existing, start, onSaved }: RentalFormWords) {
  // Worked out once. Later renders must not move the start, which for a new booking depends on the
  // clock.
  const [first] = useState(() => (existing ? startOf(existing) : firstRental(start, Date.now())))
  /** For which dates and goods more than is free was allowed: given for Saturday, it says nothing of Sunday. */
  const [allowed, setAllowed] = useState('')

  // Reads mayOverbook and asked, which are declared further down. That works because it runs on
  // saving, after the render has set them.
  const send = async (sent: Partial<Values<typeof RENTAL>>, keyed: Keyed) => {
    // The permission is added just when it is needed, so an ordinary save is still checked by the
    // server.
    const body = { ...bodyOf(sent), ...(mayOverbook && { allowOverbook: true }) }
    try {
      // Awaited inside the try, since a bare return of the promise would let its failure pass the
      // catch. For a new booking, grace in the body wins over the 0 placed before it.
      return await (existing
        ? updateRental(existing.id, body, keyed)
        : // `rentalProblem` has seen to it that nothing is missing.
          createRental({ graceHours: 0, ...body } as RentalBody, keyed))
    } catch (error) {
      // Thrown on as well, so the form still learns that the save failed.
      if (isOverbookedRefusal(error)) setAllowed(asked)
      throw error
    }
  }
  const form: DeskForm<typeof RENTAL> = useDeskForm({
    sends: existing ? (`PATCH /rentals/${existing.id}` as const) : 'POST /rentals',
    record: existing?.id ?? 'new',
    fields: RENTAL,
    start: first,
    began: existing?.updatedAt,
    doing: tr('take bookings'),
    send,
    tell: ({ number }) => number,
    onSaved,
  })

  // Also the boxes that another choice hides are part of the booking.
  const boxes = {
    customer: form.of('contactId'),
    out: form.of('outAt'),
    back: form.of('dueBackAt'),
    grace: form.of('graceHours'),
    goods: form.of('lines'),
    charges: form.of('chargeLines'),
    plan: form.of('advancePlan'),
  }
  const name = usePartyName(boxes.customer.value, existing?.customerName ?? start.customer?.name)
  const customer = boxes.customer.value && { ...boxes.customer.value, name }

  const { outAt, dueBackAt } = form.values
  const { online } = useConnection()
  // Both times must be known and the end later than the start; an empty or reversed span is not
  // asked about.
  const isSpan = outAt !== null && dueBackAt !== null && Date.parse(dueBackAt) > Date.parse(outAt)
  // Null stands for nothing to load. The booking's own id goes along when it is being changed.
  const free = useLoad(
    isSpan && online
      ? () =>
          rentalAvailability(
            new Date(outAt).toISOString(),
            new Date(dueBackAt).toISOString(),
            existing?.id,
          )
      : null,
    [outAt, dueBackAt, isSpan && online],
  )
  const stock = free.data?.items ?? []
  // What the shop owns is the same on other dates: what is offered stays while they are asked about.
  const [known, setKnown] = useState(free.data)
  // Setting state while rendering is fine here because of the comparison: once known is the loaded
  // data, the condition is false and the renders stop.
  if (free.data && free.data !== known) setKnown(free.data)
  const isShort = isOverbooked(boxes.goods.value, stock)
  // A fingerprint of dates and goods. Going from 10 chairs to 12, or to another day, gives another
  // text, so an earlier permission no longer matches.
  const asked = JSON.stringify([outAt, dueBackAt, boxes.goods.value])
  // Either the loaded stock already shows a shortage, or the server has refused this same draft
  // before.
  const mayOverbook = isShort || allowed === asked

  // Stands in for the kit's own save, so that the checks across several boxes run before anything
  // is sent.
  const save = () => {
    const problem = rentalProblem({
      customer,
      out: boxes.out.value,
      back: boxes.back.value,
      graceHours: boxes.grace.value,
      goods: boxes.goods.value,
      plan: boxes.plan.value,
      idProofType: form.values.idProofType,
      idProofLast4: form.values.idProofLast4 ?? '',
      charges: boxes.charges.value,
    })
    if (problem) alert(problem.title, problem.text)
    else form.save()
  }
  // The kit's form is copied with its save replaced; the save button of the form must use this
  // one.
  return {
    form: { ...form, save },
    boxes,
    customer,
    stock,
    /** Undefined while nobody can tell what goes out and what is a charge. */
    owned: known?.items ?? (free.loading ? undefined : []),
    isShort,
    mayOverbook,
    services: useServices(),
  }
}

/**
 * Taken from the hook itself, so the sections that receive the state follow its shape.
 */
export type RentalFormState = ReturnType<typeof useRentalForm>
