import { tr } from '../i18n/tr'

export const hasGoogleSignIn = true

/**
 * A browser is only for trying the application, without an account at Google: the business server
 * of this machine writes tokens of its own into its outbox.
 */
export async function askGoogle(): Promise<{ idToken: string | null } | null> {
  const idToken = window.prompt(tr('Google token from the outbox of the business server'))
  return idToken === null ? null : { idToken: idToken.trim() || null }
}

export async function forgetGoogleAccount(): Promise<void> {}
