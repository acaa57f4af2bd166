import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import { forgetWithShop } from '#/store/owner/shopMemory'
import {
  decodeDraft,
  DRAFT_FILE,
  type DraftContent,
  encodeDraft,
  type InvoiceDraft,
  isEmptyDraft,
} from '../rules/invoiceDraft'

/** A copy that is being written must not come after the bill was saved and its copy deleted. */
const turn = inTurn()

export const clearDraft = (): Promise<void> =>
  turn(() => documents.remove(DRAFT_FILE).catch(() => undefined))

/** Fails where the phone is full: a held bill must not leave its list for a copy that was never written. */
export const saveDraft = (draft: DraftContent, now: number = Date.now()): Promise<void> =>
  isEmptyDraft(draft)
    ? clearDraft()
    : turn(() => documents.write(DRAFT_FILE, encodeDraft(draft, now)))

export const readDraft = (now: number = Date.now()): Promise<InvoiceDraft | null> =>
  turn(async () => {
    try {
      return decodeDraft(await documents.readText(DRAFT_FILE), now)
    } catch {
      return null
    }
  })

// A session can end in the middle of a bill, which then waits for the same person; the file goes with the
// shop's others. What is still being written must not come after that.
forgetWithShop(() => turn(async () => undefined))
