import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

/** Less than a screen is left below: the next rows are due. */
export const isNearEnd = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): boolean => {
  const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
  return contentOffset.y + 2 * layoutMeasurement.height > contentSize.height
}
