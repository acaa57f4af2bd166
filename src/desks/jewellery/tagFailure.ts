import { tr, trf } from '#/i18n/tr'

const UNKNOWN = /not in the tag register|not found/i

/** Why a tag could not be looked up: only the register can say that there is no such tag. */
export const tagFailure = (error: unknown, tagNo: string): string =>
  error instanceof Error && UNKNOWN.test(error.message)
    ? trf('Tag {0} is not in the tag register.', tagNo)
    : tr('Could not look up the tag. Check the connection.')
