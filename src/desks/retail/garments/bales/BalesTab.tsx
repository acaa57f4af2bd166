export function BalesTab() {
  return null
}
