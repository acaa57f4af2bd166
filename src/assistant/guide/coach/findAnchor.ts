import { wait } from '#/platform/wait'
import {
  type AnchorPlace,
  measureAnchor,
  offsetInPage,
  scrollAnchorIntoView,
} from '#/ui/page/guide'

const EVERY_MS = 150
/** About three seconds: a screen that is opened now has to load first. */
const TRIES = 21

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

/** As long as a screen may still be loading what stands above. */
const SETTLES_MS = 3000

/** Tells wherever the anchor moves to, until it is gone: a ring around something else shows the wrong way. */
export async function followAnchor(
  id: string,
  found: AnchorPlace,
  isWanted: () => boolean,
  onMove: (place: AnchorPlace) => void,
): Promise<void> {
  const settled = Date.now() + SETTLES_MS
  const offset = await offsetInPage(id)
  let last = found
  while (isWanted()) {
    await wait(EVERY_MS)
    let place = await measureAnchor(id)
    if (!place) return
    if (place.y === last.y && place.x === last.x && place.height === last.height) continue
    // Whoever scrolls themselves is left where they are.
    if (Date.now() < settled && (await offsetInPage(id)) !== offset) {
      await scrollAnchorIntoView(id)
      place = (await measureAnchor(id)) ?? place
    }
    last = place
    if (isWanted()) onMove(place)
  }
}
