/*
 * Two forms for a variation order: one writes or changes it, the other records what the client
 * decided. Each gives useDeskForm the route, the field list, the starting values and a send
 * function, and then draws inputs bound to that form. The lines of an order are one array field of
 * the form. Row keeps no state of its own: an edit there hands a fresh row up, and OrderForm puts
 * it into a new array.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import type { Values } from '#/desks/kit/rules/form'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { createVariation, decideVariation, updateVariation } from '../../client'
import { LinePick } from '../../parts/LinePick'
import { BOQ_TEXT_MAX } from '../../rules/boqRows'
import { BOQ_UNITS, type BoqUnit } from '../../rules/measures'
import type { BoqLine, ContractProject } from '../../types/project'
import type { VariationBody, VariationOrder } from '../../types/site'
import { blankOrderRow, DECISION, ORDER, type OrderRow, typedLines } from '../rules/orderForm'

interface OrderFormProps {
  project: ContractProject
  /** The draft to change. */
  order: VariationOrder | null
}

/** What the client wants beyond the contract, or less of. */
export function OrderForm({ project: { id, boq }, order }: OrderFormProps) {
  // The order decides between changing and creating. With one, the route is a PUT to its id and
  // its saved values fill the form; with null, it is a POST under the project, dated today and
  // with one empty extra item. The same test is made again in send, so the route named here and
  // the call made there have to change together.
  const form = useDeskForm({
    sends: order
      ? (`PUT /contract-projects/variations/${order.id}` as const)
      : (`POST /contract-projects/${id}/variations` as const),
    fields: ORDER,
    start: order
      ? { ...order, lines: typedLines(order) }
      : {
          orderedOn: todayIso(),
          lines: [{ kind: 'ADD', description: '', unit: 'NOS', qty: '', ratePaise: 0 }],
        },
    began: order?.updatedAt,
    doing: tr('write variation orders'),
    // The form hands over a Partial, while both client calls are given a whole body, hence the
    // cast.
    send: (sent: Partial<Values<typeof ORDER>>, keyed: Keyed) => {
      // Nothing needed is missing: the form has seen to it.
      const body = sent as VariationBody
      return order ? updateVariation(order.id, body, keyed) : createVariation(id, body, keyed)
    },
    tell: () => tr('Variation order'),
  })
  // All lines are one field, so changing a single row means handing over a complete array.
  // toSpliced gives a new one and leaves the old as it was: taking index 1 out of [a, b, c] gives
  // [a, c].
  const { value: rows, onChange } = form.of('lines')
  // The handler written after the spread replaces the one inside it. An emptied day becomes today,
  // so the picker cannot leave the order without a date.
  const ordered = form.of('orderedOn')
  return (
    <>
      <Boxes of={form} names={['title', 'clientRef']} />
      <DatePick {...ordered} onChange={(day) => ordered.onChange(day || todayIso())} />
      <Boxes of={form} names={['reason']} />
      {rows.map((row, at) => (
        <Row
          key={at}
          no={at + 1}
          row={row}
          count={rows.length}
          lines={boq.filter(({ isActive }) => isActive)}
          onChange={(next) => onChange(rows.toSpliced(at, 1, next))}
          onRemove={rows.length > 1 ? () => onChange(rows.toSpliced(at, 1)) : undefined}
        />
      ))}
      <Note>
        {tr(
          "An extra item gets its own rate. More or less of an existing line keeps that line's rate. Orvanta works out what the order is worth.",
        )}
      </Note>
      <FormFoot form={form} label={tr('Save order')}>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('+ Add line')}
          onPress={() => onChange([...rows, blankOrderRow()])}
        />
      </FormFoot>
    </>
  )
}

interface RowProps {
  no: number
  row: OrderRow
  /** How many rows there are: pressed twice, "Remove" takes one. */
  count: number
  lines: readonly BoqLine[]
  /**
   * Takes the whole row, not just what changed in it.
   */
  onChange: (row: OrderRow) => void
  /**
   * Undefined while there is a single row. The button is then not drawn, and so an order keeps at
   * least one line.
   */
  onRemove: (() => void) | undefined
}

/**
 * These field rules stand outside the component so that the same objects are handed to the text
 * boxes on every render.
 */
const WORK = { kind: 'words', most: BOQ_TEXT_MAX } as const
const DECIMAL = { kind: 'decimal' } as const
/**
 * Only a change to an existing line may go below zero: -5 takes five away. The quantity of an
 * extra item uses DECIMAL.
 */
const SIGNED = { kind: 'signed' } as const

/**
 * The kind picks which inputs are drawn, but switching it clears nothing: the other values stay in
 * the row. A quantity of 5 typed for an extra item is still there after switching to a change,
 * because both shapes edit the same qty.
 */
function Row({ no, row, count, lines, onChange, onRemove }: RowProps) {
  // The changes are spread last so that they win over the old values, and the untouched fields are
  // carried along.
  const type = (changes: Partial<OrderRow>) => onChange({ ...row, ...changes })
  return (
    <Card gap={4} label={trf('Line {0}', no)}>
      <Chips
        options={[
          ['ADD', tr('Extra item')] as const,
          ['CHANGE', tr('More or less of a line')] as const,
        ]}
        value={row.kind}
        onChange={(kind) => type({ kind })}
      />
      {row.kind === 'ADD' ? (
        <>
          <TextBox
            label={tr('Work')}
            field={WORK}
            value={row.description}
            onChange={(description) => type({ description })}
          />
          <Chips<BoqUnit>
            options={BOQ_UNITS.map((unit) => [unit, unit] as const)}
            value={row.unit}
            onChange={(unit) => type({ unit })}
          />
          <TextBox
            label={tr('Quantity')}
            field={DECIMAL}
            value={row.qty}
            onChange={(qty) => type({ qty })}
          />
          <TextBox
            label={tr('Rate (₹)')}
            field={DECIMAL}
            value={row.rate}
            onChange={(rate) => type({ rate })}
          />
        </>
      ) : (
        <>
          <LinePick
            lines={lines}
            value={row.boqLineId}
            onChange={(boqLineId) => type({ boqLineId })}
          />
          <TextBox
            label={tr('Quantity added (minus to take away)')}
            field={SIGNED}
            value={row.qty}
            onChange={(qty) => type({ qty })}
          />
        </>
      )}
      {onRemove && (
        <BtnRow>
          <Btn key={count} flex={1} kind="ghost" label={tr('Remove row')} onPress={onRemove} />
        </BtnRow>
      )}
    </Card>
  )
}

/** What the client says to an order: for good. */
export function DecideForm({ order: { id, updatedAt } }: { order: VariationOrder }) {
  const form = useDeskForm({
    sends: `POST /contract-projects/variations/${id}/decide`,
    fields: DECISION,
    start: { decidedOn: todayIso() },
    // He decides on the lines that he was shown.
    began: updatedAt,
    doing: tr('record decisions'),
    // The fourth argument is the word that save was called with. Only 'REJECTED' refuses the
    // order; any other value, undefined included, is sent as 'APPROVED'. The word passed by the
    // refusing button below must therefore match this one exactly.
    send: (by, keyed, _values, as) =>
      decideVariation(id, { ...by, decision: as === 'REJECTED' ? 'REJECTED' : 'APPROVED' }, keyed),
    tell: () => tr('Variation order'),
  })
  // As in OrderForm, clearing the day puts today back.
  const decided = form.of('decidedOn')
  return (
    <>
      <Boxes of={form} names={['decidedByName']} />
      <DatePick {...decided} onChange={(day) => decided.onChange(day || todayIso())} />
      <Boxes of={form} names={['decisionNote']} />
      <Note>
        {tr(
          'Approving adds the lines to the bill of quantities and moves the contract value. A decided order cannot be changed; make another order the other way.',
        )}
      </Note>
      <FormFoot form={form} label={tr('Approved by the client')}>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Refused by the client')}
          disabled={form.busy}
          onPress={() => form.save('REJECTED')}
        />
      </FormFoot>
    </>
  )
}
