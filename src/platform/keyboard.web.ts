/** A tablet's browser shrinks the visible part of the page; so does zooming, which is no keyboard. */
export function keyboardHeight(): number {
  const visible = window.visualViewport
  if (!visible || visible.scale !== 1) return 0
  return Math.max(0, Math.round(window.innerHeight - visible.height - visible.offsetTop))
}

export function onKeyboardHeight(listener: (height: number) => void): () => void {
  const visible = window.visualViewport
  const tell = () => listener(keyboardHeight())
  visible?.addEventListener('resize', tell)
  return () => visible?.removeEventListener('resize', tell)
}
