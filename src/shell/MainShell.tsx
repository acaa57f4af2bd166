import { useEffect, useState } from 'react'
import { APP_MODE } from '../app/mode'
import { assistantOverlays } from '../assistant/routes'
import { stockOverlays } from '../masters/stock/routes'
import { counterOverlays } from '../sell/counter/routes'
import { onBusinessChange } from '../store/sync/business'
import { startSyncListener } from '../store/sync/startSyncListener'
import { syncNow } from '../store/sync/syncNow'
import { loadIndustry } from '../trade/loadIndustry'
import { Boundary } from '../ui/Boundary'
import { KeyboardPad } from '../ui/surfaces/KeyboardPad'
import { AiNoticeHost } from './consent/AiNoticeHost'
import { MainShellScreens } from './MainShellScreens'
import { FirstRunHost } from './tour/FirstRunHost'
import { useThisDevice } from './useThisDevice'

/** What a signed-in person moves about in. */
export function MainShell() {
  // The counter screen places its own bars above the keyboard.
  const [onCounter, setOnCounter] = useState(APP_MODE === 'counter')
  useEffect(() => {
    void loadIndustry()
    void syncNow()
    const stopSync = startSyncListener()
    const stopTrade = onBusinessChange(() => void loadIndustry())
    return () => {
      stopSync()
      stopTrade()
    }
  }, [])
  useThisDevice()
  return (
    <>
      <KeyboardPad enabled={!onCounter}>
        <MainShellScreens onCounter={setOnCounter} />
      </KeyboardPad>
      {APP_MODE !== 'counter' && (
        // What only helps is left out where it breaks. The till's cover, which keeps people out, is not.
        <Boundary broken={null}>
          <assistantOverlays.Guide />
          <FirstRunHost />
        </Boundary>
      )}
      {APP_MODE === 'counter' && <counterOverlays.SlipPrinter />}
      <AiNoticeHost />
      <stockOverlays.BatchesAhead />
    </>
  )
}
