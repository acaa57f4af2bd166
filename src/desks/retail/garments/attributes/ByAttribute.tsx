export function ByAttribute() {
  return null
}
