import type { Route } from '#/shell/areas'

type AnchorId = `${string}.${string}`

interface AnchorWords {
  readonly id: AnchorId
  readonly about: string
  readonly label?: string
  readonly words?: string
}

/** A place on a screen that the guide can point at: the `GuideAnchor` there has the same id. */
export type ScreenAnchor = AnchorWords & {
  readonly kind?: 'section' | 'field' | 'button'
  /** Of a field: the section that holds it. */
  readonly in?: AnchorId
}

/** A screen as the guide and the search know it. All texts are English ones that have their translations. */
export interface GuideScreen {
  /** As a rule the name of its route. */
  readonly id: string
  /** Null for a screen that cannot be opened by itself. */
  readonly route: Route | null
  readonly title: string
  readonly about: string
  readonly anchors?: readonly ScreenAnchor[]
  /**
   * What else people call it, in all languages, separated by blanks; "godown^5" weighs 5, a plain word 3.
   * "my" marks what is the shop's own, "their" what is somebody else's.
   */
  readonly words?: string
  /** The ids of screens that are offered beside it. */
  readonly related?: readonly string[]
}

const spoken = (words: string | undefined) => (words ? { words } : {})

export const anchor = (id: AnchorId, about: string, words?: string): ScreenAnchor => ({
  id,
  about,
  ...spoken(words),
})

export const section = (
  id: AnchorId,
  label: string,
  about: string,
  words?: string,
): ScreenAnchor => ({ id, label, about, kind: 'section', ...spoken(words) })

export const field = (
  id: AnchorId,
  label: string,
  about: string,
  words?: string,
  parent?: AnchorId,
): ScreenAnchor => ({
  id,
  label,
  about,
  kind: 'field',
  ...spoken(words),
  ...(parent && { in: parent }),
})

/** The one whose id ends in ".save" saves every field of its screen. */
export const button = (
  id: AnchorId,
  label: string,
  about: string,
  words?: string,
): ScreenAnchor => ({ id, label, about, kind: 'button', ...spoken(words) })
