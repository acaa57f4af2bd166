import { useFonts as useLoaded } from 'expo-font'
// scripts/fonts/merge.py makes them: each has the Latin, Devanagari and Gujarati letters of its weight.
import PlusJakartaSans_400Regular from './faces/PlusJakartaSans_400Regular.ttf'
import PlusJakartaSans_500Medium from './faces/PlusJakartaSans_500Medium.ttf'
import PlusJakartaSans_600SemiBold from './faces/PlusJakartaSans_600SemiBold.ttf'

const FACES = {
  PlusJakartaSans_400Regular,
  PlusJakartaSans_500Medium,
  PlusJakartaSans_600SemiBold,
}

/** Whether texts can be drawn: once the three faces are there, or it is known that they will not be. */
export function useFonts(): boolean {
  const [loaded, error] = useLoaded(FACES)
  return loaded || error !== null
}
