import type { GestureResponderEvent } from 'react-native'

/** When somebody pressed. The press's own time is that at which a busy phone got round to it. */
export const pressedAt = ({ nativeEvent }: GestureResponderEvent): number =>
  (nativeEvent as unknown as { timeStamp: number }).timeStamp
