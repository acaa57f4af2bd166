/** These open the tabs; each stands at most once on the stack. */
export const TAB_NAMES = ['home', 'invoices', 'items', 'account'] as const

export const isTab = (name: string): boolean => TAB_NAMES.some((tab) => tab === name)

/** Whether the screen stands above the bottom bar; the reports do, although they are no tab. */
export const inTabs = (name: string): boolean => isTab(name) || name === 'reports'

/** The stack with the route on top; a tab that is already there comes back, without what lay on it. */
export function pushRoute<R extends { name: string }>(stack: readonly R[], route: R): readonly R[] {
  const at = isTab(route.name) ? stack.findIndex(({ name }) => name === route.name) : -1
  return at >= 0 ? stack.slice(0, at + 1) : [...stack, route]
}

export const popRoute = <R>(stack: readonly R[]): readonly R[] =>
  stack.length > 1 ? stack.slice(0, -1) : stack
