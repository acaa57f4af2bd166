/*
 * Maps a short key to one picture. The flag brings its own colours, while the rupee sign and the
 * drawn pictures take the colour passed in c. FeatureBar supplies both from its list and the
 * theme.
 */
import { Text } from 'react-native'
import Svg, { Circle, Path, Rect } from 'react-native-svg'
import { Drawing } from '#/ui/icons/Drawing'
import { Lock } from '#/ui/icons/Lock'
import { fonts } from '#/ui/theme/theme'

interface BarIconProps {
  k: string
  c: string
}

/**
 * The bands share a box 22 high: each is 7.34 tall and starts 7.33 below the last, so neighbours
 * overlap by 0.01 and 14.66 + 7.34 closes at 22.
 */
const Flag = () => (
  <Svg width={22} height={15} viewBox="0 0 33 22">
    <Rect width={33} height={7.34} fill="#FF9933" />
    <Rect y={7.33} width={33} height={7.34} fill="#FFFFFF" />
    <Rect y={14.66} width={33} height={7.34} fill="#138808" />
    <Circle cx={16.5} cy={11} r={3.4} fill="none" stroke="#000080" strokeWidth={0.7} />
  </Svg>
)

/** The picture of one promise in the bar under the sign-in. */
export function BarIcon({ k, c }: BarIconProps) {
  switch (k) {
    case 'flag':
      return <Flag />
    case 'rupee':
      return <Text style={{ color: c, fontFamily: fonts.bold, fontSize: 18 }}>₹</Text>
    case 'team':
      return (
        <Drawing size={20} box={20} colour={c} weight={1.4}>
          <Circle cx={7.5} cy={6.8} r={2.8} />
          <Path d="M2.2 16.2c.3-3 2.4-4.7 5.3-4.7s5 1.7 5.3 4.7" />
          <Path d="M13 4.4a2.6 2.6 0 0 1 0 4.9M14.6 11.9c1.8.6 2.9 2 3.2 4.3" />
        </Drawing>
      )
    case 'support':
      return (
        <Drawing size={20} box={20} colour={c} weight={1.4}>
          <Path d="M3.5 12V9.8a6.5 6.5 0 0 1 13 0V12" />
          <Rect x={2.6} y={10.6} width={3} height={4.8} rx={1.4} />
          <Rect x={14.4} y={10.6} width={3} height={4.8} rx={1.4} />
          <Path d="M16 15.4c0 1.4-1.5 2.3-4.2 2.3" />
        </Drawing>
      )
    // FeatureBar's 'lock' has no case of its own and lands here, as does an unknown key; k is a
    // plain string, so the compiler won't catch a misspelt one.
    default:
      return <Lock c={c} />
  }
}
