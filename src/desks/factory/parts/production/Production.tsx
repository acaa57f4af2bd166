/*
 * Lists the production entries and holds the form for a new one. After a post, the form hands up
 * its result in words, which are shown above the list.
 */
import { useState } from 'react'
import { Register } from '#/desks/kit/Register'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { listProduction } from '../../client'
import { EntryRow } from './EntryRow'
import { NewProduction } from './NewProduction'

/** What was made, and the form that posts more of it. */
export function Production() {
  // Kept here and not in the form, because the note stands outside it. Each post replaces the
  // words of the last.
  const [done, setDone] = useState('')
  // The path in writes is the one that NewProduction sends to; change both together.
  return (
    <Register
      read={() => listProduction()}
      writes={['POST /manufacturing/production']}
      top={done !== '' && <Note whole>{done}</Note>}
      add={{ label: tr('New production entry'), form: <NewProduction onDone={setDone} /> }}
      empty={{
        title: tr('No production entries yet.'),
        body: tr(
          'Posting takes the raw material and its expected wastage out of stock and brings the goods in. A wrong entry is cancelled, not edited.',
        ),
      }}
      renderEntry={(entry) => <EntryRow key={entry.id} entry={entry} />}
    />
  )
}
