/*
 * Finds the salon's clients by name or phone and lists them page by page. What is typed passes
 * through usePaused first, and the paused text drives both the request and the 'Nobody matches'
 * note, so the note names what was asked for and not what is still being typed. Pressing a row
 * hands its contact id to the parent.
 */
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { salonClients } from '../client'

export function ClientsTab({ onOpen }: { onOpen: (contactId: string) => void }) {
  const [search, setSearch] = useVisitState('clients', () => '')
  // Trimmed before the pause, so a space typed at the end does not make a different search.
  const asked = usePaused(search.trim(), 300)
  // The same text goes with each page number, so 'Show more' carries on the search already on
  // screen.
  const load = usePages((page) => salonClients(asked, page), asked)
  return (
    <>
      <Input
        placeholder={tr('Name or phone')}
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <Note>{asked ? trf('Nobody matches "{0}".', asked) : tr('No customers yet.')}</Note>
            )}
            {items.map(({ contactId, name, phone, lastVisit }) => (
              <DocRow
                key={contactId}
                title={name}
                sub={dotted([phone, lastVisit && trf('Last visit {0}', fmtDay(lastVisit))])}
                onPress={() => onOpen(contactId)}
              />
            ))}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}
