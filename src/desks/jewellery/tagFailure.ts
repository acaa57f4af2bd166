import { tr, trf } from '#/i18n/tr'
import { isNotFound } from '#/net/refusals'

/** Why a tag could not be looked up: only the register can say that there is no such tag. */
export const tagFailure = (error: unknown, tagNo: string): string =>
  isNotFound(error)
    ? trf('Tag {0} is not in the tag register.', tagNo)
    : tr('Could not look up the tag. Check the connection.')
