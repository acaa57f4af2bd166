import { useEffect, useState } from 'react'
import { knownCamera, loadCamera } from './loadCamera'

/** Whether there is a camera to scan with; false until that is known. */
export function useCanScan(): boolean {
  const [can, setCan] = useState(knownCamera() !== null)
  useEffect(() => {
    if (can) return undefined
    let gone = false
    void loadCamera().then((camera) => {
      if (!gone && camera) setCan(true)
    })
    return () => {
      gone = true
    }
  }, [can])
  return can
}
