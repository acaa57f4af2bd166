/*
 * Decides for each row of the menu whether it runs an action on the spot or opens a route, and
 * gives `AccountScreen` both answers as callbacks.
 */
import { useSignOut } from '#/auth/session/useSignOut'
import type { Shell } from '#/shell/areaRoutes'
import { type MenuKey, menuRoute } from '#/shell/menuRoutes'
import type { MenuRow } from '../rules/manageMenu'
import { AccountScreen } from './AccountScreen'

/** The menu, with what each of its rows does. */
export function AccountTab({ shell }: { shell: Shell }) {
  const signOut = useSignOut()
  // Both callbacks look here before they turn to a route, so `signOut` is offered and run without
  // asking `shell.mayShow`.
  const actions: Partial<Record<MenuRow['key'], () => void>> = {
    signOut: () => void signOut(),
    joinTeam: shell.joinTeam,
  }
  const routeOf = (key: MenuRow['key']) => menuRoute(key as MenuKey)
  return (
    <AccountScreen
      bottomPad={shell.bottomPad}
      opens={(key) => key in actions || shell.mayShow(routeOf(key))}
      onSelect={(key) => (actions[key] ?? (() => shell.open(routeOf(key))))()}
    />
  )
}
