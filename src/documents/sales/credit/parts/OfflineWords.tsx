/*
 * Explains why a return has to wait for a connection; CreditFrame shows it above its content.
 */
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'

export const OfflineWords = () => (
  <Note>
    {tr(
      "A credit note gets its number from the server when it is issued, and issuing moves stock and the customer's balance together — so it can only be made online. Reconnect to take a return.",
    )}
  </Note>
)
