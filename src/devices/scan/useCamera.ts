import { useEffect, useState } from 'react'
import type { Camera } from '#/platform/camera.types'
import { tr } from '#/i18n/tr'
import { loadCamera } from './loadCamera'

/** Null where there is no camera, or before that is known. */
export interface CameraUse {
  camera: Camera | null
  state: 'asking' | 'granted' | 'denied'
}

const ASKING: CameraUse = { camera: null, state: 'asking' }

async function ask(): Promise<CameraUse> {
  const camera = await loadCamera()
  const granted = await camera?.askForCamera().catch(() => false)
  return { camera, state: granted ? 'granted' : 'denied' }
}

/** The camera for a sheet, asked for again each time it opens: the user may have allowed it since. */
export function useCamera(isOpen: boolean): CameraUse {
  const [use, setUse] = useState(ASKING)
  useEffect(() => {
    if (!isOpen) return undefined
    let gone = false
    void ask().then((answer) => {
      if (!gone) setUse(answer)
    })
    return () => {
      gone = true
    }
  }, [isOpen])
  return use
}

/** Why there is no picture; null while there is one. */
export function cameraProblem({ camera, state }: CameraUse): string | null {
  if (state === 'granted') return null
  if (state === 'asking') return tr('Opening the camera…')
  return camera
    ? tr(
        'The camera is not allowed. Allow it for Orvanta in your phone settings, or type the code instead.',
      )
    : tr(
        'This app version cannot use the camera yet — install the latest app. You can type the code instead.',
      )
}
