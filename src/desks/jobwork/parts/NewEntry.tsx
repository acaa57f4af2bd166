/*
 * Records that some goods of a challan came back, were lost or were sold, against one of its
 * lines. The lines with something left are worked out from the challan on each render, and lineOf
 * settles which of them is meant. The check, the sending and the chips all ask lineOf, so they
 * agree on the line.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Words } from '#/ui/Words'
import { addJwEntry, type JwChallanDetail } from '../client'
import { ENTRY, GIVEN_BACK } from '../rules/boxes'
import { milliOf } from '#/billing/typedFields'
import { entryTextProblem, givenBackProblem } from '../rules/quantities'

/** What became of some of the goods. */
export function NewEntry({ challan }: { challan: JwChallanDetail }) {
  const { id, direction, lines } = challan
  const isTheirs = direction === 'IN'
  // milliOf gives null for zero, so a line whose left is 0.000 drops out here.
  const open = lines.filter(({ left }) => milliOf(left) !== null)
  // With no choice made, or a chosen line that is no longer open, the first open line is taken.
  // This is also how a challan with a single open line works, as it shows no chips.
  const lineOf = (lineId: string | null) => open.find((one) => one.id === lineId) ?? open[0]
  const form = useDeskForm({
    sends: `POST /manufacturing/jobwork/${id}/entries`,
    fields: ENTRY,
    start: { returnedOn: todayIso() },
    doing: tr('write job-work challans'),
    check: ({ lineId, quantity }) => {
      const problemOf = isTheirs ? givenBackProblem : entryTextProblem
      // With 40.000 left, 40 passes and 40.5 is refused, since 40500 thousandths are more than
      // 40000. The direction only changes the wording.
      const problem = quantity === null ? null : problemOf(lineOf(lineId)?.left ?? '', quantity)
      return problem && tr(problem)
    },
    send: ({ lineId = null, ...entry }, keyed) =>
      addJwEntry(id, { ...entry, lineId: lineOf(lineId)?.id ?? '' }, keyed),
    tell: ({ number }) => number,
  })
  const chosen = form.of('lineId')
  const kind = form.of('kind')
  // This return has to stay below useDeskForm: React needs the same hooks to run on every render,
  // also when the last line is used up.
  if (open.length === 0) return null
  return (
    <Card>
      {open.length > 1 && (
        <Chips
          options={open.map((line) => [line.id, line.description] as const)}
          value={lineOf(chosen.value)?.id ?? ''}
          onChange={chosen.onChange}
        />
      )}
      <Choices {...kind} {...(isTheirs && { field: GIVEN_BACK })} />
      {kind.value === 'SOLD' && (
        <Words>
          {tr('Make the bill for what was sold there, too: the bill takes it out of your stock.')}
        </Words>
      )}
      <Boxes of={form} names={['quantity', 'returnedOn']} />
      <FormFoot form={form} label={tr('Save entry')} />
    </Card>
  )
}
