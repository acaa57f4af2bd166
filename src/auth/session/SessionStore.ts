import type { DeviceOwner, UnsyncedCounts } from '#/store/owner/DevicePort'
import type { MyBusiness } from './myBusinesses'
import type { SessionTokens, SignInReply, TwoStepChallenge, TwoStepReply } from './replies'

export type AuthStatus = 'loading' | 'signedOut' | 'needsBusiness' | 'signedIn'

/** Somebody signed in on a phone that still has unsynced work of another account. */
export interface HeldDevice {
  held: DeviceOwner
  unsynced: UnsyncedCounts
  /** The sign-in that waits for it. */
  result: SignInReply
}

/** Somebody with several shops has signed in, and is asked for one. */
export interface ShopChoice {
  /** The one used last is on top. */
  shops: readonly MyBusiness[]
  result: SessionTokens
}

/** The second step of a way in, and how that goes on. */
export interface DueStep extends TwoStepChallenge {
  goOn: (session: SessionStore, reply: SignInReply) => Promise<void>
}

export interface SessionState {
  status: AuthStatus
  /** Another number for every session that a shell was built for. */
  sessionKey: number
  pendingInvite: string | null
  challenge: DueStep | null
  /** A finished two-step login, until the person has saved the recovery codes that came with it. */
  unsaved: TwoStepReply | null
  heldDevice: HeldDevice | null
  shopChoice: ShopChoice | null
}

/** What is known of the session while the application runs. */
export class SessionStore {
  #state: SessionState = {
    status: 'loading',
    sessionKey: 0,
    pendingInvite: null,
    challenge: null,
    unsaved: null,
    heldDevice: null,
    shopChoice: null,
  }
  readonly #listeners = new Set<() => void>()

  readonly now = (): SessionState => this.#state

  set(changes: Partial<SessionState>): void {
    this.#state = { ...this.#state, ...changes }
    for (const listener of this.#listeners) listener()
  }

  readonly listen = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }
}
