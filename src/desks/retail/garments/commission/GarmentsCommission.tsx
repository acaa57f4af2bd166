export function GarmentsCommission() {
  return null
}
