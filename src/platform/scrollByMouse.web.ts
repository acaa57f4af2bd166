const BARS = '* { scrollbar-width: thin; scrollbar-color: #8888 transparent }'

/** Whoever turns the wheel on and on makes shorter pauses. */
const PAUSE_MS = 400

/** A strip hides its scroll bar. A wide table has one for it, and of that the wheel shows the next rows. */
function canGoOn(strip: Element, by: number): boolean {
  const { scrollLeft, scrollWidth, clientWidth } = strip
  const rest = by < 0 ? scrollLeft : scrollWidth - clientWidth - scrollLeft
  // On a zoomed page a strip ends a little before its widths say so.
  if (rest < 4) return false
  const { overflowX, scrollbarWidth } = getComputedStyle(strip)
  return overflowX === 'auto' && scrollbarWidth === 'none'
}

/** On a desk scroll bars are in sight, and the wheel turns one way only: it moves strips, too. */
export function scrollByMouse(): void {
  const style = document.createElement('style')
  style.textContent = BARS
  document.head.append(style)

  let strip: Element | null = null
  let pageMovedAt = -Infinity
  const noteMove = ({ target, timeStamp }: Event) => {
    if (target !== strip) pageMovedAt = timeStamp
  }
  const turn = (wheel: WheelEvent) => {
    const { deltaX, deltaY, ctrlKey, shiftKey, target, timeStamp } = wheel
    if (deltaX !== 0 || ctrlKey || shiftKey) return
    // A strip that comes under the mouse would hold the page up.
    if (!wheel.cancelable || timeStamp - pageMovedAt < PAUSE_MS) return
    let under = target instanceof Element ? target : null
    while (under && !canGoOn(under, deltaY)) under = under.parentElement
    if (!under) return
    strip = under
    strip.scrollLeft += deltaY
    wheel.preventDefault()
  }
  addEventListener('scroll', noteMove, true)
  addEventListener('wheel', turn, { passive: false })
}
