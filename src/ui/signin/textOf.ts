import { isValidElement, type ReactNode } from 'react'

/** The plain text in a drawing, as a row that speaks for its content needs it. */
export function textOf(node: ReactNode): string {
  if (typeof node === 'string' || typeof node === 'number') return String(node)
  if (Array.isArray(node)) {
    return node
      .map((member: ReactNode) => textOf(member))
      .filter((text) => text !== '')
      .join(' ')
  }
  return isValidElement<{ children?: ReactNode }>(node) ? textOf(node.props.children) : ''
}
