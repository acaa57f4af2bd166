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
const quietly = (work: () => Promise<void>): Promise<void> =>
  turn(() => work().catch(() => undefined))

export const clearDraft = (): Promise<void> => quietly(() => documents.remove(DRAFT_FILE))

export const saveDraft = (draft: DraftContent, now: number = Date.now()): Promise<void> =>
  isEmptyDraft(draft)
    ? clearDraft()
    : quietly(() => documents.write(DRAFT_FILE, encodeDraft(draft, now)))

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
