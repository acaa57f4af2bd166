import { useCallback, useState } from 'react'
import { trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { runRecordGuards } from '#/shell/backGuards'
import { customers } from '#/store/database'
import { SYNC_ERROR } from '#/store/schema'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useLocalParty } from './form/useLocalParty'
import type { PartyRow } from './PartyRow'
import { rowOf } from './partyRows'

/** What a list of parties lets people do. */
export interface RowActions {
  /** What the last action did. */
  notice: string
  onNoticeRead: () => void
  openId: string | null
  onOpen: (row: PartyRow) => void
  /** For whoever may add one. */
  onAdd: (() => void) | undefined
}

/** The rows of such a list, and how they came. */
export interface RowsProps extends RowActions {
  rows: readonly PartyRow[] | undefined
  isLoading: boolean
  online: boolean
  error: unknown
  onRetry: () => void
  isSearching: boolean
  topHeight: number
}

const ADDING = 'adding'

/** Whether the server does not accept the party. */
async function sendNow(id: string): Promise<boolean> {
  await syncNow()
  const party = await customers.find(id).catch(() => null)
  return party?.syncState === SYNC_ERROR
}

/** A list of parties and what is open beside it: one of them, or the form of a new one. */
export function usePartyDesk(startsAdding: boolean, openId?: string) {
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const [shown, setShown] = useState<PartyRow | typeof ADDING | null>(startsAdding ? ADDING : null)
  const [notice, setNotice] = useState('')
  const asked = useLocalParty(openId ?? '')
  // Whom the screen was opened for counts until somebody else is picked.
  const [isAsked, setAsked] = useState(openId !== undefined)

  // The same functions each time: the list is drawn anew only when something in it changes.
  const show = useCallback((next: PartyRow | typeof ADDING) => {
    // What is typed beside the list does not go without a question.
    if (runRecordGuards()) return
    setNotice('')
    setAsked(false)
    setShown(next)
  }, [])
  const add = useCallback(() => show(ADDING), [show])
  const read = useCallback(() => setNotice(''), [])
  const close = () => {
    setAsked(false)
    setShown(null)
  }
  const done = (message: string) => {
    setNotice(message)
    close()
  }
  const open = shown === ADDING ? null : (shown ?? (isAsked && asked ? rowOf(asked) : null))
  const actions: RowActions = {
    notice,
    onNoticeRead: read,
    openId: open?.id ?? null,
    onOpen: show,
    onAdd: mayAdd ? add : undefined,
  }
  return {
    open,
    isAdding: shown === ADDING,
    actions,
    close,
    done,
    added: ({ id, name }: { id: string; name: string }) => {
      const message = trf('{0} added — they will sync when you are online.', name)
      done(message)
      void sendNow(id).then((isRefused) => {
        // The list says why, and has a way to send them again.
        if (isRefused) setNotice((now) => (now === message ? '' : now))
      })
    },
  }
}
