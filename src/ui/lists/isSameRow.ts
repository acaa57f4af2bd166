import { isValidElement, type ReactNode } from 'react'

function inputsOf(row: ReactNode): Readonly<Record<string, unknown>> {
  return isValidElement<Record<string, unknown>>(row) ? row.props : {}
}

/** Whether a row would be drawn as it is: it has got nothing new. */
export function isSameRow(a: ReactNode, b: ReactNode): boolean {
  const [before, now] = [inputsOf(a), inputsOf(b)]
  const names = Object.keys(now)
  return (
    names.length > 0 &&
    names.length === Object.keys(before).length &&
    names.every((name) => Object.is(before[name], now[name]))
  )
}
