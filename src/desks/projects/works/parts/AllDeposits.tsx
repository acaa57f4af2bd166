/*
 * Lists deposits and guarantees without naming a project or tender, under a card with the total
 * held. Rows and total come from one load, so the sum is taken as answered and not added up here.
 * A SecurityCard draws each row and offers the ways to settle it; new ones are entered elsewhere.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { listSecurities } from '../../client'
import { SecurityCard } from './SecurityCard'

/** What is with all clients together. */
export function AllDeposits() {
  // Unlike the same call in Deposits, this one passes no project or tender id.
  const load = useLoad(() => listSecurities({ show: 'all' }))
  return (
    <Answer load={load} rows={3}>
      {({ items, heldPaise }) => (
        <>
          <Card gap={6}>
            <KV strong label={tr('Held by clients')} value={formatPaise(heldPaise)} />
            <Words>
              {tr(
                'Add a deposit or guarantee on the tender (Tender register) or on the project page.',
              )}
            </Words>
          </Card>
          {items.length === 0 && <Note>{tr('Nothing recorded yet.')}</Note>}
          {items.map((security) => (
            <SecurityCard key={security.id} s={security} />
          ))}
        </>
      )}
    </Answer>
  )
}
