import { isStray } from './isStray'

/** Keeps from the application what nobody meant to press. */
export function keepBackStrayPresses(): void {
  const look = (click: MouseEvent) => {
    const { target, detail, timeStamp: time, clientX: x, clientY: y } = click
    // A key has pressed it, a screen reader, or the application itself.
    if (detail === 0 || !(target instanceof Element)) return
    const button = target.closest('[tabindex]') ?? target
    const { ariaLabel: label, textContent: text } = button
    if (!isStray({ time, x, y, button, label, text })) return
    click.preventDefault()
    click.stopImmediatePropagation()
  }
  addEventListener('click', look, true)
}
