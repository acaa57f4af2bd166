import { useWindowDimensions } from 'react-native'
import { MOST_FONT_SCALE } from '../platform/mostFontScale'

/** By how much the phone's font size enlarges the texts: boxes that are measured for them grow as much. */
export const useFontScale = (): number => Math.min(useWindowDimensions().fontScale, MOST_FONT_SCALE)
