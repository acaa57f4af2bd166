import { useState } from 'react'
import { APP_MODE } from '../app/mode'
import { KeyboardPad } from '../ui/surfaces/KeyboardPad'
import { MainShellScreens } from './MainShellScreens'

/** What a signed-in person moves about in. */
export function MainShell() {
  // The counter screen places its own bars above the keyboard.
  const [onCounter, setOnCounter] = useState(APP_MODE === 'counter')
  return (
    <KeyboardPad enabled={!onCounter}>
      <MainShellScreens onCounter={setOnCounter} />
    </KeyboardPad>
  )
}
