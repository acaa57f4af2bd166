/*
 * Builds the one SessionStore and binds each group of session actions to it, so that they all read
 * and change the same state. The caller gets the store, a start function and the methods as one
 * flat object.
 */
import { adoptBusinessSession } from './adoptBusinessSession'
import { heldWorkMethods } from './heldWorkMethods'
import { leavingMethods } from './leavingMethods'
import type { SignInReply } from './replies'
import { SessionStore } from './SessionStore'
import { shopChoiceMethods } from './shopChoice'
import { signInMethods } from './signInMethods'
import { start } from './start'
import { twoStepMethods } from './twoStep'

/** The life of the session on this phone: the only place where a sign-in becomes a stored session. */
export function createSession() {
  const store = new SessionStore()
  // Built once and used twice: its methods are spread below, and start receives its endSession.
  const leaving = leavingMethods(store)
  return {
    store,
    start: () => start(store, leaving.endSession),
    methods: {
      ...signInMethods(store),
      ...twoStepMethods(store),
      ...leaving,
      ...heldWorkMethods(store),
      ...shopChoiceMethods(store),
      adoptBusinessSession: (reply: SignInReply) => adoptBusinessSession(store, reply),
      setPendingInvite: (pendingInvite: string | null) => store.set({ pendingInvite }),
    },
  }
}
