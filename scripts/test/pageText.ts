const DRAWN = 'svg, style, script'

/** What a page says, a line each: a whole page in HTML hides under its decoration what is missing. */
export function pageText(container: Element): string {
  const lines: string[] = []
  const walk = (node: Node): void => {
    if (node instanceof Element) {
      if (node.matches(DRAWN)) return
      const label = node.getAttribute('aria-label')
      if (node instanceof HTMLInputElement || node instanceof HTMLTextAreaElement) {
        lines.push(`[${label ?? node.placeholder}: ${node.value}]`)
      }
      const isOff = node.getAttribute('aria-disabled') === 'true'
      if (node.getAttribute('role') === 'button') {
        lines.push(`(${label ?? node.textContent}${isOff ? ', off' : ''})`)
        return
      }
    }
    if (node.nodeType === Node.TEXT_NODE && node.textContent) lines.push(node.textContent)
    for (const child of node.childNodes) walk(child)
  }
  walk(container)
  return lines.join('\n')
}
