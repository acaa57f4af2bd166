/** A browser draws no ripples, and boxes that clip nothing scroll by faster. */
export const rippleClip = {} as const
