/*
 * Draws one fixed note, translated anew on each render; takes no props.
 */
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/compact/Note'

export const BulkOffline = () => (
  <Note>
    {tr(
      'Changing many items at once needs a connection — the server checks every row before anything is saved.',
    )}
  </Note>
)
