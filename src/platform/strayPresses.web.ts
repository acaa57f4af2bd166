const DOUBLE_PRESS_MS = 400
/** How far a finger moves meanwhile. */
const SAME_SPOT = 16

interface Press {
  click: MouseEvent
  page: Element
}

/** The question, or else what fills the window, in which somebody pressed. */
function pageOf(pressed: Element): Element {
  let page = pressed
  while (page.parentElement && page.tagName !== 'DIALOG' && page.clientHeight < innerHeight) {
    page = page.parentElement
  }
  return page
}

const isDouble = (first: MouseEvent, second: MouseEvent): boolean =>
  second.timeStamp - first.timeStamp < DOUBLE_PRESS_MS &&
  Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < SAME_SPOT

/**
 * Whoever presses twice by habit means one button. Where the first press has opened or closed something, the second
 * would reach what lies there now: it sold the next customer an item, and answered a question that nobody had read.
 */
export function keepBackStrayPresses(): void {
  let last: Press | null = null
  const look = (click: MouseEvent) => {
    const { target, detail } = click
    // A key has pressed it, or the application itself.
    if (detail === 0 || !(target instanceof Element)) return
    const isStray = last !== null && isDouble(last.click, click) && !last.page.contains(target)
    last = isStray ? null : { click, page: pageOf(target) }
    if (!isStray) return
    click.preventDefault()
    click.stopImmediatePropagation()
  }
  addEventListener('click', look, true)
}
