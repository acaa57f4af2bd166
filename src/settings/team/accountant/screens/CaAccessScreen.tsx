/*
 * Shows an invitation form, the list of grants and, on top of them, the message thread of one
 * grant. One call of useGrants feeds the whole screen, and its state is spread into Invite and
 * Grants so that both work on the same list. Tapping messages on a card stores that grant in open,
 * which mounts CaThread; closing it clears open again. A refusal replaces the form and the list
 * with a note.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import type { CaGrant } from '../client'
import { nameOf } from '../grantWords'
import { unreadSum } from '../rules/chat'
import { CaThread } from './CaThread'
import { GrantCard } from './GrantCard'
import { Invite } from './Invite'
import { Unread } from './Unread'
import { type GrantsState, useGrants } from './useGrants'

/** Which accountants and auditors may see the shop's books. */
export function CaAccessScreen({ onBack }: { onBack: () => void }) {
  const state = useGrants()
  const { online, isRefused, notice, threads, reloadUnread } = state
  // Holds the grant as it was when tapped; the thread takes only its id and name from it.
  const [open, setOpen] = useState<CaGrant | null>(null)
  const unread = unreadSum(threads)
  return (
    <Screen
      title={tr('CA access')}
      onBack={onBack}
      online={online}
      right={
        unread > 0 && <Unread count={unread} label={tr('New messages from your accountant')} />
      }
    >
      {isRefused ? (
        <Note>
          {tr("Only the owner can choose which CA sees this shop's books. Ask the owner.")}
        </Note>
      ) : (
        <>
          {notice ? <Note whole>{notice}</Note> : null}
          <Invite {...state} />
          <Label>{tr('WHO HAS ACCESS')}</Label>
          <Grants {...state} onMessages={setOpen} />
        </>
      )}
      {open && (
        <CaThread
          grantId={open.id}
          who={nameOf(open)}
          online={online}
          onClose={() => {
            setOpen(null)
            // The counts may have changed while the thread was open, so they are asked for again.
            void reloadUnread()
          }}
        />
      )}
    </Screen>
  )
}

interface GrantsProps extends GrantsState {
  onMessages: (grant: CaGrant) => void
}

function Grants({ onMessages, ...state }: GrantsProps) {
  const { grants, error, reload, online } = state
  // Must come before ScreenState, which would show a missing list without an error as loading for
  // as long as the phone is offline.
  if (grants === null && !online) {
    return (
      <Note>{tr('This list has not been loaded on this phone yet. Reconnect to see it.')}</Note>
    )
  }
  // An error shows only while there is no list, so a failed reload leaves the known grants in
  // view. Null means not loaded and [] means nobody has access.
  return (
    <ScreenState
      loading={!grants && !error}
      skeletonRows={2}
      error={grants ? undefined : error}
      onRetry={() => void reload()}
      isEmpty={grants?.length === 0}
      empty={{
        of: 'people',
        title: tr('Nobody has access'),
        body: tr(
          'Invite your CA above with their ICAI membership number — or your own accountant by email. Nobody sees your books until you invite them and they accept.',
        ),
      }}
    >
      {grants?.map((grant) => (
        <GrantCard
          key={grant.id}
          grant={grant}
          unread={state.unreadOf(grant.id)}
          onMessages={() => onMessages(grant)}
          levels={state.levels}
          online={online}
          onChanged={state.put}
        />
      ))}
    </ScreenState>
  )
}
