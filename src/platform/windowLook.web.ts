/** The page's own parts follow: scroll bars, the fields' menus, alerts. */
export function paintWindow(mode: 'light' | 'dark', background: string): void {
  document.documentElement.style.colorScheme = mode
  document.body.style.backgroundColor = background
}
