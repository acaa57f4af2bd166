/*
 * Draws the letter as four thick arcs of one circle, each starting where the last ends, and a bar.
 * It has several colours, so it does without `Drawing`.
 */
import Svg, { Path, Rect } from 'react-native-svg'

/** The "G" of Google sign-in, in Google's own four colours. */
export function GoogleIcon() {
  return (
    <Svg width={18} height={18} viewBox="0 0 18 18" fill="none" strokeWidth={3.2}>
      <Path d="M13.6 4.4A6.5 6.5 0 0 0 3.26 5.95" stroke="#EA4335" />
      <Path d="M3.26 5.95a6.5 6.5 0 0 0 0 6.1" stroke="#FBBC05" />
      <Path d="M3.26 12.05a6.5 6.5 0 0 0 9.92 1.93" stroke="#34A853" />
      <Path d="M13.18 13.98A6.5 6.5 0 0 0 15.5 9" stroke="#4285F4" />
      <Rect x={9.2} y={7.5} width={7.85} height={3.1} fill="#4285F4" />
    </Svg>
  )
}
