import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import type { GuideTopic } from './guideTopic'

/** What an area tells the guide and the search of itself. */
export interface AreaGuide {
  readonly screens: readonly GuideScreen[]
  /** They come before the general ones. */
  readonly topics: readonly GuideTopic[]
}
