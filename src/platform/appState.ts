import { AppState } from 'react-native'

/** Whether the application is in front and may be used. */
export const isActive = (): boolean => AppState.currentState === 'active'

export function onActiveChange(listener: (active: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'))
  return () => subscription.remove()
}
