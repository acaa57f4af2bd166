import { createContext, useContext } from 'react'
import { View } from 'react-native'
import Svg, { Circle, Path, Text } from 'react-native-svg'
import { fonts, type ThemeTokens, useTheme } from '../theme/theme'
import { type Ink, type PictureName, PICTURES } from './pictures'

/** What the lists around here are about, where they do not say it themselves. */
export const PictureAround = createContext<PictureName>('bills')

const look = (t: ThemeTokens, ink: Exclude<Ink, 'coin'>) =>
  ({
    back: { fill: t.accentSoft },
    face: { fill: t.surface, stroke: t.accent, strokeWidth: 4 },
    mark: { fill: t.accent },
    gold: { fill: t.marigold },
    line: { fill: 'none', stroke: t.accent, strokeWidth: 5 },
  })[ink]

function Coin({ t, at }: { t: ThemeTokens; at: string }) {
  const [x = 0, y = 0] = at.split(' ').map(Number)
  return (
    <>
      <Circle cx={x} cy={y} r={20} fill={t.marigold} />
      <Text
        x={x}
        y={y + 8}
        fontSize={22}
        fontFamily={fonts.bold}
        textAnchor="middle"
        fill={t.accentText}
      >
        ₹
      </Text>
    </>
  )
}

/** Below this a drawing has no room to spare around it. */
const SMALL = 60

interface EmptySpotProps {
  of?: PictureName | undefined
  width?: number
}

/** The small picture over the words of an empty list, and smaller still before the name of a group. */
export function EmptySpot({ of, width = 120 }: EmptySpotProps) {
  const t = useTheme()
  const around = useContext(PictureAround)
  return (
    <View aria-hidden>
      <Svg
        width={width}
        height={width * 0.75}
        viewBox={width < SMALL ? '24 14 120 90' : '0 0 160 120'}
      >
        {PICTURES[of ?? around].map(([ink, path, turn]) =>
          ink === 'coin' ? (
            <Coin key={path} t={t} at={path} />
          ) : (
            <Path
              key={path}
              d={path}
              transform={turn}
              strokeLinecap="round"
              strokeLinejoin="round"
              {...look(t, ink)}
            />
          ),
        )}
      </Svg>
    </View>
  )
}
