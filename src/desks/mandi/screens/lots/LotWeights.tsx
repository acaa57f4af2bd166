/*
 * Draws the boxes for bags, gross, tare and net from the draft and from facts worked out by the
 * caller. When facts carry a bag weight, the net box shows the worked-out net and cannot be
 * edited. The hints follow the same facts, with a problem going before the usual text.
 */
import { tr, trf } from '#/i18n/tr'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import type { LotFacts } from '#/desks/mandi/rules/lotForm'
import type { LotPart } from './lotPart'

/** The bags and the weights, of which the net may follow from the others. */
export function LotWeights({ draft, facts, box }: LotPart) {
  const { problems } = facts
  const unit = draft.produce?.unit ?? ''
  // The spread for the net must stay after box('net'), as the later prop wins and value is to be
  // replaced. With bardana null it spreads false, which adds nothing, and the typed net shows.
  return (
    <>
      <LabelledInput label={tr('Bags')} placeholder="0" {...box('bags', 'number-pad')} />
      <LabelledInput
        label={tr('Gross weight')}
        hint={unit ? trf('In {0}, with the bags (optional)', unit) : tr('With the bags (optional)')}
        {...box('gross', 'decimal-pad')}
      />
      <LabelledInput
        label={tr('Tare per bag (grams)')}
        hint={tareHint(facts, unit)}
        isWrong={problems.tare !== null}
        {...box('tare', 'number-pad')}
      />
      <LabelledInput
        guide="mandi.netQty"
        label={tr('Net weight')}
        hint={
          (problems.weight && tr(problems.weight)) ??
          (unit
            ? trf('In {0}: what is sold at the auction', unit)
            : tr('What is sold at the auction'))
        }
        isWrong={problems.weight !== null}
        {...box('net', 'decimal-pad')}
        // The typed one stays, for when no bags are taken off any more.
        {...(facts.bardana !== null && { value: facts.net, editable: false })}
      />
    </>
  )
}

/**
 * A bardana of '20' with unit 'kg' reads 'Bags weigh 20 kg: the net is worked out for you'. A tare
 * problem is checked first, so it hides that text even when a bag weight is there.
 */
function tareHint({ problems, bardana }: LotFacts, unit: string): string {
  if (problems.tare) return tr(problems.tare)
  return bardana === null
    ? tr('Optional: the empty bag (bardana) weight, taken off the gross')
    : trf('Bags weigh {0} {1}: the net is worked out for you', bardana, unit)
}
