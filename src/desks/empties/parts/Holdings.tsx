/*
 * Lists the holdings by page and search, with the totals above them and a form to record a new
 * entry. What a holding offers depends on its count: with containers out it opens HeldMove, and
 * with 0 left but a deposit still held it opens RestMove. NewMove and HeldMove hand the server's
 * review up to here.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Entry } from '#/desks/kit/Entry'
import { Register } from '#/desks/kit/Register'
import { tr, trc, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { listEmptiesHoldings } from '../client'
import { HeldMove } from './HeldMove'
import { NewMove } from './NewMove'
import { RestMove } from './RestMove'
import { Totals } from './Totals'

/** Which customer has how many, and the deposit for them. */
export function Holdings() {
  const [search, setSearch] = useState('')
  // Kept here and not in the forms, because HeldMove closes once it has saved and its note would
  // go with it. A later save without a review sets it back to null.
  const [review, setReview] = useState<string | null>(null)
  // The question is trimmed just as the request is, so a space typed after "can" does not make it
  // a different question.
  return (
    <Register
      read={(page) => listEmptiesHoldings({ page, search })}
      question={[search.trim()]}
      writes={['POST /empties/moves']}
      top={
        <>
          {review !== null && <Note whole>{serverSentence(review, tr, trf)}</Note>}
          <Totals />
          <Input
            placeholder={tr('Customer or container')}
            autoCapitalize="none"
            value={search}
            onChangeText={setSearch}
          />
        </>
      }
      add={{ label: tr('Record an entry'), form: <NewMove onReview={setReview} /> }}
      empty={{
        title: tr('No containers out'),
        body: tr(
          'Record a container given on deposit and it shows here with the customer, the count and the deposit held.',
        ),
      }}
      renderEntry={(holding) => (
        <Entry
          key={holding.id}
          item={holding}
          name={holding.contactName ?? ''}
          what={holding.containerName}
          {...(holding.qty > 0
            ? {
                label: tr('Exchange, take back or keep'),
                form: <HeldMove holding={holding} onReview={setReview} />,
              }
            : { label: tr('Give the deposit back'), form: <RestMove holding={holding} /> })}
        >
          <KV label={trc('container', 'Held')} value={String(holding.qty)} />
          <KV label={tr('Deposit held')} value={formatPaise(holding.depositPaise)} />
        </Entry>
      )}
    />
  )
}
