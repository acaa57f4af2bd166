import { z } from 'zod'
import { text } from '#server/frame/input'

/** Records that go onto one bill, of a desk where somebody may walk in. */
export const pickedToBill = z.object({
  /** A firm's whole month. A parcel may have two lines, and a bill holds 1,000. */
  ids: z.array(z.string()).min(1).max(500),
  /** Who is billed where they name no customer. */
  contactId: text(100).optional(),
})
