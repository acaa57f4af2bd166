const listeners: (() => boolean)[] = []
const GUARD = 'back-guard'

/** The browser's back button leaves the page unless there is an entry of ours to go back from. */
function holdPage(): void {
  if (history.state !== GUARD) history.pushState(GUARD, '')
}

function backPressed(): void {
  if (listeners.toReversed().some((listener) => listener())) holdPage()
  else history.back()
}

export function onBackPress(listener: () => boolean): () => void {
  if (listeners.length === 0) window.addEventListener('popstate', backPressed)
  listeners.push(listener)
  holdPage()
  return () => {
    const at = listeners.lastIndexOf(listener)
    if (at >= 0) listeners.splice(at, 1)
    if (listeners.length === 0) window.removeEventListener('popstate', backPressed)
  }
}
