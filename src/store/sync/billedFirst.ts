/** Sends the bills that wait, with what they name. A step that is not given it sends nothing else. */
export type BillsFirst = () => Promise<void>

/** So many go out before the next look for a bill that somebody waits for. */
const AT_ONCE = 10

interface Waiting {
  id: string
  serverId: string | null
}

/**
 * Sends what the bills name, and then all others a few at a time: of a shop that was just brought in, thousands of items
 * take many minutes, and its bills would stand behind them.
 * @param billed by their own ids or the server's
 */
export async function billedFirst<Record extends Waiting>(
  waiting: readonly Record[],
  billed: ReadonlySet<string>,
  billsFirst: BillsFirst | undefined,
  send: (part: readonly Record[]) => Promise<void>,
): Promise<void> {
  const isBilled = ({ id, serverId }: Waiting) =>
    billed.has(id) || (serverId !== null && billed.has(serverId))
  await inParts(waiting.filter(isBilled), send)
  if (!billsFirst) return
  await inParts(
    waiting.filter((one) => !isBilled(one)),
    async (part) => {
      await billsFirst()
      await send(part)
    },
  )
}

async function inParts<Record>(
  records: readonly Record[],
  send: (part: readonly Record[]) => Promise<void>,
): Promise<void> {
  for (let from = 0; from < records.length; from += AT_ONCE) {
    await send(records.slice(from, from + AT_ONCE))
  }
}
