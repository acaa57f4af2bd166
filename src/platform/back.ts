import { BackHandler } from 'react-native'

/** The newest listener is asked first; one that answers true has taken the press. */
export function onBackPress(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
