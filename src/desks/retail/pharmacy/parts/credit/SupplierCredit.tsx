/*
 * Lists the returns sent to distributors with the credit still owed, above them a total and a
 * breakdown by supplier. The view and the trade decide what readClaims fetches, and both are also
 * given to Register as its question. Changing the view goes through the place that Here shares
 * with its children, so the switch is run by place.leave and not directly.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { Register } from '#/desks/kit/Register'
import {
  type ClaimArea,
  type CreditClaims,
  type CreditMode,
  getCreditClaims,
} from '#/desks/retail/pharmacy/care/client'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { Here, usePlace } from '#/ui/page/leaving'
import { Note } from '#/ui/page/Note'
import { Claim } from './Claim'

/**
 * One return takes the singular; every other count, zero included, takes the plural.
 */
const returnsWaiting = (count: number): string =>
  count === 1 ? trf('{0} return waiting', count) : trf('{0} returns waiting', count)

/**
 * Each claim gets its debitNoteId as id, which later serves as the key of its entry. The totals
 * and suppliers pass through unchanged for the summary.
 */
async function readClaims(open: boolean, base: ClaimArea) {
  const claims = await getCreditClaims(open, base)
  return { ...claims, items: claims.items.map((one) => ({ ...one, id: one.debitNoteId })) }
}

/**
 * What distributors still owe for goods that went back.
 * @param base the trade whose returns these are
 */
export function SupplierCredit({ base = 'pharmacy' }: { base?: ClaimArea }) {
  const [view, setView] = useState<'waiting' | 'all'>('waiting')
  // Kept above the single claims, so a mode chosen in one of them is also the mode of the next.
  const [mode, setMode] = useState<CreditMode>('CREDIT_NOTE')
  const place = usePlace()
  return (
    <Here value={place}>
      <Body strong>{tr('Credit from distributors')}</Body>
      <Body dim style={{ marginBottom: 14 }}>
        {tr(
          'Each return you sent to a distributor, and the credit they have given back. Note it here when the credit note, refund or set-off arrives. This only keeps track: your books are not changed.',
        )}
      </Body>
      <Register
        read={() => readClaims(view === 'waiting', base)}
        question={[view, base]}
        top={
          <Chips
            options={[
              ['waiting', tr('Still waiting')],
              ['all', tr('All returns')],
            ]}
            value={view}
            onChange={(next) => place.leave(() => setView(next))}
          />
        }
        empty={{
          title: tr('Credit from distributors'),
          body: tr('No purchase return is waiting for credit.'),
        }}
        renderSummary={({ totals, suppliers }) => (
          <>
            <Note tone="accent">
              {`${trf('{0} still to come from distributors', formatPaise(totals.outstandingPaise))} · ${returnsWaiting(totals.claims)}`}
            </Note>
            <BySupplier suppliers={suppliers} />
          </>
        )}
        renderEntry={(claim) => (
          <Claim key={claim.id} claim={claim} base={base} mode={mode} onMode={setMode} />
        )}
      />
    </Here>
  )
}

/**
 * With no suppliers there is no card at all, rather than an empty one. Rows are keyed by position,
 * since a supplier's name can be blank and is then shown as a dash.
 */
const BySupplier = ({ suppliers }: Pick<CreditClaims, 'suppliers'>) =>
  suppliers.length === 0 ? null : (
    <Card>
      {suppliers.map(({ supplier, claims, outstandingPaise }, at) => (
        <Line
          key={at}
          first={at === 0}
          title={supplier || '—'}
          sub={returnsWaiting(claims)}
          right={formatPaise(outstandingPaise)}
        />
      ))}
    </Card>
  )
