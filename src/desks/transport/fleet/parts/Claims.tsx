import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { listLrClaims } from '../client'
import type { ClaimStatus, ClaimTotals } from '../records'
import { CLAIM_STATUS } from '../rules/fleetWords'
import { ClaimForm } from './ClaimForm'
import { ClaimRow } from './ClaimRow'
import { LoneBtn } from './LoneBtn'
import { Rows } from './Rows'
import { Small } from './Small'
import { labelled } from './TripSums'
import { useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useDeskLoad } from './useDeskLoad'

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

interface ClaimListProps {
  lrId?: string
  onOpenLr?: (id: string) => void
}

function ClaimList({ lrId, onOpenLr }: ClaimListProps) {
  const [status, setStatus] = useState<ClaimStatus | ''>('')
  const [isWriting, setWriting] = useState(false)
  const claims = useDeskLoad(
    () => listLrClaims({ status: status || undefined, lrId }),
    [status, lrId],
  )
  const runner = useRunner(claims.reload)
  const { data } = claims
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
        <LoneBtn
          kind="ghost"
          label={isWriting ? tr('Not now') : tr('Record a claim')}
          onPress={() => setWriting((was) => !was)}
        />
      )}
      {lrId && isWriting && (
        <ClaimForm
          lrId={lrId}
          onClose={() => setWriting(false)}
          onSaved={async () => {
            setWriting(false)
            await claims.reload()
          }}
        />
      )}
      <Waiting load={claims} />
      {data && data.items.length > 0 && <Totals totals={data.totals} />}
      {data?.items.length === 0 && <Note>{tr('No claims.')}</Note>}
      <Rows items={data?.items} of={status}>
        {(claim) => (
          <ClaimRow
            key={claim.id}
            claim={claim}
            runner={runner}
            onPress={onOpenLr && (() => onOpenLr(claim.lrId))}
          />
        )}
      </Rows>
    </>
  )
}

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
