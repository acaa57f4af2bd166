import { View } from 'react-native'
import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg'
import { fonts, type ThemeTokens, useTheme } from '../theme/theme'

/** What a list would hold. */
export type SpotKind = 'bills' | 'people' | 'goods' | 'lorry' | 'money'

type Picture = (props: { t: ThemeTokens }) => React.ReactNode

const Bills: Picture = ({ t }) => (
  <>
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
    <Coin t={t} x={118} y={88} />
  </>
)

const Coin = ({ t, x, y }: { t: ThemeTokens; x: number; y: number }) => (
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

const People: Picture = ({ t }) => (
  <>
    <G fill={t.accentSoft}>
      <Circle cx={104} cy={42} r={16} />
      <Path d="M76 98a28 28 0 0 1 56 0Z" />
    </G>
    <G fill={t.surface} stroke={t.divider} strokeWidth={2}>
      <Circle cx={64} cy={42} r={19} />
      <Path d="M30 104a34 34 0 0 1 68 0Z" />
    </G>
    <Path d="M56 46a10 10 0 0 0 16 0" stroke={t.accent} strokeWidth={4} fill="none" />
  </>
)

const Goods: Picture = ({ t }) => (
  <>
    <Rect x={84} y={30} width={46} height={70} rx={8} fill={t.accentSoft} />
    <Rect
      x={34}
      y={46}
      width={66}
      height={54}
      rx={8}
      fill={t.surface}
      stroke={t.divider}
      strokeWidth={2}
    />
    <Rect x={58} y={46} width={18} height={24} fill={t.marigold} />
    <Rect x={44} y={84} width={24} height={6} rx={3} fill={t.accent} />
  </>
)

const Lorry: Picture = ({ t }) => (
  <>
    <Rect x={24} y={34} width={72} height={52} rx={8} fill={t.accentSoft} />
    <Path
      d="M96 50h20a8 8 0 0 1 7 4l10 16v16H96Z"
      fill={t.surface}
      stroke={t.divider}
      strokeWidth={2}
    />
    <Path d="M104 58h11l7 12h-18Z" fill={t.accent} />
    <Circle cx={48} cy={90} r={11} fill={t.marigold} />
    <Circle cx={112} cy={90} r={11} fill={t.marigold} />
  </>
)

const Money: Picture = ({ t }) => (
  <>
    <Rect
      x={34}
      y={30}
      width={84}
      height={48}
      rx={8}
      fill={t.accentSoft}
      transform="rotate(-7 76 54)"
    />
    <Rect
      x={34}
      y={40}
      width={84}
      height={48}
      rx={8}
      fill={t.surface}
      stroke={t.divider}
      strokeWidth={2}
    />
    <Circle cx={76} cy={64} r={12} fill={t.accent} />
    <Coin t={t} x={120} y={86} />
  </>
)

const PICTURES: Readonly<Record<SpotKind, Picture>> = {
  bills: Bills,
  people: People,
  goods: Goods,
  lorry: Lorry,
  money: Money,
}

/** Below this a drawing has no room to spare around it. */
const SMALL = 60

interface EmptySpotProps {
  of?: SpotKind | undefined
  width?: number
}

/** The small picture over the words of an empty list, and smaller still before the name of a group. */
export function EmptySpot({ of = 'bills', width = 120 }: EmptySpotProps) {
  const t = useTheme()
  const Drawn = PICTURES[of]
  return (
    <View aria-hidden>
      <Svg
        width={width}
        height={width * 0.75}
        viewBox={width < SMALL ? '24 14 120 90' : '0 0 160 120'}
      >
        <Drawn t={t} />
      </Svg>
    </View>
  )
}
