/*
 * Shows what one work order has cost: a card of totals, a card for every cost entered by hand, and
 * a form to enter another. The figures arrive ready in the order's cost, so nothing is added up
 * here and costText turns the paise into text. Adding and removing both carry the order's id in
 * the path they name and in the client call they make. The parent passes a loaded order in; this
 * code reads nothing itself.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Line } from '#/desks/kit/Line'
import { useCostText } from '#/desks/kit/useCostText'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import {
  addWorkOrderCost,
  type JobCost as Cost,
  removeWorkOrderCost,
  type WorkOrderDetail,
} from '../../client'
import { COST } from '../../rules/boxes'

/** What the goods of an order cost so far. */
export function JobCost({ order }: { order: WorkOrderDetail }) {
  const { id, cost, costs, status } = order
  const { online } = useConnection()
  const costText = useCostText()
  // An order that is no longer OPEN still lists its costs, but neither the form nor the Remove
  // buttons. Remove also waits for a connection, while the form is shown offline as well.
  const isOpen = status === 'OPEN'
  // The scrap row is left out when there is no credit; otherwise the minus is written in front of
  // the text here. Lines without a cost are called out because they are missing from the total
  // shown above them.
  return (
    <>
      <Section>{tr('Job cost')}</Section>
      <Card gap={4}>
        <KV label={tr('Material used')} value={costText(cost.materialPaise)} />
        <KV label={trc('goods', 'Wastage')} value={costText(cost.wastagePaise)} />
        {cost.scrapCreditPaise ? (
          <KV label={tr('Scrap recovered')} value={`- ${costText(cost.scrapCreditPaise)}`} />
        ) : null}
        <KV label={trc('wages', 'Labour')} value={costText(cost.labourPaise)} />
        <KV label={tr('Other')} value={costText(cost.otherPaise)} />
        <KV strong label={tr('Total cost')} value={costText(cost.totalPaise)} />
        <KV label={tr('Cost of one')} value={costText(cost.perUnitPaise)} />
        {cost.uncostedLines > 0 && (
          <Words tone="danger">
            {trf(
              '{0} material lines have no cost on the item, so they are not in the total. Set the purchase price on the item.',
              cost.uncostedLines,
            )}
          </Words>
        )}
        <Words>
          {tr(
            'Material is counted at the cost each production entry was posted at; a later price change does not move it.',
          )}
        </Words>
      </Card>
      {costs.map((one) => (
        <Card key={one.id}>
          <Line
            first
            title={one.description}
            sub={dotted([fmtDay(one.incurredOn), kindWord(one)])}
            right={costText(one.amountPaise)}
          />
          {isOpen && online && (
            <DeedButton
              kind="danger"
              label={tr('Remove')}
              asks={`${one.description}, ${costText(one.amountPaise)}`}
              sends={`DELETE /manufacturing/work-orders/${id}/costs/${one.id}`}
              doing={tr('add job costs')}
              send={(keyed) => removeWorkOrderCost(id, one.id, keyed)}
            />
          )}
        </Card>
      ))}
      {isOpen && <AddCost orderId={id} />}
    </>
  )
}

/**
 * LABOUR is the one kind with its own word; whatever other kind comes back is shown as Other, so a
 * new kind needs a branch here to be told apart.
 */
const kindWord = ({ kind }: Cost): string =>
  kind === 'LABOUR' ? trc('wages', 'Labour') : tr('Other')

function AddCost({ orderId }: { orderId: string }) {
  // The kind stays chosen after a save, so several labour costs can be entered in a row while the
  // description and amount are typed afresh.
  const form = useDeskForm({
    sends: `POST /manufacturing/work-orders/${orderId}/costs`,
    fields: COST,
    keeps: ['kind'],
    doing: tr('add job costs'),
    send: (cost, keyed) => addWorkOrderCost(orderId, cost, keyed),
    // Reads the description from the answer of addWorkOrderCost.
    tell: ({ description }) => description,
  })
  return (
    <Card>
      <Boxes of={form} names={['kind', 'description', 'amountPaise']} />
      <Words>
        {tr('Only for the cost of this order. If you paid it, enter it under Expenses, too.')}
      </Words>
      <FormFoot form={form} kind="ghost" label={tr('Add cost')} />
    </Card>
  )
}
