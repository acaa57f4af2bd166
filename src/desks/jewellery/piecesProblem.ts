import { wait } from '#/platform/wait'
import { tagGone, tagHolder } from './tagGone'
import { getOrnamentTagByNo } from './tags/client'

/** A line that hardly works keeps nobody at the till. */
const MOST_WAIT_MS = 2500

/**
 * Why a bill cannot have its pieces: another till has just sold one, or somebody else has it on approval. The server
 * would refuse the bill after the customer has paid. Without a connection nobody can tell.
 * @param buyerId the server's id of the customer
 */
export async function piecesProblem(
  lines: readonly { tradeFields?: Readonly<Record<string, unknown>> | null }[],
  buyerId: string | null,
): Promise<string | null> {
  const numbers = lines.flatMap(({ tradeFields }) => {
    const tagNo = tradeFields?.['tagNo']
    return typeof tagNo === 'string' && tagNo !== '' ? tagNo : []
  })
  if (numbers.length === 0) return null
  const asked = numbers.map((tagNo) => getOrnamentTagByNo(tagNo).catch(() => null))
  const tags = await Promise.race([Promise.all(asked), wait(MOST_WAIT_MS).then(() => [])])
  for (const tag of tags) {
    const problem = tag && (tagGone(tag) ?? (tag.holderId === buyerId ? null : tagHolder(tag)))
    if (problem) return problem
  }
  return null
}
