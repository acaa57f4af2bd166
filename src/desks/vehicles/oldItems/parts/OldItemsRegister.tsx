/*
 * Puts the old items register together from the shared Register: how to read it, the status chips,
 * the buying form, the summary cards and the rows. One answer of listOldItems carries both the
 * summary and the items, so both come from the same read. The status chosen is the only state kept
 * here.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Register } from '#/desks/kit/Register'
import { listOldItems } from '../client'
import type { OldItemStatus } from '../rules/kinds'
import { AddForm } from './AddForm'
import { OldItemSummaries } from './OldItemSummaries'
import { Row } from './Row'

/**
 * The flag narrows both ends: the list is asked for METAL, and the buying form offers metals only.
 */
interface OldItemsRegisterProps {
  /** For a jeweller's rate board: gold, silver and platinum alone. */
  metalOnly?: boolean
}

/** What the shop took from customers against a sale, or bought from them, and what became of it. */
export function OldItemsRegister({ metalOnly = false }: OldItemsRegisterProps) {
  // The empty string stands for the first chip, since a chip needs a value. It is turned into
  // undefined before the request, so no status is asked for.
  const [status, setStatus] = useState<OldItemStatus | ''>('')
  // The question names the two values that read depends on. Anything new that read uses belongs in
  // it too, or the list could stay on the answer to the old question.
  return (
    <Register
      read={() =>
        listOldItems({ kind: metalOnly ? 'METAL' : undefined, status: status || undefined })
      }
      question={[metalOnly, status]}
      offline={tr('The old items register needs the internet.')}
      top={
        <>
          <Note>
            {tr(
              'Bought from the customer: no GST and no reverse charge on this purchase. The bill it came with is taxed on the full sale value.',
            )}
          </Note>
          <Chips
            options={[
              ['', tr('All except void')],
              ['HELD', tr('In hand')],
              ['MELTED', tr('Melted')],
              ['SOLD', tr('Sold')],
              ['VOID', tr('Void')],
            ]}
            value={status}
            onChange={setStatus}
          />
        </>
      }
      add={{ label: tr('Buy an old item'), form: <AddForm metalOnly={metalOnly} /> }}
      empty={{
        of: 'goods',
        title: tr('No old item taken yet'),
        body: tr('Type the value allowed for it on a bill, or press Buy an old item.'),
      }}
      renderSummary={({ summary }) => <OldItemSummaries summary={summary} />}
      renderEntry={(item) => <Row key={item.id} item={item} />}
    />
  )
}
