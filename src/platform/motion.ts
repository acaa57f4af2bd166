import { AccessibilityInfo } from 'react-native'

/** Whether the user asked the system for less movement on the screen. */
export const prefersReducedMotion = (): Promise<boolean> =>
  AccessibilityInfo.isReduceMotionEnabled()
