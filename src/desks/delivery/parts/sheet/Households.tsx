/*
 * Draws the doors of the round, fifty at a time where there are more, and works out what each
 * drawn one shows of its day. `shownIn` joins a row with its waiting mark; Round uses it as well,
 * so the cards and the button for the whole round judge a door alike.
 */
import { memo } from 'react'
import type { MarkStatus } from '../../rules/days'
import { type DeliveryMark, shownMark } from '../../rules/deliveryMarks'
import type { SheetRow } from '../../types/round'
import type { SheetDay } from './useSheet'
import { HouseholdCard } from './HouseholdCard'
import { usePlaces } from './usePlaces'
import { NOTHING, type TypedRow } from './useTypedRows'

interface HouseholdsProps {
  rows: readonly SheetRow[]
  /** What waits for this day, by household. */
  marks: ReadonlyMap<string, DeliveryMark>
  /** The marks that a restart would leave. */
  saved: readonly DeliveryMark[]
  day: string
  when: SheetDay
  mayMark: boolean
  isLocked: boolean
  typed: Readonly<Record<string, TypedRow>>
  onType: (row: SheetRow, typed: Partial<TypedRow>) => void
  onMark: (row: SheetRow, status: MarkStatus, typed: TypedRow) => void
}

/** What a row shows of its day. */
export const shownIn = (
  row: SheetRow,
  day: string,
  marks: ReadonlyMap<string, DeliveryMark>,
): ReturnType<typeof shownMark> => {
  const waiting = marks.get(row.subscriptionId)
  return shownMark(row, day, waiting ? [waiting] : [], row.usualQuantity)
}

/** All doors. Hundreds of them are not looked through again because a sheet is on its way. */
export const Households = memo(function Households(props: HouseholdsProps) {
  const { rows, marks, saved, day, when, mayMark, isLocked, typed, onType, onMark } = props
  const { shown: drawn, above, below } = usePlaces(rows)
  // Looked up by object identity: a mark counts as saved only if the very same object is in
  // `saved`, not an equal copy or an older mark of that household.
  const onPhone = new Set(saved)
  return (
    <>
      {above}
      {drawn.map((row) => {
        const shown = shownIn(row, day, marks)
        // Rows without typed text share the one `NOTHING` object, as a new one here would defeat
        // the card's memo.
        return (
          <HouseholdCard
            key={row.subscriptionId}
            row={row}
            status={shown?.status ?? null}
            quantity={shown?.quantity ?? ''}
            waits={shown?.waiting ? onPhone.has(shown.waiting) : null}
            when={when}
            mayMark={mayMark}
            isLocked={isLocked}
            typed={typed[row.subscriptionId] ?? NOTHING}
            onType={onType}
            onMark={onMark}
          />
        )
      })}
      {below}
    </>
  )
})
