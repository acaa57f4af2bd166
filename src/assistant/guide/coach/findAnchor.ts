import { type AnchorPlace, measureAnchor, scrollAnchorIntoView } from '#/ui/page/guide'

const EVERY_MS = 150
/** About three seconds: a screen that is opened now has to load first. */
const TRIES = 21

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms))

/** Brings an anchor into view, and tells where it stands; null where no screen has it. */
export async function findAnchor(id: string, isWanted: () => boolean): Promise<AnchorPlace | null> {
  for (let tried = 0; tried < TRIES && isWanted(); tried += 1) {
    await wait(EVERY_MS)
    const place = await measureAnchor(id)
    if (place) {
      await scrollAnchorIntoView(id)
      return (await measureAnchor(id)) ?? place
    }
  }
  return null
}
