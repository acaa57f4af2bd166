/*
 * Lists claims in two places: over the whole shop, and on one receipt, where new ones can be
 * recorded. Both wrap the same ClaimList, whose props decide the difference. The chosen status and
 * the receipt drive the load, and the totals arrive with the rows.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Unfold } from '#/desks/kit/Unfold'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { listLrClaims } from '../client'
import type { ClaimStatus, ClaimTotals } from '../records'
import { CLAIM_STATUS } from '../rules/fleetWords'
import { ClaimForm } from './ClaimForm'
import { ClaimRow } from './ClaimRow'
import { Rows } from './Rows'
import { Small } from './Small'
import { labelled } from './TripSums'

/** The claims of all receipts. */
export const Claims = ({ onOpenLr }: { onOpenLr: (id: string) => void }) => (
  <>
    <Note>
      {tr(
        'Claims for damage, shortage or loss against a lorry receipt, and how each ended. To record one, open the LR.',
      )}
    </Note>
    <ClaimList onOpenLr={onOpenLr} />
  </>
)

/** The claims of one receipt, where they are recorded. */
export const ClaimsCard = ({ lrId }: { lrId: string }) => (
  <>
    <Section>{tr('Claims on this LR')}</Section>
    <ClaimList lrId={lrId} />
  </>
)

/**
 * With lrId the list is narrowed to that receipt and offers the form; with onOpenLr its rows lead
 * to their receipts. Each wrapper above gives one of the two.
 */
interface ClaimListProps {
  lrId?: string
  onOpenLr?: (id: string) => void
}

function ClaimList({ lrId, onOpenLr }: ClaimListProps) {
  // The empty string is the chip for claims of any status, as a chip needs a value of its own.
  const [status, setStatus] = useState<ClaimStatus | ''>('')
  // The empty choice becomes undefined here because the filter's type has no empty string. Both
  // values are dependencies, so picking a chip or moving to another receipt loads again.
  const claims = useLoad(() => listLrClaims({ status: status || undefined, lrId }), [status, lrId])
  return (
    <>
      <Chips
        options={[
          ['', tr('All claims')],
          ...CLAIM_STATUS.map(([value, word]) => [value, tr(word)] as const),
        ]}
        value={status}
        onChange={setStatus}
      />
      {lrId && (
        <Unfold label={tr('Record a claim')}>
          <ClaimForm lrId={lrId} />
        </Unfold>
      )}
      <Answer load={claims} rows={2}>
        {({ items, totals }) =>
          items.length === 0 ? (
            <Note>{tr('No claims.')}</Note>
          ) : (
            <>
              <Totals totals={totals} />
              <Rows items={items} of={status}>
                {(claim) => (
                  <ClaimRow
                    key={claim.id}
                    claim={claim}
                    onPress={onOpenLr && (() => onOpenLr(claim.lrId))}
                  />
                )}
              </Rows>
            </>
          )
        }
      </Answer>
    </>
  )
}

/**
 * Shown above the rows as they were answered, not added up from the items here. It is skipped when
 * the list is empty.
 */
const Totals = ({ totals }: { totals: ClaimTotals }) => (
  <Card gap={2}>
    <Small strong>
      {dotted([
        labelled(tr('Claimed'), totals.claimedPaise),
        labelled(tr('Settled'), totals.settledPaise),
      ])}
    </Small>
    <Small>
      {`${trf('Open: {0} claims', totals.openCount)}: ${formatPaise(totals.openPaise)}`}
    </Small>
  </Card>
)
