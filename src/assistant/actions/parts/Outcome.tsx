import type { SaveResult } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

interface OutcomeProps {
  saved: SaveResult | undefined
  declined: boolean
  /** Said instead of "Saved.", such as "Deleted.". */
  done?: string | undefined
}

const savedWords = (queued: boolean): string =>
  queued ? tr('Saved on this phone — it syncs when the connection returns.') : tr('Saved.')

/** What became of a card; nothing while it is open. */
export function Outcome({ saved, declined, done }: OutcomeProps) {
  if (saved) {
    const words = done ?? savedWords(saved.queued)
    return <Words tone="success">{saved.name ? `${words} ${saved.name}` : words}</Words>
  }
  return declined ? <Words>{tr('Declined. Nothing was saved.')}</Words> : null
}
