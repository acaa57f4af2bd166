import { GoogleSignin } from '@react-native-google-signin/google-signin'
import { settings } from './settings'

GoogleSignin.configure({
  ...(settings.googleWebClientId && { webClientId: settings.googleWebClientId }),
  ...(settings.googleIosClientId && { iosClientId: settings.googleIosClientId }),
})

/** Google confirms nobody to a build that it does not know. */
export const hasGoogleSignIn = Boolean(settings.googleWebClientId)

/** Google's own dialog; null when the person backs out of it. */
export async function askGoogle(): Promise<{ idToken: string | null } | null> {
  await GoogleSignin.hasPlayServices()
  const answer = await GoogleSignin.signIn()
  return answer.type === 'success' ? { idToken: answer.data.idToken } : null
}

/** The next person is asked which account to take. */
export async function forgetGoogleAccount(): Promise<void> {
  await GoogleSignin.signOut()
}
