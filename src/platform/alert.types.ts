export interface AlertButton {
  text: string
  style?: 'default' | 'cancel' | 'destructive'
  onPress?: () => void
}

export interface AlertOptions {
  /** Whether the back button, or a press beside the dialog, closes it. */
  cancelable?: boolean
  onDismiss?: () => void
}
