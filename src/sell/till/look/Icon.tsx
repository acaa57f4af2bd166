/*
 * Draws a named icon from a table of path strings, in the given colour and size. The paths are
 * written for a 24 by 24 box, which `Drawing` is told along with the wanted size. The icon takes
 * no touches and is hidden from screen readers, so a button around it has to bring its own label.
 */
import { memo } from 'react'
import { View } from 'react-native'
import { Path } from 'react-native-svg'
import { Drawing } from '#/ui/icons/Drawing'

/** Lines on a square of 24 by 24. */
export const PATHS = {
  search: 'M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14zM20 20l-4-4',
  scan: 'M4 8V5h3M17 5h3v3M20 16v3h-3M7 19H4v-3M8 9v6M11 9v6M14 9v6M17 9v6',
  plus: 'M12 5v14M5 12h14',
  trash: 'M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v6M14 11v6',
  user: 'M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4 20c1.5-4 5-5 8-5s6.5 1 8 5',
  down: 'M6 9l6 6 6-6',
  back: 'M15 5l-7 7 7 7',
  menu: 'M4 6h16M4 12h16M4 18h16',
  close: 'M6 6l12 12M18 6L6 18',
  pause: 'M9 5v14M15 5v14',
  camera: 'M4 8h3l2-3h6l2 3h3v11H4zM12 17a3.5 3.5 0 1 0 0-7 3.5 3.5 0 0 0 0 7z',
  torch: 'M9 3h6v4l-2 3v10h-2V10L9 7zM9 7h6',
} as const

/**
 * Follows the keys of the table: a new path makes its name usable, and removing one makes its uses
 * fail to compile.
 */
export type IconName = keyof typeof PATHS

interface IconProps {
  name: IconName
  size?: number
  color: string
  stroke?: number
}

/** What stands around it carries the spoken label. */
export const Icon = memo(function Icon({ name, size = 20, color, stroke = 2 }: IconProps) {
  return (
    <View aria-hidden style={{ width: size, height: size, pointerEvents: 'none' }}>
      <Drawing size={size} box={24} colour={color} weight={stroke}>
        <Path d={PATHS[name]} />
      </Drawing>
    </View>
  )
})
