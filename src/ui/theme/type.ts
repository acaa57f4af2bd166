/** The names under which the three faces of Plus Jakarta Sans are registered at start. */
export const fonts = {
  heading: 'PlusJakartaSans_600SemiBold',
  body: 'PlusJakartaSans_400Regular',
  medium: 'PlusJakartaSans_500Medium',
  semibold: 'PlusJakartaSans_600SemiBold',
  // No heavier face is loaded: a phone would smear a 600 into a false bold.
  bold: 'PlusJakartaSans_600SemiBold',
} as const

export const textSize = { small: 11.5, label: 12, chip: 12.5, body: 14, button: 14 } as const

/** Least heights. A chip is rounded with half of its own. */
export const control = { btn: 44, btnSmall: 40, chip: 36, input: 48 } as const

/** Touch room beyond the edge of controls that are smaller than a fingertip. */
export const slop = { chip: 4, btnSmall: 2 } as const
