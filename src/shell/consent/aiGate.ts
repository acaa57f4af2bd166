import { signedInShop } from '#/net/session'
import { aiConsentGranted, getConsent } from './client'

export interface AiGateState {
  /** Whether the person allows AI processing; unknown until the server has told. */
  state: 'unknown' | 'on' | 'off'
  /** The notice is open, and this runs once the person agrees. */
  asking: { agreed: () => void } | null
}

/** The names under which the shell opens what needs this consent. */
export const AI_ROUTES: ReadonlySet<string> = new Set(['voice', 'docScan'])

let gate: AiGateState = { state: 'unknown', asking: null }
/** The shop that the state is about; undefined before anyone asked. */
let shop: string | null | undefined
let reading: Promise<void> | null = null
/** Grows with all that makes an answer under way worthless: another shop, or a newer choice. */
let turn = 0
let presses = 0
const listeners = new Set<() => void>()

export const aiGate = (): AiGateState => gate

export function onAiGateChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function change(changes: Partial<AiGateState>): void {
  gate = { ...gate, ...changes }
  for (const listener of listeners) listener()
}

function dropReading(): void {
  turn += 1
  reading = null
}

/** Forgets the answer of the shop that was signed in before, with the notice that it had open. */
export async function syncBusiness(): Promise<void> {
  const now = await signedInShop().catch(() => null)
  if (now === shop) return
  shop = now
  dropReading()
  change({ state: 'unknown', asking: null })
}

async function readConsent(): Promise<void> {
  const asked = turn
  try {
    const { state } = await getConsent()
    // Another shop may have signed in meanwhile, and nobody has asked since.
    await syncBusiness()
    if (asked === turn) change({ state: aiConsentGranted(state) ? 'on' : 'off' })
  } catch {
    // Still unknown; the next press asks again.
  } finally {
    if (asked === turn) reading = null
  }
}

/** Settles when the state is as the server has it, or the server did not answer. */
export async function refreshAiConsent(): Promise<void> {
  await syncBusiness()
  await (reading ??= readConsent())
}

/** For a choice that was saved elsewhere. */
export function setAiConsentKnown(granted: boolean): void {
  dropReading()
  change({ state: granted ? 'on' : 'off' })
}

/** Opens the notice; the action runs if the person agrees there. */
export const askAiNotice = (then: () => void): void => change({ asking: { agreed: then } })

export const closeAiNotice = (): void => change({ asking: null })

/** The person agreed: closes the notice and does what waited for it. */
export function aiNoticeAgreed(): void {
  const waiting = gate.asking
  closeAiNotice()
  waiting?.agreed()
}

/**
 * Runs an action that needs the consent, or shows the notice first. Without an answer from the
 * server it runs: what sends anything asks again by itself.
 */
export async function passAiGate(action: () => void): Promise<void> {
  presses += 1
  const mine = presses
  await syncBusiness()
  if (gate.state === 'unknown') await refreshAiConsent()
  // Pressed again while the server was asked: one press opens one screen.
  if (mine !== presses) return
  if (gate.state === 'off') askAiNotice(action)
  else action()
}
