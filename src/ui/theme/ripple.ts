import { alpha } from './alpha'

/**
 * The touch ripple of a control whose label has this colour. Drawn in front and on a box that hides
 * its overflow, it keeps to round corners; behind, Android would fill the whole rectangle.
 */
export const ripple = (ink: string) => ({ color: alpha(ink, 0.25), foreground: true })
