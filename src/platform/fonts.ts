import { PlusJakartaSans_400Regular } from '@expo-google-fonts/plus-jakarta-sans/400Regular'
import { PlusJakartaSans_500Medium } from '@expo-google-fonts/plus-jakarta-sans/500Medium'
import { PlusJakartaSans_600SemiBold } from '@expo-google-fonts/plus-jakarta-sans/600SemiBold'
import { useFonts as useLoaded } from 'expo-font'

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
