import { documents } from '../../../platform/files'
import { inTurn } from '../../../platform/inTurn'
import { forgetWithShop } from '../../../store/owner/shopMemory'
import {
  decodeDraft,
  type DraftContent,
  encodeDraft,
  type InvoiceDraft,
  isEmptyDraft,
} from '../rules/invoiceDraft'

const FILE = 'invoice-draft.json'

/** A copy that is being written must not come after the bill was saved and its copy deleted. */
const turn = inTurn()
const quietly = (work: () => Promise<void>): Promise<void> =>
  turn(() => work().catch(() => undefined))

export const clearDraft = (): Promise<void> => quietly(() => documents.remove(FILE))

export const saveDraft = (draft: DraftContent, now: number = Date.now()): Promise<void> =>
  isEmptyDraft(draft) ? clearDraft() : quietly(() => documents.write(FILE, encodeDraft(draft, now)))

export const readDraft = (now: number = Date.now()): Promise<InvoiceDraft | null> =>
  turn(async () => {
    try {
      return decodeDraft(await documents.readText(FILE), now)
    } catch {
      return null
    }
  })

forgetWithShop(clearDraft)
