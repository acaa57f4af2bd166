/*
 * Keeps one unsaved draft over the configuration read for the store or a counter, and turns the
 * outcome of saving, resetting or settling a conflict into one message. The chosen scope and
 * counter are first narrowed to a target that exists, and `usePosConfig` reads for that target.
 * What the page shows is the draft if there is one, else the configuration read, else the previous
 * one while the next loads. Saving sends exactly that, and the draft goes only once the outcome
 * allows it.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { errorText } from '#/ui/form/failures'
import { scrollAnchorIntoView } from '#/ui/page/guide'
import type { PosConfig, PosRules } from '#/sell/till/rules/posConfig'
import type { EditScope } from '#/sell/till/config/keeper'
import { type PosConfigView, usePosConfig } from '#/sell/till/config/usePosConfig'
import { useBooking } from '#/ui/page/useBooking'
import { seatsKnown, shopCounters, useShopDevices } from './shopDevices'
import { useWho } from './useWho'

type SavedState = Awaited<ReturnType<PosConfigView['save']>>

function savedWords(state: SavedState): string {
  switch (state) {
    case 'saved':
      return tr('Saved.')
    case 'queued':
      return tr('Saved on this phone. It will be sent when the internet is back.')
    case 'older':
      return tr('Saved on this phone only. The server does not keep counter screens yet.')
    case 'conflict':
      return tr('This screen was changed on another device. Choose which copy to keep below.')
  }
}

interface Message {
  text: string
  /** Whoever saved far down the page must be shown it. */
  isWarning: boolean
  /** It speaks of an edit that still has to be sent. */
  ofWaiting?: boolean
}

/** Stands around the message at the top of the page. */
export const MESSAGE_ANCHOR = 'posSettings.message'

const said = (text: string): Message => ({ text, isWarning: false })

/**
 * A 'queued' message is tied to the view's `pending`: once nothing is waiting any more the hook
 * returns '' in its place, though the message is still in state.
 */
const savedMessage = (state: SavedState): Message => ({
  text: savedWords(state),
  isWarning: state !== 'saved',
  ofWaiting: state === 'queued',
})

const whyNotSaved = (error: unknown): string => errorText(error, tr('Could not save'))

const failed = (error: unknown): Message => ({ text: whyNotSaved(error), isWarning: true })

/** One draft of the counter's configuration, for the whole store or for one of its counters. */
export function usePosSettings() {
  const { shop, manage } = useWho()
  const [read, again] = useShopDevices(shop)
  const [scope, setScope] = useState<EditScope>('store')
  const [chosen, setChosen] = useState('')
  const [draft, setDraft] = useState<PosConfig | null>(null)
  const [message, setMessage] = useState<Message | null>(null)
  const { busy: saving, book } = useBooking({ why: whyNotSaved })
  // Every message is a new object, so the same failure twice scrolls to the top twice.
  useEffect(() => {
    if (message?.isWarning) void scrollAnchorIntoView(MESSAGE_ANCHOR)
  }, [message])

  // `manage` is undefined until the session is read, and that counts as allowed here; only a plain
  // false hides the counters.
  const isKnown = manage !== false && read.s === 'ok' && seatsKnown(read.data.devices)
  const counters = isKnown ? shopCounters(read.data.devices).map(({ counter }) => counter) : null
  // An id that is not in the list, such as the '' at the start, falls back to the first counter.
  // With no counters the target is null, and scope 'device' is then read and saved as 'store'.
  const target =
    (scope === 'device' && (counters?.find(({ id }) => id === chosen) ?? counters?.[0])) || null
  const saveScope: EditScope = target ? 'device' : 'store'

  const view = usePosConfig({ target: target?.id ?? '', targetStore: target?.storeId ?? '' })
  /** Goes on showing while the next counter's configuration is read. */
  const [last, setLast] = useState<PosConfigView | null>(null)
  // Sets state during render, which React allows as long as it settles: the comparison with `last`
  // is false on the next pass. Undefined means still reading, while null is an answer and is
  // remembered too.
  if (view.config !== undefined && view.config !== last?.config) setLast(view)
  const switching = view.config === undefined && last !== null
  const shown = switching ? last : view
  const config = draft ?? shown.config ?? null

  const save = async () => {
    if (!config) return
    setMessage(null)
    const state = await book(() => view.save(config, saveScope), {
      failed: (text) => setMessage({ text, isWarning: true }),
    })
    // A failed booking gives no state; its message is already set by `failed`, and the draft stays
    // for another try.
    if (!state) return
    setMessage(savedMessage(state))
    // What was changed while this was on its way is the next thing to save.
    setDraft((now) => (now === config ? null : now))
  }

  const reset = async () => {
    setMessage(null)
    try {
      // The draft is dropped only after this succeeds, so a failed reset loses nothing that was
      // typed.
      await view.resetToTrade(saveScope)
      setDraft(null)
      setMessage(said(tr('Back to your trade’s own screen.')))
    } catch (error) {
      setMessage(failed(error))
    }
  }

  return {
    shop,
    manage,
    read,
    again,
    /** Undefined while it is read; null when the trade has no counter. */
    config: shown.config === undefined ? undefined : config,
    view: shown,
    counters,
    target: target?.id ?? '',
    pickTarget: setChosen,
    scope: saveScope,
    setScope,
    isChanged: draft !== null && JSON.stringify(draft) !== JSON.stringify(shown.config),
    saving,
    switching,
    message: message && (shown.pending || !message.ofWaiting) ? message.text : '',
    setDraft,
    changeRules: (changes: Partial<PosRules>) => {
      // Starts from the configuration of this render, so rules that change together belong in one
      // call; a second call in the same render would start from the old rules again.
      if (config) setDraft({ ...config, rules: { ...config.rules, ...changes } })
    },
    save: () => void save(),
    reset: () => void reset(),
    useOther: () => {
      view.useServerCopy()
      setDraft(null)
      setMessage(null)
    },
    keepMine: () => {
      setMessage(null)
      view.keepMine().then(
        (state) => setMessage(state && savedMessage(state)),
        (error: unknown) => setMessage(failed(error)),
      )
    },
  }
}
