/*
 * Gives the time of a press from the event's own `timeStamp`.
 */
import type { GestureResponderEvent } from 'react-native'

export const pressedAt = ({ timeStamp }: GestureResponderEvent): number => timeStamp
