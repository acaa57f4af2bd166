import type { ViewStyle } from 'react-native'

/** For a view that keeps a finger to itself, while the page under it would scroll. */
export const heldTouch: ViewStyle = {}
