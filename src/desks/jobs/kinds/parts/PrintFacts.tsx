/*
 * Shows the saved facts of a print job as rows of label and value, and its costing below them. The
 * job's printJob feeds the first half and its printCosting the second, and a half whose data is
 * missing is left out. Money stays in paise until formatPaise or paiseOrDash turns it into text
 * for the row.
 */
import { formatPaise, paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useSeesCosts } from '#/desks/kit/useCostText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { JobOrder } from '../../rules/jobOrder'
import { PROOF_STATES } from '../rules/print'

interface PrintFactsProps {
  job: JobOrder
}

/**
 * A code that PROOF_STATES does not list is shown as it was saved instead of leaving a gap; 'SENT'
 * becomes the translated 'Sent to the customer'.
 */
function stateText(state: string): string {
  const known = PROOF_STATES.find(([code]) => code === state)
  return known ? tr(known[1]) : state
}

/** What is printed, how far its proofs are, and what is left of it over. */
export function PrintFacts({ job: { printJob, printCosting } }: PrintFactsProps) {
  // Asked before any condition, as a hook must run on each render. The costing needs both the data
  // and this right.
  const seesCosts = useSeesCosts()
  return (
    <>
      {printJob && <Spec print={printJob} />}
      {printCosting && seesCosts && <Costing costing={printCosting} />}
    </>
  )
}

function Spec({ print }: { print: NonNullable<JobOrder['printJob']> }) {
  const { sizeText, paperKind, paperGsm, colours, printQty, plates, setupChargePaise } = print
  // The filter drops an empty kind and the `false` of a missing weight, so no stray comma is left:
  // 'Art' with 130 gives 'Art, 130 GSM', and 130 alone gives '130 GSM'.
  const paper = [paperKind, paperGsm != null && trf('{0} GSM', paperGsm)].filter(Boolean).join(', ')
  // Counts become text here because the rows below are kept by truthiness: 0 plates is the text
  // '0' and stays, while the number 0 would vanish.
  const facts = [
    [tr('Size'), sizeText],
    [tr('Paper'), paper],
    [tr('Colours'), colours],
    [tr('Quantity (copies)'), printQty != null && String(printQty)],
    [tr('Plates'), plates != null && String(plates)],
    [tr('Plates and setup charge'), setupChargePaise != null && formatPaise(setupChargePaise)],
  ] as const
  return (
    <>
      {facts.map(([label, value]) =>
        value ? <KV key={label} label={label} value={value} /> : null,
      )}
      {print.proofs.map(({ round, state, on, note }, at) => (
        <KV
          key={at}
          label={trf('Proof {0}', round ?? at + 1)}
          value={dotted([stateText(state), on && fmtDay(on), note])}
        />
      ))}
    </>
  )
}

function Costing({ costing }: { costing: NonNullable<JobOrder['printCosting']> }) {
  // Margin and cost per copy are tested against null, so a zero or negative margin still gets its
  // row.
  const { materialsPaise, toldPaise, marginPaise, costPerCopyPaise, uncostedRows } = costing
  return (
    <>
      <KV
        label={tr('Job costing')}
        value={trf(
          'Paper and ink used {0} · told {1}',
          formatPaise(materialsPaise),
          paiseOrDash(toldPaise),
        )}
      />
      {marginPaise !== null && <KV label={tr('Left over')} value={formatPaise(marginPaise)} />}
      {costPerCopyPaise !== null && (
        <KV label={tr('Cost per copy')} value={formatPaise(costPerCopyPaise)} />
      )}
      {uncostedRows > 0 && (
        <Words tone="warning">{trf('{0} items have no cost price', uncostedRows)}</Words>
      )}
    </>
  )
}
