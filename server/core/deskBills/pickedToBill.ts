import { z } from 'zod'
import { text } from '#server/frame/input'

/** Records that go onto one bill, of a desk where somebody may walk in. */
export const pickedToBill = z.object({
  ids: z.array(z.string()).min(1).max(100),
  /** Who is billed where they name no customer. */
  contactId: text(100).optional(),
})
