/*
 * Keeps the browser from scrolling or zooming the page with a touch on the view.
 */
import type { ViewStyle } from 'react-native'

const style: object = { touchAction: 'none' }

export const heldTouch = style as ViewStyle
