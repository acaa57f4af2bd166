import { Linking } from 'react-native'

/** Opens a web page, a call, a message, a payment or another application. Fails when nothing can. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url)
}

/** The link that started the application, if one did. */
export const startLink = async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null

/** Links that are followed while the application runs. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => subscription.remove()
}
