export function TextileTermsTab() {
  return null
}
