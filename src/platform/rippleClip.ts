/** For a box with round corners: the ripple of what is pressed in it stays inside. */
export const rippleClip = { overflow: 'hidden' } as const
