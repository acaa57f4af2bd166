export function RollsTab() {
  return null
}
