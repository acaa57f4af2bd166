/*
 * Shows one claim and, while it is open, a form to close it. The row words the claim's kind,
 * claimant and status through shared word lists, and adds how it ended. Closing sends different
 * fields for a settlement than for any other outcome.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Unfold } from '#/desks/kit/Unfold'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { closeLrClaim } from '../client'
import type { LrClaim } from '../records'
import { CLAIM_END, today } from '../rules/boxes'
import { CLAIM_KINDS, CLAIM_STATUS, CLAIMANTS, SETTLE_MODES, wordIn } from '../rules/fleetWords'
import { OpenCard } from './OpenCard'
import { Small } from './Small'

/**
 * Without onPress the row opens nothing, as in the list on a receipt's own page, where the receipt
 * is already open.
 */
interface ClaimRowProps {
  claim: LrClaim
  onPress?: (() => void) | undefined
}

export const ClaimRow = ({ claim, onPress }: ClaimRowProps) => (
  <OpenCard
    onPress={onPress}
    actions={
      claim.status === 'OPEN' && (
        <Unfold label={tr('Close the claim')}>
          <EndForm id={claim.id} />
        </Unfold>
      )
    }
  >
    <Small strong>
      {dotted([
        claim.claimNo,
        tr(wordIn(CLAIM_KINDS, claim.kind)),
        formatPaise(claim.claimedPaise),
        tr(wordIn(CLAIM_STATUS, claim.status)),
      ])}
    </Small>
    <Small>
      {dotted([
        claim.lrNumber,
        tr(wordIn(CLAIMANTS, claim.claimant)),
        claim.claimDate && fmtDay(claim.claimDate),
      ])}
    </Small>
    <Small>{claim.description}</Small>
    {endWords(claim) ? <Small>{endWords(claim)}</Small> : null}
  </OpenCard>
)

/**
 * A sentence about the settlement needs both the SETTLED status and an amount other than 0;
 * otherwise the closing note stands alone. With no note either, the row leaves the line out.
 */
function endWords({ status, settledPaise, settledOn, settleMode, closeNote }: LrClaim) {
  if (status !== 'SETTLED' || !settledPaise) return closeNote
  return dotted([
    trf('Settled for {0} on {1}', formatPaise(settledPaise), settledOn ? fmtDay(settledOn) : ''),
    settleMode && tr(wordIn(SETTLE_MODES, settleMode)),
    closeNote,
  ])
}

function EndForm({ id }: { id: string }) {
  const form = useDeskForm({
    sends: `POST /fleet/claims/${id}/close`,
    fields: CLAIM_END,
    start: { settledOn: today() },
    doing: tr('record a claim'),
    // `why` and `note` are separate boxes that both end up as the note. The branch matters because
    // settledOn starts as today: without it, a claim closed with another outcome would be sent
    // with a settlement date. An empty note is left out of a settlement.
    send: ({ outcome, why, note, ...settled }, keyed) =>
      closeLrClaim(
        id,
        outcome === 'SETTLED'
          ? { outcome, ...settled, ...(note && { note }) }
          : { outcome, note: why },
        keyed,
      ),
    tell: ({ claimNo }) => claimNo,
  })
  return (
    <>
      <Boxes of={form} names={['outcome']} />
      {form.values.outcome === 'SETTLED' ? (
        <>
          <Boxes of={form} names={['settledPaise', 'settleMode', 'settledOn', 'note']} />
          <Small>
            {tr('This only records the claim. To reduce a freight bill, make a credit note.')}
          </Small>
        </>
      ) : (
        <Boxes of={form} names={['why']} />
      )}
      <FormFoot form={form} />
    </>
  )
}
