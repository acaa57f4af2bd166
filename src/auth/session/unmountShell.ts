import { getToken } from '#/net/session'
import { wait } from '#/platform/wait'
import type { AuthStatus, SessionStore } from './SessionStore'

/** Long enough for the shell's screens to be gone before the data under them changes. */
const SHELL_GONE_MS = 60

export async function unmountShell(session: SessionStore): Promise<void> {
  session.set({ status: 'loading' })
  await wait(SHELL_GONE_MS)
}

/** Builds the shell anew; the server may have ended the session while it was down. */
export async function bringShellBack(session: SessionStore, status: AuthStatus): Promise<void> {
  const isOver = status === 'signedIn' && (await getToken().catch(() => '')) === null
  const { sessionKey } = session.now()
  session.set({ sessionKey: sessionKey + 1, status: isOver ? 'signedOut' : status })
}
