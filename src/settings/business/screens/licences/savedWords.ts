import { trf } from '#/i18n/tr'
import type { BusinessDocument } from '#/settings/business/documents/client'

/** What the shop can rely on now; nobody is reminded of a licence that has no end. */
export function savedWords({
  name,
  expiresOn,
  remindDaysBefore,
  duplicateOf,
}: BusinessDocument): string {
  const saved = expiresOn
    ? trf('{0} saved. You will be reminded {1} days before it expires.', name, remindDaysBefore)
    : trf('{0} saved.', name)
  if (!duplicateOf) return saved
  const end = duplicateOf.expiresOn?.slice(0, 10)
  const old = trf(
    'You already had {0}{1}. If this is a renewal, delete the old one.',
    duplicateOf.name,
    end ? ` (${trf('expires {0}', end)})` : '',
  )
  return `${saved} ${old}`
}
