import { View } from 'react-native'
import Svg, { Circle, Rect, Text } from 'react-native-svg'
import { fonts, useTheme } from '../theme/theme'

/** The small picture over the words of an empty list. */
export function EmptySpot() {
  const t = useTheme()
  return (
    <View aria-hidden>
      <Svg width={120} height={90} viewBox="0 0 160 120">
        <Rect
          x={46}
          y={26}
          width={58}
          height={76}
          rx={10}
          fill={t.accentSoft}
          transform="rotate(-8 75 64)"
        />
        <Rect
          x={54}
          y={20}
          width={58}
          height={76}
          rx={10}
          fill={t.surface}
          stroke={t.divider}
          strokeWidth={2}
        />
        <Rect x={64} y={32} width={24} height={6} rx={3} fill={t.accent} />
        <Rect x={64} y={48} width={36} height={5} rx={2.5} fill={t.divider} />
        <Rect x={64} y={60} width={30} height={5} rx={2.5} fill={t.divider} />
        <Circle cx={118} cy={88} r={20} fill={t.marigold} />
        <Text
          x={118}
          y={96}
          fontSize={22}
          fontFamily={fonts.bold}
          textAnchor="middle"
          fill={t.accentText}
        >
          ₹
        </Text>
      </Svg>
    </View>
  )
}
