import type { RefObject } from 'react'
import type { HostInstance, ScrollViewInstance } from 'react-native'

// The guide coaches a person through a screen: it finds a control by name and brings it into view.

export interface AnchorPlace {
  x: number
  y: number
  width: number
  height: number
}

const ROOM_ABOVE = 150
const LOOK_MS = 120
/** A long page scrolls for about a second. */
const LOOKS = 12
/** A view that goes away while it is being measured never answers. */
const MEASURE_MS = 1000

/** A page may have several of one name, as each line of a bill has: the first that is there counts. */
const anchors = new Map<string, readonly HostInstance[]>()
const scrollViews: RefObject<ScrollViewInstance | null>[] = []

const anchorOf = (name: string): HostInstance | undefined => anchors.get(name)?.[0]

/** Enters a view under a name; the function given back takes out exactly what was entered. */
export function registerAnchor(name: string, view: HostInstance): () => void {
  anchors.set(name, [...(anchors.get(name) ?? []), view])
  return () => {
    const others = (anchors.get(name) ?? []).filter((one) => one !== view)
    if (others.length > 0) anchors.set(name, others)
    else anchors.delete(name)
  }
}

export function registerGuideScroll(view: RefObject<ScrollViewInstance | null>): () => void {
  scrollViews.push(view)
  return () => {
    const at = scrollViews.lastIndexOf(view)
    if (at >= 0) scrollViews.splice(at, 1)
  }
}

const wait = (ms: number) => new Promise<undefined>((done) => setTimeout(done, ms))

function answerOf<T>(measure: (answer: (value?: T) => void) => void): Promise<T | undefined> {
  const answer = new Promise<T | undefined>((resolve) => measure(resolve))
  return Promise.race([answer, wait(MEASURE_MS)]).catch(() => undefined)
}

/** How far down its page an anchor stands, wherever that is scrolled to; nothing where no page scrolls. */
export async function offsetInPage(name: string): Promise<number | undefined> {
  const anchor = anchorOf(name)
  const content = scrollViews.at(-1)?.current?.getInnerViewRef()
  if (!anchor || !content) return undefined
  return answerOf<number>((answer) =>
    anchor.measureLayout(
      content,
      (_left, y) => answer(y),
      () => answer(),
    ),
  )
}

const SCROLLS = 4

/** Settles when the anchor is in view, or at once when that cannot be done. */
export async function scrollAnchorIntoView(name: string): Promise<void> {
  let before: number | undefined
  for (let scrolled = 0; scrolled < SCROLLS; scrolled += 1) {
    const top = await offsetInPage(name)
    // What loads above it while the page scrolls moves it on.
    if (top === undefined || top === before) return
    before = top
    scrollViews.at(-1)?.current?.scrollTo({ y: Math.max(0, top - ROOM_ABOVE), animated: true })
    await standsStill(name)
  }
}

/** Waits as long as the page moves. */
async function standsStill(name: string): Promise<void> {
  let before: number | undefined
  let still = 0
  for (let looked = 0; looked < LOOKS && still < 2; looked += 1) {
    await wait(LOOK_MS)
    const now = (await measureAnchor(name))?.y
    still = now === before ? still + 1 : 0
    before = now
  }
}

/** Where the anchor stands on the screen; nothing while it has no size. */
export async function measureAnchor(name: string): Promise<AnchorPlace | undefined> {
  const anchor = anchorOf(name)
  if (!anchor) return undefined
  const place = await answerOf<AnchorPlace>((answer) =>
    anchor.measureInWindow((x, y, width, height) => answer({ x, y, width, height })),
  )
  return place && (place.width || place.height) ? place : undefined
}
