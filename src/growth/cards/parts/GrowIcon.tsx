/*
 * Holds the line drawings for the cards and renders the one asked for in the theme's accent
 * colour.
 */
import { Circle, Path, Rect } from 'react-native-svg'
import { Drawing } from '#/ui/icons/Drawing'
import { useTheme } from '#/ui/theme/theme'

/**
 * The coordinates belong to a 24 by 24 box, the same figure that GrowIcon passes to Drawing, so a
 * new icon has to be drawn to that size. Icons of several shapes are wrapped in a fragment to
 * remain one element.
 */
const LINES = {
  star: <Path d="M12 3.2l2.7 5.6 6.1.8-4.5 4.2 1.1 6.1L12 17l-5.4 2.9 1.1-6.1-4.5-4.2 6.1-.8z" />,
  chat: <Path d="M20.5 11.6a8.3 8.3 0 0 1-12 7.4L3.6 20.4 5 15.7a8.3 8.3 0 1 1 15.5-4.1z" />,
  store: (
    <>
      <Path d="M4 10v10h16V10M3 9.5L5 4h14l2 5.5a3 3 0 0 1-6 0 3 3 0 0 1-6 0 3 3 0 0 1-6 0z" />
      <Path d="M9.5 20v-5.5h5V20" />
    </>
  ),
  book: (
    <Path d="M12 6.5C10 5 7 4.6 3.5 4.8v13.4c3.5-.2 6.5.2 8.5 1.7 2-1.5 5-1.9 8.5-1.7V4.8C17 4.6 14 5 12 6.5zM12 6.5v13.4" />
  ),
  lock: (
    <>
      <Rect x={5} y={10.5} width={14} height={10} rx={2} />
      <Path d="M8 10.5V7.5a4 4 0 0 1 8 0v3" />
      <Circle cx={12} cy={15.5} r={1} />
    </>
  ),
} as const

/**
 * Derived from the keys, so adding a drawing above is enough to allow its name, and an unknown
 * name does not compile.
 */
export type GrowIconName = keyof typeof LINES

export const GrowIcon = ({ name }: { name: GrowIconName }) => (
  <Drawing size={22} box={24} colour={useTheme().accentInk} weight={1.7}>
    {LINES[name]}
  </Drawing>
)
