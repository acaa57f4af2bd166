import type { ReactNode } from 'react'
import Svg from 'react-native-svg'

interface DrawingProps {
  /** Width and height on the screen. */
  size: number
  /** Width and height of the space in which the lines are given. */
  box: number
  colour: string
  weight: number
  cap?: 'round' | 'butt'
  children: ReactNode
}

/** The square on which the line icons are drawn; their lines take colour and weight from it. */
export function Drawing({ size, box, colour, weight, cap = 'round', children }: DrawingProps) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox={`0 0 ${box} ${box}`}
      fill="none"
      stroke={colour}
      strokeWidth={weight}
      strokeLinecap={cap}
      strokeLinejoin="round"
    >
      {children}
    </Svg>
  )
}
