import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'

/** What a card of the guide hands to whatever saves it. */
export interface SaveContext {
  online: boolean
  /**
   * The card's key, sent with whatever it books. It stays until an answer is known: whoever presses Save
   * again after a lost one books nothing twice.
   */
  keyed: Keyed
  /** The answer to an earlier press was lost: what is asked for may be done already. */
  isAgain?: boolean
}

export interface SaveResult {
  /** Stands after "Saved.": the record's name or number, or a sentence; may be empty. */
  name: string
  /** It waits on this phone and reaches the server later. Asked of what was answered, never guessed. */
  queued: boolean
}

interface Way {
  /** The card cannot settle it: it takes its Save away and offers the form that the sentence names. */
  needsForm?: boolean
  /** The record is not on this phone yet: the card offers to sync. */
  notHere?: boolean
}

/** Why a card was not saved, in the user's language. Nothing has been written. */
export class GuideSaveError extends Error {
  override name = 'GuideSaveError'
  readonly needsForm: boolean
  readonly notHere: boolean

  constructor(message: string, { needsForm = false, notHere = false }: Way = {}) {
    super(message)
    this.needsForm = needsForm
    this.notHere = notHere
  }
}

/** For what the server alone can do. */
export function needInternet({ online }: Pick<SaveContext, 'online'>): void {
  if (!online) throw new GuideSaveError(tr('This needs the internet. Nothing was saved.'))
}
