/**
 * A labelled action: the text to show and what pressing it runs.
 */
export interface MenuEntry {
  label: string
  onPress: () => void
}
