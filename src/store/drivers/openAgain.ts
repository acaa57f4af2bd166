import type { Driver } from '../engine/driver'

/** With any other number, SQLite has read the file rightly and refuses this one statement. */
const REFUSED = /^Error code (?!11:|26:)\d/

/**
 * A read that the browser breaks off leaves its page half read in SQLite's memory: from then on nothing could be read
 * or saved before the page was reloaded. So the file is opened again; a block that was under way is refused whole.
 */
export async function openAgain(open: () => Promise<Driver>): Promise<Driver> {
  let file = await open()
  let isBroken = false
  let isInBlock = false
  let opening: Promise<void> | null = null
  const asked = new Set<Promise<unknown>>()

  const reopen = async () => {
    await Promise.allSettled(asked)
    await file.close().catch(() => undefined)
    file = await open()
    isBroken = false
  }

  const ask = async <R>(question: () => Promise<R>): Promise<R> => {
    if (isBroken && !isInBlock) await (opening ??= reopen().finally(() => (opening = null)))
    const answer = question()
    asked.add(answer)
    return answer.finally(() => asked.delete(answer))
  }

  const note = (error: unknown) => {
    if (!(error instanceof Error && REFUSED.test(error.message))) isBroken = true
  }

  return {
    async all(sql, values) {
      const read = () => ask(() => file.all(sql, values))
      try {
        return await read()
      } catch (error) {
        note(error)
        if (!isBroken || isInBlock) throw error
        return read()
      }
    },
    async run(sql, values) {
      const isFirst = sql === 'BEGIN IMMEDIATE'
      try {
        await ask(() => {
          isInBlock ||= isFirst
          return file.run(sql, values)
        })
        if (sql === 'COMMIT' || sql === 'ROLLBACK') isInBlock = false
      } catch (error) {
        if (isFirst || sql === 'ROLLBACK') isInBlock = false
        // A block that was refused at its very end may stand whole in the file, and would be there when that is read anew.
        if (sql !== 'COMMIT') note(error)
        throw error
      }
    },
    close: () => file.close(),
  }
}
