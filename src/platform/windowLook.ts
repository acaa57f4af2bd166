import { setBackgroundColorAsync } from 'expo-system-ui'

/** The colour behind the application, which shows while the phone turns or the keyboard comes up. */
export function paintWindow(_mode: 'light' | 'dark', background: string): void {
  setBackgroundColorAsync(background).catch(() => {
    // Only a flash of another colour.
  })
}
