import { serverSentence } from '#/net/serverSentence'
import { tr, trf } from '#/i18n/tr'
import type { Skipped } from '#/desks/delivery/types/money'

const FEW = 3

/** Each reason once: the same one for eighty customers would push what was done out of sight. */
export const skippedWords = (
  skipped: readonly Skipped[],
  nameOf: (contactId: string) => string,
): string[] =>
  [...Map.groupBy(skipped, ({ reason }) => reason)].map(([reason, some]) => {
    const said = serverSentence(reason, tr, trf)
    return some.length > FEW
      ? trf('{0} customers: {1}', some.length, said)
      : `${some.map(({ contactId }) => nameOf(contactId)).join(', ')}: ${said}`
  })
