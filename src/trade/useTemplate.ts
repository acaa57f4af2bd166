import { trk } from '../i18n/tr'

/** What a trade's screens offer, and the words they use. */
export interface ScreenTemplate {
  words: { items: string }
}

const OTHER: ScreenTemplate = { words: { items: trk('Items') } }

/** The same for every trade, until the trades have templates. */
export const useTemplate = (): ScreenTemplate => OTHER
