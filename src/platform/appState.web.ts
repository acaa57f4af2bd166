/**
 * Takes the page's visibility for the application's state, so a visible window without the focus
 * still counts as active.
 */
export const isActive = (): boolean => document.visibilityState === 'visible'

export function onActiveChange(listener: (active: boolean) => void): () => void {
  const tell = () => listener(isActive())
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}
