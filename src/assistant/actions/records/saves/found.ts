import { GuideSaveError } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { syncNow } from '#/store/sync/syncNow'

/** The record on this phone; without it there is nothing to change yet. */
export async function found<Local>(looked: Promise<Local | null>): Promise<Local> {
  const record = await looked
  if (record) return record
  throw new GuideSaveError(
    tr('This record is not on this phone yet. Sync, then press Save again.'),
    { notHere: true },
  )
}

/** What fails before anything was sent leaves nothing open: the card may be declined. */
export async function unsent<T>(work: () => Promise<T>): Promise<T> {
  try {
    return await work()
  } catch (error) {
    const why = error instanceof Error && error.message
    throw new GuideSaveError(why || tr('Could not save. Try again.'))
  }
}

/** Sends what was written here; a sync that fails is made up for by the next one. */
export const sendSoon = (): void => void syncNow().catch(() => undefined)

export const nothingToChange = (): GuideSaveError => new GuideSaveError(tr('Nothing to change.'))

/** Refuses for something that only the form can settle. */
export const forForm = (sentence: string): GuideSaveError =>
  new GuideSaveError(sentence, { needsForm: true })
