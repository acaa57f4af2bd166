const ELSEWHERE = 'dialog, svg, style, script, noscript, textarea, option'

/**
 * A phone refuses text outside a Text element, a browser draws it: only a test can find it here.
 * react-native-web gives every Text a direction, and what is inside one is inside a Text, too.
 */
export function strayTexts(node: Node): string[] {
  if (node.nodeType === 3) {
    const isStray = node.textContent && !node.parentElement?.closest(`[dir], ${ELSEWHERE}`)
    return isStray && node.parentElement ? [node.textContent ?? ''] : []
  }
  return [...node.childNodes].flatMap(strayTexts)
}
