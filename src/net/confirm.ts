import { tr } from '../i18n/tr'

/** What the server wants before a change goes through. */
export interface ConfirmRequest {
  needReason: boolean
  needPin: boolean
  /** The server's own words, untranslated. */
  message: string
  /** Takes the place of the sheet's own introduction. */
  lead?: string
  /** This phone's own lock checks the PIN. */
  isHere?: boolean
}

export interface ConfirmAnswer {
  reason?: string
  stepUpToken?: string
}

/** Asks the person; nothing comes back when they cancel. */
export type Confirmer = (request: ConfirmRequest) => Promise<ConfirmAnswer | null | undefined>

let confirmer: Confirmer | null = null
let askPinToken: string | null = null

export const currentConfirmer = (): Confirmer | null => confirmer
export const currentAskPinToken = (): string | null => askPinToken

export function setConfirmer(next: Confirmer): () => void {
  confirmer = next
  return () => {
    if (confirmer === next) confirmer = null
  }
}

/** Every request built while the work runs carries the token. */
export async function withAskPin<T>(token: string, work: () => Promise<T>): Promise<T> {
  askPinToken = token
  try {
    return await work()
  } finally {
    askPinToken = null
  }
}

/** A step-up token for the person's PIN, or null when they cancel. */
export async function askPinStepUp(message: string): Promise<string | null> {
  if (!confirmer) throw new Error(tr('Could not ask for your PIN. Try again.'))
  const answer = await confirmer({ needReason: false, needPin: true, message, lead: message })
  return answer?.stepUpToken ?? null
}

/**
 * Whether the person knows the PIN of this phone's own lock. It stands in for the server's word where there
 * is no connection to ask for that.
 */
export async function askPinHere(message: string): Promise<boolean> {
  if (!confirmer) throw new Error(tr('Could not ask for your PIN. Try again.'))
  const answer = await confirmer({
    needReason: false,
    needPin: true,
    isHere: true,
    message,
    lead: message,
  })
  return Boolean(answer)
}
