export function PacksTab() {
  return null
}
