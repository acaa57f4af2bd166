/*
 * Lists the variation orders of a project under its contract value before and after them, and
 * opens the sheets for writing and deciding. A single piece of state says which sheet is up, so
 * there is never more than one. The cards do not open anything themselves: they pass the order up
 * through onOpen, which sets that state.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useAgain } from '#/desks/kit/useDeed'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { listVariations } from '../../client'
import { Titled } from '../../parts/Titled'
import { unitText } from '../../rules/rateText'
import { signedAmount } from '../../rules/signedAmount'
import type { ContractProject } from '../../types/project'
import type { VariationOrder } from '../../types/site'
import { siteTag } from '../rules/siteTag'
import { DecideForm, OrderForm } from './OrderForm'

/**
 * The two shapes are told apart by which key they have, tested with "in". An order of null means
 * the form for a new one, while a state of null means that nothing is open, so the two must not be
 * mixed up.
 */
type Open = { order: VariationOrder | null } | { decides: VariationOrder }

/** What the client has ordered since the contract was signed. */
export function Variations({ project }: { project: ContractProject }) {
  const { id, status } = project
  const load = useLoad(() => listVariations(id), [id])
  // Has to be the same route that OrderForm names when it creates an order, or an earlier attempt
  // would not be found here.
  const refused = useAgain(`POST /contract-projects/${id}/variations`)
  // If there is something to take up again, the empty form is open from the start. React reads
  // this value on the first render only, so closing the sheet is not undone by a later one.
  const [open, setOpen] = useState<Open | null>(refused ? { order: null } : null)
  // The three amounts come with the answer and are not worked out from the list. Zero and positive
  // changes get a plus in front; a negative one gets none and is left to signedAmount. A closed
  // project takes no new orders.
  return (
    <>
      <Answer load={load} rows={3}>
        {({ items, originalContractValuePaise, variationPaise, contractValuePaise }) => (
          <>
            <Card gap={5}>
              <KV
                label={tr('Contract value as signed')}
                value={formatPaise(originalContractValuePaise)}
              />
              <KV
                label={tr('Approved variation orders')}
                value={`${variationPaise < 0 ? '' : '+'}${signedAmount(variationPaise)}`}
              />
              <KV strong label={tr('Contract value now')} value={formatPaise(contractValuePaise)} />
            </Card>
            <Btn
              kind="ghost"
              label={tr('+ New variation order')}
              disabled={status === 'CLOSED'}
              onPress={() => setOpen({ order: null })}
            />
            <View style={{ height: 12 }} />
            {items.length === 0 && (
              <Note>
                {tr(
                  'No variation orders yet. Extra work and changed quantities go here, and into the bill of quantities once the client approves them.',
                )}
              </Note>
            )}
            {items.map((order) => (
              <Order key={order.id} order={order} onOpen={setOpen} />
            ))}
          </>
        )}
      </Answer>
      {open && 'order' in open && (
        <FormSheet
          title={open.order?.number || tr('New variation order')}
          onClose={() => setOpen(null)}
        >
          <OrderForm project={project} order={open.order} />
        </FormSheet>
      )}
      {open && 'decides' in open && (
        <FormSheet
          title={trf('{0}: the client decides', open.decides.number)}
          onClose={() => setOpen(null)}
        >
          <DecideForm order={open.decides} />
        </FormSheet>
      )}
    </>
  )
}

interface OrderProps {
  order: VariationOrder
  /**
   * Handed an order to edit or an order to decide on.
   */
  onOpen: (open: Open) => void
}

function Order({ order, onOpen }: OrderProps) {
  const { number, title, status, orderedOn, clientRef, reason, decidedByName, decisionNote } = order
  // What is missing is falsy and is filtered out before joining, so an order that nobody has
  // decided yet shows no empty places between the dots.
  const about = [
    fmtDay(orderedOn),
    clientRef && trf('Client ref. {0}', clientRef),
    reason,
    decidedByName && trf('Decided by {0}', decidedByName),
    decisionNote,
  ]
  // Both buttons belong to drafts alone: once decided, an order can neither be edited nor decided
  // again from here.
  return (
    <Card gap={5}>
      <Titled
        title={[number, title].filter(Boolean).join(' · ')}
        sub={about.filter(Boolean).join(' · ')}
        tag={siteTag(status)}
      />
      {order.lines.map((line, at) => {
        // Anything but 'ADD' reads as a change to an existing line.
        const kind = line.kind === 'ADD' ? tr('Extra') : tr('Change')
        // One that still waits on this phone has no value yet.
        const what = [line.description, `${line.qty} ${line.unit ? unitText(line.unit) : ''}`]
        // A missing rate is left to paiseOrDash, so the sentence keeps its shape.
        const rate = trf('at {0}', paiseOrDash(line.ratePaise))
        return (
          <Words key={at}>
            {`${kind}: ${what.filter(Boolean).join(' · ')} ${rate} = ${signedAmount(line.valuePaise)}`}
          </Words>
        )
      })}
      <KV strong label={trc('variation', 'Worth')} value={signedAmount(order.valuePaise)} />
      {status === 'DRAFT' && (
        <BtnRow>
          <Btn flex={1} kind="ghost" label={tr('Edit')} onPress={() => onOpen({ order })} />
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Client decision')}
            onPress={() => onOpen({ decides: order })}
          />
        </BtnRow>
      )}
    </Card>
  )
}
